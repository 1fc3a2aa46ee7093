import type { BoardNode } from '../board/types';
import type { Draft } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import type { ElementRef } from '../records/element-ref';
import { editElement } from './edit-element';
import { leaveOrder } from './standard-record';

/** Their cards can show a box just as well. */
const PLAIN_TEXTS: readonly BoardNode['kind'][] = ['note', 'text'];

/**
 * Makes a task of a note, or a note of a task. What is neither, such as a file, can only be put into the list of tasks, and so
 * can what is locked.
 */
export function makeTask(draft: Draft, ref: ElementRef, isTaskNow: boolean): void {
  const { kind, locked } = draft.find(ref)!.node;
  if (isTaskNow) {
    if (PLAIN_TEXTS.includes(kind) && !locked) editElement(draft, ref, { kind: 'task' });
    return;
  }
  if (kind === 'task') editElement(draft, ref, { kind: 'note' });
  const { mapline, element } = draft.record(ref);
  if (mapline?.role === 'task') updateRecord(draft, ref, { mapline: { ...mapline, role: undefined } });
  if (element?.kind === 'task') updateRecord(draft, ref, { element: { ...element, kind: 'text' } });
  leaveOrder(draft, ref, 'tasks');
}
