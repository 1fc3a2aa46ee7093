import { type Locale, textForLocale } from '../../base/languages';
import { PUBLIC_TOPICS } from '../../content/catalogue/public-vocabulary';
import { MAGAZINE_PAGE_COUNT } from '../../content/library/magazine';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { magazinePageImage } from '../pictures/magazine';
import type { CatalogueEntry } from './catalogue-entry';

export const EDITORIAL_SOURCE_LINE = 'Korvo Mirel · redaktioneller Arbeitsstand 11.11.2026 · Originaltext Deutsch';

/** Creates an entry written by the editors of the public map. */
export function editorialEntry(
  key: string,
  title: string,
  body: string,
  topics: readonly string[],
  more?: Partial<CatalogueEntry>,
): CatalogueEntry {
  return {
    id: `public-${key}`,
    title,
    body,
    topics,
    tags: topics,
    elementTypes: ['article'],
    contentType: 'article',
    languages: ['de'],
    sourceKind: 'editorial',
    source: EDITORIAL_SOURCE_LINE,
    catalogue: true,
    ...more,
  };
}

export function editorialCategory(
  key: string,
  title: string,
  body: string,
  children: readonly CatalogueEntry[],
  picture?: string,
): CatalogueEntry {
  return editorialEntry(`order-${key}`, title, body, [key], {
    contentType: 'category',
    elementTypes: ['collection'],
    children,
    ...(picture && { image: picture, cover: picture }),
  });
}

const CATEGORY_ID = 'public-order-';
/** The language topic has the name of the maker's dictionary. */
export const LANGUAGE_TOPIC = 'sprache';

/** The topic whose root category the entry is. */
export const topicOfRoot = ({ id }: Pick<CatalogueEntry, 'id'>) =>
  PUBLIC_TOPICS.find((topic) => id === CATEGORY_ID + topic.id);

/** Categories have a name in each language. What lies in them keeps the one that its author gave it. */
export function entryTitle(entry: Pick<CatalogueEntry, 'id' | 'title'>, locale: Locale): string {
  const topic = topicOfRoot(entry);
  if (topic?.id === LANGUAGE_TOPIC) return 'Dictra';
  const name = entry.id === `${CATEGORY_ID}projekte` ? STUDIO_LABELS.boards : topic?.label;
  return name ? textForLocale(name, locale) : entry.title;
}

export function magazinePageEntry(page: number): CatalogueEntry {
  return {
    id: `sittra-page-${page}`,
    page,
    title: `Sittra · ${page} / ${MAGAZINE_PAGE_COUNT}`,
    body: 'Serie 01 · Ausgabe 01 · Oktober 2026',
    image: magazinePageImage(page),
    source: `SITTRA_Serie01_Ausgabe01.pdf · Seite ${page}`,
  };
}
