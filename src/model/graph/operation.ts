/*
 * Validates the stored state of a function block and returns a copy of it. The size of the whole
 * is checked first, then `params`, `state` and `outputs` are walked recursively, and the optional
 * fields come last; this order decides which code a value with several faults gets. A result that
 * is passed in again comes back as the same object.
 */
import { checkFields, integerIn, oneOf, optional, type RulesFor, type Test, text } from '../../base/checks';
import { isReadableTime } from '../../base/dates';
import { cloneJson, isPlainObject, RESERVED_KEYS } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';

/** Values of function blocks: small JSON values. */
export type PlainValue = null | boolean | number | string | readonly PlainValue[] | PlainRecord;
export type PlainRecord = { readonly [name: string]: PlainValue };

/** The stored state of a function block on an element. Unknown fields are kept. */
export interface BlockOperation {
  version: 1;
  /** Id of the block. */
  type: string;
  params: PlainRecord;
  state: PlainRecord;
  outputs: PlainRecord;
  error?: string;
  at?: string;
  basis?: 'reported' | 'computed' | 'snapshot' | 'simulation';
  runs?: number;
}

/**
 * Length of the whole operation as JSON, unknown fields included.
 */
const MOST_CHARACTERS = 32_768;
/**
 * The three parts themselves are at depth 0.
 */
const DEEPEST = 8;

const OPTIONAL_FIELDS: RulesFor<Omit<BlockOperation, 'version' | 'type' | 'params' | 'state' | 'outputs'>> = {
  error: optional(text(200), 'block-schema'),
  at: optional(isReadableTime, 'block-schema'),
  basis: optional(oneOf(['reported', 'computed', 'snapshot', 'simulation']), 'block-schema'),
  runs: optional(integerIn(0, 1e9), 'block-limit'),
};

/**
 * Lowercase only, 80 characters at most, starting with a letter.
 */
const isBlockType: Test = (value) => typeof value === 'string' && /^[a-z][a-z0-9-]{0,79}$/.test(value);

export const validateOperation: (value: unknown) => BlockOperation = memoizeValidator((value) => {
  if (!isPlainObject(value) || value.version !== 1 || !isBlockType(value.type)) return refuse('block-schema');
  // Must come before the recursive walk: unknown fields are measured only here, and a value that
  // contains itself is already refused at this point.
  if (!isStorableSize(value)) refuse('block-schema');
  for (const part of [value.params, value.state, value.outputs]) {
    if (!isPlainObject(part)) refuse('block-schema');
    checkPlainValue(part, 0);
  }
  checkFields(value, OPTIONAL_FIELDS);
  return cloneJson(value) as unknown as BlockOperation;
});

export function isStorableSize(operation: object): boolean {
  try {
    return JSON.stringify(operation).length <= MOST_CHARACTERS;
  } catch {
    // JSON.stringify throws on cycles and on bigints; such values count as too large.
    return false;
  }
}

/** Blocks process these values on each run, so they must be small and flat. */
function checkPlainValue(value: unknown, depth: number): void {
  if (depth > DEEPEST) refuse('block-limit');
  if (Array.isArray(value)) {
    if (value.length > 256) refuse('block-value');
    for (const entry of value) checkPlainValue(entry, depth + 1);
  } else if (isPlainObject(value)) {
    // Undefined members are left out, as JSON would drop them. They count neither as faults nor
    // towards the 64.
    const members = Object.entries(value).filter(([, entry]) => entry !== undefined);
    if (members.length > 64) refuse('block-limit');
    for (const [name, entry] of members) {
      if (name.length > 100 || RESERVED_KEYS.has(name)) refuse('block-schema');
      checkPlainValue(entry, depth + 1);
    }
  } else if (!isPlainScalar(value)) {
    refuse('block-value');
  }
}

/**
 * Comparing the absolute value also refuses NaN and both infinities. Fractions are allowed.
 */
const isPlainScalar: Test = (value) =>
  value === null ||
  typeof value === 'boolean' ||
  text(10_000)(value) ||
  (typeof value === 'number' && Math.abs(value) <= Number.MAX_SAFE_INTEGER);
