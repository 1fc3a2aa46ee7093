import { withoutLostBoards } from '../../model/board/tidy-project';
import type { BoardDocument } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { repeatChange } from './repeat-change';

/** Versions of the project for undo and redo. They share all unchanged records, so each needs little memory. */
export interface StudioHistory {
  /** Earlier versions, oldest first. */
  past: readonly Version[];
  /** Undone versions, the latest undone last. */
  future: readonly Version[];
  /** The undo key and time of the last change. */
  key: string;
  at: number;
}

interface Version {
  root: BoardDocument;
  /** Later changes that aren't steps, as the roots before and after them. They stay when this version comes back. */
  later: readonly (readonly [before: BoardDocument, after: BoardDocument])[];
}

export const NO_HISTORY: StudioHistory = { past: [], future: [], key: '', at: 0 };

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
  if (key === JOIN) return { ...history, future: [] };
  if (key === NO_STEP) {
    const keep = ({ root, later }: Version): Version => {
      const last = later.at(-1);
      // Successive ones are kept as one, since turning pages makes hundreds of them.
      const isNext = last?.[1] === before;
      return { root, later: isNext ? [...later.slice(0, -1), [last![0], after]] : [...later, [before, after]] };
    };
    return { ...history, past: history.past.map(keep), future: history.future.map(keep) };
  }
  const continues = key !== '' && key === history.key && now - history.at <= LONGEST_PAUSE;
  const past = continues ? history.past : [...history.past, versionOf(before)].slice(-MOST_STEPS);
  return { past, future: [], key, at: now };
}

const versionOf = (root: BoardDocument): Version => ({ root, later: [] });

interface Step {
  /** The root as it was. */
  former: BoardDocument;
  /** The same with all later changes that aren't steps. */
  root: BoardDocument;
  history: StudioHistory;
}

/** The next root for undo or redo, with the new history. Returns nothing when there is none. */
export function takeStep(
  { past, future }: StudioHistory,
  direction: 'undo' | 'redo',
  shown: BoardDocument,
): Step | undefined {
  const isUndo = direction === 'undo';
  const target = (isUndo ? past : future).at(-1);
  return (
    target && {
      former: target.root,
      root: withLaterChanges(target),
      history: isUndo
        ? { ...NO_HISTORY, past: past.slice(0, -1), future: [...future, versionOf(shown)] }
        : { ...NO_HISTORY, past: [...past, versionOf(shown)], future: future.slice(0, -1) },
    }
  );
}

function withLaterChanges({ root, later }: Version): BoardDocument {
  if (later.length === 0) return root;
  const repeated = later.reduce<unknown>(
    (version, [before, after]) => repeatChange(version, withoutCore(before), withoutCore(after)),
    root,
  );
  try {
    // The element of a new board may be missing in this version.
    return validateBoardTree(withoutLostBoards(repeated as BoardDocument));
  } catch {
    // It has no room for them.
    return root;
  }
}

/** Saving changes the graph of a root, which is no change of the project. */
const withoutCore = (root: BoardDocument): BoardDocument => ({ ...root, ruvCore: undefined });
