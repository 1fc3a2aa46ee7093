import { isPlainObject, type PlainObject, readRecord } from '../../../base/json';
import { mergeTexts } from '../../../base/merge-texts';
import { sameJson } from '../../../base/reuse-if-equal';
import { parseWorkPass } from '../../../model/element/text/work-pass';

/** The parts in which a value differs before and after a change. The rest isn't kept in memory, nor are its photos. */
export type Change = readonly [before: unknown, after: unknown];

export function changeBetween(before: unknown, after: unknown): Change {
  if (isPlainObject(before) && isPlainObject(after)) {
    const names = [...new Set([...Object.keys(before), ...Object.keys(after)])];
    const changes = names
      .filter((name) => before[name] !== after[name])
      .map((name) => [name, changeBetween(before[name], after[name])] as const)
      .filter(isChanged);
    const part = (side: 0 | 1) => Object.fromEntries(changes.map(([name, change]) => [name, change[side]]));
    return [part(0), part(1)];
  }
  if (Array.isArray(before) && Array.isArray(after)) {
    const [old, now] = [byKey(before), byKey(after)];
    if (old.size < before.length || now.size < after.length) return [before, after];
    const changes = [...new Set([...old.keys(), ...now.keys()])]
      .filter((key) => old.get(key) !== now.get(key))
      .map((key) => [key, changeBetween(old.get(key), now.get(key))] as const)
      .filter(isChanged);
    const part = (side: 0 | 1) =>
      changes.flatMap(([id, change]) => {
        const entry = change[side];
        // Parts of an entry need its id, by which it is found again.
        return entry === undefined
          ? []
          : [isPlainObject(entry) && old.has(id) && now.has(id) ? { ...entry, id } : entry];
      });
    return [part(0), part(1)];
  }
  return [before, after];
}

/** A version that another window has saved consists of new objects, most of which are equal to the former ones. */
const isChanged = ([, [before, after]]: readonly [unknown, Change]): boolean => !sameJson(before, after);

/** Makes a change in another version of the data. What that one doesn't have, or has in another form, stays as it is. */
export function repeatChange(data: unknown, [before, after]: Change): unknown {
  if (before === after) return data;
  if (data === before) return after;
  if (isPlainObject(data) && isPlainObject(before) && isPlainObject(after)) return changedRecord(data, before, after);
  if (Array.isArray(data) && Array.isArray(before) && Array.isArray(after)) return changedList(data, before, after);
  return data;
}

/** The members in which people write more than a name. */
const TEXTS: readonly string[] = ['body', 'personalNotes'];

/**
 * Words are merged, and a work pass, which is stored as JSON, field by field. Any other record would be unreadable with the
 * words of two versions.
 */
function changedText(data: string, before: string, after: string): string {
  const [own, old, now] = [data, before, after].map(parseWorkPass);
  if (own && old && now) {
    // Together, the steps of both may be too many.
    return JSON.stringify(parseWorkPass(repeatChange(own, changeBetween(old, now))) ?? own);
  }
  return readRecord(data) && data !== before ? data : mergeTexts(before, after, data);
}

function changedRecord(data: PlainObject, before: PlainObject, after: PlainObject): PlainObject {
  const result = { ...data };
  for (const name of new Set([...Object.keys(before), ...Object.keys(after)])) {
    if (before[name] === after[name]) continue;
    const texts = [data[name], before[name], after[name]];
    // Both are true for a new member that the data doesn't have either, and for a removed one that nobody has changed.
    const value =
      TEXTS.includes(name) && texts.every((text) => typeof text === 'string')
        ? changedText(...(texts as [string, string, string]))
        : repeatChange(data[name], [before[name], after[name]]);
    if (value === undefined) delete result[name];
    else result[name] = value;
  }
  return result;
}

function changedList(
  data: readonly unknown[],
  before: readonly unknown[],
  after: readonly unknown[],
): readonly unknown[] {
  const [own, old, now] = [byKey(data), byKey(before), byKey(after)];
  // Equal entries can't be told apart.
  const hasTwins = own.size < data.length || old.size < before.length || now.size < after.length;
  if (hasTwins) return sameJson(data, before) ? after : data;
  const kept = [...own].flatMap(([key, entry]) => {
    if (!old.has(key)) return [entry];
    return now.has(key) ? [repeatChange(entry, [old.get(key), now.get(key)])] : [];
  });
  const added = [...now].flatMap(([key, entry]) => (old.has(key) || own.has(key) ? [] : [entry]));
  return [...kept, ...added];
}

const byKey = (list: readonly unknown[]): ReadonlyMap<unknown, unknown> =>
  new Map(list.map((entry) => [keyOf(entry), entry]));

const keyOf = (entry: unknown): unknown =>
  isPlainObject(entry) ? (typeof entry.id === 'string' ? entry.id : JSON.stringify(entry)) : entry;
