import { isPlainObject, type PlainObject } from '../../base/json';
import { once } from '../../base/memoize';

/**
 * A description of how one plain value changes into another, as plain data. Unchanged parts aren't included, so a
 * changed word in a project of many megabytes takes a few hundred characters.
 */
export type Difference =
  | { value: unknown }
  /** `names` is the difference of the members' names, unless new ones only follow the old ones. */
  | { members: readonly (readonly [name: string, change: Difference])[]; names?: Difference | undefined }
  | { entries: readonly Piece[] };

/** A number of unchanged entries from an index on, or one old entry with its change. */
type Piece = readonly [place: number, change: number | Difference];

/** Returns undefined for equal values. Identical objects aren't compared any further. */
export function differenceOf(before: unknown, after: unknown): Difference | undefined {
  if (before === after) return undefined;
  if (Array.isArray(before) && Array.isArray(after)) return listDifference(before, after);
  if (isPlainObject(before) && isPlainObject(after)) return recordDifference(before, after);
  return { value: after };
}

function recordDifference(before: PlainObject, after: PlainObject): Difference | undefined {
  const names = Object.keys(after);
  const members: [string, Difference][] = [];
  for (const name of names) {
    const change = Object.hasOwn(before, name) ? differenceOf(before[name], after[name]) : { value: after[name] };
    if (change) members.push([name, change]);
  }
  const former = Object.keys(before);
  if (former.some((name, at) => name !== names[at])) return { members, names: listDifference(former, names) };
  return members.length > 0 ? { members } : undefined;
}

function listDifference(before: readonly unknown[], after: readonly unknown[]): Difference | undefined {
  // Most entries keep their index, so this index of all entries is rarely needed.
  const places = once(() => {
    const found = new Map<unknown, number>();
    before.forEach((entry, place) => {
      found.set(entry, place);
      if (hasId(entry)) found.set(entry.id, place);
    });
    return found;
  });
  const placeOf = (entry: unknown, at: number) => {
    const old = before[at];
    if (old === entry || (hasId(old) && hasId(entry) && old.id === entry.id)) return at;
    return places().get(entry) ?? (hasId(entry) ? places().get(entry.id) : undefined) ?? at;
  };

  const entries: Piece[] = [];
  let run: [place: number, count: number] | undefined;
  for (const [at, entry] of after.entries()) {
    const place = placeOf(entry, at);
    const change = differenceOf(before[place], entry);
    if (!change && run && run[0] + run[1] === place) {
      run[1] += 1;
      continue;
    }
    run = change ? undefined : [place, 1];
    entries.push(run ?? [place, change!]);
  }
  const isSame = before.length === after.length && (entries.length === 0 || run?.[1] === before.length);
  return isSame ? undefined : { entries };
}

const hasId = (entry: unknown): entry is { id: string } => isPlainObject(entry) && typeof entry.id === 'string';

/** Recreates the value passed to `differenceOf`; unchanged parts keep their identity. */
export function applyDifference(before: unknown, change: Difference): unknown {
  if ('value' in change) return change.value;
  if ('entries' in change) {
    const old = before as readonly unknown[];
    return change.entries.flatMap(([place, step]) =>
      typeof step === 'number' ? old.slice(place, place + step) : [applyDifference(old[place], step)],
    );
  }
  const old = before as PlainObject;
  const result: PlainObject = {};
  const names = Object.keys(old);
  for (const name of change.names ? (applyDifference(names, change.names) as string[]) : names)
    result[name] = old[name];
  for (const [name, step] of change.members) result[name] = applyDifference(old[name], step);
  return result;
}

/** Whether plain data has more characters than the limit, without reading any further. */
export function isLonger(data: unknown, limit: number): boolean {
  let left = limit;
  const read = (value: unknown): boolean => {
    left -= typeof value === 'string' ? value.length : 1;
    return left < 0 || (typeof value === 'object' && value !== null && Object.values(value).some(read));
  };
  return read(data);
}
