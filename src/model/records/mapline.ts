/*
 * Validates an element's role and fields, and keeps the element references inside formula inputs
 * up to date. Each field name leads to a type, and the type to a rule, unless the field has a
 * stricter rule of its own. Remapping parses the `inputs` text, maps its references, writes it
 * back as JSON and validates the whole mapline again.
 */
import {
  integerIn,
  numberIn,
  oneOf,
  optional,
  plainText,
  type RulesFor,
  recordValidator,
  type Test,
  tableOf,
} from '../../base/checks';
import { isIsoDate } from '../../base/dates';
import { isPlainObject, type PlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { address } from '../../base/web-address';
import { isTimeZone } from '../../base/zones';
import {
  INVENTORY_STAGE_NAMES,
  MAPLINE_FIELD_TYPES,
  MAPLINE_ROLE_NAMES,
  type MaplineField,
  type MaplineFieldType,
  type MaplineRole,
} from '../../content/categories/mapline-names';
import { type ElementRef, isElementRef, type RefMapping } from './element-ref';
import { mapEntries, mapRef } from './map/map-references';

/** An element's role within its category, and the fields that the category knows. */
export interface MaplineData {
  role?: MaplineRole;
  fields?: MaplineFields;
}

type MaplineFields = Readonly<Partial<Record<MaplineField, string | number>>>;

type ValueRule = readonly [test: Test, code: string];

const isText = plainText(2000);
/**
 * Expects a string that is already trimmed, which `readField` ensures. '23:59' passes, '24:00'
 * doesn't.
 */
const isClock: Test = (value) => /^([01]\d|2[0-3]):[0-5]\d$/.test(value as string);
const WHOLE_NUMBER: ValueRule = [integerIn(0, 1e12), 'mapline-number'];

/**
 * For `select` this only checks that the value is text; a closed set of options needs an entry in
 * FIELD_RULES.
 */
const TYPE_RULES: Readonly<Record<MaplineFieldType, ValueRule>> = {
  number: [numberIn(0, 1e12), 'mapline-number'],
  text: [isText, 'mapline-text'],
  date: [isIsoDate, 'mapline-date'],
  time: [isClock, 'mapline-time'],
  url: [address('source'), 'mapline-url'],
  select: [isText, 'mapline-option'],
};

/**
 * These rules take precedence over the type's rule: 1.5 is a valid `duration` but not a valid
 * `season`.
 */
const FIELD_RULES: Readonly<Partial<Record<MaplineField, ValueRule>>> = {
  season: WHOLE_NUMBER,
  episode: WHOLE_NUMBER,
  timeZone: [isTimeZone, 'mapline-timezone'],
  stage: [oneOf(INVENTORY_STAGE_NAMES), 'mapline-option'],
};

function readField(key: string, value: unknown): string | number {
  // Looks at own names only, so that 'constructor' counts as an unknown field. `refuse` throws, so
  // `type` is set from here on.
  const type = ownValue<MaplineFieldType>(MAPLINE_FIELD_TYPES, key) ?? refuse('mapline-field');
  const [test, code] = FIELD_RULES[key as MaplineField] ?? TYPE_RULES[type];
  if (type === 'number') return test(value) ? (value as number) : refuse(code);
  // Text is tested twice: untrimmed as plain text, then trimmed against the field's own rule. '
  // 23:59 ' is thus stored as '23:59', and a control character gives 'mapline-text' even in a
  // date.
  if (!isText(value)) return refuse('mapline-text');
  const text = (value as string).trim();
  return test(text) ? text : refuse(code);
}

function readMaplineFields(fields: PlainObject): MaplineFields {
  const result: MaplineFields = Object.fromEntries(
    Object.entries(fields).map(([key, value]) => [key, readField(key, value)]),
  );
  const { periodStart, periodEnd } = result;
  // ISO dates sort correctly as text: '2026-01-31' < '2026-02-01'. Equal days are allowed, and a
  // period with one end missing isn't compared.
  return periodStart && periodEnd && periodEnd < periodStart ? refuse('mapline-period') : result;
}

const isRole = oneOf(MAPLINE_ROLE_NAMES);
/**
 * A table with more entries than there are known fields must contain an unknown one, so it is
 * refused before any field is read.
 */
const isFieldTable: Test = (value) =>
  isPlainObject(value) && Object.keys(value).length <= Object.keys(MAPLINE_FIELD_TYPES).length;

const MAPLINE_RULES: RulesFor<MaplineData> = {
  role: optional(isRole, 'mapline-role'),
  fields: optional(isFieldTable, 'mapline-fields', readMaplineFields),
};

export const validateMaplineData = recordValidator(MAPLINE_RULES, 'mapline-data');

/** Inputs of a formula: numbers, and elements whose value is used. */
type FormulaInputs = Record<string, number | ElementRef>;

/**
 * A letter and up to 31 more letters, digits or underscores. The reserved names can't be inputs.
 */
const isInputName: Test = (name) =>
  /^\p{L}[\p{L}\d_]{0,31}$/u.test(name as string) && !['pi', 'e', 'constructor', 'prototype'].includes(name as string);

/**
 * A reference must have exactly two members; anything extra disqualifies it.
 */
const isInput: Test = (input) =>
  numberIn(-1e100, 1e100)(input) || (isElementRef(input) && Object.keys(input).length === 2);

/** Returns nothing for a text that contains no inputs. */
function readInputs(text: unknown): FormulaInputs | undefined {
  if (typeof text !== 'string') return undefined;
  try {
    const inputs: unknown = JSON.parse(text);
    // At most 32 inputs. One invalid name or value makes the whole text count as having none.
    return tableOf(isInputName, isInput, 32)(inputs) ? (inputs as FormulaInputs) : undefined;
  } catch {
    return undefined;
  }
}

/** Maps the references in the inputs, and drops inputs whose element is gone. */
export function remapMaplineInputs(mapline: MaplineData, at: RefMapping): MaplineData {
  const inputs = readInputs(mapline.fields?.inputs);
  if (!inputs) return mapline;
  const entries = Object.entries(inputs);
  const moved = mapEntries<[string, number | ElementRef]>(entries, (entry) => {
    const [name, input] = entry;
    // Unchanged inputs return the same entry, because the identity check below relies on
    // `mapEntries` returning the same list when nothing changed.
    if (typeof input === 'number') return entry;
    const ref = mapRef(input, at);
    return ref && (ref === input ? entry : [name, ref]);
  });
  if (moved === entries) return mapline;
  const text = JSON.stringify(Object.fromEntries(moved));
  // The new text has to pass the field rules again, including the limit of 2000, so longer ids can
  // lead to a refusal here.
  return validateMaplineData(patched(mapline, { fields: { ...mapline.fields, inputs: text } }));
}
