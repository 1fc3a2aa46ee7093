import type { ElementEntry } from '../edit/element-index';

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
