import { type LocalizedText, localizedText } from '../../base/languages';

/** The three planes, from top to bottom. */
export const PLANES = ['atlas', 'elements', 'order'] as const;

export type Plane = (typeof PLANES)[number];

/** Plane names aren't translated. */
export const PLANE_NAMES = ['Atlas', 'Elements', 'Order'] as const;

/** The home map of each plane. */
export const PLANE_HOMES = ['atlas', 'home', 'timeline'] as const;

type PlaneHome = (typeof PLANE_HOMES)[number];

/** The first page beside each home. */
export const PLANE_ROOT_PAGES = { atlas: 'packages', home: 'elements', timeline: 'order' } as const satisfies Record<
  PlaneHome,
  string
>;

export const PLANE_ROOT_PAGE_LIST = ['packages', 'elements', 'order'] as const;

/** The plane order of the quick index. */
export const QUICK_INDEX_PLANES = ['timeline', 'home', 'atlas'] as const;

export const LEVELS_LABEL = localizedText('Ebenen', 'Levels', 'Niveaux', 'المستويات', 'Katmanlar', 'Niveles');

export const DEFAULT_PLANE_PAPERS: Readonly<Record<Plane, string>> = {
  atlas: '#e0ebef',
  elements: '#e6eedf',
  order: '#f6efdf',
};

/** Background colours for planes, in display order. */
export const PLANE_PAPER_PALETTE = {
  Mist: '#e0ebef',
  Sage: '#e6eedf',
  Sand: '#f4e4cf',
  Lilac: '#eae3ef',
  Rose: '#f3e3df',
  Linen: '#f4f1e8',
} as const;

/** English map titles, used in every language but German. */
export const MAP_TITLES_EN: Readonly<Record<string, string>> = {
  shared: 'Shared elements',
  'upload-documents': 'Documents',
  'upload-media': 'Media',
  'order-files': 'My files',
  'work-table': 'Work table',
  atlas: 'Atlas',
  categories: 'Categories',
  'element-types': 'Element types',
  packages: 'Elements',
  search: 'Search',
  home: 'Elements Home',
  elements: 'My Elements',
  'element-map': 'Element map',
  order: 'My Order',
  add: 'New Order',
  documents: 'Documents',
  media: 'Media',
  sources: 'Sources',
  social: 'Social',
  desk: 'My Order',
  timeline: 'Timeline',
  'media-view': 'Media',
  contacts: 'Contacts',
};

/** System icons of maps that have no navigation picture. */
export const MAP_GLYPHS: Readonly<Record<string, string>> = {
  shared: 'network',
  'upload-documents': 'document',
  'upload-media': 'media',
  'order-files': 'folder',
  atlas: 'atlas',
  categories: 'categories',
  'element-types': 'types',
  packages: 'package',
  search: 'search',
  home: 'elements',
  elements: 'collection',
  'element-map': 'structure',
  order: 'desk',
  add: 'plus',
  documents: 'document',
  media: 'image',
  sources: 'source',
  social: 'post',
  timeline: 'order',
};

/** Pictures of the places: file names without extension. */
export const MAP_NAVIGATION_PICTURES: Readonly<Record<string, string>> = {
  'upload-documents': 'documents',
  atlas: 'atlas',
  packages: 'atlas-category',
  home: 'elements',
  elements: 'personal-elements',
  order: 'personal-order',
  timeline: 'order',
  'public-lines': 'atlas-posts',
  'collected-lines': 'elements-posts',
  'line-messenger': 'order-posts',
};

/** Maps whose content comes from the service for published lines. */
export const FOUNDATION_MAPS = {
  'public-lines': 'atlas',
  'collected-lines': 'collection',
  'line-messenger': 'messenger',
} as const;

export type FoundationMap = keyof typeof FOUNDATION_MAPS;

export const isFoundationMap = (map: string): map is FoundationMap => Object.hasOwn(FOUNDATION_MAPS, map);

interface NavPage {
  id: string;
  page: string;
  motif: string;
  title: LocalizedText;
}

export const NAV_PAGES: readonly NavPage[] = [
  {
    id: 'social',
    page: 'social',
    motif: 'social',
    title: localizedText('Beiträge', 'Posts', 'Publications', 'المنشورات', 'Gönderiler', 'Publicaciones'),
  },
  {
    id: 'messenger',
    page: 'messages',
    motif: 'profile',
    title: localizedText('Messenger', 'Messenger', 'Messagerie', 'المراسلة', 'Mesajlaşma', 'Mensajería'),
  },
  {
    id: 'home',
    page: 'home',
    motif: 'center',
    title: localizedText('Home', 'Home', 'Accueil', 'الرئيسية', 'Ana sayfa', 'Inicio'),
  },
  {
    id: 'day-plan',
    page: 'tasks',
    motif: 'calendar',
    title: localizedText('Tagesplan', 'Day plan', 'Plan du jour', 'خطة اليوم', 'Günlük plan', 'Plan del día'),
  },
  {
    id: 'providers',
    page: 'websites',
    motif: 'work',
    title: localizedText(
      'Dienstleister',
      'Providers',
      'Prestataires',
      'مقدّمو الخدمات',
      'Hizmet sağlayıcıları',
      'Proveedores',
    ),
  },
  {
    id: 'history',
    page: 'history',
    motif: 'history',
    title: localizedText('History', 'History', 'Histoire', 'التاريخ', 'Tarih', 'Historia'),
  },
  {
    id: 'sources',
    page: 'files',
    motif: 'knowledge',
    title: localizedText('Quelle', 'Sources', 'Sources', 'المصادر', 'Kaynaklar', 'Fuentes'),
  },
  { id: 'bib', page: 'bib', motif: 'bib', title: localizedText('Zov', 'Zov', 'Zov', 'المكتبة', 'Zov', 'Zov') },
  {
    id: 'law',
    page: 'law',
    motif: 'document',
    title: localizedText('Recht', 'Law', 'Droit', 'القانون', 'Hukuk', 'Derecho'),
  },
];
