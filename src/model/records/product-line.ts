/*
 * Validates the product lines that tools put out, normalizes their texts and addresses, and lets
 * items follow their sources. Validation has two passes: the first settles the shape of the
 * record, the second reads groups and items. Unlike validators that drop unknown members, this one
 * refuses them in the line, its items and their references. Remapped lines go through the same
 * validator again.
 */
import {
  anything,
  checkFields,
  type FieldRule,
  hasOnlyFields,
  listOf,
  matching,
  numberIn,
  oneOf,
  optional,
  publishedText,
  type RulesFor,
  readFields,
  required,
  trimmed,
} from '../../base/checks';
import { isIsoDate } from '../../base/dates';
import { isPlainObject, type PlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { hasSecretParameter, readAddress } from '../../base/web-address';
import type { Day } from '../board/types';
import type { ElementRef, RefMapping } from './element-ref';
import { mapEntries, mapRef } from './map/map-references';

/** Output of one of the maker's tools. */
export interface ProductLine {
  version: 1;
  groupBy: 'group' | 'source' | 'time';
  groups: readonly string[];
  items: readonly ProductLineItem[];
}

export interface ProductLineItem {
  id: string;
  title: string;
  body: string;
  source: string;
  group: string;
  /** "v1:" and 16 hex digits. */
  sourceFingerprint?: string;
  url?: string;
  date?: Day;
  value?: number;
  unit?: string;
  sourceRef?: ElementRef;
}

/**
 * `rule` is `required` or `optional`; `mayBeBlank` allows a text that is present but blank.
 */
const words = (limit: number, rule = required, mayBeBlank = false): FieldRule =>
  rule(publishedText(limit, mayBeBlank), 'product-line-text', trimmed);

const REF_RULES: RulesFor<ElementRef> = { boardId: words(150), nodeId: words(150) };

/**
 * Fields are checked in this order, so a bad `date` is reported before a bad `value`. The pattern
 * for `id` allows blanks at both ends because trimming comes after the test.
 */
const ITEM_RULES: RulesFor<ProductLineItem> = {
  id: required(matching(/^\s*[a-z\d][\w:.-]*\s*$/i, 150), 'product-line-id', trimmed),
  title: words(120),
  body: words(8000, required, true),
  source: words(500),
  group: words(120, required, true),
  unit: words(40, optional, true),
  sourceFingerprint: optional(matching(/^v1:[\da-f]{16}$/), 'product-line-fingerprint'),
  url: optional(anything, 'product-line-url', validatePublicUrl),
  date: optional(isIsoDate, 'product-line-date'),
  value: optional(numberIn(-1_000_000_000_000, 1_000_000_000_000), 'product-line-value'),
  sourceRef: optional(isPlainObject, 'product-line-reference', (ref: PlainObject) =>
    hasOnlyFields(ref, REF_RULES) ? readFields(ref, REF_RULES) : refuse('product-line-reference'),
  ),
};

const isList = (max: number) => listOf(anything, max);

/** Decides whether a record is a product line at all, before its texts are read. */
const STATE_RULES: RulesFor<ProductLine> = {
  version: required(oneOf([1]), 'product-line-state'),
  groupBy: required(oneOf(['group', 'source', 'time']), 'product-line-state'),
  groups: required(isList(30), 'product-line-state'),
  items: required(isList(200), 'product-line-state'),
};

/**
 * The spread keeps the order of the keys although two rules are replaced, so groups are still read
 * before items.
 */
const LINE_RULES: RulesFor<ProductLine> = {
  ...STATE_RULES,
  groups: required(listOf(publishedText(120), 30), 'product-line-text', readGroups),
  items: required(isList(200), 'product-line-state', readItems),
};

function readGroups(names: string[]): string[] {
  const groups = names.map(trimmed);
  // Names are compared after trimming: 'a' and ' a ' give a set of one for two groups and are
  // refused.
  return new Set(groups).size === groups.length ? groups : refuse('product-line-group');
}

function readItems(entries: unknown[]): ProductLineItem[] {
  // New for each call, so ids need to be unique only within one line. They are compared trimmed,
  // as `readFields` returns them.
  const ids = new Set<string>();
  return entries.map((entry) => {
    // This comes before the fields are read, so an item with an unknown member and a bad id gives
    // 'product-line-item'.
    if (!isPlainObject(entry) || !hasOnlyFields(entry, ITEM_RULES)) return refuse('product-line-item');
    const item = readFields(entry, ITEM_RULES);
    if (ids.has(item.id)) refuse('product-line-id');
    ids.add(item.id);
    return item;
  });
}

/** The normal form of an address that is publicly accessible. */
export function validatePublicUrl(value: unknown): string {
  // A value that isn't suitable text gets the text code; the URL code is left for text that is no
  // acceptable address. An empty string therefore gives 'product-line-text'.
  if (!publishedText(1200)(value)) refuse('product-line-text');
  const url = readAddress(value, 'published');
  return url && !hasSecretParameter(url) ? url.href : refuse('product-line-url');
}

export const validateProductLine = memoizeValidator((value): ProductLine => {
  if (!isPlainObject(value) || !hasOnlyFields(value, STATE_RULES)) return refuse('product-line-state');
  // Checks the shape of all fields before any text is read, so that 31 groups give the state code
  // even if one of them is blank.
  checkFields(value, STATE_RULES);
  return readFields(value, LINE_RULES);
});

export function remapProductLine(line: ProductLine, at: RefMapping): ProductLine {
  // A source that is gone maps to null, which becomes undefined, the value of an absent optional
  // field. The item itself stays.
  const items = mapEntries(line.items, (item) =>
    patched(item, { sourceRef: item.sourceRef && (mapRef(item.sourceRef, at) ?? undefined) }),
  );
  return validateProductLine(patched(line, { items }));
}
