import type { CatalogueContentType, CatalogueSourceKind } from '../../content/catalogue/catalogue-vocabulary';
import type { Day } from '../board/types';

/** One thing in a tree of the public catalogue. The tables that hold entries never change. */
export interface CatalogueEntry {
  /** Unique within its tree. */
  id: string;
  title: string;
  body: string;
  /** A web address, or a path of the app. */
  url?: string;
  image?: string;
  /** Tiles prefer it over `image`. */
  cover?: string;
  /** Entries with a logo are framed as web sites. */
  logo?: string;
  /** The line that says where the entry comes from. */
  source: string;
  /** Topic ids. A missing list is taken over from the entry above, an empty one isn't. */
  tags?: readonly string[];
  topics?: readonly string[];
  elementTypes?: readonly string[];
  languages?: readonly string[];
  region?: string;
  sourceKind?: CatalogueSourceKind;
  contentType?: CatalogueContentType;
  categoryId?: string;
  catalogue?: true;
  children?: readonly CatalogueEntry[];
  /** Ids of children, as the entry's line shows them. */
  line?: readonly string[];
  page?: number;
  verification?: CatalogueVerification;
  selection?: 'editorial';
  relations?: readonly { target: string; label: string }[];
  /** Read from the web site. */
  extracted?: true;
  ruvAspect?: 'element' | 'relation' | 'overview' | 'time' | 'effect';
  /** The built-in tool that the entry opens in place of a page. */
  catalogAction?: string;
}

export interface CatalogueVerification {
  checkedAt: Day;
  status: 'retrieved' | 'unconfirmed' | 'restricted';
}

/** The day on which the web sites of the providers were looked through. */
const PROVIDERS_CHECKED = '2026-11-09';

/** The web site or download page of an outside provider. */
export function buildProviderEntry(
  id: string,
  title: string,
  url: string,
  body: string,
  tags: readonly string[],
  status: CatalogueVerification['status'] = 'unconfirmed',
): CatalogueEntry {
  const source = `${title} · offizielle Website`;
  return {
    id,
    title,
    url,
    body,
    tags,
    contentType: 'website',
    catalogue: true,
    sourceKind: 'company',
    region: 'global',
    languages: ['de', 'en'],
    source,
    logo: new URL('/favicon.ico', url).href,
    verification: { checkedAt: PROVIDERS_CHECKED, status },
    children: [
      {
        id: `${id}-open`,
        title: 'Öffnen',
        body: `Öffnet ${title} beim Anbieter.`,
        url,
        contentType: 'service',
        catalogue: true,
        source,
      },
    ],
  };
}
