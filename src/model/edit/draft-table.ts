import { ownValue } from '../../base/lookup';
import { type ElementKey, type ElementRef, elementKey, parseElementKey } from '../records/element-ref';

/** A table of records by element that is copied at its first change. */
export interface DraftTable<T> {
  get(ref: ElementRef): T | undefined;
  /** Undefined removes the entry. */
  set(ref: ElementRef, entry: T | undefined): void;
  /** The elements whose entries pass the test, in table order. */
  find(test: (entry: T) => boolean): ElementRef[];
  readonly size: number;
  /** All current entries. The next change creates a new copy. */
  all(): Readonly<Record<ElementKey, T>>;
}

export function draftTable<T>(stored: Readonly<Record<ElementKey, T>>): DraftTable<T> {
  let table = stored;
  /** The copy, as long as it can be changed in place. */
  let copy: Record<ElementKey, T> | undefined;
  return {
    get: (ref) => ownValue(table, elementKey(ref)),
    set(ref, entry) {
      const key = elementKey(ref);
      if (ownValue(table, key) === entry) return;
      copy ??= { ...table };
      table = copy;
      if (entry === undefined) delete copy[key];
      else copy[key] = entry;
    },
    find: (test) =>
      Object.keys(table)
        .filter((key) => test(table[key]!))
        .map(parseElementKey),
    get size() {
      return Object.keys(table).length;
    },
    all() {
      copy = undefined;
      return table;
    },
  };
}
