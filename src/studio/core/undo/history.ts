import { withoutLostBoards } from '../../../model/board/tidy-project';
import type { BoardDocument } from '../../../model/board/types';
import { validateBoardTree } from '../../../model/board/validate-tree';
import { type Change, changeBetween, repeatChange } from './repeat-change';

/** Versions of the project for undo and redo. They share all unchanged records, so each needs little memory. */
export interface StudioHistory {
  /** Earlier versions, oldest first. */
  past: readonly Version[];
  /** Undone versions, the latest undone last. */
  future: readonly Version[];
  /** Changes that aren't steps. They stay when a version from before them comes back. */
  others: readonly Change[];
  /** The project before the last of these, while nothing else has changed since. */
  start?: BoardDocument | undefined;
  /** The undo key and time of the last change. */
  key: string;
  at: number;
}

interface Version {
  root: BoardDocument;
  /** The number of `others` that it contains. */
  others: number;
}

export const NO_HISTORY: StudioHistory = { past: [], future: [], others: [], key: '', at: 0 };

/** The undo key for changes that belong to the previous step, regardless of the time between. */
const JOIN = 'join';
/**
 * The undo key for what isn't the person's step, such as a board that the app creates when it is first opened. Undo and
 * redo leave it as it is.
 */
const NO_STEP = 'no-step';

const MOST_STEPS = 40;
/**
 * Successive changes with the same key are one step if the pause between them is at most this long, in milliseconds.
 */
const LONGEST_PAUSE = 700;

/** The history after a change. */
export function afterChange(
  history: StudioHistory,
  [before, after]: [before: BoardDocument, after: BoardDocument],
  key: string,
  now: number,
): StudioHistory {
  if (key === JOIN) return { ...history, future: [], start: undefined };
  const { past, future, others, start } = history;
  if (key === NO_STEP) {
    if (past.length + future.length === 0) return history;
    // Successive ones are kept as one: people turn hundreds of pages between two steps.
    const earlier = start ? others.slice(0, -1) : others;
    return { ...history, others: [...earlier, changeBetween(start ?? before, after)], start: start ?? before };
  }
  const continues = key !== '' && key === history.key && Math.abs(now - history.at) <= LONGEST_PAUSE;
  const version = { root: before, others: others.length };
  return { past: continues ? past : [...past, version].slice(-MOST_STEPS), future: [], others, key, at: now };
}

interface Step {
  /** The root as it was. */
  former: BoardDocument;
  /** The same with all later changes that aren't steps. */
  root: BoardDocument;
  history: StudioHistory;
}

/** The next root for undo or redo, with the new history. Returns nothing when there is none. */
export function takeStep(
  { past, future, others }: StudioHistory,
  direction: 'undo' | 'redo',
  shown: BoardDocument,
): Step | undefined {
  const isUndo = direction === 'undo';
  const target = (isUndo ? past : future).at(-1);
  const version = { root: shown, others: others.length };
  return (
    target && {
      former: target.root,
      root: withChanges(target.root, others.slice(target.others)),
      history: isUndo
        ? { ...NO_HISTORY, others, past: past.slice(0, -1), future: [...future, version] }
        : { ...NO_HISTORY, others, past: [...past, version], future: future.slice(0, -1) },
    }
  );
}

function withChanges(root: BoardDocument, changes: readonly Change[]): BoardDocument {
  if (changes.length === 0) return root;
  const changed = changes.reduce<unknown>(repeatChange, root);
  try {
    // The element of a new board may be missing in this version.
    return validateBoardTree(withoutLostBoards(changed as BoardDocument));
  } catch {
    // It has no room for them.
    return root;
  }
}
