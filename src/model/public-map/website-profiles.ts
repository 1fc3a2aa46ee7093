import { once } from '../../base/memoize';
import { FRONT_PAGES_AS_OF, type Website, type WebsiteGroup } from '../../content/websites/website';
import { WEBSITES } from '../../content/websites/websites';
import type { Day } from '../board/types';
import { builtInSiteItems } from './site-items';

/** Editorial information about a web site, independent of its own content. */
export interface WebsiteProfile {
  id: string;
  title: string;
  groupId: WebsiteGroup;
  relatedGroupIds: readonly WebsiteGroup[];
  url: string;
  purpose: string;
  purposeProvenance: 'curated-catalogue-description';
  purposeLanguage: 'de';
  linkVerification?: { checkedAt: Day; status: 'retrieved' };
  /** The packaged copy of the front page, and ids of its items with a text. */
  sourceRead?: { url: string; updatedAt: string; entryIds: readonly string[] };
  curatedLinks: readonly { kind: 'curated-navigation'; label: string; url: string }[];
}

export const websiteProfiles = once((): readonly WebsiteProfile[] => WEBSITES.map(profileOf));

function profileOf(site: Website): WebsiteProfile {
  const { id, title, url, purpose, linksChecked } = site;
  const [groupId, ...relatedGroupIds] = site.groups;
  const items = builtInSiteItems(site);
  const links = site.links ?? [[title, purpose, url]];
  return {
    id,
    title,
    groupId,
    relatedGroupIds,
    url,
    purpose,
    purposeProvenance: 'curated-catalogue-description',
    purposeLanguage: 'de',
    ...(linksChecked && { linkVerification: { checkedAt: linksChecked, status: 'retrieved' } }),
    ...(items.length > 0 && {
      sourceRead: {
        url,
        updatedAt: FRONT_PAGES_AS_OF,
        entryIds: items.filter(({ body }) => body).map(({ id }) => id),
      },
    }),
    curatedLinks: links.map(([label, , address]) => ({
      kind: 'curated-navigation',
      label,
      url: new URL(address, url).href,
    })),
  };
}

const profilesById = once(() => new Map(websiteProfiles().map((profile) => [profile.id, profile])));

/** The profile for a map item: for the site itself, its links, sections and copies. */
export function findWebCatalogueEntry(itemId: string): WebsiteProfile | undefined {
  const id = itemId.replace(/^@public:/, '').replace(/^category-.*?-ref-/, '');
  return profilesById().get(id) ?? websiteProfiles().find((profile) => id.startsWith(`${profile.id}-`));
}
