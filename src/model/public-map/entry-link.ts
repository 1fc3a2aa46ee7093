import { PROJECT_PROFILES } from '../../content/projects/profiles';
import { SITE_ORIGIN } from '../../content/settings';
import type { CatalogueEntry } from './catalogue-entry';

/** Adds the host to a path of the maker's site, as elements need it; other addresses are returned unchanged. */
export const fullAddress = (address: string): string => (address.startsWith('/') ? SITE_ORIGIN + address : address);

/** Projects with a page among the elements. Other content of the maker is on the page of the library. */
const ELEMENT_PAGES = ['sittra', 'project-order', 'project-systems'];
const LIBRARY = 'project-bib';

/** The address of an entry on the maker's site. Elements of the entry have it as their source. */
export function publicEntryLink({ id, url, catalogue }: Pick<CatalogueEntry, 'id' | 'url' | 'catalogue'>): string {
  const item = encodeURIComponent(id);
  if (id.startsWith('public-')) return `${SITE_ORIGIN}/elements/${item}`;
  if (catalogue) return url ?? `${SITE_ORIGIN}/elements/${item}`;
  const project = PROJECT_PROFILES.find((profile) => id.startsWith(`${profile.id}-reel-`) || id === profile.id);
  if (project && id !== LIBRARY) {
    return `${SITE_ORIGIN}/projekte/${project.slug}${id === project.id ? '' : `?item=${item}`}`;
  }
  const page = ELEMENT_PAGES.find((known) => id.startsWith(known)) ?? LIBRARY;
  return `${SITE_ORIGIN}/elements/${page}${id === page ? '' : `?item=${item}`}`;
}
