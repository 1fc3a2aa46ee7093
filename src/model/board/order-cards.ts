import { type ElementRef, elementKey, uniqueRefs } from '../records/element-ref';
import { findBoard, nodesById } from './board-path';
import type { BoardDocument, BoardNode } from './types';

// People can give an order several cards, all on the board above it. It lives as long as one of them opens it.

/** The cards that open the same order as this one, itself among them. */
export const cardsOfOrder = (nodes: readonly BoardNode[], { submapId }: BoardNode): readonly BoardNode[] =>
  nodes.filter((node) => submapId !== undefined && node.submapId === submapId);

/**
 * Whether an order has been made with another card than this one. Lists and searches name each order once, by that one;
 * the others only lie on their board.
 */
export function isFurtherCard(nodes: readonly BoardNode[], card: BoardNode): boolean {
  const cards = cardsOfOrder(nodes, card);
  return cards.length > 1 && card !== (cards.find(({ customElement }) => customElement) ?? cards[0]);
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
