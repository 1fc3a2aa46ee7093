import { textForLocale } from '../../base/languages';
import { OWN_MAP_TITLE } from '../../content/texts/open-map-labels';
import type { BoardDocument } from '../../model/board/types';
import { ensureOwnMap, ensurePublicDesign, type OpenedMap } from '../../model/categories/own-map';
import { pageLocale } from '../../shell/language/page-locale';
import { openMapsOnOrder } from '../../shell/main-map-records';
import { changeProject, noStep } from '../../ui/change-project';
import type { Studio } from './studio';

/** Opens a board as a map; without an id the person's own map, which is created if there is none. */
export function openMap(studio: Studio, boardId?: string): void {
  const title = textForLocale(OWN_MAP_TITLE, pageLocale());
  show(studio, boardId === undefined ? (root) => ensureOwnMap(root, title) : (root) => ({ root, boardId }));
}

/** Opens the map for designing the person's public profile. */
export const openPublicDesign = (studio: Studio): void => show(studio, ensurePublicDesign);

function show({ store, host }: Studio, find: (root: BoardDocument) => OpenedMap): void {
  const map = changeProject(host, find, { undoKey: noStep() });
  if (!map) return;
  openMapsOnOrder(store.getRoot().id);
  store.openBoard(map.boardId);
}
