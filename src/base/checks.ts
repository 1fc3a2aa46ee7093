import { isPlainObject } from './json';
import { refuse } from './refuse';

/** Says whether a value of unknown origin follows a rule. */
export type Test = (value: unknown) => boolean;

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
  (values: readonly unknown[]): Test =>
  (value) =>
    values.includes(value);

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

export const isHexColour: Test = (value) => typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value);

/** One field of a record: what it must be, and the code when it isn't. */
export interface FieldRule {
  field: string;
  test: Test;
  code: string;
  optional: boolean;
}

export const required = (field: string, test: Test, code: string): FieldRule => ({
  field,
  test,
  code,
  optional: false,
});

/** An absent field passes; any other value must follow the rule. */
export const optional = (field: string, test: Test, code: string): FieldRule => ({ field, test, code, optional: true });

/** The first rule that fails decides the code: the order of a table of rules is part of its meaning. */
export function checkFields(record: Readonly<Record<string, unknown>>, rules: readonly FieldRule[]): void {
  for (const { field, test, code, optional: mayLack } of rules) {
    const value = record[field];
    if (!(mayLack && value === undefined) && !test(value)) refuse(code);
  }
}

/** The fields that the rules name, checked, and nothing else. */
export function readFields<T>(record: Readonly<Record<string, unknown>>, rules: readonly FieldRule[]): T {
  checkFields(record, rules);
  const result: Record<string, unknown> = {};
  for (const { field } of rules) if (record[field] !== undefined) result[field] = record[field];
  return result as T;
}
