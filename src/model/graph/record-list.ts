import { type RulesFor, readFields } from '../../base/checks';
import { cloneJson, isPlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';

/** Creates a validator for records that keeps unknown fields and caches its results. */
export function recordReader<T extends object>(rules: RulesFor<T>, invalid = 'invalid'): (value: unknown) => T {
  return memoizeValidator((value) => {
    if (!isPlainObject(value)) return refuse(invalid);
    return cloneJson({ ...value, ...readFields(value, rules) });
  });
}

/** Validates a list with at most `most` records. An unchanged list is returned itself. */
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

/** Indexes records by id and refuses repeated ids. */
export function indexById<T extends { id: string }>(records: readonly T[], duplicate = 'duplicate'): Map<string, T> {
  const index = new Map<string, T>();
  for (const record of records) {
    if (index.has(record.id)) refuse(duplicate);
    index.set(record.id, record);
  }
  return index;
}
