import { setOwnValue } from '../../../base/lookup';
import {
  type ElementKey,
  type ElementRef,
  elementKey,
  parseElementKey,
  type RefMapping,
  sameElementRef,
} from '../element-ref';

// Helpers for mapping the references in a record. Unchanged parts keep their identity, so that validators and
// components can skip them.

export function mapRef(ref: ElementRef, mapping: RefMapping): ElementRef | null {
  const moved = mapping(ref);
  return moved && sameElementRef(moved, ref) ? ref : moved;
}

/** Maps a list of references and drops elements that are gone. */
export function mapRefs(refs: readonly ElementRef[], mapping: RefMapping): readonly ElementRef[] {
  return mapEntries(refs, (ref) => mapRef(ref, mapping));
}

/** Changes the entries of a list; null drops one. */
export function mapEntries<T>(entries: readonly T[], change: (entry: T) => T | null): readonly T[] {
  const changed = entries.map(change);
  if (changed.every((entry, index) => entry === entries[index])) return entries;
  return changed.filter((entry) => entry !== null);
}

/**
 * Changes the keys and entries of a table; a key of null drops the entry. Tables hold thousands of entries, of which
 * few change, so a table is only copied when needed and keeps its order.
 */
export function mapTable<T>(
  table: Readonly<Record<string, T>>,
  change: (key: string, entry: T) => readonly [key: string | null, entry: T],
): Readonly<Record<string, T>> {
  const keys = Object.keys(table);
  const changes = new Map<string, readonly [string | null, T]>();
  for (const key of keys) {
    const entry = table[key]!;
    const changed = change(key, entry);
    if (changed[0] !== key || changed[1] !== entry) changes.set(key, changed);
  }
  if (changes.size === 0) return table;
  if ([...changes].some(([key, [newKey]]) => newKey !== null && newKey !== key)) {
    const renamed: Record<string, T> = {};
    for (const key of keys) {
      const [newKey, entry] = changes.get(key) ?? [key, table[key]!];
      if (newKey !== null) setOwnValue(renamed, newKey, entry);
    }
    return renamed;
  }
  const result = { ...table };
  for (const [key, [newKey, entry]] of changes) {
    if (newKey === null) delete result[key];
    else result[key] = entry;
  }
  return result;
}

/** Maps the keys of a table and drops the entries of elements that are gone. */
export function mapKeys<T>(
  table: Readonly<Record<ElementKey, T>>,
  mapping: RefMapping,
  change: (entry: T) => T = (entry) => entry,
): Readonly<Record<ElementKey, T>> {
  return mapTable(table, (key, entry) => {
    const ref = parseElementKey(key);
    const place = mapRef(ref, mapping);
    if (!place) return [null, entry];
    return [place === ref ? key : elementKey(place), change(entry)];
  });
}
