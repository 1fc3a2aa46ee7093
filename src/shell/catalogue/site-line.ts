import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { stripPublicElementImages } from '../../model/public-map/entry-tree';
import { builtInSiteItems } from '../../model/public-map/site-items';
import { readSiteLine, type SiteLineItem } from '../../model/public-map/site-line';
import { websiteCatalogueEntry } from '../../model/public-map/websites';
import { webHostUrl } from '../files/assets';
import { readAnswer } from '../server/read-limited';
import { limitedSignal } from '../server/requests';

const KEPT_FOR = 30 * 60_000;

/** The lines that were read, by the id of their site, as long as the page lives. */
const SITE_LINE_CACHE = new Map<string, { items: readonly SiteLineItem[]; until: number }>();

/**
 * What is new on a web site. Without an answer it gives the packaged sections. Fails with "site-unavailable",
 * "site-empty" or the platform's error, also when aborted.
 */
export async function fetchSiteLine(site: CatalogueEntry, signal: AbortSignal): Promise<readonly SiteLineItem[]> {
  const known = SITE_LINE_CACHE.get(site.id);
  if (known && known.until > Date.now()) return known.items;
  let answer: unknown;
  try {
    const response = await fetch(webHostUrl(`/api/korvo/site-line?source=${encodeURIComponent(site.id)}`), {
      signal: limitedSignal({ signal }),
      credentials: 'omit',
      referrerPolicy: 'no-referrer',
    });
    if (!response.ok) throw new Error('site-unavailable');
    answer = await readAnswer(response).catch(() => undefined);
  } catch (error) {
    const packaged = builtInSiteItems(site);
    if (signal.aborted || packaged.length === 0) throw error;
    return packaged;
  }
  signal.throwIfAborted();
  const items = readSiteLine(site, answer);
  SITE_LINE_CACHE.set(site.id, { items, until: Date.now() + KEPT_FOR });
  return items;
}

/** A web site with what is new on it as its children, and without pictures; any other entry unchanged. */
export async function withSiteLineChildren(entry: CatalogueEntry, signal: AbortSignal): Promise<CatalogueEntry> {
  const site = websiteCatalogueEntry(entry);
  if (!site) return entry;
  const items = await fetchSiteLine(site, signal).catch((): readonly SiteLineItem[] => {
    if (signal.aborted) throw new Error('aborted');
    return builtInSiteItems(site);
  });
  return stripPublicElementImages({
    ...site,
    id: entry.id,
    title: entry.title,
    body: items[0]?.body ?? '',
    extracted: true,
    children: items,
    line: items.map(({ id }) => id),
  });
}
