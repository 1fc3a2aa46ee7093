import { LOCALES, type Locale } from '../base/languages';
import { isConnectionId, isLineId, isPeerName } from '../model/lines/line-ids';
import { LINE_ORIGINS } from '../model/lines/line-reference';
import { normalizeViewKey } from '../model/pages/view-keys';

export const WORKSPACE_APP_PATH = '/plexa/app';
/** The page with the person's public element and their account, where they also sign in. */
export const OWN_ELEMENT_PAGE = '/mein-element';

const LONGEST_PATH = 2048;

const matches = (pattern: RegExp) => (value: string) => pattern.test(value);

const isKey = matches(/^[\w:.-]{1,180}$/);
// biome-ignore lint/suspicious/noControlCharactersInRegex: they are what is refused
const isShortText = matches(/^[^\0-\x1f\x7f]{1,180}$/);

function isMapKey(key: string): boolean {
  const [, order] = /^(?:personal|ordered):(.*)$/s.exec(key) ?? [];
  if (order !== undefined) return isLineId(order);
  return isShortText(key) && (key === 'atlas' || key === 'atlas-home' || normalizeViewKey(key) !== 'atlas');
}

/** The parameters of a page in the order in which they are written, with a test for each. */
type PageParameters = Readonly<Record<string, (value: string, before: URLSearchParams) => boolean>>;

const LINE_PAGE: PageParameters = {
  block: isLineId,
  publication: isLineId,
  contact: (value) => value === '1',
  from: (value) => LINE_ORIGINS.some((origin) => origin === value),
};
const WORKSPACE: PageParameters = {
  map: isMapKey,
  work: isKey,
  view: isKey,
  entry: isKey,
  q: isShortText,
  connection: (value, before) => before.get('map') === 'line-messenger' && isConnectionId(value),
};
const MESSENGER: PageParameters = {
  view: (value) => value === 'lines',
  connection: isConnectionId,
  peer: isPeerName,
};

/**
 * Validates a path for returning from another page. Anybody can put such a path into a link, so unknown pages are
 * refused, and only the page's own parameters are kept.
 */
export const sanitizeReturnPath = (path: unknown, locale?: Locale): string | undefined => readPath(path, locale, false);

function readPath(path: unknown, locale: Locale | undefined, isNested: boolean): string | undefined {
  const url = typeof path === 'string' && path.length <= LONGEST_PATH ? readOwnPath(path) : undefined;
  if (!url) return undefined;
  const { pathname, searchParams: given } = url;
  const isMessenger = pathname === '/messenger';
  const parameters = isMessenger && !isNested ? MESSENGER : parametersOf(pathname);
  if (!parameters) return undefined;

  const kept = new URLSearchParams();
  for (const [name, isAllowed] of Object.entries(parameters)) {
    const value = given.get(name);
    if (value && isAllowed(value, kept)) kept.set(name, value);
  }
  const further = isMessenger && readPath(given.get('return_to'), locale, true);
  if (further) kept.set('return_to', further);
  const language = locale ?? LOCALES.find((known) => known === given.get('lang'));
  if (language) kept.set('lang', language);
  return kept.size > 0 ? `${pathname}?${kept}` : pathname;
}

function parametersOf(pathname: string): PageParameters | undefined {
  if (pathname === WORKSPACE_APP_PATH) return WORKSPACE;
  const [, line] = /^\/lines\/([^/]+)$/.exec(pathname) ?? [];
  return line && isLineId(line) ? LINE_PAGE : undefined;
}

/** Refuses paths that the platform would interpret differently than written. */
function readOwnPath(path: string): URL | undefined {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what is refused
  if (!/^\/(?!\/)[^\\#\0-\x1f\x7f]*$/.test(path)) return undefined;
  const url = new URL(path, 'https://korvo.invalid');
  return url.pathname === path.split('?')[0] ? url : undefined;
}

/** The address of the login page, with the path to return to. */
export function signInLink(returnPath: string, locale?: Locale, kind: 'after-auth' | 'back' = 'after-auth'): string {
  const query = new URLSearchParams();
  const path = sanitizeReturnPath(returnPath, locale);
  if (path) query.set(kind === 'back' ? 'back_to' : 'return_to', path);
  if (locale) query.set('lang', locale);
  return query.size > 0 ? `${OWN_ELEMENT_PAGE}?${query}` : OWN_ELEMENT_PAGE;
}
