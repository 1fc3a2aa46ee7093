/*
 * Validates a person's category settings and renames the category ids in them. Raw values pass
 * through one table of rules, and lists and tables that are absent become empty. Screens use the
 * tolerant reader, which turns a refusal into one shared empty value. Remapping takes settings
 * that are already valid and hands back unchanged parts as they are.
 */
import {
  isBoolean,
  isHexColor,
  listOf,
  matching,
  optional,
  type RulesFor,
  readFields,
  type Test,
  tableKey,
  tableOf,
} from '../../../base/checks';
import { isPlainObject } from '../../../base/json';
import { memoizeValidator } from '../../../base/memoize-validator';
import { patched } from '../../../base/patched';
import { refuse } from '../../../base/refuse';
import { mapEntries } from './map-references';

/** A person's settings for the category strip. All tables use category ids as keys. */
export interface PairedCategories {
  order: readonly string[];
  hidden: readonly string[];
  titles: Readonly<Record<string, string>>;
  colors: Readonly<Record<string, string>>;
  motifs: Readonly<Record<string, string>>;
  visibility?: Readonly<Record<string, boolean>>;
}

export const isCategoryId = tableKey(180);
export const isMotifName = matching(/^[a-z-]{1,40}$/);

const MOST_CATEGORIES = 256;

/**
 * Repeated ids are dropped and the first place counts: ['b', 'a', 'b'] becomes ['b', 'a'].
 */
const ids = (code: string) => optional(listOf(isCategoryId, MOST_CATEGORIES), code, (list) => [...new Set(list)]);

const byId = (test: Test, code: string) =>
  optional(tableOf(isCategoryId, test, MOST_CATEGORIES), code, (table) => ({ ...table }));

/**
 * The order of these rules decides which code is reported when several fields are wrong.
 */
const RULES: RulesFor<Partial<PairedCategories>> = {
  visibility: byId(isBoolean, 'paired-categories-visibility'),
  order: ids('paired-categories-order'),
  hidden: ids('paired-categories-hidden'),
  titles: byId(matching(/\S/, 120), 'paired-categories-titles'),
  colors: byId(isHexColor, 'paired-categories-colors'),
  motifs: byId(isMotifName, 'paired-categories-motifs'),
};

export const validatePairedCategories = memoizeValidator((value): PairedCategories => {
  if (!isPlainObject(value)) return refuse('paired-categories');
  // The defaults come first so that fields read from the value replace them. `visibility` has no
  // default and stays absent unless given; members without a rule are dropped.
  return { order: [], hidden: [], titles: {}, colors: {}, motifs: {}, ...readFields(value, RULES) };
});

/**
 * Handed to many callers as the same object, so nobody may write to it.
 */
const NO_CATEGORIES = validatePairedCategories({});

/** Invalid settings count as empty, so that screens can always render. */
export function pairedCategoriesOrEmpty(value: unknown): PairedCategories {
  try {
    return validatePairedCategories(value ?? NO_CATEGORIES);
  } catch {
    return NO_CATEGORIES;
  }
}

/** Changes category ids, as needed for copied boards. */
export function remapPairedCategories(
  categories: PairedCategories,
  mapCategoryId: (id: string) => string,
): PairedCategories {
  const list = (old: readonly string[]) => mapEntries(old, mapCategoryId);
  // Returns the old table itself if no id changes, so that `patched` sees no difference. If two
  // old ids map to the same new one, the later entry wins.
  const table = <T>(old: Readonly<Record<string, T>>): Readonly<Record<string, T>> =>
    Object.keys(old).every((id) => mapCategoryId(id) === id)
      ? old
      : Object.fromEntries(Object.entries(old).map(([id, entry]) => [mapCategoryId(id), entry]));
  return patched(categories, {
    order: list(categories.order),
    hidden: list(categories.hidden),
    titles: table(categories.titles),
    colors: table(categories.colors),
    motifs: table(categories.motifs),
    visibility: categories.visibility && table(categories.visibility),
  });
}
