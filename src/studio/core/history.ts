import type { BoardDocument } from '../../model/board/types';

/** Roots to go back and forward to. They share everything that a change left alone, so each costs next to nothing. */
export interface StudioHistory {
  /** From before recent changes, oldest first. */
  past: readonly BoardDocument[];
  /** Undone since the last change, the latest undone last. */
  future: readonly BoardDocument[];
  /** Of the last change, and when it came. */
  key: string;
  at: number;
}

export const NO_HISTORY: StudioHistory = { past: [], future: [], key: '', at: 0 };

/** As an undo key: the change belongs to the step before, whenever that was. */
export const JOIN = 'join';

const MOST_STEPS = 40;
/** Changes of one key belong together as long as no two of them are further apart, in milliseconds. */
const LONGEST_PAUSE = 700;

/** The history after a change that was made to `root`. */
export function afterChange(history: StudioHistory, root: BoardDocument, key: string, now: number): StudioHistory {
  if (key === JOIN) return { ...history, future: [] };
  const continues = key !== '' && key === history.key && now - history.at <= LONGEST_PAUSE;
  const past = continues ? history.past : [...history.past, root].slice(-MOST_STEPS);
  return { past, future: [], key, at: now };
}

/** One step back from `root`, or forward. Nothing when there is none. */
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
