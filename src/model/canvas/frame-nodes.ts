import { patched } from '../../base/patched';
import { createNode } from '../board/create';
import { type Box, boardBounds, withinReach } from '../board/geometry';
import { cardUnder } from '../board/ink-on-cards';
import type { BoardDocument, BoardNode } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { putOnBoard } from '../edit/placing/place-node';
import { mapEntries } from '../records/map/map-references';
import { makeWayForCards } from './make-way';

const LARGEST_FRAME = 4000;

/** Adds a frame around elements of a board and makes them its members. */
export function frameNodes(
  root: BoardDocument,
  boardId: string,
  nodeIds: readonly string[],
  title: string,
): { root: BoardDocument; frameId: string } {
  const framed = new Set(nodeIds);
  const { root: edited, value: frame } = editRoot(root, (draft) => {
    makeWayForCards(
      draft,
      boardId,
      1,
      nodeIds.map((nodeId) => ({ boardId, nodeId })),
    );
    const around = (board: BoardDocument) => frameAround(boardBounds(board, nodeIds), title);
    const ref = putOnBoard(draft, boardId, around, { depth: 0 });
    const { node } = draft.find(ref)!;
    draft.changeBoard(boardId, (board) => ({
      ...board,
      nodes: board.nodes.map((other) => (framed.has(other.id) ? { ...other, group: node.id } : other)),
      // Lines between the cards move with the frame from now on.
      strokes: mapEntries(board.strokes, (stroke) =>
        stroke.card === '' ? patched(stroke, { card: cardUnder(stroke.points, [node]) }) : stroke,
      ),
    }));
    return node;
  });
  return { root: edited, frameId: frame.id };
}

function frameAround({ x, y, w, h }: Box, title: string): BoardNode {
  const corner = withinReach({ x: x - 30, y: y - 60 });
  return createNode('frame', corner.x, corner.y, {
    text: title,
    w: Math.min(LARGEST_FRAME, w + 60),
    h: Math.min(LARGEST_FRAME, h + 90),
    fill: 'transparent',
    radius: 20,
  });
}
