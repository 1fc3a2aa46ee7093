import type { CatalogueEntry } from '../../../../model/public-map/catalogue-entry';

/** The maker's projects have pages on our site. */
export const isProjectPage = ({ url }: CatalogueEntry): boolean => url?.startsWith('/projekte/') === true;

export const isWebsite = (entry: CatalogueEntry): boolean =>
  entry.contentType === 'website' || entry.logo !== undefined || isProjectPage(entry);
