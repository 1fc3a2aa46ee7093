import type { Locale } from '../../base/languages';
import { memoizeWeak, once } from '../../base/memoize';
import { readQuery, searchForm } from '../../base/search-text';
import { joinParts } from '../../base/text';
import { isFurtherCard } from '../board/order-cards';
import { translatedTitle } from '../board/shown-title';
import type { BoardDocument, BoardNode, NodeKind } from '../board/types';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { elementDisplayName } from '../edit/naming';
import { isStorageFrame } from '../edit/storage-boards';
import { likeliestFirst } from '../element/search-rank';
import { ownNotes, textBelowName } from '../element/text/element-text';
import { quoteOf } from '../element/text/place-of-thought';
import { searchWords } from '../element/text/search-words';
import { assetUrl } from '../files/board-asset';
import { systemItemIcon } from '../pictures/system-tiles';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { entryImage, flattenEntries } from '../public-map/entry-tree';
import { homeProjectEntries, projectMap } from '../public-map/project-map';
import { publicMap } from '../public-map/public-map';
import { websiteCatalogue } from '../public-map/websites';
import type { CleanStart } from '../records/clean-start';
import { type ElementRef, elementKey } from '../records/element-ref';

/** What the search of the main map can find: an element, a part of the map or an entry of the public catalogue. */
export interface SearchEntry {
  id: string;
  title: string;
  body: string;
  image?: string;
  kind: 'local' | 'public';
  /** Elements only. Copied boards repeat the ids of their nodes, so an element is named by both. */
  boardId?: string;
  nodeId?: string;
  elementKind?: NodeKind;
  /** Parts of the map only. */
  systemId?: string;
  /** Catalogue entries only. */
  element?: CatalogueEntry;
}

const MOST_ENTRIES = 70;

/**
 * The entries that contain every word of the query: the person's elements, the likeliest first, then parts of the map and
 * the catalogue.
 */
export function buildSearchIndex(root: BoardDocument, query: string, locale: Locale = 'de'): SearchEntry[] {
  const isFound = readQuery(query);
  const elements = elementEntries(root)
    .filter(
      (entry) =>
        isFound(searchWords(entry, locale)) &&
        !isStorageFrame(entry.node) &&
        !isFurtherCard(entry) &&
        !isCleanStartHidden(root, entry.ref),
    )
    .map((entry) => ({ title: translatedTitle(elementDisplayName(entry.node, entry.board), locale), entry }));
  const places = hasCleanStart(root) ? [] : systemEntries();
  const others = [...places, ...catalogueEntries()].filter((entry) => isFound(searchText(entry)));
  // The first letters find nearly everything, and only the first hits are shown.
  return likeliestFirst(root, query, [...elements, ...others], (hit) => ('entry' in hit ? hit.entry : undefined))
    .slice(0, MOST_ENTRIES)
    .map((hit) => ('entry' in hit ? elementEntry(hit.entry, hit.title, locale) : hit));
}

const searchText = memoizeWeak(({ title, body, element }: SearchEntry): string =>
  searchForm([title, body, ...(element?.tags ?? []), ...(element?.aliases ?? [])].join(' ')),
);

const hasCleanStart = ({ mainmap }: BoardDocument): boolean =>
  mainmap?.cleanStart !== undefined && mainmap.cleanStart.active !== false;

/** Elements that a cleared workspace keeps, but no longer shows. */
export function isCleanStartHidden(root: BoardDocument, ref: ElementRef): boolean {
  return hasCleanStart(root) && hiddenKeys(root.mainmap!.cleanStart!).has(elementKey(ref));
}

const hiddenKeys = memoizeWeak(({ hiddenRefs }: CleanStart) => new Set(hiddenRefs.map(elementKey)));

function elementEntry({ node, board, ref, record }: ElementEntry, title: string, locale: Locale): SearchEntry {
  return {
    id: `local:${board.id}/${node.id}`,
    title,
    body: joinParts(ownNotes(node), textBelowName(node, locale), quoteOf(record.element), node.tags, node.url),
    image: pictureOf(node, board),
    kind: 'local',
    ...ref,
    elementKind: node.kind,
  };
}

function pictureOf({ kind, assetId, elementPresentation }: BoardNode, board: BoardDocument): string | undefined {
  const { cover, previewImage } = elementPresentation ?? {};
  return assetUrl(cover?.assetId ?? (kind === 'image' ? assetId : ''), board) || previewImage;
}

type SystemPlace = readonly [id: string, title: string, body: string, picture?: { folder?: string; system?: string }];

const SYSTEM_PLACES: readonly SystemPlace[] = [
  ['@native:messenger', 'Messenger', 'Nachrichten verbundener Apps an einem Ort lesen.'],
  ['@library', 'Zov', 'Bücher, Dokumente und Lektüren öffnen.', { system: 'library' }],
  ['@folder:planner', 'Planer', 'Termine, Erinnerungen und Pläne ordnen.', { folder: 'planner' }],
  ['@profile', 'Me', 'Dein Profil und deine ausgewählten Inhalte.', { system: 'profile' }],
  ['@design', 'Gestalten', 'Elemente und ihre Ordnung gestalten.', { system: 'design' }],
  ['@dictra', 'Dictra', 'Begriffe und ihre Zusammenhänge erkunden.'],
  ['@folder:notes', 'Notizen', 'Gedanken festhalten und wiederfinden.', { folder: 'notes' }],
  ['@folder:media', 'Dateien', 'Eigene Bilder, Videos und Dokumente sammeln.', { folder: 'media' }],
  ['@settings', 'Einstellungen', 'Sprache, Bewegung und weitere Einstellungen ändern.', { system: 'settings' }],
  ['@contacts', 'Kontakte', 'Personen und ihre Verbindungen verwalten.'],
];

const systemEntries = once((): readonly SearchEntry[] =>
  SYSTEM_PLACES.map(([systemId, title, body, picture]) => {
    const nativeFunction = systemId === '@native:messenger' ? 'messenger' : undefined;
    const image = systemItemIcon({ id: systemId, nativeFunction, ...picture });
    return { id: systemId, systemId, title, body, image, kind: 'local' };
  }),
);

/**
 * Each entry once. Where an id repeats, the later content counts. The maker's own areas are among them, since only the
 * search leads back to one whose tile was removed. Reading it the first time takes a while.
 */
export const catalogueEntries = once((): readonly SearchEntry[] => {
  const ownEntries = flattenEntries([...homeProjectEntries(), ...projectMap()]);
  const entries = [...websiteCatalogue(), ...ownEntries, ...publicMap().entries].map((element): SearchEntry => {
    const { id, title, body, logo } = element;
    return { id: `public:${id}`, title, body, image: logo ?? entryImage(element), kind: 'public', element };
  });
  return [...new Map(entries.map((entry) => [entry.id, entry])).values()];
});
