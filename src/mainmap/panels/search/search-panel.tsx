import type { SearchEntry } from '../../../model/map/search-index';
import { openItemLine } from '../../operations/places/open-line';
import { itemOfResult } from '../../operations/places/search-results';
import { togglePriorityOfResult } from '../../operations/tiles/priorities';
import { collectItem } from '../../operations/tiles/transfer';
import { useMap, useMapState } from '../../state/map-context';
import { MapCapture } from './map-capture';
import { SearchScreen } from './search-screen';
import { useMapSearch } from './use-map-search';

/** The search in full, with the dictionary. A held hit goes where it can go without asking. */
export function SearchPanel() {
  const map = useMap();
  const search = useMapSearch();
  const canPin = useMapState(({ level }) => level === 2);
  const take = (entry: SearchEntry) => {
    map.store.setState({ toolPanel: null });
    const item = itemOfResult(map, entry);
    if (!item) return;
    const isElsewhere = item.node && item.board?.id !== map.host().board.id;
    if (item.publicElement || (item.node && !isElsewhere)) collectItem(map, item);
    else openItemLine(map, item, true);
  };
  return (
    <SearchScreen
      {...search}
      onPin={canPin ? (entry) => togglePriorityOfResult(map, entry) : undefined}
      onHold={take}
      onImportPack={() => map.host().onImport()}
      dictionary={<MapCapture takesFocus />}
    />
  );
}
