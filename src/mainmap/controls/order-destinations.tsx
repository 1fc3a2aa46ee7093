import { translatedTitle } from '../../model/board/shown-title';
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
import { destinations } from './destinations';

/** Asks into which order the selected tiles go, or something that was found. */
export function OrderDestinations() {
  const map = useMap();
  const { p, locale } = useLocale();
  const found = useMapState(({ pinCandidate }) => pinCandidate);
  const isOpen = useMapState(({ choosingOrder }) => choosingOrder) || found !== null;
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const canMakeNew = useMapState(({ level, folderPath }) => level === 0 && folderPath.length === 0) && !found;
  // Only one can be loaded at a time: the next one would be lost without a word.
  const isCollecting = useMapState(({ collecting }) => collecting);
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
          destinations(root, found).map(({ board, around }) => (
            <Row
              key={board.id}
              title={board === root ? rootName(root) : board.title || 'Order'}
              note={around && around !== root && <bdi>{translatedTitle(around.title, locale)}</bdi>}
              start={<MotifIcon name="order" />}
              disabled={isCollecting}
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
