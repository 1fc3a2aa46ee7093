import { patched } from '../../base/patched';
import { createNode } from '../board/create';
import { boardBounds, withinReach } from '../board/geometry';
import { cardUnder } from '../board/ink-on-cards';
import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { mapEntries } from '../records/map/map-references';

const LARGEST_FRAME = 4000;

/** Adds a frame around elements of a board and makes them its members. */
export function frameNodes(
  root: BoardDocument,
  boardId: string,
  nodeIds: readonly string[],
  title: string,
): { root: BoardDocument; frameId: string } {
  const { root: edited, value: frameId } = editRoot(root, (draft) => {
    let id = '';
    draft.changeBoard(boardId, (board) => {
      const { x, y, w, h } = boardBounds(board, nodeIds);
      const corner = withinReach({ x: x - 30, y: y - 60 });
      const frame = createNode('frame', corner.x, corner.y, {
        text: title,
        w: Math.min(LARGEST_FRAME, w + 60),
        h: Math.min(LARGEST_FRAME, h + 90),
        fill: 'transparent',
        radius: 20,
      });
      id = frame.id;
      const framed = new Set(nodeIds);
      const nodes = board.nodes.map((node) => (framed.has(node.id) ? { ...node, group: id } : node));
      // Lines between the cards move with the frame from now on.
      const strokes = mapEntries(board.strokes, (stroke) =>
        stroke.card === '' ? patched(stroke, { card: cardUnder(stroke.points, [frame]) }) : stroke,
      );
      return { ...board, nodes: [frame, ...nodes], strokes };
    });
    return id;
  });
  return { root: edited, frameId };
}
