import { localDateOf, timeOf } from '../../../../base/dates';
import { readLink } from '../../../../base/web-address';
import { SITE_ORIGIN } from '../../../../content/settings';
import type { CatalogueEntry } from '../../../../model/public-map/catalogue-entry';
import { normalizeSiteActions, type SiteAction } from '../../../../model/public-map/site-actions';
import { findWebCatalogueEntry } from '../../../../model/public-map/website-profiles';

/** How much is known of a site; "owned" for the maker's own pages. */
export type SiteState = 'idle' | 'loading' | 'ready' | 'unavailable' | 'owned';

/** A section of a site, or something that one can do there. */
export type SiteEntry = CatalogueEntry & { siteAction?: SiteAction };

const MOST_ACTIONS = 8;

/** The groups of the sections, in the order in which they show. */
const SITE_ASPECTS = ['element', 'relation', 'effect', 'time'] as const;

export interface WebsiteContent {
  /** The complete address. */
  address?: string;
  glance: string;
  /** The text comes from the catalogue: the site itself wasn't read. */
  isPending: boolean;
  actions: readonly SiteAction[];
  /** The site itself has named the actions. */
  areActionsRead: boolean;
  sections: readonly { aspect: (typeof SITE_ASPECTS)[number]; entries: readonly CatalogueEntry[] }[];
  /** The day on which the site was read. */
  readAt?: string;
}

/** What the card of a web site shows. */
export function websiteContent(
  source: CatalogueEntry,
  entries: readonly SiteEntry[],
  state: SiteState,
): WebsiteContent {
  const profile = findWebCatalogueEntry(source.id);
  const named = entries.flatMap(({ siteAction }) => siteAction ?? []);
  const [first, ...others] = entries.filter(({ siteAction }) => !siteAction);
  const candidates =
    named.length > 0
      ? named
      : state === 'owned'
        ? pageActions(entries)
        : (profile?.curatedLinks ?? []).map(({ label, url }) => ({ kind: 'open', label, url }) as const);
  const readAt = first?.verification?.checkedAt ?? profile?.sourceRead?.updatedAt;
  return {
    address: readLink(source.url ?? '', SITE_ORIGIN)?.href,
    glance: first?.body || profile?.purpose || source.body,
    isPending: !first && state !== 'owned',
    actions: normalizeSiteActions(candidates).slice(0, MOST_ACTIONS),
    areActionsRead: named.length > 0,
    sections: SITE_ASPECTS.flatMap((aspect) => {
      const found = others.filter(({ ruvAspect = 'element' }) => ruvAspect === aspect);
      return found.length > 0 ? [{ aspect, entries: found }] : [];
    }),
    ...(readAt && { readAt: localDateOf(timeOf(readAt)) }),
  };
}

/** The pages of one of the maker's projects, each once, with the title that comes last. */
function pageActions(entries: readonly CatalogueEntry[]): SiteAction[] {
  const titles = new Map(entries.flatMap(({ url, title }) => (url ? [[url, title]] : [])));
  return [...titles].slice(0, MOST_ACTIONS).flatMap(([path, label]) => {
    const url = readLink(path, SITE_ORIGIN)?.href;
    return url ? [{ kind: 'open', label, url }] : [];
  });
}
