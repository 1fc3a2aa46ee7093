import { memoizeWeak } from '../../base/memoize';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardDocument, Instant } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import { boardEntries, type ElementEntry, elementEntries } from './element-index';

/**
 * When each element of a board was made. New ones are added at the end: those that no record knows are as old as the
 * newest one before them, or as the board.
 */
export function creationTimes(
  { id, createdAt, nodes }: BoardDocument,
  recordedTime: (ref: ElementRef) => Instant | undefined,
): ReadonlyMap<string, Instant> {
  let latest = createdAt;
  return new Map(
    nodes.map((node) => {
      const time = recordedTime({ boardId: id, nodeId: node.id });
      if (time && time > latest) latest = time;
      return [node.id, time ?? latest];
    }),
  );
}

/** Remembered for each board, since an edit changes only one of them. */
const timesOnBoard = memoizeWeak((entries: readonly ElementEntry[]): ReadonlyMap<string, Instant> => {
  const known = new Map(entries.map(({ node, standard }) => [node.id, standard.createdAt]));
  return entries[0] ? creationTimes(entries[0].board, ({ nodeId }) => known.get(nodeId)) : new Map();
});

/** When the elements of a project were made. */
export const timesMade = memoizeWeak((root: BoardDocument) => {
  const times = memoizeWeak((board: BoardDocument) => timesOnBoard(boardEntries(root, board)));
  return ({ board, node }: Pick<BoardTreeEntry, 'board' | 'node'>): Instant => times(board).get(node.id)!;
});

/**
 * All elements in the order in which they were made. Boards don't have it: a full one goes on on others, and where
 * something was deleted, something new may lie.
 */
export const elementsByAge = memoizeWeak((root: BoardDocument): readonly ElementEntry[] => {
  const madeAt = timesMade(root);
  const aged = elementEntries(root).map((entry) => ({ entry, time: madeAt(entry) }));
  aged.sort((one, other) => (one.time < other.time ? -1 : Number(one.time > other.time)));
  return aged.map(({ entry }) => entry);
});
