/*
 * Holds the maker's own content as data: the workspace as projects, reading places, websites and
 * apps, with texts in German. Projects can nest, while websites and apps are flat lists with a key
 * in place of an id. At the end, a table maps categories to the ids they suggest, and its lists
 * for websites and apps are computed from the keys, so a new site or app joins its category
 * without further work.
 */
import type { FunctionalCategory } from '../categories/functional-categories';
import { MAGAZINE_COVER, MAGAZINE_PDF_PATH } from '../library/magazine';

/** Content of the maker that can be opened. Paths are relative to the maker's site. */
export interface OwnEntry {
  id: string;
  /**
   * Plain German text, unlike the titles that are made with localizedText in six languages.
   */
  title: string;
  body: string;
  image: string;
  /**
   * Left out where an entry has no page of its own, such as 'project-order', which leads on to its
   * children, and 'project-order-share', which has neither. Code that opens an entry has to allow
   * for that.
   */
  url?: string;
  /**
   * The type allows any depth, but the projects below go down one level: a project and its parts.
   */
  children?: readonly OwnEntry[];
}

/** The workspace itself as projects. */
export const HOME_PROJECTS: readonly OwnEntry[] = [
  {
    id: 'project-order',
    title: 'Korvo Order',
    body: 'Der Arbeitsplatz mit seinen drei Karten: was du ordnest, was du teilst und woraus du schöpfst.',
    image: '/projects/order.webp',
    children: [
      {
        id: 'project-order-personal',
        title: 'Meine Ordnung',
        body: 'Der Tisch, auf dem deine Dinge liegen. Du schiebst, verbindest und stapelst sie, bis sie passen.',
        image: '/projects/order.webp',
        url: '/plexa/app',
      },
      {
        id: 'project-order-share',
        title: 'Gemeinsame Karte',
        body: 'Hier steht, was Menschen mit anderen teilen wollen. Deine Ordnung bleibt davon getrennt.',
        image: '/projects/austausch.webp',
      },
      {
        id: 'project-order-elements',
        title: 'Elements',
        body: 'Bausteine zum Mitnehmen: Webseiten, Lektüren, Werkzeuge und Projekte.',
        image: '/projects/zanto.webp',
      },
    ],
  },
  {
    id: 'project-systems',
    title: 'Korvo Systems',
    body: 'Zusammenhänge, die man durchspielen kann, statt sie auswendig zu lernen.',
    image: '/projects/systems.webp',
    children: [
      {
        id: 'project-systems-juvra',
        title: 'Juvra',
        body: 'Wie zwischen Verkäufer und Käufer ein Rechtsverhältnis entsteht, sich ändert und durchgesetzt wird.',
        image: '/plexa/assets/korvo-navigation/juvra.webp',
        url: '/plexa/juvra-line/index.html',
      },
      {
        id: 'project-systems-foundations',
        title: 'Grundlagen',
        body: 'Element, Beziehung, Wirkung, Zeit: die Begriffe, mit denen Korvo Ruv arbeitet.',
        image: '/projects/systems.webp',
        url: '/ruv/grundlagen',
      },
    ],
  },
];

/** Pages that the library project links to. */
export const READING_PLACES: readonly OwnEntry[] = [
  {
    id: 'project-bib-library',
    title: 'Bibliothek',
    body: 'Alle Werke, Lektüren und Wörterbücher.',
    image: '/projects/bib.webp',
    url: '/bib',
  },
  {
    id: 'project-bib-magazine',
    title: 'Sittra · Ausgabe 01',
    body: 'Wer bestimmt, was richtig ist? Achtundzwanzig Themen für vier Wochen.',
    image: MAGAZINE_COVER,
    url: MAGAZINE_PDF_PATH,
  },
];

/**
 * Unlike in OwnEntry, the url is required, and there is no picture. The key is an id without its
 * prefix: the table at the end turns 'website-bib' into 'public-website-bib'.
 */
type OwnSite = Pick<OwnEntry, 'title' | 'body'> & { key: string; url: string };

/**
 * The order here is also the order in which the category 'websites' suggests them. This list and
 * OWN_APPS have to stay above that table, which reads both while the module loads.
 */
export const OWN_WEBSITES: readonly OwnSite[] = [
  {
    key: 'website-ruv',
    title: 'Ruv',
    body: 'Die Begriffe hinter Korvo Ruv, mit Beispielen erklärt.',
    url: '/ruv/grundlagen',
  },
  {
    key: 'website-korvo-mirel',
    title: 'Korvo Mirel',
    body: 'Wer Korvo Ruv macht und welche Projekte dazugehören.',
    url: '/website',
  },
  {
    key: 'website-bib',
    title: 'Zov',
    body: 'Die Bibliothek im Web: Werke und Lektüren, frei zu lesen.',
    url: '/bib',
  },
  {
    key: 'website-systems',
    title: 'Systeme',
    body: 'Werkzeuge, mit denen du Zusammenhänge durchrechnest: Drift, Fluss, Toleranz, Material und Werkpass.',
    url: '/systems',
  },
];

/**
 * The keys start with 'app-' as those above start with 'website-', which keeps the two lists apart
 * once both get the prefix 'public-'.
 */
export const OWN_APPS: readonly OwnSite[] = [
  {
    key: 'app-web',
    title: 'Korvo Ruv im Browser',
    body: 'Öffnet den Arbeitsplatz ohne Installation. Was du anlegst, bleibt in diesem Browser.',
    url: '/plexa/app',
  },
  {
    key: 'app-android',
    title: 'Korvo Ruv für Android',
    body: 'Die App zum Herunterladen, mit Erinnerungen und deinen anderen Apps an einem Ort.',
    url: '/downloads/android',
  },
];

/** Entries and projects that a category suggests at first. */
export const PROJECT_ENTRIES_BY_CATEGORY: Readonly<Partial<Record<FunctionalCategory, readonly string[]>>> = {
  social: ['sittra'],
  projects: ['project-korvo', 'project-nelu', 'project-kalkora', 'project-rimo'],
  sustainability: ['project-nelu', 'project-rimo'],
  kalkora: ['project-kalkora'],
  websites: OWN_WEBSITES.map(({ key }) => `public-${key}`),
  apps: OWN_APPS.map(({ key }) => `public-${key}`),
};
