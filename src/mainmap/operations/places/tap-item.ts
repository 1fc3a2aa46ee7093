import { localizedText } from '../../../base/languages';
import { isEditableNode } from '../../../model/board/node-style';
import { pageItemKey } from '../../../model/map/map-grid';
import { normalizeCatalogueFilter } from '../../../model/public-map/catalogue-filter';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { showPressed } from '../pending-tap';
import { say } from '../say';
import { toggleSelection } from '../selection';
import { changeSettings } from '../settings';
import { openElementDesign } from '../tiles/open-element';
import { openItemLine } from './open-line';
import { showElementsPlane } from './planes';

/** Marks the elements that hold a filter of the public catalogue. */
export const FILTER_SOURCE = 'korvo-filter:';

/** A tap on a tile opens its line; while something is selected, it selects. */
export function tapItem(map: MapHandle, item: MapItem): void {
  const { interactive } = map.host();
  if (!interactive) return;
  if (item.node?.source.startsWith(FILTER_SOURCE)) {
    applyFilter(map, item.node.source.slice(FILTER_SOURCE.length));
    return;
  }
  if (map.store.getState().designPicking) {
    pickForDesign(map, item);
    return;
  }
  if (map.store.getState().selection.length > 0) {
    toggleSelection(map, item);
    return;
  }
  openItemLine(map, item);
  showPressed(map, pageItemKey(item));
}

const HAS_OWN_ART = localizedText(
  'Dieses Ruv-Element behält sein Bild. Wähle ein eigenes Element.',
  'This Ruv element keeps its artwork. Choose your own element.',
  'Cet élément Ruv garde son image. Choisis un de tes éléments.',
  'يحتفظ عنصر Ruv هذا بصورته. اختر عنصرًا من عناصرك.',
  'Bu Ruv öğesi resmini korur. Kendi öğelerinden birini seç.',
  'Este elemento Ruv conserva su imagen. Elige uno tuyo.',
);

/** After "design an element" was chosen, the next tap selects the element. */
function pickForDesign(map: MapHandle, { node, board }: MapItem): void {
  if (!isEditableNode(node) || !board) {
    say(HAS_OWN_ART);
    return;
  }
  map.store.setState({ designPicking: false });
  if (board.id === map.host().board.id) openElementDesign(map, node.id);
  else map.host().onEnterReference(board.id, node.id, 'design');
}

function applyFilter(map: MapHandle, text: string): void {
  let filter: unknown;
  try {
    filter = JSON.parse(decodeURIComponent(text));
  } catch {
    return;
  }
  changeSettings(map, { publicFilter: normalizeCatalogueFilter(filter) });
  showElementsPlane(map);
}
