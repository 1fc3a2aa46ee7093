import { memoizeValidator } from './memoize-validator';
import { refuse } from './refuse';

export type PlainObject = Record<string, unknown>;

export function isPlainObject(value: unknown): value is PlainObject {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Returns an empty record for any other value. */
export const asRecord = (value: unknown): PlainObject => (isPlainObject(value) ? value : {});

/** The record that a text holds: tools store them in elements. Nothing for what people write. */
export function readRecord(text: string): PlainObject | undefined {
  if (!text.startsWith('{')) return undefined;
  try {
    return JSON.parse(text) as PlainObject;
  } catch {
    return undefined;
  }
}

/** Stored data as a search reads it: without the names of its fields, since "kind" or "version" are words, too. */
export const withoutFieldNames = (text: string): string => (readRecord(text) ? text.replace(/"\w+":/g, ' ') : text);

/** Member names that could reach an object's prototype. */
export const RESERVED_KEYS: ReadonlySet<string> = new Set(['__proto__', 'prototype', 'constructor']);
const MOST_VALUES = 1_000_000;

/** Dates, maps, files and other class instances have a prototype of their own. */
function isPlain(source: object): boolean {
  if (Array.isArray(source)) return true;
  const prototype = Object.getPrototypeOf(source);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
}

/** Deep copy of plain data. Refuses what JSON can't hold, so that a copy can always be stored. */
export function cloneJson<T>(value: T, depthLimit = 32): T {
  return readJson(value, depthLimit, true) as T;
}

/** Members without a value are left out. Complete records are returned as they are, unless `fresh` asks for copies. */
function readJson(value: unknown, depthLimit: number, fresh: boolean): unknown {
  const above = new Set<object>();
  let visited = 0;

  const read = (source: unknown, depth: number): unknown => {
    visited += 1;
    if (visited > MOST_VALUES || depth > depthLimit) refuse('limit');
    if (source === null || typeof source === 'string' || typeof source === 'boolean') return source;
    if (typeof source === 'number') return Number.isFinite(source) ? source : refuse('invalid');
    if (typeof source !== 'object' || above.has(source) || !isPlain(source)) return refuse('invalid');
    above.add(source);
    let changed = fresh;
    const readMember = (entry: unknown): unknown => {
      const result = read(entry, depth + 1);
      changed ||= result !== entry;
      return result;
    };
    let result: unknown;
    if (Array.isArray(source)) {
      result = Array.from(source, readMember);
    } else {
      const record: PlainObject = {};
      for (const [key, entry] of Object.entries(source)) {
        if (RESERVED_KEYS.has(key)) refuse('invalid');
        if (entry === undefined) changed = true;
        else record[key] = readMember(entry);
      }
      result = record;
    }
    above.delete(source);
    return changed ? result : source;
  };

  return read(value, 0);
}

/** Caches the result, so that checking a record again after an edit costs nothing. */
const plainOnce = memoizeValidator((value) => readJson(value, 32, false) as object);

/**
 * A record with `checked` members that were validated already: they keep their places, and undefined removes one. The
 * other members must be plain data. Without a difference the same record is returned.
 */
export function withChecked<T extends object>(record: PlainObject, checked: T): T {
  const result: PlainObject = {};
  let changed = false;
  for (const [key, entry] of Object.entries(record)) {
    if (RESERVED_KEYS.has(key)) refuse('invalid');
    const kept = Object.hasOwn(checked, key)
      ? checked[key as keyof T]
      : entry === undefined
        ? entry
        : plainMember(entry);
    changed ||= kept === undefined || kept !== entry;
    if (kept !== undefined) result[key] = kept;
  }
  for (const key in checked) {
    if (checked[key] === undefined || Object.hasOwn(result, key)) continue;
    result[key] = checked[key];
    changed = true;
  }
  return (changed ? result : record) as T;
}

const plainMember = (entry: unknown) =>
  typeof entry === 'object' && entry !== null ? plainOnce(entry) : cloneJson(entry);
