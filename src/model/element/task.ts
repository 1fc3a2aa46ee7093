import { dateOfNode } from '../../base/dates';
import { refuse } from '../../base/refuse';
import type { BoardNode } from '../board/types';
import type { Draft } from '../edit/edit-root';
import type { ElementEntry } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import type { ElementRef } from '../records/element-ref';
import { isExternal } from './external';

type Known = Pick<ElementEntry, 'node' | 'record' | 'standard'>;

/**
 * Whether an element is something to do, so that it has a box to tick: it was written down as a task, or put into the
 * list of tasks.
 */
export const isTask = ({ node, record, standard }: Known): boolean =>
  node.kind === 'task' ||
  record.mapline?.role === 'task' ||
  record.element?.kind === 'task' ||
  !!standard.categories?.includes('tasks');

/**
 * Whether an element is an appointment that one has noted, without being one by its record: it has a day. Thoughts for a
 * day are nothing that one has to be at, and the date of what comes from elsewhere is that of its publication.
 */
export const isNotedAppointment = (entry: Known): boolean =>
  dateOfNode(entry.node) !== '' &&
  !isTask(entry) &&
  entry.record.mapline?.role !== 'thought' &&
  !isExternal(entry.record);

/** Their cards can show a box just as well. */
const PLAIN_TEXTS: readonly BoardNode['kind'][] = ['note', 'text'];

/** Makes a task of a note, or a note of a task. What is neither, such as a file, can only be put into the list of tasks. */
export function makeTask(draft: Draft, ref: ElementRef, isTaskNow: boolean): void {
  const { kind, locked } = draft.find(ref)!.node;
  if (locked) refuse('standard-locked', ref);
  if (isTaskNow) {
    if (PLAIN_TEXTS.includes(kind)) draft.changeNode(ref, { kind: 'task' });
    return;
  }
  if (kind === 'task') draft.changeNode(ref, { kind: 'note' });
  const { mapline, element } = draft.record(ref);
  if (mapline?.role === 'task') updateRecord(draft, ref, { mapline: { ...mapline, role: undefined } });
  if (element?.kind === 'task') updateRecord(draft, ref, { element: { ...element, kind: 'text' } });
}
