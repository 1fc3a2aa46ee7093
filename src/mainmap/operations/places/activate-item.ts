import { isPdfAddress } from '../../../base/web-address';
import { SITE_ORIGIN } from '../../../content/settings';
import { MAP_LABELS } from '../../../content/texts/map-labels';
import { productOfEntry } from '../../../model/catalogue/products';
import { nodeOpenRole } from '../../../model/map/map-line';
import type { CatalogueEntry } from '../../../model/public-map/catalogue-entry';
import { pageLocale } from '../../../shell/language/page-locale';
import { launchDeviceApp } from '../../../shell/native/device';
import { openItem } from '../../items/find-item';
import type { MapItem } from '../../items/map-item';
import { HOME_ITEM_ID } from '../../items/system-items';
import { saveReadPosition } from '../../line/read-position';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { say } from '../say';
import { enterFolder, enterPublicEntry } from './folders';
import { isMagazine, openFullLine, openItemLine } from './open-line';
import { openStandardOrder } from './open-standard-order';
import { enterOrder } from './orders';
import { openPanel, openPdf } from './panels';
import { goHome, openMe, setLevel } from './planes';
import { openProject, projectOf } from './projects';
import { openWebsite } from './websites';

type Handler = (map: MapHandle, item: MapItem) => unknown;

const HANDLERS = {
  magazine: (map, item) => openItemLine(map, item, true),
  home: goHome,
  me: openMe,
  library: (map, item) => openWebsite(map, `${SITE_ORIGIN}/bib?lang=${pageLocale()}`, item),
  contacts: (map) => openPanel(map, 'contacts'),
  contribute: (map) => openPanel(map, 'account'),
  messenger: (map) => openPanel(map, 'messenger'),
  'device-app': launchApp,
  category: (map, { publicElement }) => enterPublicEntry(map, publicElement!.id),
  'public-tool': openFullLine,
  project: openProject,
  'public-pdf': (map, { publicElement }) => readPdf(map, publicElement!),
  'public-website': (map, item) => openWebsite(map, item.publicElement!.url!, item),
  folder: enterFolder,
  plane: (map, { view }) => setLevel(map, view),
  website: (map, item) => openWebsite(map, item.node!.url, item),
  list: (map, { node }) => openStandardOrder(map, productOfEntry(node!)!.order!),
  order: enterOrder,
  other: openFullLine,
} satisfies Record<string, Handler>;

type MapItemKind = keyof typeof HANDLERS;

/** What an item is for. The first answer that fits counts. */
export function itemKind(item: MapItem): MapItemKind {
  const { id, system, nativeFunction, deviceApp, publicElement, folder, operationType, catalog, view, node } = item;
  const presentation = node?.elementPresentation;
  if (isMagazine(item)) return 'magazine';
  if (id === HOME_ITEM_ID) return 'home';
  if (system === 'me' || system === 'contribute' || system === 'library') return system;
  if (id === '@contacts') return 'contacts';
  if (nativeFunction ?? presentation?.nativeFunction) return 'messenger';
  if (deviceApp ?? presentation?.devicePackage) return 'device-app';
  if (publicElement) {
    if (publicElement.catalogAction) return 'public-tool';
    if (publicElement.contentType === 'category' && publicElement.children?.length) return 'category';
    if (projectOf(publicElement)) return 'project';
    if (!publicElement.url) return 'other';
    return isPdfAddress(publicElement.url) ? 'public-pdf' : 'public-website';
  }
  if (folder) return 'folder';
  if (operationType || catalog) return 'other';
  if (view !== undefined) return 'plane';
  if (!node) return 'other';
  if (!node.submapId && /^https?:/.test(node.url)) {
    const product = productOfEntry(node);
    // The address of a tool only shows its entry in the atlas.
    if (product) return product.order ? 'list' : 'other';
    return 'website';
  }
  return nodeOpenRole(node) === 'content' ? 'other' : 'order';
}

/** Activating these items only opens their line. */
const STAYS_IN_LINE: readonly MapItemKind[] = ['other', 'public-tool'];

/** Whether activating an item does more than open its line. */
export const isEnterable = (item: MapItem): boolean =>
  !STAYS_IN_LINE.includes(itemKind(item)) || item.standardOrderKey !== undefined;

/** A second tap on the same item within this time is ignored, in milliseconds. */
const ONE_TAP = 300;
const last = new WeakMap<MapHandle, { id: string; at: number }>();

/** Does what an item is for: enters a folder or an order, opens a web site or an app, else its line. */
export function activateItem(map: MapHandle, item: MapItem): void {
  const now = performance.now();
  const before = last.get(map);
  if (before?.id === item.id && now - before.at < ONE_TAP) return;
  last.set(map, { id: item.id, at: now });
  void HANDLERS[itemKind(item)](map, item);
}

/** Enters the item whose line is open. */
export function enterOpenItem(map: MapHandle): void {
  const item = select(map, openItem);
  saveReadPosition(map);
  if (!item) return;
  const entry = item.publicElement;
  const { siteItems, publicChildren } = map.store.getState();
  const holdsOthers =
    entry && !entry.catalogAction && !projectOf(entry) && (!!entry.children?.length || siteItems.length > 0);
  if (!holdsOthers) {
    activateItem(map, item);
    return;
  }
  // The line of a web site has loaded what is new there.
  if (siteItems.length > 0) map.store.setState({ publicChildren: new Map(publicChildren).set(entry.id, siteItems) });
  enterPublicEntry(map, entry.id);
}

const readPdf = (map: MapHandle, { url = '', title, body }: CatalogueEntry) => openPdf(map, { url, title, body });

/** Elements come from files, too: only apps that the device has named are started. */
async function launchApp({ store }: MapHandle, { deviceApp, node }: MapItem): Promise<void> {
  const name = deviceApp?.package ?? node?.elementPresentation?.devicePackage;
  const app = store.getState().deviceApps.find((known) => known.package === name);
  await (app ? launchDeviceApp(app.package) : Promise.reject()).catch(() => say(MAP_LABELS.error));
}
