/*
 * Turns the server's answer about a web site into entries that can stand beside the packaged ones.
 * The answer is taken as unknown data: each item is checked and rebuilt field by field, so nothing
 * unexpected gets through. A fault in a required field costs the whole item, a fault in an
 * optional one, such as the image, the action or the record, only that field. The traits of the
 * site and the day of reading are then added to each item that is left.
 */
import { oneOf } from '../../base/checks';
import { isIsoDate, localDateOf } from '../../base/dates';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { addressText } from '../../base/web-address';
import type { CatalogueEntry } from './catalogue-entry';
import type { SiteAction } from './site-actions';
import type { SiteItem } from './site-items';

/** An article or a section that the server has read from a web site. */
export interface SiteLineItem extends SiteItem {
  siteAction?: SiteAction;
  sourceRecord?: SourceRecord;
}

/** When the thing of which an article tells happens, or when and by whom the article was written. */
type SourceRecord = { type: 'event'; eventAt: string } | { type: 'article'; publishedAt?: string; author?: string };

const MOST_ITEMS = 20;
const ASPECTS = ['overview', 'element', 'relation', 'effect', 'time'] as const;
const isAspect = oneOf(ASPECTS);

/** Reads the server's answer about a site. Fails with "site-unavailable" if it is none, and with "site-empty". */
export function readSiteLine(site: CatalogueEntry, answer: unknown): SiteLineItem[] {
  const { items, updatedAt } = isPlainObject(answer) ? answer : {};
  if (!Array.isArray(items)) return refuse('site-unavailable');
  // A missing or unreadable stamp becomes NaN. The articles are then still returned, only without
  // a verification.
  const time = typeof updatedAt === 'string' ? Date.parse(updatedAt) : Number.NaN;
  const verification = Number.isNaN(time)
    ? undefined
    : ({ checkedAt: localDateOf(time), status: 'retrieved' } as const);
  const traits = siteTraitsOf(site);
  // The cut comes before the check, so faulty items use up places too: after 20 bad ones, a good
  // one is not read.
  const read = items.slice(0, MOST_ITEMS).flatMap((item) => {
    const known = readItem(site.id, item);
    return known ? { ...traits, ...known, ...(verification && { verification }) } : [];
  });
  return read.length > 0 ? read : refuse('site-empty');
}

function siteTraitsOf({ title, url = '', tags, languages, region, sourceKind }: CatalogueEntry) {
  // The constructor throws on an address that it can't parse, so that is tested first; the name of
  // the host then stays empty.
  const source = `${title} · ${URL.canParse(url) ? new URL(url).hostname : ''}`;
  const traits = { tags, languages, region, sourceKind };
  return { ...traits, source, contentType: 'article', catalogue: true, extracted: true } as const;
}

function readItem(siteId: string, value: unknown) {
  if (!isPlainObject(value)) return undefined;
  const { id, title, body, ruvAspect } = value;
  const url = addressText(value.url, 'feed');
  // The id has to begin with that of the site, as in the packaged sections: for web-a,
  // web-a-read-1 is accepted and web-b-read-1 is not. This keeps an answer from bringing in
  // entries under the ids of another site.
  const isOfSite = typeof id === 'string' && id.startsWith(`${siteId}-read-`);
  if (!isOfSite || typeof title !== 'string' || typeof body !== 'string' || !url) return undefined;
  const image = addressText(value.image, 'feed');
  const siteAction = readAction(value.siteAction, title);
  const sourceRecord = parseSourceRecord(value.sourceRecord);
  // Optional fields are spread in only when they hold something, so a missing one leaves no key
  // with the value undefined.
  return {
    id: cutText(id, 120),
    title: cutText(title, 140),
    body: cutText(body, 1200),
    url,
    ...(image && { image }),
    ...(siteAction && { siteAction }),
    ...(sourceRecord && { sourceRecord }),
    ...(isAspect(ruvAspect) && { ruvAspect }),
  };
}

/**
 * Without the u and i flags \w means ASCII letters, digits and the underscore, so q[1] passes, but
 * a name with an umlaut or a space does not.
 */
const isParameterName = (value: unknown): value is string =>
  typeof value === 'string' && /^[\w[\].-]{1,80}$/.test(value);

/** A search without a parameter for its term could find nothing, so it is no action. */
function readAction(value: unknown, title: string): SiteAction | undefined {
  if (!isPlainObject(value)) return undefined;
  const { kind, queryName, parameters } = value;
  const url = addressText(value.url, 'feed');
  if (!url || (kind !== 'open' && kind !== 'search')) return undefined;
  const label = cutText(typeof value.label === 'string' && value.label ? value.label : title, 100);
  if (kind === 'open') return { kind, label, url };
  if (!isParameterName(queryName)) return undefined;
  // A parameter that can't be sent is dropped by itself, and the search stays. The wrong name of
  // the term's own parameter, above, costs the whole action.
  const known = Object.entries(isPlainObject(parameters) ? parameters : {}).filter(
    (entry): entry is [string, string] =>
      isParameterName(entry[0]) && typeof entry[1] === 'string' && entry[1].length <= 250,
  );
  return { kind, label, url, queryName, parameters: Object.fromEntries(known) };
}

const LONGEST_DATE = 40;
/**
 * Only the day and the zone are captured. The zone can only follow a time, so a captured zone
 * means that the text has a full point in time.
 */
const SITE_DATE =
  /^(\d{4}-\d{2}-\d{2})(?:T(?:[01]\d|2[0-3]):[0-5]\d(?::[0-5]\d(?:\.\d{1,3})?)?(Z|[+-](?:[01]\d|2[0-3]):[0-5]\d)?)?$/;

/** The date of an article. Without a time zone its time means nothing, so only the day is left. */
export function parseSiteDate(value: unknown): string | undefined {
  if (typeof value !== 'string' || value.length > LONGEST_DATE) return undefined;
  // Without a match the day is undefined, which the next check turns away together with days that
  // don't exist, such as 2026-02-30.
  const [, day, zone] = SITE_DATE.exec(value) ?? [];
  if (!isIsoDate(day)) return undefined;
  return zone && !Number.isNaN(Date.parse(value)) ? value : day;
}

export function parseSourceRecord(value: unknown): SourceRecord | undefined {
  if (!isPlainObject(value)) return undefined;
  if (value.type === 'event') {
    const eventAt = parseSiteDate(value.eventAt);
    // An event is nothing without its date, whereas an article below may lose both date and author
    // and still be a record.
    return eventAt ? { type: 'event', eventAt } : undefined;
  }
  if (value.type !== 'article') return undefined;
  const publishedAt = parseSiteDate(value.publishedAt);
  // Control characters go before the trim, so that spaces next to a line break at the end are
  // removed as well. An author who is then empty is left out.
  const author = typeof value.author === 'string' ? cutText(value.author.replace(/\p{Cc}/gu, '').trim(), 180) : '';
  return { type: 'article', ...(publishedAt && { publishedAt }), ...(author && { author }) };
}
