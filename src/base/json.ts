import { refuse } from './refuse';
import { remembered } from './remembered';

export type PlainObject = Record<string, unknown>;

export function isPlainObject(value: unknown): value is PlainObject {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Member names that could reach an object's prototype. */
export const RESERVED_MEMBERS: ReadonlySet<string> = new Set(['__proto__', 'prototype', 'constructor']);
const MOST_VALUES = 1_000_000;

/** Dates, maps, files and the like have a prototype between them and the plain object. */
function isPlain(source: object): boolean {
  if (Array.isArray(source)) return true;
  const prototype = Object.getPrototypeOf(source);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
}

/** Deep copy of plain data. What JSON can't hold is refused, so a copy can always be stored. */
export function cloneJson<T>(value: T, depthLimit = 32): T {
  const above = new Set<object>();
  let visited = 0;

  const copy = (source: unknown, depth: number): unknown => {
    visited += 1;
    if (visited > MOST_VALUES || depth > depthLimit) refuse('limit');
    if (source === null || typeof source === 'string' || typeof source === 'boolean') return source;
    if (typeof source === 'number') return Number.isFinite(source) ? source : refuse('invalid');
    if (typeof source !== 'object' || above.has(source) || !isPlain(source)) return refuse('invalid');
    above.add(source);
    let result: unknown;
    if (Array.isArray(source)) {
      result = Array.from(source, (entry) => copy(entry, depth + 1));
    } else {
      const record: PlainObject = {};
      for (const [key, entry] of Object.entries(source)) {
        if (RESERVED_MEMBERS.has(key)) refuse('invalid');
        if (entry !== undefined) record[key] = copy(entry, depth + 1);
      }
      result = record;
    }
    above.delete(source);
    return result;
  };

  return copy(value, 0) as T;
}

/** What was cloned once is plain data; a record that is checked again after an edit doesn't pay for it twice. */
const cloneOnce = remembered((value) => cloneJson(value as object));

/** Copies a record whose `checked` members are known to be sound: they keep their places, the others are cloned. */
export function cloneAround<T extends object>(record: PlainObject, checked: T): T {
  const result: PlainObject = {};
  for (const [key, entry] of Object.entries(record)) {
    if (RESERVED_MEMBERS.has(key)) refuse('invalid');
    if (Object.hasOwn(checked, key)) result[key] = undefined;
    else if (entry !== undefined)
      result[key] = typeof entry === 'object' && entry !== null ? cloneOnce(entry) : cloneJson(entry);
  }
  return Object.assign(result, checked);
}
