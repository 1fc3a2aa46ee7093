/*
 * Defines the shape of a public entry and turns unknown input into one, or refuses it with a code.
 * validateAtlasEntry works in stages: visibility, unknown fields, the rules that decide whether
 * the entry can be read at all, then the full tables of rules with the picture between them. The
 * tables check and normalize at once, and their order fixes both the order of the result's fields
 * and which fault is reported first. Addresses in the entry, its picture and its facts go through
 * validateAtlasUrl, apart from pictures of the site's own posts.
 */
import {
  also,
  anything,
  checkFields,
  type FieldRule,
  hasOnlyFields,
  matching,
  oneOf,
  optional,
  publishedText,
  type RulesFor,
  readFields,
  required,
  type Test,
  trimmed,
} from '../../base/checks';
import { isIsoDate, isMoment, readMoment, utcText } from '../../base/dates';
import { isPlainObject, type PlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { decodedPath, hasSecretParameter, isAccountPath, isOnSite, readAddress } from '../../base/web-address';
import { type FunctionalCategory, PRIMARY_FUNCTIONAL_CATEGORIES } from '../../content/categories/functional-categories';
import { SITE_ORIGIN } from '../../content/settings';
import { CONTENT_TYPES, type ContentType } from '../../content/vocabulary/element-vocabulary';
import type { Day, Instant } from '../board/types';
import type { ElementFact } from '../records/element-fact';
import { validateElementStandard } from '../records/element-standard';
import { type FunctionalRecord, validateFunctionalRecord } from '../records/functional-record';
import { type MaplineData, validateMaplineData } from '../records/mapline';

export const ATLAS_KINDS = [
  'pdf',
  'website',
  'article',
  'tool',
  'project',
  'app',
  'image',
  'audio',
  'video',
  'person',
  'product',
  'event',
  'game',
  'concept',
  'data',
] as const;
export type AtlasKind = (typeof ATLAS_KINDS)[number];

/** A public entry that a person can add to their project. */
export interface AtlasEntry {
  id: string;
  title: string;
  body: string;
  /**
   * Complete and in normal form after validation, even if the input was a path on the site.
   */
  url: string;
  /** The source of the entry, usually equal to `url`. */
  sourceURI: string;
  /** The publisher or web site. */
  source: string;
  visibility: 'public';
  /** Published entries need a primary category. */
  category: FunctionalCategory;
  kind: AtlasKind;
  /** Language tag. */
  language: string;
  contentType?: ContentType;
  /**
   * If present, a complete address. An empty string is refused and doesn't stand for "no picture".
   */
  image?: string;
  date?: Day;
  /**
   * Validation demands a zone and stores the moment in UTC.
   */
  moment?: Instant;
  details?: AtlasDetails;
  /**
   * After validation these have the origin "source" or "file" and an address as their source.
   */
  facts?: readonly ElementFact[];
  metadata?: MaplineData;
}

/**
 * The only fields of a record that an entry may set. Others, such as `paid`, are refused.
 * `satisfies` makes a name that the record lacks a type error.
 */
const DETAIL_FIELDS = [
  'amount',
  'quantity',
  'currency',
  'unit',
  'value',
  'label',
  'sourceDate',
  'uncertain',
] as const satisfies readonly (keyof FunctionalRecord)[];

type AtlasDetails = Pick<FunctionalRecord, (typeof DETAIL_FIELDS)[number]>;

/**
 * Has no anchors, so that it can be used both alone and at the end of a media path.
 */
const UUID = String.raw`[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}`;
export const UUID_PATTERN = new RegExp(`^${UUID}$`, 'i');

export function checkAtlasText(value: unknown, limit: number, allowEmpty = false): string {
  // The check sees the text before it is trimmed. Blank text passes only with `allowEmpty`.
  return publishedText(limit, allowEmpty)(value) ? (value as string).trim() : refuse('atlas-text');
}

/** The complete address in normal form. Paths are relative to the maker's site. */
export function validateAtlasUrl(value: unknown): string {
  const text = checkAtlasText(value, 1200);
  // Only a single slash at the start makes a path of the site. "//a.example/" would name another
  // host, so it gets no base and is refused.
  const url = readAddress(text, 'published', /^\/(?!\/)/.test(text) ? SITE_ORIGIN : undefined);
  // Broken escapes such as "%E0%A4%A" give no path and end as "atlas-url".
  const path = url && decodedPath(url);
  if (!url || !path) return refuse('atlas-url');
  // Account paths are private on the site alone, secret parameters on any host.
  const isPrivate = (isOnSite(url, SITE_ORIGIN) && isAccountPath(path)) || hasSecretParameter(url);
  return isPrivate ? refuse('atlas-private-url') : url.href;
}

const words = (limit: number, mayBeBlank = false): FieldRule =>
  required(publishedText(limit, mayBeBlank), 'atlas-text', trimmed);

/**
 * Colons are allowed for ids such as "post:…", slashes aren't. The first character must be a
 * letter or digit.
 */
const isId = matching(/^[a-z\d][\w:.-]*$/i);
/**
 * "de-AT" passes. "Deutsch" fails, as the first part has two or three letters.
 */
const isLanguageTag = matching(/^[a-z]{2,3}(-[a-z\d]{2,8})*$/i);
const isZonedMoment: Test = (value) => isMoment(value, 'zoned');

/** Decide whether an entry can be read at all, and are checked before its texts. */
const FIRST_RULES: RulesFor<Pick<AtlasEntry, 'id' | 'category' | 'kind' | 'language'>> = {
  id: required(publishedText(120), 'atlas-text', trimmed, also(isId, 'atlas-id')),
  category: required(oneOf(PRIMARY_FUNCTIONAL_CATEGORIES), 'atlas-category-kind'),
  kind: required(oneOf(ATLAS_KINDS), 'atlas-category-kind'),
  language: required(publishedText(35), 'atlas-text', trimmed, also(isLanguageTag, 'atlas-language')),
};

/**
 * Looks at the names only. The values are left to validateFunctionalRecord, so { paid: true }
 * gives "atlas-details" and { amount: -1 } gives "functional-amount".
 */
const isDetails: Test = (details) =>
  isPlainObject(details) && Object.keys(details).every((field) => oneOf(DETAIL_FIELDS)(field));

/** Follow after the picture, which is read with the rest of the entry. */
const EXTRA_RULES: RulesFor<Pick<AtlasEntry, 'date' | 'moment' | 'details' | 'facts' | 'metadata'>> = {
  date: optional(publishedText(10), 'atlas-text', trimmed, also(isIsoDate, 'atlas-date')),
  moment: optional(publishedText(40), 'atlas-text', trimmed, also(isZonedMoment, 'atlas-moment'), (moment) =>
    utcText(readMoment(moment, 'zoned')),
  ),
  details: optional(isDetails, 'atlas-details', validateFunctionalRecord),
  facts: optional(anything, 'element-facts', readFacts),
  metadata: optional(anything, 'mapline', validateMaplineData),
};

/**
 * The order here is the order of the result's fields. `contentType` is last, and still reported
 * before a bad picture, which is read after this table.
 */
const ENTRY_RULES: RulesFor<Omit<AtlasEntry, 'image' | keyof typeof EXTRA_RULES>> = {
  id: FIRST_RULES.id,
  title: words(120),
  body: words(20_000, true),
  url: required(anything, 'atlas-url', validateAtlasUrl),
  sourceURI: required(anything, 'atlas-url', validateAtlasUrl),
  source: words(500),
  visibility: required(oneOf(['public']), 'atlas-public-only'),
  category: FIRST_RULES.category,
  kind: FIRST_RULES.kind,
  language: FIRST_RULES.language,
  contentType: optional(oneOf(CONTENT_TYPES), 'atlas-content-type'),
};

/** Facts of a published entry need a source. */
function readFacts(value: unknown): ElementFact[] {
  // Facts are wrapped in a minimal public standard, because the validator takes a whole standard
  // and not a bare list.
  const { facts = [] } = validateElementStandard({ version: 1, kind: 'link', visibility: 'public', facts: value });
  return facts.map((fact) => {
    // Facts that a person stated are refused, even with a source.
    if (!fact.source || (fact.origin !== 'source' && fact.origin !== 'file')) return refuse('atlas-fact-provenance');
    return { ...fact, source: validateAtlasUrl(fact.source) };
  });
}

export function validateAtlasEntry(value: unknown): AtlasEntry {
  // Comes first, so an entry that isn't public gets this code whatever else is wrong with it.
  if (!isPlainObject(value) || value.visibility !== 'public') return refuse('atlas-public-only');
  // `image` has no rule in the tables, and is listed here so that it isn't taken for an unknown
  // field.
  if (!hasOnlyFields(value, { ...ENTRY_RULES, image: true, ...EXTRA_RULES })) return refuse('atlas-entry-field');
  // Reports a bad id, category, kind or language before the texts. In ENTRY_RULES alone, a blank
  // title would be reported before a bad language.
  checkFields(value, FIRST_RULES);
  const entry = readFields(value, ENTRY_RULES);
  // The picture is read after `entry`, since its rule depends on the checked id and addresses. The
  // key is left out if there is none.
  return {
    ...entry,
    ...(value.image !== undefined && { image: readImage(value, entry) }),
    ...readFields(value, EXTRA_RULES),
  };
}

/**
 * Must match the whole rest of the address, so a further path segment or a query rules it out.
 */
const POST_MEDIA = new RegExp(`^/api/media/${UUID}$`, 'i');

/** Pictures of posts have addresses that are otherwise private. */
function readImage({ image }: PlainObject, entry: AtlasEntry): string {
  const isPostMedia =
    typeof image === 'string' && image.startsWith(SITE_ORIGIN) && POST_MEDIA.test(image.slice(SITE_ORIGIN.length));
  // A post's picture is returned exactly as given. validateAtlasUrl would refuse it, as "/api"
  // paths of the site are private.
  return isPostMedia && isSitePostEntry(entry) ? image : validateAtlasUrl(image);
}

/** Whether the entry is a post that was published on the maker's site. */
export function isSitePostEntry({ id, visibility, url, sourceURI }: AtlasEntry): boolean {
  // Without the prefix the empty string remains, which the pattern doesn't match.
  const post = id.startsWith('post:') ? id.slice(5) : '';
  // Both addresses must be the post's own page, with the id spelled as in `id`, since they are
  // compared as text.
  return UUID_PATTERN.test(post) && visibility === 'public' && url === `${SITE_ORIGIN}/p/${post}` && sourceURI === url;
}
