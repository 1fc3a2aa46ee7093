import { isDeepStrictEqual } from 'node:util';
import type { BoardDocument } from '../../model/board/types';
import { type ElementEntry, elementEntry } from '../../model/edit/element-index';
import { elementTitle } from '../../model/edit/naming';
import type { ElementRef } from '../../model/records/element-ref';
import { none } from './laws';

const DATES = ['start', 'end', 'moment'];
const TICK = [
  ...['status', 'waiting', 'reminderEnabled', 'completedAt', 'beforeDone'],
  ...['completionCount', 'lastCompletedAt', 'skippedClock', ...DATES],
];

/** The fields that a change is about. All others of the chosen element stay as they are. */
const TOUCHED: Readonly<Record<string, readonly string[]>> = {
  text: ['text', 'body', 'autoNamed', 'ruvEvidence'],
  rename: ['text', 'autoNamed', 'ruvEvidence', 'elementPresentation'],
  date: [...DATES, 'reminderEnabled'],
  remind: ['reminderEnabled'],
  tags: ['tags', 'fill'],
  status: TICK,
  complete: TICK,
  tick: TICK,
  archive: ['archived'],
  star: ['favorite'],
  repeat: ['recurrence'],
  assign: [],
  place: ['views'],
  role: ['mapline'],
  relate: ['element'],
  schedule: [...DATES, 'reminderEnabled', 'orderTable'],
  moveCards: ['x', 'y', 'givenPlace'],
  arrange: ['x', 'y', 'givenPlace'],
  lock: ['locked'],
  joinOnTable: ['element', 'orderPlacements'],
  onTable: ['orderPlacements'],
  offTable: ['orderPlacements'],
};

/** They say when something was changed, or follow from the texts. */
const FOLLOWING = ['createdAt', 'updatedAt', 'word'];

const fieldsOf = ({ node, standard, record }: ElementEntry): Record<string, unknown> => ({
  ...node,
  ...standard,
  ...record,
});

/** A change does to the chosen elements what it says, and nothing else. */
export function checkTouched(name: string, before: BoardDocument, root: BoardDocument, chosen: readonly ElementRef[]) {
  const touched = TOUCHED[name];
  if (!touched) return;
  const faults = chosen.flatMap((ref) => {
    const [old, now] = [elementEntry(before, ref), elementEntry(root, ref)];
    if (!old || !now) return [];
    const [a, b] = [fieldsOf(old), fieldsOf(now)];
    const fields = Object.keys({ ...a, ...b }).filter((field) => !isDeepStrictEqual(a[field], b[field]));
    const others = fields.filter((field) => ![...touched, ...FOLLOWING].includes(field));
    return others.map(
      (field) => `${field} of ${elementTitle(old.node)}: ${JSON.stringify(a[field])} → ${JSON.stringify(b[field])}`,
    );
  });
  none(faults, `a change does what it says: ${name}`);
}
