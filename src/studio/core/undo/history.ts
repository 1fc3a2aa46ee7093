import { boardsOf } from '../../../model/board/all-boards/same-boards';
import { withoutLostBoards } from '../../../model/board/all-boards/tidy-project';
import type { BoardDocument } from '../../../model/board/types';
import { validateBoardTree } from '../../../model/board/validate-tree';
import { findElement } from '../../../model/edit/element-index';
import { withoutLostReferences } from '../../../model/edit/removing/lost-references';
import { parseElementKey } from '../../../model/records/element-ref';
import { noStep } from '../../../ui/change-project';
import { type Change, changeBetween, repeatChange } from './repeat-change';
import { countRepeatedEntries } from './repeated-entries';
import type { takeBack } from './take-back';

/** Versions of the project for undo and redo. They share all unchanged records, so each needs little memory. */
export interface StudioHistory {
  /** Earlier versions, oldest first. */
  past: readonly Version[];
  /** Undone versions, the latest undone last. */
  future: readonly Version[];
  /** Changes that aren't steps, with their keys. They stay when a version from before them comes back. */
  others: readonly Other[];
  /** The project before the last of these, while nothing else has changed since. */
  start?: BoardDocument | undefined;
  /** The undo key and time of the last change. */
  key: string;
  at: number;
}

interface Other {
  key: string;
  change: Change;
}

/** The project before a step. */
interface Version {
  root: BoardDocument;
  /** The number of `others` that it contains. */
  others: number;
  /** The project after the step. */
  next: BoardDocument;
  /** What takes the step back when another window has saved since. */
  takeBack?: TakeBack;
}

export type TakeBack = typeof takeBack;

export const NO_HISTORY: StudioHistory = { past: [], future: [], others: [], key: '', at: 0 };

/** The undo key for changes that belong to the previous step, regardless of the time between. */
export const JOIN = 'join';
/** How the keys of `noStep` begin. The key of an element may follow. */
const NO_STEP = noStep();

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
  const { past, future, others, start } = history;
  const last = past.at(-1);
  const ends = (version: Version) => [...past.slice(0, -1), { ...version, next: after }];
  if (key === JOIN && !last?.takeBack) {
    return { ...history, past: last ? ends(last) : past, future: [], start: undefined };
  }
  if (key.startsWith(NO_STEP)) {
    if (past.length + future.length === 0) return history;
    // Successive ones are kept as one: people turn hundreds of pages between two steps.
    const from = (others.at(-1)?.key === key && start) || before;
    const earlier = from === before ? others : others.slice(0, -1);
    return {
      ...history,
      others: [...earlier, { key, change: changeBetween(boardsOf(from), boardsOf(after)) }],
      start: from,
    };
  }
  const continues = last && key !== '' && key === history.key && Math.abs(now - history.at) <= LONGEST_PAUSE;
  const version = { root: before, others: others.length, next: after };
  return { past: continues ? ends(last) : [...past, version].slice(-MOST_STEPS), future: [], others, key, at: now };
}

/** With the last change as a step of its own, also when its key has joined it to those before it. */
export function withOwnStep(history: StudioHistory, before: BoardDocument): StudioHistory {
  const earlier = history.past.slice(0, -1);
  const last = history.past.at(-1)!;
  if (last.root === before) return history;
  return { ...history, past: [...earlier, { ...last, next: before }, { ...last, root: before }], key: '' };
}

/** The history after another window has saved: nothing of that is a step here. */
export function afterOther(history: StudioHistory, takeBack: TakeBack): StudioHistory {
  const [past, future] = [history.past, history.future].map((versions) =>
    versions.map((version) => ({ ...version, takeBack })),
  );
  return { ...NO_HISTORY, past: past!, future: future!, others: history.others };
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
  if (!target) return undefined;
  const since = others.slice(target.others);
  const before = withChanges(target.root, since);
  const root = target.takeBack?.(shown, withChanges(target.next, since), before) ?? before;
  const version = { root: shown, others: others.length, next: root };
  return {
    former: target.root,
    root,
    history: isUndo
      ? { ...NO_HISTORY, others, past: past.slice(0, -1), future: [...future, version] }
      : { ...NO_HISTORY, others, past: [...past, version], future: future.slice(0, -1) },
  };
}

function withChanges(root: BoardDocument, others: readonly Other[]): BoardDocument {
  if (others.length === 0) return root;
  try {
    // The element of a new board, or of a new place on the desk, may be missing in this version.
    return validateBoardTree(withoutLostReferences(withoutLostBoards(others.reduce(withChange, root))));
  } catch {
    // It has no room for them.
    return root;
  }
}

function withChange(root: BoardDocument, { key, change }: Other): BoardDocument {
  const madeFor = key.slice(NO_STEP.length + 1);
  if (madeFor && !findElement(root, parseElementKey(madeFor))) return root;
  const changed = repeatChange(root, change) as BoardDocument;
  // The app had replaced what the person removed, and now both would be there.
  return countRepeatedEntries(changed) > countRepeatedEntries(root) ? root : changed;
}
