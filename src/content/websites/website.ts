import type { CatalogueSourceKind } from '../catalogue/catalogue-vocabulary';

/** A web site of the public catalogue. Addresses in it may be relative to the site's own. */
export interface Website {
  /** Name of its picture among the catalogue's assets. */
  id: `web-${string}`;
  title: string;
  url: string;
  /** Ids of topics. */
  tags: readonly string[];
  sourceKind: CatalogueSourceKind;
  languages: readonly ('de' | 'en')[];
  region: 'global' | 'de' | 'eu' | 'hamburg';
  /** Its own group first, then related ones. */
  groups: readonly [WebsiteGroup, ...WebsiteGroup[]];
  /** The purpose, in one sentence. */
  purpose: string;
  /** Selected pages of the site. Without them the front page is used. */
  links?: readonly WebsiteLink[];
  /** The date on which its links last worked. */
  linksChecked?: string;
  frontPage?: WebsiteFrontPage;
}

export type WebsiteGroup =
  | 'knowledge-learning'
  | 'nature-environment'
  | 'people-communication'
  | 'society-law'
  | 'work-economy'
  | 'everyday-mobility';

export type WebsiteLink = readonly [title: string, body: string, url: string];

/** A summary of the front page in our own words, shown until the site itself has been read. */
interface WebsiteFrontPage {
  description?: string;
  sections: readonly WebsiteSection[];
}

interface WebsiteSection {
  title: string;
  /** Missing for sections with pictures and links. */
  body?: string;
  /** Defaults to "element". */
  aspect?: 'element' | 'relation' | 'effect' | 'time';
  /** Set when the section leads to a separate page. */
  url?: string;
}

/** The date of the front pages on which the descriptions are based. */
export const FRONT_PAGES_AS_OF = '2026-11-07T23:29:51.726Z';
