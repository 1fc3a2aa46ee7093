import { lawSectionUrl, SITE_ORIGIN } from '../settings';

/** Pages used by the samples and by the history of the Wall. */
export const PAGES = {
  museumArticle: 'https://www.hdg.de/lemo/kapitel/deutsche-einheit/friedliche-revolution/fall-der-mauer.html',
  wikidataEvent: 'https://www.wikidata.org/wiki/Q69163529',
  photograph: 'https://commons.wikimedia.org/wiki/File:BerlinWall-BrandenburgGate.jpg',
  salesNorm: lawSectionUrl('bgb', 433),
  exchangeRates: 'https://eur-lex.europa.eu/eli/C/2025/10/oj',
  mathematicsPaper: `${SITE_ORIGIN}/works/manuscripts/ruv-vozurezovador-avuzuvadavu-2026-07-14.pdf`,
} as const;

export const MUSEUM_FOUNDATION = 'Stiftung Haus der Geschichte der Bundesrepublik Deutschland';
