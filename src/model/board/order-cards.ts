import { type ElementRef, elementKey, uniqueRefs } from '../records/element-ref';
import type { StandardRecord } from '../records/standard-record';
import { findBoard, nodesById } from './board-path';
import { storedDates } from './stored-dates';
import { storedTexts } from './stored-texts';
import type { BoardDocument, BoardNode } from './types';

// People can give an order several cards, all on the board above it. It lives as long as one of them opens it.

/** The cards that open the same order as this one, itself among them. */
export const cardsOfOrder = (nodes: readonly BoardNode[], { submapId }: BoardNode): readonly BoardNode[] =>
  nodes.filter((node) => submapId !== undefined && node.submapId === submapId);

/** Whether nobody has noted anything with a card. Marks count for all cards of an order, and edited ones have a record. */
export function saysNothing({ node, standard }: { node: BoardNode; standard: StandardRecord }): boolean {
  const { createdAt, updatedAt, favorite, archived, ...facts } = standard;
  const hasWords = storedTexts(node).body !== '' || node.tags.length > 0 || !!node.url;
  return !hasWords && !storedDates(node).start && Object.keys(facts).length === 0;
}

/**
 * Whether an order has been made with another card than this one, which says nothing itself. Lists and searches leave it
 * out, so that they name the order once.
 */
export function isFurtherCard(entry: { board: BoardDocument; node: BoardNode; standard: StandardRecord }): boolean {
  const { board, node } = entry;
  if (node.submapId === undefined) return false;
  const cards = cardsOfOrder(board.nodes, node);
  return node !== (cards.find(({ customElement }) => customElement) ?? cards[0]) && saysNothing(entry);
}

function cardsAt(root: BoardDocument, { boardId, nodeId }: ElementRef): readonly ElementRef[] {
  const nodes = findBoard(root, boardId)?.nodes ?? [];
  const card = nodesById(nodes).get(nodeId);
  return card ? cardsOfOrder(nodes, card).map(({ id }) => ({ boardId, nodeId: id })) : [];
}

/** Elements, followed by the other cards of their orders: these have to move together, since one that stayed would be empty. */
export const withAllCards = (root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] =>
  uniqueRefs([...refs, ...refs.flatMap((ref) => cardsAt(root, ref))]);

/** The elements whose orders nothing opens any more when all of them are gone. */
export function lastCards(root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] {
  const gone = new Set(refs.map(elementKey));
  return refs.filter((ref) => {
    const cards = cardsAt(root, ref);
    return cards.length > 0 && cards.every((card) => gone.has(elementKey(card)));
  });
}
