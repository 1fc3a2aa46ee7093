import { memoizeWeak, once } from '../../base/memoize';
import type { BoardDocument } from '../board/types';
import { indexById } from '../graph/record-list';
import type { BoardSource, Layout } from './layout';

/** Finds a record of the former graph; `index` is its position among those of the same board. */
type FindFormer<T> = (id: string, index: number) => T | undefined;

/** The last result for a list of nodes or connections, by board: a copied order shares its lists with the original. */
const knownOnBoards = memoizeWeak((_list: object) => new Map<string, { layout: Layout; said: readonly object[] }>());

/**
 * Converts the lists of all boards. The last result is reused if the list and all ids are unchanged, the
 * former graph has its records in the same places, and their references to other boards are `stillTrue`.
 */
export function describeEach<T extends { id: string }>(
  { boards, layout }: BoardSource,
  former: readonly T[],
  listOf: (board: BoardDocument) => readonly object[],
  describe: (board: BoardDocument, findFormer: FindFormer<T>) => readonly T[],
  stillTrue: (record: T) => boolean = () => true,
): readonly T[] {
  const all: T[] = [];
  // Most records are in the same place as before, so this index is rarely needed.
  const formerById = once(() => indexById(former));
  for (const board of boards) {
    const start = all.length;
    const list = listOf(board);
    const known = knownOnBoards(list);
    const before = known.get(board.id);
    const isKnown =
      before?.layout === layout &&
      before.said.every((record, index) => record === former[start + index] && stillTrue(record as T));
    const said = isKnown
      ? (before.said as readonly T[])
      : describe(board, (id, index) => {
          const record = former[start + index];
          return record?.id === id ? record : formerById().get(id);
        });
    if (!isKnown) known.set(board.id, { layout, said });
    all.push(...said);
  }
  return all;
}
