import {
  type ElementKey,
  type ElementRef,
  elementKey,
  parseElementKey,
  type RefMapping,
  sameElementRef,
} from './element-ref';

// The steps that every walk over the references of a record is made of. What doesn't change keeps its identity, so
// that validators know it again and screens stay still.

export function mapRef(ref: ElementRef, mapping: RefMapping): ElementRef | null {
  const moved = mapping(ref);
  return moved && sameElementRef(moved, ref) ? ref : moved;
}

/** Elements that are gone leave the list. */
export function mapRefs(refs: readonly ElementRef[], mapping: RefMapping): readonly ElementRef[] {
  return mapEntries(refs, (ref) => mapRef(ref, mapping));
}

/** Changes the entries of a list; null drops one. */
export function mapEntries<T>(entries: readonly T[], change: (entry: T) => T | null): readonly T[] {
  const changed = entries.map(change);
  if (changed.every((entry, index) => entry === entries[index])) return entries;
  return changed.filter((entry) => entry !== null);
}

/** Files the entries under where their elements are now; those of elements that are gone go. */
export function mapKeys<T>(
  table: Readonly<Record<ElementKey, T>>,
  mapping: RefMapping,
  change: (entry: T) => T = (entry) => entry,
): Readonly<Record<ElementKey, T>> {
  const filed = Object.entries(table);
  const moved = mapEntries<[ElementKey, T]>(filed, (entry) => {
    const ref = parseElementKey(entry[0]);
    const place = mapRef(ref, mapping);
    if (!place) return null;
    const changed = change(entry[1]);
    return place === ref && changed === entry[1] ? entry : [place === ref ? entry[0] : elementKey(place), changed];
  });
  return moved === filed ? table : Object.fromEntries(moved);
}
