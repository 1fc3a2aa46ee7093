/** Rules for an address. Hosts are tested as the platform has parsed them: "10.1" and "0xa000001" are 10.0.0.1. */
interface AddressRule {
  /** Only https. */
  secure?: true;
  /** The address may contain a user name and password. */
  login?: true;
  /** Ports other than the scheme's own. */
  ports?: 'any' | readonly string[];
  /** Names such as "printer" are refused. */
  dotted?: true;
  /** IPv4 and IPv6 addresses are refused. */
  named?: true;
  /** These hosts and all below them are refused. */
  local?: readonly string[];
  /** A trailing full stop of the host is refused: it would make a second address of the same page. */
  noFinalDot?: true;
  /** White space and backslashes are refused; otherwise the platform removes them. */
  strict?: true;
  /** Maximum length of the text and of its normal form: what is stored must be readable again. */
  longest?: number;
}

const LOCAL_NETWORK = ['localhost', 'local', 'internal', 'test', 'invalid', 'lan', 'home', 'onion'] as const;

export const ADDRESS_RULES = {
  /** Links of elements. */
  link: { login: true, ports: 'any' },
  /** Pictures and media of a pack. */
  media: { secure: true, login: true, ports: 'any' },
  /** Where a statement was found. */
  source: { ports: 'any' },
  /** Links shown beside meanings, work passes and facts. */
  secure: { secure: true, ports: 'any' },
  /** Links on an element's own web page. */
  section: { secure: true, ports: 'any', longest: 2000 },
  /** Opened outside the app. */
  outside: { secure: true, ports: 'any', dotted: true, local: ['local'], longest: 6000 },
  /** Links in the feed of a site. */
  feed: { secure: true, dotted: true, named: true, longest: 3000 },
  /** Addresses that the app itself fetches. */
  public: { ports: ['80', '443'], dotted: true, named: true, local: LOCAL_NETWORK, noFinalDot: true },
  /** Part of a published entry. */
  published: { named: true, local: ['localhost', 'local'], noFinalDot: true, strict: true, longest: 1200 },
} as const satisfies Record<string, AddressRule>;

export type AddressKind = keyof typeof ADDRESS_RULES;

/** Parses an address, or returns nothing if it breaks the rule. Relative ones need a base. */
export function readAddress(value: unknown, kind: AddressKind, base?: string): URL | undefined {
  if (typeof value !== 'string') return undefined;
  const text = value.trim();
  const rule: AddressRule = ADDRESS_RULES[kind];
  const longest = rule.longest ?? Number.POSITIVE_INFINITY;
  if (!text || text.length > longest || (rule.strict && /[\s\\]/.test(text))) return undefined;
  const url = parse(text, base);
  if (!url || url.href.length > longest) return undefined;
  if (url.protocol !== 'https:' && (rule.secure || url.protocol !== 'http:')) return undefined;
  if (!rule.login && (url.username || url.password)) return undefined;
  if (url.port && rule.ports !== 'any' && !rule.ports?.includes(url.port)) return undefined;
  return isHostAllowed(url.hostname, rule) ? url : undefined;
}

/** The normal form of an address, or an empty text. */
export function addressText(value: unknown, kind: AddressKind, base?: string): string {
  return readAddress(value, kind, base)?.href ?? '';
}

/** A test for tables of field rules. */
export const address =
  (kind: AddressKind) =>
  (value: unknown): value is string =>
    readAddress(value, kind) !== undefined;

export const httpUrlOrEmpty = (text: unknown): string => addressText(text, 'link');

export const httpsUrlOrNothing = (text: unknown): string | undefined => readAddress(text, 'secure')?.href;

export const sanitizePublicUrl = (text: unknown, base?: string): string => addressText(text, 'public', base);

/**
 * Reads a path of a site, such as "/konto?x=1". Refuses paths that lead elsewhere: "/\\host" is another host, and an id
 * ".." inside a path is another page.
 */
export function readSitePath(path: string, siteOrigin: string): URL | undefined {
  const url = path.startsWith('/') ? parse(path, siteOrigin) : undefined;
  const written = path.replace(/[?#].*$/s, '').replace(/[\t\n\r]/g, '');
  const climbs = /[\\/](\.|%2e){1,2}([\\/]|$)/i.test(written);
  return url?.origin === siteOrigin && !climbs ? url : undefined;
}

/** Reads the target of a link in the app: a web address or a path of our site. */
export function readLink(text: string, siteOrigin: string, kind: AddressKind = 'link'): URL | undefined {
  return readSitePath(text, siteOrigin) ?? readAddress(text, kind);
}

function parse(text: string, base?: string): URL | undefined {
  try {
    return new URL(text, base);
  } catch {
    return undefined;
  }
}

function isHostAllowed(hostname: string, rule: AddressRule): boolean {
  const host = hostname.replace(/\.$/, '');
  if (rule.noFinalDot && host !== hostname) return false;
  if (rule.dotted && !host.includes('.')) return false;
  if (rule.named && (/[:[\]]/.test(host) || /^\d+(\.\d+){0,3}$/.test(host))) return false;
  return !rule.local?.some((name) => host === name || host.endsWith(`.${name}`));
}

/** Whether a data URL contains a PDF. */
export const isPdfData = (source: string): boolean => source.startsWith('data:application/pdf');

/** Whether an address leads to a PDF, judged by its ending. */
export const isPdfAddress = (address = ''): boolean => /\.pdf($|[?#])/i.test(address);

const TRACKING_PARAMETER = /^(utm_.+|fbclid|gclid|msclkid)$/i;

/** A normal form that is equal for two addresses of the same page, or an empty text. */
export function canonicalizeUrl(text: string): string {
  const url = readAddress(text, 'link');
  if (!url) return '';
  url.hostname = url.hostname.replace(/^www\./, '');
  for (const name of [...url.searchParams.keys()]) {
    if (TRACKING_PARAMETER.test(name)) url.searchParams.delete(name);
  }
  url.searchParams.sort();
  url.pathname = url.pathname.replace(/\/$/, '');
  return url.href;
}

/** Whether an address belongs to a site, with or without "www.". */
export function isOnSite(url: URL, siteOrigin: string): boolean {
  const bare = (host: string) => host.replace(/\.$/, '').replace(/^www\./, '');
  return bare(url.hostname) === bare(new URL(siteOrigin).hostname);
}

/** The decoded path for display, or nothing when an escape in it is broken. */
export function decodedPath(url: URL): string | undefined {
  try {
    return decodeURIComponent(url.pathname);
  } catch {
    return undefined;
  }
}

/** Paths of the maker's site that only work for the signed-in person. */
export function isAccountPath(path: string): boolean {
  return /^\/(api|konto|inbox|settings|einstellungen|auth)([/?#-]|$)/i.test(path);
}

const SECRET_PARAMETER = /^(access_token|auth|authorization|password|secret|token|api_key|session)$/i;

export function hasSecretParameter(url: URL): boolean {
  return [...url.searchParams.keys()].some((name) => SECRET_PARAMETER.test(name));
}
