import { type Locale, localizedText, textForLocale } from '../../base/languages';
import { SITE_ORIGIN } from '../../content/settings';
import type { AtlasEntry } from './atlas-entry';
import { JUVRA_ENTRY_ID } from './juvra';

/** Catalogue entry of the maker's own web site. */
export const OWN_SITE_ENTRY = { id: 'bib-site:ruv', title: 'Korvo Ruv', url: `${SITE_ORIGIN}/`, kind: 'link' } as const;

export const OWN_SITE_COVER = '/plexa/assets/products/atlas-source-covers/korvo-ruv.webp';

/** Catalogue entry of the gesture lesson. */
export const TUTORIAL_ENTRY = { id: 'korvo:tutorial:gestures', title: 'Tutorial' } as const;

/** The packages of the atlas, in display order. */
export const SEED_PACKET_IDS = [
  'bib-packet:ruv',
  'bib-packet:stein-und-weg',
  JUVRA_ENTRY_ID,
  OWN_SITE_ENTRY.id,
] as const;

const OWN_SITE_TEXT = localizedText(
  'Die Website von Korvo Ruv als Line öffnen.',
  'Open the Korvo Ruv website as a Line.',
  'Ouvrir le site de Korvo Ruv comme Line.',
  'افتح موقع Korvo Ruv كخط.',
  'Korvo Ruv web sitesini Line olarak aç.',
  'Abrir el sitio web de Korvo Ruv como Line.',
);

export function ownSiteAtlasEntry(locale: Locale): AtlasEntry {
  const { id, title, url } = OWN_SITE_ENTRY;
  return {
    id,
    title,
    body: textForLocale(OWN_SITE_TEXT, locale),
    url,
    sourceURI: url,
    source: 'Korvo Ruv',
    visibility: 'public',
    category: 'websites',
    kind: 'website',
    language: locale,
    image: OWN_SITE_COVER,
  };
}
