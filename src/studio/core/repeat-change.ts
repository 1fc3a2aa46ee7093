import { isPlainObject, type PlainObject } from '../../base/json';

/**
 * Makes the change between two versions of plain data in a third one. What that one doesn't have, or has in another
 * form, stays as it is.
 */
export function repeatChange(data: unknown, before: unknown, after: unknown): unknown {
  if (before === after) return data;
  if (data === before) return after;
  if (isPlainObject(data) && isPlainObject(before) && isPlainObject(after)) return changedRecord(data, before, after);
  if (Array.isArray(data) && Array.isArray(before) && Array.isArray(after)) return changedList(data, before, after);
  return data;
}

function changedRecord(data: PlainObject, before: PlainObject, after: PlainObject): PlainObject {
  const result = { ...data };
  for (const name of new Set([...Object.keys(before), ...Object.keys(after)])) {
    if (before[name] === after[name]) continue;
    // Both are true for a new member that the data doesn't have either, and for a removed one that nobody has changed.
    const value = repeatChange(data[name], before[name], after[name]);
    if (value === undefined) delete result[name];
    else result[name] = value;
  }
  return result;
}

function changedList(data: readonly unknown[], before: readonly unknown[], after: readonly unknown[]): unknown[] {
  const [own, old, now] = [data, before, after].map((list) => new Map(list.map((entry) => [keyOf(entry), entry])));
  const kept = [...own!].flatMap(([key, entry]) => {
    if (!old!.has(key)) return [entry];
    return now!.has(key) ? [repeatChange(entry, old!.get(key), now!.get(key))] : [];
  });
  const added = [...now!].flatMap(([key, entry]) => (old!.has(key) || own!.has(key) ? [] : [entry]));
  return [...kept, ...added];
}

const keyOf = (entry: unknown): unknown =>
  isPlainObject(entry) ? (typeof entry.id === 'string' ? entry.id : JSON.stringify(entry)) : entry;
