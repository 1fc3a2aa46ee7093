import { dateOfNode } from '../../base/dates';
import type { ElementEntry } from '../edit/element-index';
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
