import { PRIMARY_FUNCTIONAL_CATEGORIES } from '../categories/functional-categories';

const cover = (name: string) => `/plexa/assets/products/atlas-source-covers/${name}.webp`;

/** Packaged pictures for atlas entries, by id. Some entries share one. */
export const SOURCE_COVERS: Readonly<Record<string, string>> = {
  'korvo:tutorial:gestures': '/plexa/assets/rc1/swipe.webp',
  'bib-packet:ruv': cover('ruv'),
  'bib-packet:stein-und-weg': '/sittra/stein-und-weg-dark.png',
  'bib-site:ruv': cover('korvo-ruv'),
  'public-app-web': cover('korvo-ruv'),
  'public-app-android': cover('korvo-ruv'),
  'public-website-ruv': cover('ruv'),
  'public-website-korvo-mirel': cover('korvo-mirel'),
  'public-website-bib': cover('bib'),
  'public-website-systems': cover('systems'),
  'project-korvo': cover('korvo-mirel'),
  'project-nelu': cover('nelu'),
  'project-kalkora': cover('kalkora'),
  'project-rimo': cover('rimo-vista'),
  'lemo-fall-der-mauer': cover('lemo-fall-der-mauer'),
  'wikidata-mauerfall': cover('wikidata-mauerfall'),
  'commons-berlinwall-brandenburggate': cover('commons-berlinwall-brandenburggate'),
  'recht-bgb-433': cover('recht-bgb-433'),
  'ezb-exr-usd-eur-2025-01-02': cover('ezb-exr-usd-eur-2025-01-02'),
  'atlas-hvv': cover('atlas-hvv'),
  'atlas-math-foundations': cover('atlas-math-foundations'),
  'web-tagesschau': cover('web-tagesschau'),
  'atlas-osmand': cover('atlas-osmand'),
  'atlas-lemo-site': cover('atlas-lemo-site'),
};

/** Pictures used only on the tiles of entries: the legal module and the tool of each category. */
export const ATLAS_TILE_IMAGES: Readonly<Record<string, string>> = {
  'korvo:juvra': '/plexa/assets/korvo-navigation/juvra.webp',
  'korvo:juvra:intro': '/plexa/assets/korvo-navigation/juvra.webp',
  ...Object.fromEntries(
    PRIMARY_FUNCTIONAL_CATEGORIES.map((category) => [
      `atlas-product-${category}`,
      `/plexa/assets/products/${category}.webp`,
    ]),
  ),
};

const atlasPicture = (file: string) => `/plexa/assets/${file}`;
const projectLogo = (slug: string) => `/project-elements/${slug}/logo.webp`;

/** Pictures on the maker's site that elements may use for the same entries. Not all of them are packaged. */
export const OTHER_PICTURES: Readonly<Record<string, readonly string[]>> = {
  'lemo-fall-der-mauer': [atlasPicture('mainmap-history.png')],
  'wikidata-mauerfall': [atlasPicture('mainmap-data-source.png')],
  'commons-berlinwall-brandenburggate': [atlasPicture('website-logos/web-commons.png')],
  'recht-bgb-433': [atlasPicture('mainmap-balance.png')],
  'ezb-exr-usd-eur-2025-01-02': [atlasPicture('mainmap-calculate.png')],
  'atlas-hvv': [atlasPicture('website-logos/web-hvv.png')],
  'web-tagesschau': [atlasPicture('website-logos/web-tagesschau.png')],
  'atlas-osmand': [atlasPicture('mainmap-goal.png')],
  'atlas-lemo-site': [atlasPicture('mainmap-document.png')],
  'project-korvo': [projectLogo('korvo-mirel')],
  'project-nelu': [projectLogo('nelu')],
  'project-kalkora': [projectLogo('kalkora')],
  'project-rimo': [projectLogo('rimo-vista')],
  'atlas-volume:sittra': ['/sittra/element.webp', projectLogo('sittra')],
};
