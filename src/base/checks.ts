import { isPlainObject } from './json';
import { memoizeValidator } from './memoize-validator';
import { refuse } from './refuse';

/** A test for a value of unknown origin. */
export type Test = (value: unknown) => boolean;

/** Accepts everything, for fields that their reader checks. */
export const anything: Test = () => true;

/** Lengths count UTF-16 units. */
export const text =
  (max: number, min = 0): Test =>
  (value) =>
    typeof value === 'string' && value.length >= min && value.length <= max;

/** Control characters other than tab and line feed. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: finding them is its purpose
const CONTROL = /[\0-\x08\x0b-\x1f]/;

/** Text that can be shown: tabs and line feeds are its only control characters. */
export const plainText =
  (max: number, min = 0): Test =>
  (value) =>
    typeof value === 'string' && value.length >= min && value.length <= max && !CONTROL.test(value);

/** Plain text with something to read in it. */
export const filledText =
  (max: number): Test =>
  (value) =>
    plainText(max)(value) && (value as string).trim() !== '';

/** Names that may be keys of a table. Three of them would reach an object's prototype. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: finding them is its purpose
const TABLE_KEY = /^(?!(__proto__|prototype|constructor)$)[^\0-\x1f]+$/;

export const tableKey = (max: number): Test => matching(TABLE_KEY, max);

/** Text that other people will read: no control characters but tabs and line feeds, not blank unless allowed. */
export const publishedText =
  (max: number, mayBeBlank = false): Test =>
  (value) =>
    (mayBeBlank ? plainText(max) : filledText(max))(value) && !(value as string).includes('\x7f');

/** Text of any kind with something to read in it. */
export const notBlank =
  (max: number): Test =>
  (value) =>
    text(max)(value) && (value as string).trim() !== '';

export const matching =
  (pattern: RegExp, max = Number.POSITIVE_INFINITY): Test =>
  (value) =>
    typeof value === 'string' && value.length <= max && pattern.test(value);

export const numberIn =
  (min: number, max: number): Test =>
  (value) =>
    typeof value === 'number' && value >= min && value <= max;

export const integerIn =
  (min: number, max: number): Test =>
  (value) =>
    Number.isInteger(value) && (value as number) >= min && (value as number) <= max;

export const oneOf =
  <T>(values: readonly T[]) =>
  (value: unknown): value is T =>
    values.includes(value as T);

export const listOf =
  (test: Test, max: number, min = 0): Test =>
  (value) =>
    Array.isArray(value) && value.length >= min && value.length <= max && value.every(test);

export const tableOf =
  (keyTest: Test, valueTest: Test, max: number): Test =>
  (value) =>
    isPlainObject(value) &&
    Object.keys(value).length <= max &&
    Object.entries(value).every(([key, entry]) => keyTest(key) && valueTest(entry));

export const isBoolean: Test = (value) => typeof value === 'boolean';

export const isHexColor: Test = (value) => typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value);

/** Rule for one field of a record: its test, the error code when the test fails, and the steps that normalize it. */
export interface FieldRule {
  test: Test;
  code: string;
  optional: boolean;
  steps: readonly FieldReader[];
}

/** Normalizes a value that passed the test; may refuse it with a code of its own. Undefined leaves the field out. */
// biome-ignore lint/suspicious/noExplicitAny: the test before it has settled the type
export type FieldReader = (value: any) => unknown;

/**
 * The rules for all fields of a record. A field without a rule doesn't compile, since it would be lost whenever the
 * record is read. Fields that are read in another way are left out by name: `RulesFor<Omit<Note, 'author'>>`.
 * The first rule that fails decides the error code: the order of the rules is part of their meaning.
 */
export type RulesFor<T> = { readonly [Field in keyof T]-?: FieldRule };

export const required = (test: Test, code: string, ...steps: readonly FieldReader[]): FieldRule => ({
  test,
  code,
  optional: false,
  steps,
});

/** An absent field passes; any other value must follow the rule. */
export const optional = (test: Test, code: string, ...steps: readonly FieldReader[]): FieldRule => ({
  test,
  code,
  optional: true,
  steps,
});

/** As a step of a rule: a further test, with an error code of its own. */
export const also =
  (test: Test, code: string): FieldReader =>
  (value) =>
    test(value) ? value : refuse(code);

/** Reads the fields that have rules, and nothing else. */
export function readFields<T>(record: Readonly<Record<string, unknown>>, rules: RulesFor<T>): T {
  const result: Partial<Record<keyof T, unknown>> = {};
  for (const field in rules) {
    const { test, code, optional: mayLack, steps } = rules[field];
    let value = record[field];
    if (mayLack && value === undefined) continue;
    if (!test(value)) refuse(code);
    for (const step of steps) value = step(value);
    if (value !== undefined) result[field] = value;
  }
  return result as T;
}

/** A validator for records with these rules. Anything else is refused with the code. See `memoizeValidator`. */
export const recordValidator = <T extends object>(rules: RulesFor<T>, code: string): ((value: unknown) => T) =>
  memoizeValidator((value) => (isPlainObject(value) ? readFields(value, rules) : refuse(code)));

/** Reads a record from outside, or nothing if it is none or breaks a rule. */
export function readIfValid<T>(value: unknown, rules: RulesFor<T>): T | undefined {
  try {
    return isPlainObject(value) ? readFields(value, rules) : undefined;
  } catch {
    return undefined;
  }
}

export function checkFields<T>(record: Readonly<Record<string, unknown>>, rules: RulesFor<T>): void {
  readFields(record, rules);
}

let ignoresNewFields = false;

/** Whether each field of a record has a rule, for records from outside. */
export function hasOnlyFields(record: object, rules: object): boolean {
  return ignoresNewFields || Object.keys(record).every((field) => Object.hasOwn(rules, field));
}

/** Reads what a newer version of the app has written: there, no record is refused for its new fields. */
export function ignoringNewFields<T>(read: () => T): T {
  ignoresNewFields = true;
  try {
    return read();
  } finally {
    ignoresNewFields = false;
  }
}

/** For flags that are only stored when they are set. */
export const onlyTrue = (flag: boolean): true | undefined => flag || undefined;

export const trimmed = (value: string): string => value.trim();

/** Each value once, where it came first. A list without repeats stays the same list. */
export const withoutRepeats = <T>(list: readonly T[]): readonly T[] => {
  const values = new Set(list);
  return values.size === list.length ? list : [...values];
};
