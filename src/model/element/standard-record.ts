import { ownValue } from '../../base/lookup';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { reuseIfEqual, sameJson } from '../../base/reuse-if-equal';
import {
  isLaterList,
  STANDARD_ORDER_KEYS,
  type StandardOrderKey,
  standardScopeKey,
} from '../../content/categories/standard-order-keys';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardNode } from '../board/types';
import { creationTimes } from '../edit/creation-times';
import { type Draft, onRoot } from '../edit/edit-root';
import type { ElementEntry } from '../edit/element-index';
import { refuseLocked } from '../edit/locked';
import { updateRecord } from '../edit/update-record';
import { withNotedSum } from '../files/recognition/sum-from-file';
import { uploadedFile } from '../files/uploaded-file';
import { type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import { type FunctionalRecord, hasDueDate, isRecognizedEvent, isRecognizedRecord } from '../records/functional-record';
import { type PriorityScope, SCOPE_LIMIT } from '../records/map/mainmap-document';
import { STANDARD_RECORD_LIMIT } from '../records/standard-orders';
import {
  EMPTY_STANDARD_RECORD,
  type FinanceFacet,
  isStandardDate,
  type Recurrence,
  type StandardRecord,
  validateStandardRecord,
} from '../records/standard-record';
import { canBePaid, priceOf } from './price';
import { isTask } from './task';

/** An element's record for the standard orders, which is empty for elements without one. */
export const standardRecordOf = ({ mainmap }: BoardDocument, ref: ElementRef): StandardRecord =>
  mainmap?.standardOrders?.records[elementKey(ref)] ?? EMPTY_STANDARD_RECORD;

/** How often an element comes back. */
export const recurrenceOf = ({ record, standard }: Pick<ElementEntry, 'record' | 'standard'>): Recurrence =>
  standard.recurrence ?? record.repeat ?? 'none';

/** Changes an element's record for the standard orders; undefined removes a field. */
export function changeStandardRecord(draft: Draft, ref: ElementRef, patch: Partial<StandardRecord>): void {
  if (!draft.find(ref)) refuse('standard-reference-missing');
  const before = draft.standardRecords.get(ref) ?? EMPTY_STANDARD_RECORD;
  const { createdAt, updatedAt } = before;
  const { categories: chosen } = patch;
  const named = chosen && { categories: chosen.filter((key) => !isLaterList(key)) };
  const changed = validateStandardRecord(patched(before, { ...patch, ...named, createdAt, updatedAt }));
  // On which days something comes back is a part of its dates.
  if (changed.recurrence !== before.recurrence) refuseLocked(draft, ref);
  if (chosen) followCategories(draft, ref, chosen);
  if (!sameJson(changed, before)) touchRecord(draft, ref, changed);
  const isPaid = !!changed.finance?.paid;
  // What leaves the finances stays as it is.
  if (changed.finance && isPaid !== !!before.finance?.paid) settleBill(draft, ref, isPaid);
  if ('finance' in patch) followSum(draft, ref, changed.finance);
}

export const setStandardRecord = onRoot(changeStandardRecord);

/** The text of a recognised payment names its sum, which the person may have corrected. */
function followSum(draft: Draft, payment: ElementRef, finance: FinanceFacet = {}): void {
  const record = draft.record(payment);
  const { amount, currency } = record;
  if (!isRecognizedRecord(record) || amount === undefined || !currency) return;
  const noted = { amount: finance.budget ?? finance.amount ?? amount, currency: finance.currency ?? currency };
  const { body } = storedTexts(draft.find(payment)!.node);
  const text = withNotedSum(body, noted, { amount, currency });
  if (text !== body) draft.adjustNode(payment, { body: text });
}

/**
 * The payment of a bill, its due date and its file are settled together, whichever of them is ticked off: then nothing waits for
 * it or reminds of it any more. What repeats is due again next time.
 */
export function settleBill(draft: Draft, ticked: ElementRef, isSettled: boolean): void {
  const parts = partsOfBill(draft, ticked);
  const hasEvent = parts.some((ref) => isRecognizedEvent(draft.record(ref)));
  for (const ref of parts) {
    const record = draft.record(ref);
    const standard = draft.standardRecords.get(ref) ?? EMPTY_STANDARD_RECORD;
    const { finance } = standard;
    if (finance && !!finance.paid !== isSettled) {
      changeStandardRecord(draft, ref, { finance: { ...finance, paid: isSettled } });
    }
    const { node } = draft.find(ref)!;
    // The agenda lists the file only when its due date is no element of its own any more.
    const isDue = hasDueDate(record) && isRecognizedEvent(record) === hasEvent;
    const isWaiting = isDue || node.reminderEnabled || isTask({ node, record, standard });
    const isOver = (node.status === 'done') === isSettled || (isSettled && !isWaiting);
    if (isOver || recurrenceOf({ record, standard }) !== 'none') continue;
    writeStatus(draft, ref, isSettled ? 'done' : statusBefore(draft, ref));
  }
}

/** Settles what was recognised anew in a bill that is settled already. */
export function joinBill(draft: Draft, ref: ElementRef): void {
  if (isBillSettled(draft, ref)) settleBill(draft, ref, true);
}

/** Whether the bill to which an element belongs was paid or ticked off. */
const isBillSettled = (draft: Draft, ref: ElementRef): boolean =>
  partsOfBill(draft, ref).some(
    (part) => draft.find(part)!.node.status === 'done' || draft.standardRecords.get(part)?.finance?.paid,
  );

/**
 * The file in which a payment was recognised, with that and its due date, or a file whose sum the person has noted, such as a
 * photographed bill. Empty for what is no part of a bill.
 */
export function partsOfBill(draft: Draft, ref: ElementRef): readonly ElementRef[] {
  const record = draft.record(ref);
  const file = isRecognizedRecord(record) ? record.element!.sourceRef! : ref;
  const isRecognized = (other: FunctionalRecord) => isOfBill(other) && sameElementRef(other.element!.sourceRef, file);
  const recognized = draft.record(file).element?.contentType ? draft.records.find(isRecognized) : [];
  const parts = [file, ...recognized];
  const hasPayment = isPayment(draft, file) || recognized.some((part) => !isRecognizedEvent(draft.record(part)));
  return hasPayment && parts.some((part) => sameElementRef(part, ref)) ? parts : [];
}

/** Whether the person has noted what an uploaded file costs. What repeats has to be paid again next time. */
function isPayment(draft: Draft, file: ElementRef): boolean {
  const found = draft.find(file);
  const record = draft.record(file);
  const standard = draft.standardRecords.get(file) ?? EMPTY_STANDARD_RECORD;
  const isOnce = recurrenceOf({ record, standard }) === 'none';
  return !!found && isOnce && canBePaid(priceOf({ standard })) && !!uploadedFile(found, record);
}

/** Copies have no import id, and stand alone. Appointments take place whatever was paid. */
const isOfBill = (record: FunctionalRecord): boolean =>
  isRecognizedRecord(record) && !!record.element!.importId && (!isRecognizedEvent(record) || hasDueDate(record));

/** Sets a status as it is. Call `changeStatus` for what a person does, since it also knows what repeats. */
export function setStatus(draft: Draft, ref: ElementRef, status: BoardNode['status']): void {
  refuseLocked(draft, ref);
  writeStatus(draft, ref, status, status === 'done' && isBillSettled(draft, ref));
}

/** `wasPaid`: the bill to which the element belongs was settled before. It stays so when the element is opened again. */
function writeStatus(draft: Draft, ref: ElementRef, status: BoardNode['status'], wasPaid = false): void {
  const { node } = draft.find(ref) ?? refuse('standard-reference-missing');
  if (node.status === status) return;
  const staysPaid = draft.record(ref).beforeDone?.wasPaid;
  draft.adjustNode(ref, { status });
  if (status === 'done') silence(draft, ref, node, wasPaid);
  else if (node.status === 'done') bringBack(draft, ref);
  touchRecord(draft, ref);
  if (!staysPaid && (status === 'done') !== (node.status === 'done')) settleBill(draft, ref, status === 'done');
}

/** Nothing that is done reminds or waits for somebody. */
function silence(draft: Draft, ref: ElementRef, { status, reminderEnabled }: BoardNode, wasPaid: boolean): void {
  const { waiting, completionCount } = draft.standardRecords.get(ref) ?? EMPTY_STANDARD_RECORD;
  const beforeDone = { status, reminderEnabled, waiting, completionCount, ...(wasPaid && { wasPaid }) };
  updateRecord(draft, ref, { completedAt: new Date().toISOString(), beforeDone });
  if (reminderEnabled) draft.adjustNode(ref, { reminderEnabled: false });
  if (waiting) changeStandardRecord(draft, ref, { waiting: false });
}

/** An element that is opened again is as it was before. */
function bringBack(draft: Draft, ref: ElementRef): void {
  const { beforeDone } = draft.record(ref);
  updateRecord(draft, ref, { completedAt: undefined, beforeDone: undefined });
  if (!beforeDone) return;
  const { reminderEnabled, waiting, completionCount } = beforeDone;
  // Its time may have been removed meanwhile.
  if (reminderEnabled && draft.find(ref)!.node.moment) draft.adjustNode(ref, { reminderEnabled });
  changeStandardRecord(draft, ref, {
    waiting: draft.standardRecords.get(ref)?.waiting || waiting,
    completionCount,
  });
}

/** How far a finished element had come before. */
export const statusBefore = (draft: Draft, ref: ElementRef): BoardNode['status'] =>
  draft.record(ref).beforeDone?.status ?? 'open';

/** How exactly a record says when its element was changed, in milliseconds. */
const SAME_CHANGE = 60_000;

/** Stores a record with the time of the change. Every edited element has one. */
export function touchRecord(draft: Draft, ref: ElementRef, record = draft.standardRecords.get(ref)): void {
  const before = draft.standardRecords.get(ref);
  // Whoever types changes an element again and again. Each time, the records of the whole project would be copied and checked.
  const isTouched = record === before && Math.abs(Date.now() - Date.parse(before?.updatedAt ?? '')) < SAME_CHANGE;
  if (isTouched) return;
  if (!before && draft.standardRecords.size >= STANDARD_RECORD_LIMIT) refuse('standard-record-limit');
  const now = new Date().toISOString();
  const createdAt = record?.createdAt ?? (draft.isNew(ref) ? now : ageOf(draft, ref, now));
  draft.standardRecords.set(ref, { ...record, createdAt, updatedAt: now });
}

/** Its first record doesn't move an element in sorted lists. */
function ageOf(draft: Draft, ref: ElementRef, now: string): string {
  const times = creationTimes(draft.find(ref)!.board, (other) => draft.standardRecords.get(other)?.createdAt);
  const createdAt = times.get(ref.nodeId)!;
  return isStandardDate(createdAt, true) ? createdAt : now;
}

/** The orders for which an element was chosen. What was collected on the map stands only in their scopes. */
export function chosenOrders(draft: Draft, ref: ElementRef): readonly StandardOrderKey[] {
  const { categories = [] } = draft.standardRecords.get(ref) ?? EMPTY_STANDARD_RECORD;
  const scopes = draft.tree.mainmap?.priorityScopes ?? {};
  const isCollected = (key: StandardOrderKey) =>
    ownValue(scopes, standardScopeKey(key))?.refs.some((other) => sameElementRef(other, ref));
  return [...new Set([...categories, ...STANDARD_ORDER_KEYS.filter(isCollected)])];
}

/** Takes an element out of an order for which it was chosen. */
export function leaveOrder(draft: Draft, ref: ElementRef, order: StandardOrderKey): void {
  const orders = chosenOrders(draft, ref);
  if (orders.includes(order)) changeStandardRecord(draft, ref, { categories: orders.filter((key) => key !== order) });
}

const EMPTY_SCOPE: PriorityScope = { refs: [], ids: [] };

/** Updates the scopes that list the chosen elements of each order, newest last. */
function followCategories(draft: Draft, ref: ElementRef, categories: readonly StandardOrderKey[]): void {
  const scopes = draft.tree.mainmap?.priorityScopes ?? {};
  const changed = { ...scopes };
  for (const key of STANDARD_ORDER_KEYS) {
    const scopeKey = standardScopeKey(key);
    const scope = ownValue(scopes, scopeKey);
    const isChosen = categories.includes(key);
    if (!scope && !isChosen) continue;
    const { refs, ids } = scope ?? EMPTY_SCOPE;
    const others = refs.filter((other) => !sameElementRef(other, ref));
    changed[scopeKey] = reuseIfEqual(scope, { refs: isChosen ? [...others, ref] : others, ids });
  }
  if (Object.keys(changed).length > SCOPE_LIMIT) refuse('priority-scope');
  draft.changeMainmap({ priorityScopes: reuseIfEqual(scopes, changed) });
}
