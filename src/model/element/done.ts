import { utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import type { BoardNode } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import type { ElementRef } from '../records/element-ref';
import { nextDates } from './due';
import { editElement, knownIn } from './edit-element';
import { isDone } from './marks';
import { changeStandardRecord, recurrenceOf, setStatus, settleBill, statusBefore } from './standard-record';

type Status = BoardNode['status'];

/** Two ticks within this time, in milliseconds, are one: on a busy phone, the taps of a double tap arrive that far apart. */
const SAME_TICK = 700;

/** Marks an element as done. One that repeats is opened again on its next future day, if it has one, with its reminder. */
function completeElement(draft: Draft, ref: ElementRef, now = Date.now()): void {
  if (!Number.isFinite(now)) refuse('standard-date');
  if (!draft.find(ref)) refuse('standard-reference-missing');
  const known = knownIn(draft, ref);
  const { standard } = known;
  const next = recurrenceOf(known) === 'none' ? undefined : nextDates(known, now);
  if (!next) {
    setStatus(draft, ref, 'done');
  } else {
    // It is open again at once, so the second tap of a double tap would also finish its next day.
    const sinceLast = now - Date.parse(standard.lastCompletedAt ?? '');
    if (sinceLast >= 0 && sinceLast < SAME_TICK) return;
    const { skippedClock, ...dates } = next;
    editElement(draft, ref, dates);
    setStatus(draft, ref, 'open');
    changeStandardRecord(draft, ref, { skippedClock });
    settleBill(draft, ref, true);
  }
  changeStandardRecord(draft, ref, {
    waiting: false,
    lastCompletedAt: utcText(now),
    completionCount: Math.min((standard.completionCount ?? 0) + 1, 1_000_000_000),
  });
}

export const completeStandardElement = onRoot(completeElement);

/** Changes how far an element has come. This is the only way to do so by hand, since what repeats comes back. */
export function changeStatus(draft: Draft, ref: ElementRef, status: Status): void {
  if (status === 'done') completeElement(draft, ref);
  else setStatus(draft, ref, status);
}

export const changeElementStatus = onRoot(changeStatus);

/**
 * Function blocks and programs only say how far an element has come. What they have finished is finished here as if it
 * had been ticked off. `before` are the elements before the run.
 */
export function followStatus(draft: Draft, before: Iterable<{ ref: ElementRef; node: BoardNode }>): void {
  const changes = [...before].flatMap(({ ref, node }) => {
    const status = draft.find(ref)?.node.status;
    return status && status !== node.status ? [{ ref, former: node.status, status }] : [];
  });
  // All begin as they were, since whoever ticks off a part of a bill also settles the others.
  for (const { ref, former } of changes) draft.adjustNode(ref, { status: former });
  for (const { ref, status } of changes) {
    if (draft.find(ref)!.node.status !== status) changeStatus(draft, ref, status);
  }
}

/** Sets the status that a box to tick stands for: what was ticked off opens again as it was. */
export function tick(draft: Draft, ref: ElementRef, status: Status): void {
  const { node } = draft.find(ref) ?? refuse('standard-reference-missing');
  changeStatus(draft, ref, isDone(node) && status === 'open' ? statusBefore(draft, ref) : status);
}

/** What is done comes back on its next day when the person lets it repeat. */
export function repeatDone(draft: Draft, ref: ElementRef): void {
  const entry = knownIn(draft, ref);
  if (!isDone(entry.node) || recurrenceOf(entry) === 'none') return;
  tick(draft, ref, 'open');
  tick(draft, ref, 'done');
}

/** What a card or a form hands over: changed fields, and perhaps the box that was ticked. */
export const editOrTick = onRoot((draft: Draft, ref: ElementRef, { status, ...fields }: Partial<BoardNode>) => {
  editElement(draft, ref, fields);
  if (status) tick(draft, ref, status);
});

/** Ticks an element off, or opens it again. */
export const toggleDone = onRoot((draft: Draft, ref: ElementRef) => {
  const { node } = draft.find(ref) ?? refuse('standard-reference-missing');
  tick(draft, ref, isDone(node) ? 'open' : 'done');
});
