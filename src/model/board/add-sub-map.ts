import type { Point } from '../../base/geometry';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { BOARD_LIMITS, BOARD_TREE_LIMITS } from '../records/limits';
import { countBoards } from './board-path';
import { createBoard, createNode } from './create';
import type { BoardDocument, BoardNode } from './types';

interface AddedSubMap {
  board: BoardDocument;
  map: BoardDocument;
  nodeId: string;
}

/** Creates the portal to a sub-board, around a point. */
export function createPortalNode({ id, title }: BoardDocument, { x, y }: Point): BoardNode {
  return createNode('map', x - 120, y - 85, {
    w: 260,
    h: 180,
    text: title,
    submapId: id,
    fill: '#f5f1e8',
    stroke: '#52796a',
    strokeWidth: 1,
  });
}

/** Adds a new sub-board and its portal, around a point. */
export function addSubMapNode(board: BoardDocument, title: string, point: Point): AddedSubMap {
  if (countBoards(board) >= BOARD_TREE_LIMITS.maps || board.nodes.length >= BOARD_LIMITS.nodes) refuse('limit');
  const map = createBoard(cutText(title, 120));
  const node = createPortalNode(map, point);
  return {
    board: { ...board, nodes: [...board.nodes, node], maps: [...(board.maps ?? []), map] },
    map,
    nodeId: node.id,
  };
}
