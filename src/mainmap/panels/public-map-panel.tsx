import { findBoard } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';
import { PublicMapSection } from '../../online';
import { useMapState } from '../state/map-context';
import type { Selector } from '../state/selector';

/** The board that the person shows to others. */
const publicBoard: Selector<BoardDocument | undefined> = (_state, { rootBoard }) =>
  findBoard(rootBoard, rootBoard.mainmap?.publicMapId ?? '');

export function PublicMapPanel() {
  const board = useMapState(publicBoard);
  return <PublicMapSection board={board} />;
}
