import type { BoardDocument } from '../../model/board/types';

/** Roots for undo and redo. They share all unchanged records, so each needs little memory. */
export interface StudioHistory {
  /** Earlier roots, oldest first. */
  past: readonly BoardDocument[];
  /** Undone roots, the latest undone last. */
  future: readonly BoardDocument[];
  /** The undo key and time of the last change. */
  key: string;
  at: number;
}

export const NO_HISTORY: StudioHistory = { past: [], future: [], key: '', at: 0 };

/** The undo key for changes that belong to the previous step, regardless of the time between. */
const JOIN = 'join';

const MOST_STEPS = 40;
/**
 * Successive changes with the same key are one step if the pause between them is at most this long, in milliseconds.
 */
const LONGEST_PAUSE = 700;

/** The history after a change to `root`. */
export function afterChange(history: StudioHistory, root: BoardDocument, key: string, now: number): StudioHistory {
  if (key === JOIN) return { ...history, future: [] };
  const continues = key !== '' && key === history.key && now - history.at <= LONGEST_PAUSE;
  const past = continues ? history.past : [...history.past, root].slice(-MOST_STEPS);
  return { past, future: [], key, at: now };
}

/** The next root for undo or redo, with the new history. Returns nothing when there is none. */
export function takeStep(
  { past, future }: StudioHistory,
  direction: 'undo' | 'redo',
  root: BoardDocument,
): { root: BoardDocument; history: StudioHistory } | undefined {
  const isUndo = direction === 'undo';
  const target = (isUndo ? past : future).at(-1);
  return (
    target && {
      root: target,
      history: isUndo
        ? { ...NO_HISTORY, past: past.slice(0, -1), future: [...future, root] }
        : { ...NO_HISTORY, past: [...past, root], future: future.slice(0, -1) },
    }
  );
}
