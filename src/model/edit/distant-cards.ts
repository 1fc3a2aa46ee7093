import { mapBoards } from '../board/map-boards';
import type { BoardDocument, BoardNode } from '../board/types';
import { placeAtEnd } from './place-node';

/** Where new elements were put formerly: further down by this for each card on the board, wherever the others lay. */
const FORMER_STEP = 210;
/** The empty space, in board units, from which on a card counts as distant. */
const DISTANT = 1000;

/**
 * Moves up the cards that formerly were put far below all others, so that a view of everything can hold them. Cards that
 * somebody has moved stay where they are.
 */
export const withoutDistantCards = (root: BoardDocument): BoardDocument => mapBoards(root, bringNear);

function bringNear(board: BoardDocument): BoardDocument {
  const cards = board.nodes.toSorted((one, other) => one.y - other.y);
  let end = Number.POSITIVE_INFINITY;
  const first = cards.findIndex(({ y, h }, index) => {
    const isDistant = y - end > DISTANT;
    end = index === 0 ? y + h : Math.max(end, y + h);
    return isDistant;
  });
  if (first < 0) return board;
  const isUntouched = ({ x, y }: BoardNode) => x === 0 && y % FORMER_STEP === 0;
  const isDrawnAt = board.strokes.some(({ points }) => points.some(({ y }) => y > cards[first]!.y - DISTANT));
  if (isDrawnAt || !cards.slice(first).every(isUntouched)) return board;
  const near = cards.slice(0, first);
  for (const card of cards.slice(first)) near.push({ ...card, ...placeAtEnd({ ...board, nodes: near }) });
  const places = new Map(near.map((card) => [card.id, card]));
  return { ...board, nodes: board.nodes.map(({ id }) => places.get(id)!) };
}
