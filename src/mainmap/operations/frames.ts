import { clamp } from '../../base/clamp';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { findBoard } from '../../model/board/board-path';
import type { GridCell } from '../../model/board/types';
import { renameSubMap } from '../../model/categories/change-categories';
import { onRoot } from '../../model/edit/edit-root';
import { editElement } from '../../model/element/edit-element';
import { findFreeOrderOrigin } from '../../model/map/free-order-origin';
import { type Direction, stepCell } from '../../model/map/map-grid';
import { elementPresentationOf } from '../../model/records/element-presentation';
import type { ElementRef } from '../../model/records/element-ref';
import { patchMainmap } from '../../model/records/map/mainmap-document';
import { changeProject } from '../../ui/change-project';
import { openPage } from '../camera/move-camera';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import { type MapFrame, mapFrames } from '../surface/map-frames';
import { offerLocalUndo } from './local-undo';
import { clearTextSelection } from './text-selection';

/** The outermost cell for a frame, so that its tiles have room on the grid. */
const FARTHEST = 290;

/** Moves a frame by one cell, except for that of the current board. */
export function stepFrame({ host }: MapHandle, { portal, origin }: MapFrame, direction: Direction): void {
  if (!portal) return;
  const { col, row } = stepCell(origin, direction);
  const frameOrigin = { col: clamp(col, -FARTHEST, FARTHEST), row: clamp(row, -FARTHEST, FARTHEST) };
  host().onPatch(portal.id, { elementPresentation: { ...elementPresentationOf(portal), frame: true, frameOrigin } });
}

/** Moves a frame by a number of cells, without covering others. The frame of the current board can't be moved. */
export function moveFrame(map: MapHandle, owner: string, by: GridCell): void {
  const frames = select(map, mapFrames);
  const frame = frames.find((other) => other.owner === owner);
  if (!frame?.portal || (by.col === 0 && by.row === 0)) return;
  const { portal, origin, left, right, top, bottom } = frame;
  const wanted = { col: origin.col + by.col, row: origin.row + by.row };
  const reach = {
    left: left - origin.col,
    right: right - origin.col,
    top: top - origin.row,
    bottom: bottom - origin.row,
  };
  const others = frames.filter((other) => other !== frame);
  const { board } = map.host();
  const moved = changeProject(map.host(), (root) => {
    const frameOrigin = findFreeOrderOrigin(wanted, others, reach);
    return placeFrame(root, { boardId: board.id, nodeId: portal.id }, frameOrigin);
  });
  if (moved) offerLocalUndo(map, DESIGN_LABELS.moved, {}, moved.step);
  openPage(map, frame.id);
}

const placeFrame = onRoot((draft, ref: ElementRef, frameOrigin: GridCell) => {
  const portal = draft.find(ref)?.node;
  if (!portal) return;
  editElement(draft, ref, { elementPresentation: { ...elementPresentationOf(portal), frame: true, frameOrigin } });
});

const colourFrame = onRoot((draft, boardId: string, background: string) => {
  if (!findBoard(draft.tree, boardId)) return;
  draft.changeBoard(boardId, (board) => {
    const spatial = { ...board.mainmap?.spatial, background };
    return { ...board, mainmap: patchMainmap(board.mainmap, { spatial }) };
  });
});

export function setFrameBackground({ host, store }: MapHandle, boardId: string, background: string): void {
  changeProject(host(), (root) => colourFrame(root, boardId, background), { undoKey: `frame-colour:${boardId}` });
  store.setState({ designPicking: false });
}

/** Ends the naming of a frame. Nothing changes without a new name: another window may have given it one. */
export function commitFrameRename(map: MapHandle, name = ''): void {
  const { frameRename } = map.store.getState();
  if (!frameRename) return;
  clearTextSelection(map);
  const { board } = map.host();
  if (name && name !== frameRename.name) {
    changeProject(map.host(), (root) => renameSubMap(root, board.id, frameRename.id, name));
  }
  map.store.setState({ frameRename: null });
}
