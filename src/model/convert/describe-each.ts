import { once } from '../../base/memoize';
import type { BoardDocument } from '../board/types';
import { indexById } from '../graph/record-list';
import type { BoardSource, Layout } from './layout';

/** Finds a record of the former graph; `index` is its place among those of the same board. */
export type FindFormer<T> = (id: string, index: number) => T | undefined;

/** What the nodes or the connections of a board said last, by their list. */
const known = new WeakMap<object, { layout: Layout; said: readonly object[] }>();

/**
 * Describes the lists of all boards one after another. An unchanged list says the same again, if all ids stayed, the
 * former graph has its records where they were, and what they say about other boards is `stillTrue`.
 */
export function describeEach<T extends { id: string }>(
  { boards, layout }: BoardSource,
  former: readonly T[],
  listOf: (board: BoardDocument) => readonly object[],
  describe: (board: BoardDocument, findFormer: FindFormer<T>) => readonly T[],
  stillTrue: (record: T) => boolean = () => true,
): readonly T[] {
  const all: T[] = [];
  // Most records are where they were, so the table of all is hardly ever made.
  const formerById = once(() => indexById(former));
  for (const board of boards) {
    const start = all.length;
    const list = listOf(board);
    const before = known.get(list);
    const isKnown =
      before?.layout === layout &&
      before.said.every((record, index) => record === former[start + index] && stillTrue(record as T));
    const said = isKnown
      ? (before.said as readonly T[])
      : describe(board, (id, index) => {
          const record = former[start + index];
          return record?.id === id ? record : formerById().get(id);
        });
    if (!isKnown) known.set(list, { layout, said });
    all.push(...said);
  }
  return all;
}
