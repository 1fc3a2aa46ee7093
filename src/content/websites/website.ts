import type { CatalogueSourceKind } from '../catalogue/catalogue-vocabulary';

/** A web site of the public catalogue, described once. Addresses in it may be relative to its own. */
export interface Website {
  /** Its picture lies among the catalogue's assets under the same name. */
  id: `web-${string}`;
  title: string;
  url: string;
  /** Ids of topics. */
  tags: readonly string[];
  sourceKind: CatalogueSourceKind;
  languages: readonly ('de' | 'en')[];
  region: 'global' | 'de' | 'eu' | 'hamburg';
  /** The group in which it stands, then those to which it is close. */
  groups: readonly [WebsiteGroup, ...WebsiteGroup[]];
  /** What it is for, in one sentence. */
  purpose: string;
  /** Places chosen by hand. A site without them is entered by its front page. */
  links?: readonly WebsiteLink[];
  /** The day on which its links were last found reachable. */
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

/** What the front page offers, in our own words: shown until the site itself has been read. */
export interface WebsiteFrontPage {
  description?: string;
  sections: readonly WebsiteSection[];
}

export interface WebsiteSection {
  title: string;
  /** Sections of pictures and links have none. */
  body?: string;
  /** "element" when it isn't given. */
  aspect?: 'element' | 'relation' | 'effect' | 'time';
  /** When the section leads to a page of its own. */
  url?: string;
}

/** The state of the front pages that the descriptions follow. */
export const FRONT_PAGES_AS_OF = '2026-11-07T23:29:51.726Z';
