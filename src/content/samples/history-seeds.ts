import type { FunctionalCategory } from '../categories/functional-categories';
import { MAGAZINE_PAGE_COUNT, MAGAZINE_PDF_PATH } from '../library/magazine';
import { SITE_ORIGIN } from '../settings';
import type { ElementKind, HistoryRole, LineKind, RelationType } from '../vocabulary/element-vocabulary';
import { type PublishedFact, sourceFact } from '../vocabulary/source-fact';
import { MUSEUM_FOUNDATION, PAGES } from './pages';

/** One event of a worked example with the statements and media of its sources. */
export interface HistorySeedEntry {
  /** Equal to the id of the atlas sample for the same source. */
  id: string;
  /** For statements, the sentence itself. */
  title: string;
  url: string;
  source: string;
  lineKind: LineKind;
  kind: ElementKind;
  /** A passage of another source. */
  fragment?: true;
  maps: readonly FunctionalCategory[];
  facts: readonly PublishedFact[];
  body?: string;
  record?: { historyRole?: HistoryRole; sourceDate?: string; place?: string; value?: number; unit?: string };
  links?: readonly { type: RelationType; target: string }[];
}

const EVENT = 'history-mauerfall';
const ARTICLE = 'lemo-fall-der-mauer';
const PHOTOGRAPH = 'commons-berlinwall-brandenburggate';
/** Said at the press conference of 9 November 1989. */
const STATEMENT = '„Das tritt nach meiner Kenntnis … ist das sofort, unverzüglich.“';
const SALES_NORM = '§ 433 BGB · Vertragstypische Pflichten beim Kaufvertrag';
const MAGAZINE = SITE_ORIGIN + MAGAZINE_PDF_PATH;
const JOURNAL = 'EU-Amtsblatt C/2025/10 · USD';

export const HISTORY_SEED_ENTRIES: readonly HistorySeedEntry[] = [
  {
    id: EVENT,
    title: 'Öffnung der Berliner Mauer',
    url: PAGES.wikidataEvent,
    source: 'Wikidata · LeMO',
    lineKind: 'event',
    kind: 'event',
    maps: ['history'],
    facts: [
      sourceFact('eventAt', '1989-11-09', PAGES.wikidataEvent, 'P585'),
      sourceFact('eventAt', '1989-11-09', PAGES.museumArticle, 'Reisefreiheit'),
      sourceFact('location', 'Berlin', PAGES.museumArticle, 'Reisefreiheit'),
    ],
    record: { historyRole: 'event', sourceDate: '1989-11-09', place: 'Berlin' },
    links: [
      { type: 'evidence', target: ARTICLE },
      { type: 'related', target: PHOTOGRAPH },
    ],
  },
  {
    id: 'history-mauerfall-aussage',
    title: STATEMENT,
    url: PAGES.museumArticle,
    source: MUSEUM_FOUNDATION,
    lineKind: 'statement',
    kind: 'text',
    fragment: true,
    maps: ['history'],
    facts: [sourceFact('title', STATEMENT, PAGES.museumArticle, 'Abschnitt Reisefreiheit')],
    record: { historyRole: 'source' },
    links: [
      { type: 'evidence', target: ARTICLE },
      { type: 'refers-to', target: EVENT },
    ],
  },
  {
    id: ARTICLE,
    title: 'Fall der Mauer',
    url: PAGES.museumArticle,
    source: MUSEUM_FOUNDATION,
    lineKind: 'contribution',
    kind: 'link',
    maps: ['bib', 'history'],
    facts: [
      sourceFact('author', 'Markus Würz', PAGES.museumArticle),
      sourceFact('publisher', MUSEUM_FOUNDATION, PAGES.museumArticle),
      sourceFact('editorialDate', '2019-10-04', PAGES.museumArticle, 'Redaktioneller Stand'),
    ],
    record: { historyRole: 'source' },
    links: [{ type: 'refers-to', target: EVENT }],
  },
  {
    id: PHOTOGRAPH,
    title: 'Berliner Mauer · Fotografie',
    url: PAGES.photograph,
    source: 'Wikimedia Commons',
    lineKind: 'medium',
    kind: 'image',
    maps: ['history'],
    facts: [
      sourceFact(
        'mediaURL',
        'https://upload.wikimedia.org/wikipedia/commons/2/25/BerlinWall-BrandenburgGate.jpg',
        PAGES.photograph,
        'Original file',
      ),
      sourceFact('author', 'Sue Ream', PAGES.photograph),
      sourceFact('license', 'CC BY 3.0', PAGES.photograph),
      sourceFact('licenseURL', 'https://creativecommons.org/licenses/by/3.0/', PAGES.photograph),
      sourceFact(
        'dateNote',
        'Die Dateiseite nennt für die Aufnahme Tage, die einander widersprechen.',
        PAGES.photograph,
      ),
    ],
    body: 'Foto: Sue Ream, CC BY 3.0. An welchem Tag es entstand, ist offen.',
    record: { historyRole: 'source' },
    links: [{ type: 'refers-to', target: EVENT }],
  },
  {
    id: 'bib-sittra-s01-e01',
    title: 'SITTRA · Wer bestimmt, was richtig ist?',
    url: MAGAZINE,
    source: 'Korvo Mirel',
    lineKind: 'contribution',
    kind: 'document',
    maps: ['bib'],
    facts: [
      sourceFact('publisher', 'Korvo Mirel', MAGAZINE, 'Titelblatt'),
      sourceFact('pages', MAGAZINE_PAGE_COUNT, MAGAZINE),
      sourceFact('language', 'de', MAGAZINE),
    ],
  },
  {
    id: 'recht-bgb-433',
    title: SALES_NORM,
    url: PAGES.salesNorm,
    source: 'Gesetze im Internet',
    lineKind: 'contribution',
    kind: 'link',
    maps: ['law', 'bib'],
    facts: [sourceFact('title', SALES_NORM, PAGES.salesNorm, 'BGB § 433')],
  },
  {
    id: 'ezb-exr-usd-eur-2025-01-02',
    title: 'Euro-Referenzkurs zum US-Dollar',
    url: PAGES.exchangeRates,
    source: 'Europäische Zentralbank · EUR-Lex',
    lineKind: 'statement',
    kind: 'data',
    maps: ['finance'],
    facts: [
      sourceFact('referenceDate', '2025-01-02', PAGES.exchangeRates),
      sourceFact('publishedAt', '2025-01-03', PAGES.exchangeRates),
      sourceFact('exchangeRate', 1.0321, PAGES.exchangeRates, JOURNAL, 'USD/EUR'),
    ],
    body: 'Am 2. Januar 2025 entsprach ein Euro 1,0321 US-Dollar.',
    record: { sourceDate: '2025-01-02', value: 1.0321, unit: 'USD/EUR' },
  },
];
