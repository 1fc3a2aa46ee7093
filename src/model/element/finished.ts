import { daysOfNode } from '../../base/dates';
import type { BoardDocument, NodeKind } from '../board/types';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { removableElements } from '../edit/removing/remove-nodes';
import type { ElementRef } from '../records/element-ref';
import { hasDueDate } from '../records/functional-record';
import { awaitsTick, entryOn } from './due';
import { isDone, isStarred } from './marks';
import { isOwn } from './own';
import { isNotedAppointment } from './task';

/** What few people look at again, so that it can go all at once in a full project. */
export interface FinishedElements {
  tasks: readonly ElementRef[];
  appointments: readonly ElementRef[];
}

export function finishedElements(root: BoardDocument, today: string): FinishedElements {
  const entries = elementEntries(root).filter((entry) => isOnlyPlanned(entry) && isOwn(root, entry));
  const refsOf = (isMeant: (entry: ElementEntry) => boolean) =>
    removableElements(
      root,
      entries.filter(isMeant).map(({ ref }) => ref),
    );
  return {
    tasks: refsOf((entry) => awaitsTick(entry) && isDone(entry.node)),
    appointments: refsOf((entry) => isAppointment(entry) && isPast(entryOn(today, entry), today)),
  };
}

const PLAIN_KINDS: readonly NodeKind[] = ['task', 'note', 'text'];

/** Nothing else would go with it: no file, no contents, and nothing that other lists know, such as what it has cost. */
function isOnlyPlanned(entry: ElementEntry): boolean {
  const { node, record, standard } = entry;
  const { finance, contact, place, inventory, message, goal, milestones } = standard;
  const isMore = finance || contact || place || inventory || message || goal || milestones?.length;
  const isPart = record.sourceOrder || record.orderFolder || record.packageParent !== undefined;
  const isPlain = PLAIN_KINDS.includes(node.kind) && !node.assetId && !node.submapId && !node.operation;
  return isPlain && !isMore && !isPart && !isStarred(entry);
}

/** Other notes may have a day, too. */
const isAppointment = (entry: ElementEntry): boolean =>
  isNotedAppointment(entry) &&
  !hasDueDate(entry.record) &&
  (entry.record.mapline?.role === 'event' ||
    entry.record.element?.kind === 'event' ||
    !!entry.standard.categories?.includes('calendar'));

function isPast({ node }: ElementEntry, today: string): boolean {
  const { start, end } = daysOfNode(node);
  return start < today && !(end >= today);
}
