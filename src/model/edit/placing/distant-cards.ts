import type { Point } from '../../../base/geometry';
import { patched } from '../../../base/patched';
import { mapBoards } from '../../board/all-boards/map-boards';
import { cellPoint } from '../../board/cell-point';
import { type Box, boxGap, strokeBounds } from '../../board/geometry';
import type { BoardDocument, BoardNode } from '../../board/types';
import { mapEntries } from '../../records/map/map-references';
import { FORMER_STEP, placeAtEnd } from './place-at-end';

/** The empty space, in board units, from which on a card counts as distant. */
const DISTANT = 1000;

/**
 * Brings back frames that formerly lay on the canvas as far from the cards as they do on the map from the tiles. Those
 * that somebody has moved stay where they are.
 */
function withFramesNear(board: BoardDocument): BoardDocument {
  const isUntouched = ({ x, y, elementPresentation: looks }: BoardNode) => {
    if (!looks?.frame || !looks.frameOrigin) return false;
    const place = cellPoint(looks.frameOrigin);
    return place.x === x && place.y === y;
  };
  const nodes = board.nodes.filter((node) => !isUntouched(node));
  const places = new Map<string, Point>();
  for (const frame of board.nodes.filter(isUntouched)) {
    const isDistant = (box: Box) => boxGap(box, frame) > DISTANT;
    const isAlone = nodes.length > 0 && nodes.every(isDistant) && board.strokes.map(strokeBounds).every(isDistant);
    const place = isAlone ? placeAtEnd({ ...board, nodes }) : frame;
    if (isAlone) places.set(frame.id, place);
    nodes.push({ ...frame, ...place });
  }
  return patched(board, { nodes: mapEntries(board.nodes, (node) => patched(node, places.get(node.id) ?? {})) });
}

/**
 * Moves up the cards that formerly were put far below all others, so that a view of everything can hold them. Cards that
 * somebody has moved stay where they are.
 */
export const withoutDistantCards = (root: BoardDocument): BoardDocument =>
  mapBoards(root, (board) => bringNear(withFramesNear(board)));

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
  for (const card of cards.slice(first)) {
    const givenPlace = placeAtEnd({ ...board, nodes: near });
    near.push({ ...card, ...givenPlace, givenPlace });
  }
  const places = new Map(near.map((card) => [card.id, card]));
  return { ...board, nodes: board.nodes.map(({ id }) => places.get(id)!) };
}
