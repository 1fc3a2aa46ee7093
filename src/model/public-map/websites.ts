import { once } from '../../base/memoize';
import { CATALOGUE_TOPIC_TAGS, type TopicTag } from '../../content/catalogue/catalogue-vocabulary';
import type { Website } from '../../content/websites/website';
import { WEBSITES } from '../../content/websites/websites';
import type { CatalogueEntry } from './catalogue-entry';
import { builtInSiteItems, siteTraits } from './site-items';

/** All web sites of the public catalogue, curated ones first. */
export const websiteCatalogue = once((): readonly CatalogueEntry[] => WEBSITES.map(websiteEntry));

/** The site of the catalogue to which an entry leads. */
export const websiteCatalogueEntry = ({
  catalogue,
  url,
}: Pick<CatalogueEntry, 'catalogue' | 'url'>): CatalogueEntry | undefined =>
  catalogue && url ? sitesByUrl().get(url) : undefined;

const sitesByUrl = once(
  (): ReadonlyMap<string, CatalogueEntry> => new Map(websiteCatalogue().map((site) => [site.url!, site])),
);

/** The topics of the public catalogue with their web sites. */
export const catalogueCategories = once((): readonly CatalogueEntry[] => CATALOGUE_TOPIC_TAGS.map(categoryEntry));

const categoryIdOf = (tag: string) => `category-${tag}`;

/** Sites and topics have packaged pictures. */
const pictureOf = (id: string) => `/plexa/assets/catalogue/${id}.png`;

function websiteEntry(site: Website): CatalogueEntry {
  const { id, title, url, tags, linksChecked } = site;
  const shared = {
    ...siteTraits(site),
    ...(linksChecked && { verification: { checkedAt: linksChecked, status: 'retrieved' } as const }),
  };
  const children = waysIn(site).map((way) => ({ ...shared, ...way }));
  return {
    ...shared,
    id,
    title,
    url,
    body: builtInSiteItems(site)[0]?.body ?? '',
    source: `${title} · öffentliche Website`,
    contentType: 'website',
    logo: pictureOf(id),
    selection: 'editorial',
    relations: tags.map((tag) => ({ target: categoryIdOf(tag), label: 'gehört zu' })),
    children,
    line: children.map((child) => child.id),
  };
}

function waysIn({ id, title, url, purpose, links }: Website): CatalogueEntry[] {
  if (!links) {
    const source = `${title} · offizieller Einstieg`;
    return [{ id: `${id}-source`, title, body: purpose, url, source, contentType: 'service' }];
  }
  return links.map(([label, body, address], index) => ({
    id: `${id}-${index + 1}`,
    title: label,
    body,
    url: new URL(address, url).href,
    image: pictureOf(id),
    source: `${title} · redaktionell ausgewählter öffentlicher Link`,
    contentType: 'collection',
  }));
}

function categoryEntry({ id: tag, title: [title], body }: TopicTag): CatalogueEntry {
  const id = categoryIdOf(tag);
  const children = websiteCatalogue()
    .filter(({ tags }) => tags?.includes(tag))
    .map(({ children, line, ...site }) => ({ ...site, id: `${id}-ref-${site.id}` }));
  return {
    id,
    categoryId: tag,
    title,
    body,
    image: pictureOf(id),
    source: `${title} · Thema im Katalog`,
    tags: [tag],
    languages: ['de'],
    contentType: 'category',
    catalogue: true,
    children,
    line: children.map((child) => child.id),
  };
}
