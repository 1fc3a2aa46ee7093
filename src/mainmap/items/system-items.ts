/*
 * Builds the tiles that aren't stored as elements of a board: the fixed parts of the map, the
 * entries of its built-in folders, public entries, and a few parts that only have a line. An id is
 * all that callers need to keep, since the functions here lead from it back to a freshly titled
 * tile. The fixed parts are tried first, then the folder entries; public entries and parts without
 * a tile have lookups of their own. The person's tile differs from the others, as it also carries
 * an element of the board when one is set.
 */
import { type Locale, type LocalizedText, localizedText, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { MAP_LABELS, PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { functionDefinitions } from '../../model/graph/function-definitions';
import type { FolderEntry } from '../../model/map/folder-path';
import { FOLDER_TITLES, folderEntryIndex } from '../../model/map/folder-registry';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { entryTitle } from '../../model/public-map/editorial';
import { findPublicEntry } from '../../model/public-map/public-tree';
import { pageLocale } from '../../shell/language/page-locale';
import type { ItemSource } from './item-source';
import type { MapItem } from './map-item';

/** The ids of the tiles that other code asks for by name. */
export const SYSTEM_ITEM_IDS = {
  center: '@center',
  profile: '@profile',
  search: '@search',
  create: '@create',
  settings: '@settings',
} as const;

export const HOME_ITEM_ID = '@korvo-home';
const PUBLIC_ID = '@public:';

/**
 * The language follows from the position: German, English, French, Arabic, Turkish, Spanish.
 */
const ANIMALS = localizedText(
  'Tierwelt',
  'Animal world',
  'Monde animal',
  'عالم الحيوان',
  'Hayvanlar dünyası',
  'Mundo animal',
);
const NEW_ELEMENT = localizedText(
  'Neues Element',
  'New element',
  'Nouvel élément',
  'عنصر جديد',
  'Yeni öğe',
  'Nuevo elemento',
);
const CONTACTS = localizedText('Kontakte', 'Contacts', 'Contacts', 'جهات الاتصال', 'Kişiler', 'Contactos');

/**
 * Children win over the aspect: an entry with both children and the aspect 'time' gets the motif
 * 'order', while an empty list of children counts as none. The title follows the language of the
 * page, as no source with a locale is passed in.
 */
export const publicElementItem = (entry: CatalogueEntry): MapItem => ({
  id: PUBLIC_ID + entry.id,
  title: entryTitle(entry, pageLocale()),
  motif: entry.children?.length ? 'order' : entry.ruvAspect === 'time' ? 'time' : 'document',
  publicElement: entry,
});

/** The public entry that an item's id names. */
export const publicEntryOf = (itemId: string): CatalogueEntry | undefined =>
  itemId.startsWith(PUBLIC_ID) ? findPublicEntry(itemId.slice(PUBLIC_ID.length)) : undefined;

/** The person, with the element that stands for them on the board, if there is one. */
export function profileItem({ locale }: Pick<ItemSource, 'locale'>, board: BoardDocument): MapItem {
  // The id may be unset or name an element that is no longer on the board. Nothing is found then,
  // and the spread below adds neither `node` nor `board`.
  const node = board.nodes.find(({ id }) => id === board.mainmap?.profileElementId);
  return {
    id: SYSTEM_ITEM_IDS.profile,
    title: textForLocale(MAP_LABELS.profile, locale),
    motif: 'profile',
    system: 'profile',
    ...(node && { node, board }),
  };
}

/** The tiles that belong to the map itself, in the order of the home menu. */
function systemTiles(locale: Locale): readonly MapItem[] {
  // Only titles depend on the language. The ids stay the same in each of them, which is what the
  // lookups by id rely on.
  const title = (text: LocalizedText) => textForLocale(text, locale);
  return [
    { id: '@tutorial', title: title(FOLDER_TITLES.tutorial), motif: 'guide', system: 'tutorial' },
    { id: '@native:messenger', title: 'Messenger', motif: 'message', nativeFunction: 'messenger' },
    { id: '@folder:apps', title: title(FOLDER_TITLES.apps), motif: 'structure', folder: 'apps' },
    { id: '@library', title: 'Zov', motif: 'book', system: 'library' },
    { id: '@folder:planner', title: title(FOLDER_TITLES.planner), motif: 'time', folder: 'planner' },
    { id: '@folder:folders', title: title(FOLDER_TITLES.folders), motif: 'structure', folder: 'folders' },
    { id: '@learning-animals', title: title(ANIMALS), motif: 'learning' },
    { id: SYSTEM_ITEM_IDS.profile, title: title(MAP_LABELS.profile), motif: 'profile', system: 'profile' },
    { id: '@design', title: title(DESIGN_LABELS.design), motif: 'design', system: 'design' },
    { id: '@dictra', title: 'Dictra', motif: 'knowledge', system: 'search' },
    { id: '@contacts', title: title(CONTACTS), motif: 'profile' },
    { id: '@folder:notes', title: title(FOLDER_TITLES.notes), motif: 'note', folder: 'notes' },
    { id: '@folder:media', title: title(FOLDER_TITLES.media), motif: 'document', folder: 'media' },
    { id: SYSTEM_ITEM_IDS.settings, title: title(FOLDER_TITLES.settings), motif: 'settings', system: 'settings' },
  ];
}

/** The same, the person with their element on the board. */
export const systemItems = memoizeWeak((source: ItemSource): readonly MapItem[] =>
  systemTiles(source.locale).map((item) => (item.system === 'profile' ? profileItem(source, source.board) : item)),
);

const SYSTEM_LINK = 'korvo-system:';

/** The part of the map for which an element stands that was made from it. */
export function systemItemOfNode({ source }: BoardNode, locale: Locale): MapItem | undefined {
  // Other elements are ruled out before the list of tiles is built. The plain tiles are searched,
  // as there is no item source here, so the profile comes back without its element.
  if (!source.startsWith(SYSTEM_LINK)) return undefined;
  return systemTiles(locale).find(({ id }) => id === source.slice(SYSTEM_LINK.length));
}

/** An entry of a built-in folder as a tile. */
export function folderEntryItem(source: ItemSource, entry: FolderEntry): MapItem {
  // The field that an entry has tells its kind, and each check narrows the type, so that what
  // remains at the end is an entry with `system`. `span` is added only when it is set.
  const { id, title, motif, span } = entry;
  const item: MapItem = { id, title: textForLocale(title, source.locale), motif, ...(span && { span }) };
  if ('folder' in entry) return { ...item, folder: entry.folder };
  if ('operation' in entry) return { ...item, operationType: entry.operation };
  // An id without a definition leaves `catalog` undefined, but still gives a tile.
  if ('catalogId' in entry)
    return { ...item, catalog: functionDefinitions().find((known) => known.id === entry.catalogId) };
  const isProfile = entry.system === 'profile';
  return {
    ...(isProfile ? { ...profileItem(source, source.board), title: profileName(source) } : item),
    system: entry.system,
    view: entry.view,
  };
}

/**
 * The board's name goes before that of the root. With `||`, an empty name counts as missing too
 * and falls through to the next one.
 */
const profileName = ({ board, root }: ItemSource): string =>
  board.mainmap?.profileName || root.mainmap?.profileName || 'Me';

/** The part of the map, or the entry of one of its folders, that an id names. */
export function findSystemItem(source: ItemSource, id: string): MapItem | undefined {
  // The fixed parts win if a folder entry has the same id.
  const known = systemItems(source).find((item) => item.id === id);
  if (known) return known;
  const entry = folderEntryIndex().get(id);
  return entry && folderEntryItem(source, entry);
}

/** Parts of the map that have a line, but no tile. */
export function findHiddenSystemItem({ locale }: ItemSource, id: string): MapItem | undefined {
  // The table is a `const` further down, which works because this line runs on a call, after the
  // module has loaded.
  const entry = ownValue(HIDDEN_ITEMS, id);
  return entry && { id, title: textForLocale(entry.title, locale), motif: entry.motif, system: entry.system };
}

const HIDDEN_ITEMS: Readonly<Record<string, { title: LocalizedText; motif: string; system?: string }>> = {
  '@public-map': { title: PUBLIC_MAP_LABELS.publicMap, motif: 'elements' },
  '@move': { title: DESIGN_LABELS.move, motif: 'move', system: 'move' },
  [SYSTEM_ITEM_IDS.create]: { title: NEW_ELEMENT, motif: 'plus', system: 'create' },
};
