import { openBoards } from '../../model/board/open-boards';
import { translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import { storageBoardIds } from '../../model/edit/storage-boards';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Sheet } from '../../ui/overlay/sheet';
import { Row } from '../../ui/pieces/row';
import { rootName } from '../camera/map-pages';
import { middleCell } from '../camera/move-camera';
import { collectResult } from '../operations/places/search-results';
import { collectSelection } from '../operations/tiles/collect';
import { moveTiles } from '../operations/tiles/move-tiles';
import { useMap, useMapState } from '../state/map-context';
import { CONTROL_TEXTS } from './control-texts';

interface Destination {
  board: BoardDocument;
  /** The order around it. */
  around?: BoardDocument;
}

/** The project itself, then the orders that one can reach. Boards that only store elements are left out. */
function destinations(root: BoardDocument): readonly Destination[] {
  const storage = storageBoardIds(root);
  const open = openBoards(root);
  const inside = (outer: BoardDocument, around: BoardDocument): Destination[] =>
    (outer.maps ?? []).flatMap((board) => {
      const isOffered = open.has(board) && !storage.has(board.id) && board.id !== root.mainmap?.publicMapId;
      return [...(isOffered ? [{ board, around }] : []), ...inside(board, storage.has(board.id) ? around : board)];
    });
  return [{ board: root }, ...inside(root, root)];
}

/** Asks into which order the selected tiles go, or something that was found. */
export function OrderDestinations() {
  const map = useMap();
  const { p, locale } = useLocale();
  const found = useMapState(({ pinCandidate }) => pinCandidate);
  const isOpen = useMapState(({ choosingOrder }) => choosingOrder) || found !== null;
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const canMakeNew = useMapState(({ level, folderPath }) => level === 0 && folderPath.length === 0) && !found;
  const close = () => map.store.setState({ choosingOrder: false, pinCandidate: null });
  const choose = (action: () => void) => () => {
    close();
    action();
  };
  return (
    <Sheet
      long
      open={isOpen}
      onClose={close}
      title={p(CONTROL_TEXTS.chooseOrder)}
      className="vx-collection-destinations"
      source="korvo:map-destinations"
    >
      <ul className="k-list">
        {isOpen &&
          destinations(root).map(({ board, around }) => (
            <Row
              key={board.id}
              title={board === root ? rootName(root) : board.title || 'Order'}
              note={around && around !== root && <bdi>{translatedTitle(around.title, locale)}</bdi>}
              start={<MotifIcon name="order" />}
              onClick={choose(() => (found ? collectResult(map, found, board.id) : collectSelection(map, board.id)))}
            />
          ))}
        {canMakeNew && (
          <Row
            title={p(CONTROL_TEXTS.newOrder)}
            start={<MotifIcon name="plus" />}
            onClick={choose(() => moveTiles(map, undefined, { cell: middleCell(map) }))}
          />
        )}
      </ul>
    </Sheet>
  );
}
