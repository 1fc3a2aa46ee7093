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
export function repeatChange(data: unknown, [before, after]: Change, place = ''): unknown {
  if (before === after) return data;
  if (data === before) return after;
  if (isPlainObject(data) && isPlainObject(before) && isPlainObject(after))
    return changedRecord(data, before, after, place);
  if (Array.isArray(data) && Array.isArray(before) && Array.isArray(after)) return changedList(data, before, after);
  return sameJson(data, before) ? after : data;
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
  return readRecord(data) && data !== before ? data : mergeTexts(before, after, data, false);
}

/** These say together when something is: of two versions, nobody would have planned the mixture. */
const DATES: readonly string[] = ['start', 'end', 'moment'];

/** An element without a record is the same as one with an empty record. */
const NO_RECORD = {};

function changedRecord(data: PlainObject, before: PlainObject, after: PlainObject, place: string): PlainObject {
  const result = { ...data };
  const hasOtherDate = DATES.some((name) => data[name] !== before[name]);
  for (const name of new Set([...Object.keys(before), ...Object.keys(after)])) {
    if (before[name] === after[name] || (hasOtherDate && DATES.includes(name))) continue;
    const parts = [data, before, after].map((record) =>
      record[name] === undefined && place === 'records' ? NO_RECORD : record[name],
    );
    // Both are true for a new member that the data doesn't have either, and for a removed one that nobody has changed.
    const value =
      TEXTS.includes(name) && parts.every((text) => typeof text === 'string')
        ? changedText(...(parts as [string, string, string]))
        : repeatChange(parts[0], [parts[1], parts[2]], name);
    if (value === undefined || value === NO_RECORD) delete result[name];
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
  const common = (keys: Keys, others: Keys) => [...keys.keys()].filter((key) => others.has(key));
  // Its own order stays, unless only the change has sorted the entries.
  const isSorted = !sameJson(common(old, now), common(now, old)) && sameJson(common(own, old), common(old, own));
  const keys = isSorted ? withOthers(now, own) : withOthers(own, now);
  return keys.flatMap((key) => {
    if (!own.has(key)) return old.has(key) ? [] : [now.get(key)];
    if (!old.has(key)) return [own.get(key)];
    return now.has(key) ? [repeatChange(own.get(key), [old.get(key), now.get(key)])] : [];
  });
}

type Keys = ReadonlyMap<unknown, unknown>;

/** The keys of a list, and those that only another one has, each before the one that follows it there. */
function withOthers(list: Keys, other: Keys): readonly unknown[] {
  const keys = [...list.keys()];
  let next: unknown;
  for (const key of [...other.keys()].reverse()) {
    if (!list.has(key)) keys.splice(next === undefined ? keys.length : keys.indexOf(next), 0, key);
    next = key;
  }
  return keys;
}

const byKey = (list: readonly unknown[]): Keys => new Map(list.map((entry) => [keyOf(entry), entry]));

const keyOf = (entry: unknown): unknown =>
  isPlainObject(entry) ? (typeof entry.id === 'string' ? entry.id : JSON.stringify(entry)) : entry;
