import { STANDARD_ORDER_KEYS, type StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { BoardDocument } from '../board/types';
import type { Draft } from '../edit/edit-root';
import { type ElementEntry, elementEntry } from '../edit/element-index';
import { editElement } from '../element/edit-element';
import { makeTask } from '../element/make-task';
import { changeStandardRecord, chosenOrders } from '../element/standard-record';
import type { ElementRef } from '../records/element-ref';
import { belongsByRule, isInStandardOrder, withoutFieldsOf } from './standard-orders';

/** Orders of things that are what they are: a photo can't leave the media. */
const BOUND: readonly StandardOrderKey[] = ['notes', 'knowledge', 'files', 'media', 'links', 'apps'];

export interface Assignments {
  /** The orders that list an element. */
  listed: readonly StandardOrderKey[];
  /** Those that it can't leave. */
  bound: readonly StandardOrderKey[];
}

/** The orders of an element. In the inbox lies what is in no other, so that isn't one of them. */
export function assignmentsOf(root: BoardDocument, entry: ElementEntry): Assignments {
  const listed = STANDARD_ORDER_KEYS.filter((key) => key !== 'inbox' && isInStandardOrder(root, key, entry));
  return { listed, bound: listed.filter((key) => BOUND.includes(key) && belongsByRule(root, key, entry)) };
}

/**
 * Puts an element into the chosen orders, and takes it out of the others of those that listed it: it leaves the calendar
 * without its date, and a task becomes a note.
 */
export function assignOrders(
  draft: Draft,
  ref: ElementRef,
  { listed, bound }: Assignments,
  chosen: readonly StandardOrderKey[],
): void {
  const left = listed.filter((key) => !chosen.includes(key) && !bound.includes(key));
  const added = chosen.filter((key) => !listed.includes(key));
  // Before a task leaves its list by becoming a note.
  const categories = chosenOrders(draft, ref);
  if (left.includes('calendar')) editElement(draft, ref, { moment: '', start: '', end: '' });
  if (left.includes('tasks')) makeTask(draft, ref, false);
  if (added.includes('tasks')) {
    makeTask(draft, ref, true);
    // By rule, only notes are among the notes.
    if (bound.includes('notes')) added.push('notes');
  }
  const gone = left.includes('tasks') && isNoteAgain(draft, ref, categories) ? [...left, 'notes'] : left;
  changeStandardRecord(draft, ref, {
    ...withoutFieldsOf(left),
    categories: [...categories.filter((key) => !gone.includes(key)), ...added],
  });
}

/** Whether the notes were only chosen because a note became a task. Otherwise it wouldn't return to the inbox. */
function isNoteAgain(draft: Draft, ref: ElementRef, categories: readonly StandardOrderKey[]): boolean {
  const [task, note] = [categories.indexOf('tasks'), categories.indexOf('notes')];
  return task >= 0 && note > task && belongsByRule(draft.root, 'notes', elementEntry(draft.root, ref)!);
}
