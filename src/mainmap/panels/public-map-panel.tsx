import { findBoard } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';
import { PublicMapSection } from '../../online';
import { closedLine } from '../operations/view-steps';
import { useMap, useMapState } from '../state/map-context';
import type { Selector } from '../state/selector';

/** The board that the person shows to others. */
const publicBoard: Selector<BoardDocument | undefined> = (_state, { rootBoard }) =>
  findBoard(rootBoard, rootBoard.mainmap?.publicMapId ?? '');

export function PublicMapPanel() {
  const map = useMap();
  const board = useMapState(publicBoard);
  const openPage = () => {
    map.store.setState({ ...closedLine, toolPanel: null });
    map.host().onPublicDesign();
  };
  return <PublicMapSection board={board} onOpenPage={openPage} />;
}
