import { localizedText } from '../../../base/languages';
import { SITE_ORIGIN } from '../../../content/settings';
import { findTwins } from '../../../model/board/tree';
import { type Draft, onRoot } from '../../../model/edit/edit-root';
import { isTakenOff, showOnMap } from '../../../model/edit/hidden-on-map';
import { addToScope } from '../../../model/edit/select-elements';
import { pageItemKey } from '../../../model/map/map-grid';
import type { ElementRef } from '../../../model/records/element-ref';
import { changeProject } from '../../../ui/change-project';
import { pageKey } from '../../camera/current-view';
import { showTile } from '../../camera/move-camera';
import { findItem } from '../../items/find-item';
import { type MapItem, refOfItem } from '../../items/map-item';
import { nodeItem } from '../../items/node-item';
import type { MapSearchResult } from '../../items/search-result';
import { publicElementItem } from '../../items/system-items';
import type { MapHandle } from '../../state/map-handle';
import { say } from '../say';
import { changeSettings } from '../settings';
import { installEntries } from '../tiles/install-entries';
import { openPublicEntry } from './catalogue';
import { openItemLine } from './open-line';
import { openPanel, openPdf } from './panels';
import { openWebsite } from './websites';

/** The item behind a result, if it is one. */
export function itemOfResult({ store, host }: MapHandle, result: MapSearchResult): MapItem | undefined {
  const { systemId, nodeId, boardId, element } = result;
  if (systemId) return findItem(store.getState(), host(), systemId);
  if (element) return publicElementItem(element);
  // Copied boards repeat the ids of their nodes.
  const twins = nodeId ? findTwins(host().getRoot(), nodeId) : [];
  const entry = twins.find(({ board }) => board.id === boardId) ?? twins[0];
  return entry && nodeItem(entry.node, entry.board, host().board.id);
}

/** Shows what was found. Closing it leads back to the search. */
export function openSearchResult(map: MapHandle, result: MapSearchResult): void {
  map.store.setState({ toolPanel: null });
  const item = itemOfResult(map, result);
  if (item) {
    if (item.publicElement) openPublicEntry(map, item.publicElement);
    else openItemLine(map, item, true);
    return;
  }
  const { pdf, url, title, body = '' } = result;
  if (pdf) openPdf(map, { url: pdf, title, body });
  else if (url) void openWebsite(map, url);
}

/** "＋": opens the panel for new elements, or in the folder of apps the list of the device's apps. */
export function openCreate(map: MapHandle): void {
  map.host().setCapture('');
  const { folderPath, deviceApps } = map.store.getState();
  openPanel(map, folderPath.at(-1) === 'apps' && deviceApps.length > 0 ? 'apps' : 'add');
}

const ADDED = localizedText(
  'Zur Ordnung hinzugefügt',
  'Added to order',
  'Ajouté à l’ordre',
  'أُضيف إلى الترتيب',
  'Düzene eklendi',
  'Añadido al orden',
);

const NOT_LOADED = localizedText(
  'Paket konnte nicht vollständig geladen werden. Bitte erneut versuchen.',
  'The full pack could not be downloaded. Please retry.',
  'Le paquet n’a pas pu être téléchargé en entier. Réessaie.',
  'تعذّر تنزيل الحزمة كاملة. حاول مرة أخرى.',
  'Paketin tamamı yüklenemedi. Lütfen yeniden dene.',
  'No se pudo descargar el paquete completo. Inténtalo de nuevo.',
);

const BACK = localizedText(
  'Liegt wieder auf der Karte',
  'Back on the map',
  'De retour sur la carte',
  'عاد إلى الخريطة',
  'Yeniden haritada',
  'De nuevo en el mapa',
);

/** Puts a tile that was taken off this view back. For any other search result, asks into which order it goes. */
export function chooseCollectDestination(map: MapHandle, result: MapSearchResult): void {
  const { store, host } = map;
  const { hiddenMenuItems } = store.getState();
  const item = itemOfResult(map, result);
  const key = item && pageItemKey(item);
  const hidden = `${pageKey(store.getState(), host())}|${key}`;
  if (key === undefined || !hiddenMenuItems.includes(hidden)) {
    store.setState({ pinCandidate: result });
    return;
  }
  changeSettings(map, { hiddenMenuItems: hiddenMenuItems.filter((other) => other !== hidden) });
  showTile(map, key);
  say(BACK);
}

/** Adds a search result to an order, or else to the current board or folder. It also stays where it is. */
export function collectResult(map: MapHandle, result: MapSearchResult, boardId?: string): void {
  const { pdf, url } = result;
  const item = itemOfResult(map, result);
  if (!item) {
    map.store.setState({ websiteDraft: pdf ? new URL(pdf, SITE_ORIGIN).href : (url ?? '') });
    openPanel(map, 'import');
    return;
  }
  const { hiddenMenuItems, folderPath } = map.store.getState();
  const folder = folderPath.at(-1);
  const scope = boardId ?? (folder ? `${map.host().board.id}/${folder}` : map.host().board.id);
  const done = () => {
    const shown = hiddenMenuItems.filter((key) => !key.endsWith(`:${item.id}`));
    if (shown.length < hiddenMenuItems.length) changeSettings(map, { hiddenMenuItems: shown });
    say(ADDED);
  };
  if (item.publicElement) {
    const target = boardId ?? map.host().board.id;
    const andThen = (draft: Draft, added: readonly ElementRef[]) => {
      if (scope !== target) addToScope(draft, scope, added);
    };
    void installEntries(map, [item], target, { andThen, failure: NOT_LOADED }).then((isDone) => isDone && done());
    return;
  }
  const ref = refOfItem(item);
  const [refs, ids] = ref ? [[ref], []] : [[], [item.id]];
  const add = onRoot((draft: Draft) => {
    if (ref?.boardId === scope && isTakenOff(draft.tree, ref)) showOnMap(draft, scope, [ref.nodeId]);
    else addToScope(draft, scope, refs, ids);
  });
  if (changeProject(map.host(), add)) done();
}
