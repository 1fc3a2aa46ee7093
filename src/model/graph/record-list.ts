import { type FieldRule, readFields } from '../../base/checks';
import { cloneJson, isPlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';

/** Makes a reader of records that keep the fields no rule names. What it read once isn't copied or checked again. */
export function recordReader<T extends object>(
  rules: readonly FieldRule[],
  invalid = 'invalid',
): (value: unknown) => T {
  return memoizeValidator((value) => {
    if (!isPlainObject(value)) return refuse(invalid);
    return cloneJson({ ...value, ...readFields<T>(value, rules) });
  });
}

/** Reads a list of at most `most` records. A list whose records are all known comes back itself. */
export function readList<T>(
  value: unknown,
  most: number,
  read: (entry: unknown, index: number) => T,
  limit = 'limit',
): readonly T[] {
  if (!Array.isArray(value) || value.length > most) return refuse(limit);
  const entries = Array.from(value, read);
  return entries.every((entry, index) => entry === value[index]) ? value : entries;
}

/** Names each record once. */
export function indexById<T extends { id: string }>(records: readonly T[], duplicate = 'duplicate'): Map<string, T> {
  const index = new Map<string, T>();
  for (const record of records) {
    if (index.has(record.id)) refuse(duplicate);
    index.set(record.id, record);
  }
  return index;
}
