import { refuse } from '../../base/refuse';
import { type ElementRef, elementKey } from '../records/element-ref';
import type { Elements } from './element-index';

/**
 * Leaves out entries that lead to elements which are gone. Only what wasn't stored before must lead somewhere, else it is
 * refused with the code: one dead reference in old data must not block every further edit.
 */
export function dropDead<T>(
  elements: Elements,
  entries: readonly T[],
  stored: readonly T[] | undefined,
  refOfEntry: (entry: T) => ElementRef | undefined,
  code: string,
): readonly T[] {
  const isDead = (entry: T): boolean => {
    const ref = refOfEntry(entry);
    return ref !== undefined && !elements.find(ref);
  };
  if (!entries.some(isDead)) return entries;
  const keysOf = (list: readonly T[]) => list.map(refOfEntry).flatMap((ref) => (ref ? [elementKey(ref)] : []));
  const known = new Set(keysOf(stored ?? []));
  return keysOf(entries.filter(isDead)).every((key) => known.has(key))
    ? entries.filter((entry) => !isDead(entry))
    : refuse(code);
}
