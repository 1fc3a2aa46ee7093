import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { findBoard } from '../board/board-path';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument, BoardNode, GridCell } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { moveToBoard } from '../edit/move-elements';
import { placeAtEnd } from '../edit/placing/place-at-end';
import { placePortal } from '../edit/placing/place-node';
import { addToScope } from '../edit/select-elements';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';

interface CreatedFrame {
  root: BoardDocument;
  portalId: string;
  boardId: string;
}

/** Creates the portal that shows a board as a frame of the map. Its place on the free canvas is one of `fields`. */
export function framePortal(
  { id, title }: BoardDocument,
  cell: GridCell,
  motif: string,
  fill: string,
  fields: Partial<BoardNode> = {},
): BoardNode {
  return createNode('map', 0, 0, {
    text: title,
    submapId: id,
    fill,
    customElement: true,
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif, frame: true, frameOrigin: cell },
    ...fields,
  });
}

/** Moves elements and items of a map into a new frame. */
export function createOrderFrame(
  root: BoardDocument,
  boardId: string,
  refs: readonly ElementRef[],
  title: string,
  cell: GridCell,
  itemIds: readonly string[] = [],
): CreatedFrame {
  const { root: next, value } = editRoot(root, (draft) => {
    if (refs.length + itemIds.length === 0) refuse('frame-source');
    const frame = addOrderFrame(draft, boardId, title, cell);
    moveToBoard(draft, refs, frame.boardId);
    frame.placePortal();
    if (itemIds.length > 0) addToScope(draft, frame.boardId, [], itemIds);
    return { portalId: frame.portalId, boardId: frame.boardId };
  });
  return { root: next, ...value };
}

/** Creates the board of a frame. Moving elements into it first makes room for its portal. */
export function addOrderFrame(draft: Draft, boardId: string, title: string, cell: GridCell) {
  if (!findBoard(draft.tree, boardId)) refuse('frame-source');
  const frame = createBoard(cutText(title.trim(), 120) || 'Order');
  const portal = framePortal(frame, cell, 'order', '#fffaf3', { reactiveCell: cell });
  draft.changeBoard(boardId, (board) => ({ ...board, maps: [...(board.maps ?? []), frame] }));
  const onCanvas = (host: BoardDocument): BoardNode => ({ ...portal, ...placeAtEnd(host) });
  return { boardId: frame.id, portalId: portal.id, placePortal: () => placePortal(draft, boardId, frame.id, onCanvas) };
}
