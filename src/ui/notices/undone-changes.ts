import type { BoardDocument } from '../../model/board/types';

const undone = new WeakSet<BoardDocument>();
/** Undo and redo show a copy of an earlier root. */
const copied = new WeakMap<BoardDocument, BoardDocument>();

/** Remembers that the person went from one root back to an earlier one, or forward again to a later one. */
export function noteStep(
  direction: 'undo' | 'redo',
  from: BoardDocument,
  to: BoardDocument,
  shown: BoardDocument,
): void {
  copied.set(shown, to);
  const [left, mark] = direction === 'undo' ? [from, true] : [to, false];
  for (let root: BoardDocument | undefined = left; root; root = copied.get(root)) {
    if (mark) undone.add(root);
    else undone.delete(root);
  }
}

/** Whether the change that led to a root was undone. */
export const isUndone = (root: BoardDocument): boolean => undone.has(root);
