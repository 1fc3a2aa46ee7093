import { findTreeEntry } from '../../model/board/tree';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { findItem } from '../items/find-item';
import type { MapItem } from '../items/map-item';
import { nodeItem } from '../items/node-item';
import { publicElementItem } from '../items/system-items';
import type { MapHandle } from '../state/map-handle';
import { activateItem, itemKind } from './activate-item';
import { openItemLine } from './open-line';
import { openPanel } from './panels';
import { openWebsite } from './websites';

/** What a search hands over. The first field that is set says what it is. */
export interface MapSearchResult {
  systemId?: string;
  nodeId?: string;
  boardId?: string;
  element?: CatalogueEntry;
  pdf?: string;
  url?: string;
  title: string;
  body?: string;
}

/** The item behind a result, if it is one. */
export function itemOfResult({ store, host }: MapHandle, result: MapSearchResult): MapItem | undefined {
  const { systemId, nodeId, element } = result;
  if (systemId) return findItem(store.getState(), host(), systemId);
  if (element) return publicElementItem(element);
  const entry = nodeId ? findTreeEntry(host().getRoot(), nodeId) : undefined;
  return entry && nodeItem(entry.node, entry.board, host().board.id);
}

/** Shows what was found. */
export function openSearchResult(map: MapHandle, result: MapSearchResult): void {
  map.store.setState({ toolPanel: null, travelSearch: false, searchCollapsed: true });
  const item = itemOfResult(map, result);
  if (item) {
    openPublicEntry(map, item);
    return;
  }
  const { pdf, url, title, body = '' } = result;
  if (pdf) {
    map.store.setState({ searchPdf: { url: pdf, title, body } });
    openPanel(map, 'pdf');
  } else if (url) void openWebsite(map, url);
}

/** A category shows what is in it, everything else its line. */
export function openPublicEntry(map: MapHandle, item: MapItem): void {
  if (itemKind(item) === 'category') activateItem(map, item);
  else openItemLine(map, item, true);
}

/** "＋": something new, in place of whatever is open. */
export function openCreate(map: MapHandle): void {
  map.host().setCapture('');
  openPanel(map, 'add');
}
