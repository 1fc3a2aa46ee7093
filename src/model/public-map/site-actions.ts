import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { readAddress } from '../../base/web-address';

/** What one can do on a web site: open one of its pages, or search in it. */
export interface SiteAction {
  kind: 'open' | 'search';
  label: string;
  url: string;
  /** The parameter that receives the search term. */
  queryName?: string;
  /** Further parameters of a search. */
  parameters?: Readonly<Record<string, string>>;
}

const LONGEST_TERM = 500;

/** Leaves out actions with an unsafe address, and those that do the same as an earlier one. */
export function normalizeSiteActions(actions: readonly SiteAction[]): SiteAction[] {
  const kept = new Map<string, SiteAction>();
  for (const action of actions) {
    const key = keyOf(action);
    if (key !== undefined && !kept.has(key)) kept.set(key, action);
  }
  return [...kept.values()];
}

/** Without fragment, order of parameters and current search term, which make no difference. */
function keyOf({ kind, url: address, queryName = '', parameters = {} }: SiteAction): string | undefined {
  const url = readActionUrl(address);
  if (!url) return undefined;
  url.hash = '';
  setParameters(url, parameters);
  if (kind === 'search' && queryName) url.searchParams.delete(queryName);
  url.searchParams.sort();
  return `${kind}|${url.href}|${queryName}`;
}

/** The address that an action opens. Fails with "site-action" for an unsafe one, and with "site-query" without a term. */
export function buildSiteActionUrl({ kind, url: address, queryName, parameters = {} }: SiteAction, term = ''): string {
  const url = readActionUrl(address) ?? refuse('site-action');
  if (kind === 'open') return url.href;
  const query = term.trim();
  if (!queryName || !query) return refuse('site-query');
  setParameters(url, parameters);
  url.searchParams.set(queryName, cutText(query, LONGEST_TERM));
  return url.href;
}

function setParameters(url: URL, parameters: Readonly<Record<string, string>>): void {
  for (const [name, value] of Object.entries(parameters)) url.searchParams.set(name, value);
}

const readActionUrl = (address: string): URL | undefined => {
  const url = readAddress(address, 'secure');
  return url?.port ? undefined : url;
};
