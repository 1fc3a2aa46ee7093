import type { CatalogueContentType, CatalogueSourceKind } from '../../content/catalogue/catalogue-vocabulary';
import type { PublicToolAction } from '../../content/projects/public-tools';
import type { Day } from '../board/types';

/** An entry in the tree of the public catalogue. Entries never change in place. */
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
  /** The drawing of an entry without a picture. If missing, that of its type. */
  motif?: string;
  /** Entries with a logo have the frame of web sites. */
  logo?: string;
  /** A line about the origin of the entry. */
  source: string;
  /** Other names by which the search finds it. */
  aliases?: readonly string[];
  /** Topic ids. If missing, those of the parent are used; an empty list means none. */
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
  /** Ids of the children in the entry's line. */
  line?: readonly string[];
  page?: number;
  verification?: CatalogueVerification;
  selection?: 'editorial';
  relations?: readonly { target: string; label: string }[];
  /** Read from the web site itself. */
  extracted?: true;
  ruvAspect?: 'element' | 'relation' | 'overview' | 'time' | 'effect';
  /** The built-in tool that the entry opens instead of a page. */
  catalogAction?: PublicToolAction;
}

interface CatalogueVerification {
  checkedAt: Day;
  status: 'retrieved' | 'unconfirmed' | 'restricted';
}

/** The date on which the providers' web sites were checked. */
const PROVIDERS_CHECKED = '2026-11-09';

/** The entry for an external provider's web site or download page. */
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
