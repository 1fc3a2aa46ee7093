import { clamp } from '../../base/clamp';
import { findBoard } from '../../model/board/board-path';
import { renameSubMap } from '../../model/categories/change-categories';
import { onRoot } from '../../model/edit/edit-root';
import type { Direction } from '../../model/map/map-grid';
import { elementPresentationOf } from '../../model/records/element-presentation';
import { patchMainmap } from '../../model/records/mainmap-document';
import { changeProject } from '../../ui/change-project';
import type { MapHandle } from '../state/map-handle';
import type { MapFrame } from '../surface/map-frames';
import { clearTextSelection } from './text-selection';

/** Frames stay so far from the edge of the grid that what lies in them has room. */
const FARTHEST = 290;

const STEPS: Readonly<Record<Direction, readonly [number, number]>> = {
  left: [-1, 0],
  right: [1, 0],
  up: [0, -1],
  down: [0, 1],
};

/** Moves a frame by one cell. That of the board on show stays where it is. */
export function stepFrame({ host }: MapHandle, { portal, origin }: MapFrame, direction: Direction): void {
  if (!portal) return;
  const [across, down] = STEPS[direction];
  const frameOrigin = {
    col: clamp(origin.col + across, -FARTHEST, FARTHEST),
    row: clamp(origin.row + down, -FARTHEST, FARTHEST),
  };
  host().onPatch(portal.id, { elementPresentation: { ...elementPresentationOf(portal), frame: true, frameOrigin } });
}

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

/** Ends the naming of a frame. An empty name changes nothing. */
export function commitFrameRename(map: MapHandle, saves = true): void {
  const { frameRename } = map.store.getState();
  if (!frameRename) return;
  clearTextSelection(map);
  const { board } = map.host();
  if (saves) {
    const { id, name } = frameRename;
    changeProject(map.host(), (root) => renameSubMap(root, board.id, id, name));
  }
  map.store.setState({ frameRename: null });
}
