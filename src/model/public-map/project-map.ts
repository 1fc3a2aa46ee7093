/*
 * Builds the tree of the maker's own content from plain lists of profiles, tools, web sites and
 * apps. Projects are made first; the map then puts the magazine at the top and the rest into
 * categories, and the index flattens that map for lookups by id. The shared lists are built on
 * first use and then reused, so callers must not change them.
 */
import { once } from '../../base/memoize';
import { MAGAZINE_PAGE_COUNT } from '../../content/library/magazine';
import {
  HOME_PROJECTS,
  OWN_APPS,
  OWN_WEBSITES,
  type OwnEntry,
  READING_PLACES,
} from '../../content/projects/own-entries';
import { PROJECT_PROFILES, type ProjectProfile } from '../../content/projects/profiles';
import { PUBLIC_TOOL_GROUPS } from '../../content/projects/public-tools';
import { projectImageUrl, sourceCoverUrl } from '../pictures/covers';
import type { CatalogueEntry } from './catalogue-entry';
import { editorialCategory, editorialEntry, magazinePageEntry } from './editorial';
import { flattenEntries } from './entry-tree';

const MAGAZINE = 'sittra';

/** The maker's projects with their pictures and related entries. */
export const projectEntries = once((): readonly CatalogueEntry[] => PROJECT_PROFILES.map(projectEntry));

/** The workspace itself as projects. */
export const homeProjectEntries = once((): readonly CatalogueEntry[] => HOME_PROJECTS.map(ownEntry));

/** All content of the maker: magazine, projects, tools, web sites and apps. */
export const projectMap = once((): readonly CatalogueEntry[] => {
  // The magazine is a project too, but already stands at the top of the map, so it is left out
  // here to avoid a second place with the same id.
  const projects = projectEntries().filter(({ id }) => id !== MAGAZINE);
  return [
    magazineEntry(),
    editorialCategory('projekte', 'Projekte', 'Woran Korvo Mirel arbeitet.', projects, '/projects/order.webp'),
    editorialCategory(
      'werkstatt',
      'Werkstatt',
      'Kleine Werkzeuge und Anleitungen, die du in deine Ordnung mitnehmen kannst.',
      workshopEntries(),
      '/plexa/assets/editorial/handwerk.jpg',
    ),
    editorialCategory(
      'websites',
      'Websites',
      'Die eigenen Seiten von Korvo Mirel.',
      OWN_WEBSITES.map((site) => ownSite(site, 'websites', { elementTypes: ['website'], contentType: 'website' })),
      '/plexa/assets/frame-symbols-v1/websites.webp',
    ),
    editorialCategory(
      'apps',
      'Apps',
      'Korvo Ruv auf deinen Geräten.',
      OWN_APPS.map((app) => ownSite(app, 'apps', { elementTypes: ['app'], contentType: 'service' })),
      '/plexa/assets/frame-symbols-v1/app-store.webp',
    ),
  ];
});

/** The tools, followed by the short guides. */
function workshopEntries(): CatalogueEntry[] {
  const entries = PUBLIC_TOOL_GROUPS.flatMap(({ topic, tools }) =>
    tools.map(({ key, title, motif, body, action }) => {
      // Without an action this is undefined, and spreading it adds nothing: the entry stays an
      // article. With an action, only the element type changes to "tool"; the content type remains
      // "article".
      const kind = action && { elementTypes: ['tool'], catalogAction: action };
      return editorialEntry(key, title, body, [topic], { motif, ...kind });
    }),
  );
  // Two passes keep the order of the groups within the tools and within the guides.
  return [...entries.filter(({ catalogAction }) => catalogAction), ...entries.filter((entry) => !entry.catalogAction)];
}

/** Entries of the project map by id. */
export const projectEntryIndex = once(
  (): ReadonlyMap<string, CatalogueEntry> => new Map(flattenEntries(projectMap()).map((entry) => [entry.id, entry])),
);

/** The first issue with its pages. */
export function magazineEntry(): CatalogueEntry {
  // Relies on a profile with the id of the magazine. Without one the map would begin with
  // undefined, and building the index would fail.
  return projectEntries().find(({ id }) => id === MAGAZINE)!;
}

/**
 * Pages count from 1, so the first is "sittra-page-1" with the picture "001.webp".
 */
const magazinePages = () => Array.from({ length: MAGAZINE_PAGE_COUNT }, (_, index) => magazinePageEntry(index + 1));

/**
 * Children are the reels, then the reading places of the library project or the pages of the
 * magazine. The line lists only reels and places, by id.
 */
function projectEntry(profile: ProjectProfile): CatalogueEntry {
  const { id, slug, name, intro } = profile;
  const logo = projectImageUrl(slug, 'logo');
  // Ids and pictures depend on the position: the first reel gets "-reel-1" and picture 1.
  // Reordering the reels of a profile moves both to other texts, and links that contain such an id
  // then lead elsewhere.
  const reels = profile.reels.map(([title, body], index) => ({
    id: `${id}-reel-${index + 1}`,
    title,
    body,
    image: projectImageUrl(slug, index + 1),
    source: 'Korvo Mirel · erklärende Projektillustration',
  }));
  const places = id === 'project-bib' ? READING_PLACES.map(ownEntry) : [];
  return {
    id,
    title: name,
    body: intro,
    image: logo,
    cover: logo,
    url: `/projekte/${slug}`,
    source: 'Korvo Mirel · Projektbeschreibung',
    elementTypes: ['project'],
    languages: ['de'],
    children: [...reels, ...places, ...(id === MAGAZINE ? magazinePages() : [])],
    // Pages of the magazine open in its reader.
    line: [...reels, ...places].map((entry) => entry.id),
  };
}

/**
 * Works through all levels, so nested places get the same source line. Entries without children
 * don't get the field at all.
 */
function ownEntry({ children, ...entry }: OwnEntry): CatalogueEntry {
  return { ...entry, source: 'Korvo Mirel · Projektmotiv', ...(children && { children: children.map(ownEntry) }) };
}

/**
 * Serves web sites and apps alike, so the entries of both lists need a key, title, text and
 * address.
 */
function ownSite(
  { key, title, body, url }: (typeof OWN_WEBSITES)[number],
  topic: string,
  kind: Pick<CatalogueEntry, 'elementTypes' | 'contentType'>,
): CatalogueEntry {
  // The cover is looked up by the id that `editorialEntry` forms from the key; both must keep the
  // prefix "public-".
  const image = sourceCoverUrl(`public-${key}`);
  // These fields are spread last in `editorialEntry`, so the given kind replaces its default
  // "article".
  return editorialEntry(key, title, body, [topic], { url, ...(image && { image }), ...kind });
}
