import { type Locale, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import {
  AGENDA_PAGE_TITLE,
  COLLECTED_LINES_LABEL,
  ELEMENT_CATEGORY_LABEL,
  PUBLIC_LINES_LABEL,
  SOURCES_LABEL,
} from '../../content/texts/workspace-labels';
import { MAP_TITLES_EN } from '../../content/vocabulary/planes';
import type { BoardDocument } from '../../model/board/types';
import { wordOfViewKey } from '../../model/catalogue/word-tags';
import { listPersonalMaplines } from '../../model/collection/personal-maps';
import type { ViewKey } from '../../model/pages/view-keys';

const TITLES = {
  'public-lines': PUBLIC_LINES_LABEL,
  'collected-lines': COLLECTED_LINES_LABEL,
  packages: ELEMENT_CATEGORY_LABEL,
  agenda: AGENDA_PAGE_TITLE,
  'source-order': SOURCES_LABEL,
};

/** Pages without a German title have the same title in every language. */
const GERMAN_TITLES: Readonly<Record<string, string>> = {
  shared: 'Geteilte Elemente',
  'upload-documents': 'Dokumente',
  'upload-media': 'Medien',
  'order-files': 'Eigene Dateien',
  documents: 'Dokumente',
  media: 'Medien',
  sources: 'Quellen',
  'work-table': 'Tisch',
  categories: 'Kategorien',
  'element-types': 'Elementarten',
  search: 'Suche',
  home: 'Elements Home',
  elements: 'Meine Elemente',
  'element-map': 'Element-Map',
  order: 'Meine Ordnung',
  timeline: 'Order Home',
  desk: 'Meine Ordnung',
};

/** The title of a page, for the title bar and for links. */
export function workspacePageTitle(view: ViewKey, locale: Locale, root: BoardDocument): string {
  const label = ownValue(TITLES, view);
  if (label) return textForLocale(label, locale);
  if (view === 'line-messenger') return 'Messenger';
  const word = wordOfViewKey(view);
  if (word) return word;
  const order = /^(?:personal|ordered):(.*)$/s.exec(view)?.[1];
  const title =
    order === undefined
      ? (locale === 'de' && ownValue(GERMAN_TITLES, view)) || ownValue(MAP_TITLES_EN, view)
      : listPersonalMaplines(root).find(({ key }) => key === order)?.title;
  return title || 'Elements';
}

/** For the attribute `lang`: most titles only exist in German and English. */
export const titleLanguage = (view: ViewKey, locale: Locale): 'en' | undefined =>
  locale !== 'de' && locale !== 'en' && !ownValue(TITLES, view) && ownValue(MAP_TITLES_EN, view) ? 'en' : undefined;
