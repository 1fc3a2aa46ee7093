import { once } from '../../base/memoize';
import { isOnSite, readAddress } from '../../base/web-address';
import { PROJECT_PROFILES } from '../../content/projects/profiles';
import { SITE_ORIGIN } from '../../content/settings';

/** The pages of the maker's site that have an article here: article id → path. */
export const KNOWLEDGE_ROUTES: ReadonlyMap<string, string> = new Map([
  ['public-website-ruv', '/ruv/grundlagen'],
  ['public-website-systems', '/systems'],
  ['public-website-bib', '/bib'],
  ['public-website-korvo', '/website'],
  ...PROJECT_PROFILES.filter(({ id }) => id.startsWith('project-')).map(
    ({ id, slug }) => [id, `/projekte/${slug}`] as const,
  ),
]);

const articlesByPath = once(() => new Map([...KNOWLEDGE_ROUTES].map(([id, path]) => [path, id])));

/** The id of the article for a page. The address decides; without one the id of the hit or element does. */
export function resolveKnowledgeRoute(sourceId: string, address: string | undefined): string | undefined {
  if (!address) return KNOWLEDGE_ROUTES.has(sourceId) ? sourceId : undefined;
  const url = readAddress(address, 'source', SITE_ORIGIN);
  if (!url || url.port || !isOnSite(url, SITE_ORIGIN)) return undefined;
  return articlesByPath().get(url.pathname.replace(/\/$/, ''));
}

export const hasKnowledgeArticle = (sourceId: string, address: string | undefined): boolean =>
  resolveKnowledgeRoute(sourceId, address) !== undefined;
