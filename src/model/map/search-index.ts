import type { Locale } from '../../base/languages';
import { memoizeLatest, memoizeWeak, once } from '../../base/memoize';
import { joinParts, readQuery, searchForm } from '../../base/text';
import { translatedTitle } from '../board/shown-title';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode, NodeKind } from '../board/types';
import { entriesByKey, entryRef } from '../edit/element-index';
import { elementDisplayName } from '../edit/naming';
import { isStorageFrame } from '../edit/storage-boards';
import { quoteOf } from '../element/place-of-thought';
import { likeliestFirst } from '../element/search-rank';
import { standardRecordOf } from '../element/standard-record';
import { assetUrl } from '../files/board-asset';
import { systemItemIcon } from '../pictures/system-tiles';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { entryImage, flattenEntries } from '../public-map/entry-tree';
import { projectMap } from '../public-map/project-map';
import { publicMap } from '../public-map/public-map';
import { websiteCatalogue } from '../public-map/websites';
import type { CleanStart } from '../records/clean-start';
import { type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import { recordWords } from '../standard-orders/list-standard-order';
import { structuredBodySummary } from '../tool-records/structured-body';

/** What the search of the main map can find: an element, a part of the map or an entry of the public catalogue. */
export interface SearchEntry {
  id: string;
  title: string;
  body: string;
  /** What is also known of an element, such as a phone number, in the form in which searches compare texts. */
  recordWords?: string;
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
  const found = [...localEntries(root, locale), ...catalogueEntries()].filter((entry) => isFound(searchText(entry)));
  const entries = entriesByKey(root);
  return likeliestFirst(root, query, found, ({ boardId, nodeId }) =>
    boardId && nodeId ? entries.get(elementKey({ boardId, nodeId })) : undefined,
  ).slice(0, MOST_ENTRIES);
}

const searchText = memoizeWeak(
  ({ title, body, recordWords = '', element }: SearchEntry): string =>
    `${searchForm([title, body, ...(element?.tags ?? [])].join(' '))} ${recordWords}`,
);

/** Elements that a cleared workspace keeps, but no longer shows. */
export function isCleanStartHidden({ mainmap }: BoardDocument, ref: ElementRef): boolean {
  const { cleanStart } = mainmap ?? {};
  return cleanStart !== undefined && cleanStart.active !== false && hiddenKeys(cleanStart).has(elementKey(ref));
}

const hiddenKeys = memoizeWeak(({ hiddenRefs }: CleanStart) => new Set(hiddenRefs.map(elementKey)));

/** The list stays the same while one types. */
const localEntries = memoizeLatest((root: BoardDocument, locale: Locale): readonly SearchEntry[] => {
  const elements = flattenBoardTree(root)
    .filter(
      ({ node, board }) => !isStorageFrame(node) && !isCleanStartHidden(root, { boardId: board.id, nodeId: node.id }),
    )
    .map((entry) => elementEntry(root, entry, locale));
  const { cleanStart } = root.mainmap ?? {};
  return cleanStart && cleanStart.active !== false ? elements : [...elements, ...systemEntries()];
});

function elementEntry(root: BoardDocument, entry: BoardTreeEntry, locale: Locale): SearchEntry {
  const { node, board } = entry;
  const ref = entryRef(entry);
  const title = translatedTitle(elementDisplayName(node, board), locale);
  const quote = quoteOf(functionalRecordOf(root, ref).element);
  const words = recordWords(standardRecordOf(root, ref));
  return entryOfNode(node, board.id, title, quote, words, pictureOf(node, board), locale);
}

/** Entries keep their identity as long as their element does, so that its texts are folded once. */
const entryOfNode = memoizeLatest(
  (
    node: BoardNode,
    boardId: string,
    title: string,
    quote: string,
    words: string,
    image: string | undefined,
    locale: Locale,
  ): SearchEntry => ({
    id: `local:${boardId}/${node.id}`,
    title,
    body: joinParts(structuredBodySummary(node, locale), quote, node.tags, node.url),
    recordWords: words,
    image,
    kind: 'local',
    boardId,
    nodeId: node.id,
    elementKind: node.kind,
  }),
);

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
  const entries = [...websiteCatalogue(), ...flattenEntries(projectMap()), ...publicMap().entries].map(
    (element): SearchEntry => {
      const { id, title, body, logo } = element;
      return { id: `public:${id}`, title, body, image: logo ?? entryImage(element), kind: 'public', element };
    },
  );
  return [...new Map(entries.map((entry) => [entry.id, entry])).values()];
});
