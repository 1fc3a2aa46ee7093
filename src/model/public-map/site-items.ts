import { fnv1a } from '../../base/files/hash';
import { once } from '../../base/memoize';
import { FRONT_PAGES_AS_OF, type Website } from '../../content/websites/website';
import { WEBSITES } from '../../content/websites/websites';
import type { CatalogueEntry } from './catalogue-entry';

/** A section of a web site's front page. */
export interface SiteItem extends CatalogueEntry {
  url: string;
}

/** Packaged sections of a site's front page, used until the site has been read. */
export function builtInSiteItems({ id }: Pick<CatalogueEntry, 'id'>): readonly SiteItem[] {
  return itemsBySite().get(id) ?? [];
}

const itemsBySite = once((): ReadonlyMap<string, readonly SiteItem[]> => {
  return new Map(WEBSITES.map((site) => [site.id, frontPageItems(site)]));
});

function frontPageItems(site: Website): SiteItem[] {
  if (!site.frontPage) return [];
  const { description, sections } = site.frontPage;
  const items = sections.map(({ title, body = '', aspect = 'element', url }) =>
    siteItem(site, aspect, title, body, url ?? `#${encodeURIComponent(title)}`),
  );
  return description ? [siteItem(site, 'overview', site.title, description, site.url), ...items] : items;
}

function siteItem(
  site: Website,
  ruvAspect: CatalogueEntry['ruvAspect'],
  title: string,
  body: string,
  address: string,
): SiteItem {
  const url = new URL(address, site.url).href;
  return {
    ...siteTraits(site),
    id: `${site.id}-read-${fnv1a(url).toString(16)}`,
    title,
    body,
    url,
    source: `${site.title} · ${url}`,
    contentType: 'article',
    extracted: true,
    ruvAspect,
    // The texts are ours: only reading the site itself confirms them.
    verification: { checkedAt: FRONT_PAGES_AS_OF.slice(0, 10), status: 'unconfirmed' },
  };
}

/** Fields that all entries of a site share. */
export function siteTraits({ tags, languages, region, sourceKind }: Website) {
  return { tags, languages, region, sourceKind, catalogue: true } as const;
}
