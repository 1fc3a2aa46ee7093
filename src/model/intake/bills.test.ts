import { expect, test } from 'vitest';
import { refuse } from '../../base/refuse';
import { boardOf } from '../../testing/boards';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument } from '../board/types';
import { duplicateNodes } from '../canvas/duplicate-nodes';
import { type ElementEntry, elementEntries, findElement } from '../edit/element-index';
import { toggleDone } from '../element/done';
import { editStandardElement } from '../element/edit-element';
import { isArchived, setArchived, setPaid } from '../element/marks';
import { setStandardRecord, standardRecordOf } from '../element/standard-record';
import { prepareAsset } from '../files/prepare-file';
import type { ElementRef } from '../records/element-ref';
import { hasDueDate, isRecognizedRecord } from '../records/functional-record';
import type { FinanceFacet } from '../records/standard-record';
import { removeElements } from '../removing/removed-orders';
import { applyProgram } from '../script/programs-on-board';
import { deriveRecognizedRecord } from './derive-record';
import { takeInFiles } from './take-in-files';

const readPdf = () => refuse('invalid');

/** A bill that was added as a file, with the payment and the due date that were recognised in it. */
async function projectWithBill() {
  const text = 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nFällig am: 15.3.2027';
  const src = `data:text/plain;base64,${Buffer.from(text).toString('base64')}`;
  const file = await prepareAsset({ id: 'bill', name: 'rechnung.txt', mime: 'text/plain', src }, readPdf);
  const addTo = (before: BoardDocument) => takeInFiles(before, [file]).root;
  const root = addTo(boardOf('root', []));
  const refOf = (isWanted: (entry: ElementEntry) => boolean) => elementEntries(root).find(isWanted)!.ref;
  return {
    root,
    addTo,
    bill: refOf(({ node }) => !!node.assetId),
    due: refOf(({ record }) => isRecognizedRecord(record) && hasDueDate(record)),
    payment: refOf(({ record }) => isRecognizedRecord(record) && !hasDueDate(record)),
  };
}

const isPaid = (root: BoardDocument, ref: ElementRef) => !!standardRecordOf(root, ref).finance?.paid;
/** What each payment costs and whether it is paid, and how far the due dates have come. */
const billsIn = (root: BoardDocument) =>
  elementEntries(root).flatMap(({ node, standard: { finance } }) =>
    finance ? `${finance.amount} ${finance.paid ? 'paid' : 'unpaid'}` : node.start ? node.status : [],
  );
const statusOf = (root: BoardDocument, { nodeId }: ElementRef) =>
  elementEntries(root).find(({ node }) => node.id === nodeId)?.node.status;

test('ticking off a copied due date pays no bill, ticking off the first one does', async () => {
  const { root, due, payment } = await projectWithBill();
  const { root: copied, ids } = duplicateNodes(root, due.boardId, [due.nodeId]);
  const copy = { ...due, nodeId: ids[0]! };
  const after = toggleDone(copied, copy);
  expect([statusOf(after, copy), statusOf(after, due), isPaid(after, payment)]).toEqual(['done', 'open', false]);
  const settled = toggleDone(copied, due);
  expect([statusOf(settled, copy), statusOf(settled, due), isPaid(settled, payment)]).toEqual(['open', 'done', true]);
});

test('a corrected payment names only the new sum, also when its file is read again, until the old one is noted again', async () => {
  const { root, bill, payment } = await projectWithBill();
  const textOf = (now: BoardDocument) => storedTexts(findElement(now, payment)!.node).body.replace(/\s/g, ' ');
  const note = (now: BoardDocument, finance: FinanceFacet) => setStandardRecord(now, payment, { finance });
  expect(textOf(root)).toBe('119,00 € · aus der Datei gelesen');
  const corrected = note(root, { amount: 91.5, currency: 'EUR' });
  const locked = editStandardElement(root, payment, { locked: true });
  expect(textOf(note(locked, { amount: 91.5, currency: 'EUR' })), 'of a locked one').toBe(textOf(corrected));
  const readAgain = deriveRecognizedRecord(corrected, bill, 'finance')!.root;
  expect([corrected, readAgain].map(textOf)).toEqual(Array(2).fill('91,50 € · von dir berichtigt'));
  expect(textOf(note(corrected, { budget: 90, currency: 'CHF' }))).toBe('90,00 CHF · von dir berichtigt');
  expect(textOf(note(corrected, { amount: 119, currency: 'EUR' }))).toBe(textOf(root));
});

test('a payment and a due date are called as their bill, until they get a name of their own', async () => {
  const { root, bill, due, payment } = await projectWithBill();
  const names = (now: BoardDocument) => [bill, due, payment].map((ref) => findElement(now, ref)!.node.text);
  const named = (now: BoardDocument, ref: ElementRef, text: string) => editStandardElement(now, ref, { text });
  const renamed = named(root, bill, 'Strom');
  expect(names(renamed)).toEqual(['Strom', 'Strom', 'Strom']);
  expect(names(named(named(renamed, payment, 'Keller'), bill, 'Gas'))).toEqual(['Gas', 'Gas', 'Keller']);
});

test('a deleted bill takes its open due date along, and leaves what was paid', async () => {
  const { root, bill, due, payment } = await projectWithBill();
  const left = removeElements(root, [bill], 'remove');
  expect(elementEntries(left).map(({ ref }) => ref)).toEqual([payment]);
  const settled = removeElements(toggleDone(root, due), [bill], 'remove');
  expect([statusOf(settled, due), isPaid(settled, payment)]).toEqual(['done', true]);
});

test('a paid bill is paid once when its file is added again, whatever has become of it meanwhile', async () => {
  const { root, addTo, bill, due, payment } = await projectWithBill();
  expect(billsIn(root)).toEqual(['119 unpaid', 'open']);
  const paid = setPaid(root, payment, true);
  const corrected = setStandardRecord(paid, payment, { finance: { amount: 50, paid: true } });
  const without = (ref: ElementRef) => removeElements(paid, [ref], 'remove');
  const locked = { ...paid, nodes: paid.nodes.map((node) => ({ ...node, locked: true })) };
  expect(
    [paid, locked, without(payment), without(due), without(bill)].map((now) => billsIn(addTo(now)).sort()),
  ).toEqual(Array(5).fill(['119 paid', 'done']));
  expect(billsIn(addTo(corrected))).toEqual(['50 paid', 'done']);
});

test('a bill that is added again comes back from the archive with its payment, also after its file was deleted', async () => {
  const { root, addTo, bill, due, payment } = await projectWithBill();
  const archived = [bill, due, payment].reduce((now, ref) => setArchived(now, ref, true), root);
  for (const left of [archived, removeElements(archived, [bill], 'remove')]) {
    expect(elementEntries(addTo(left)).filter(isArchived)).toEqual([]);
  }
});

test('what repeats is due again after it was paid', async () => {
  const { root, due, payment } = await projectWithBill();
  const monthly = setStandardRecord(root, due, { recurrence: 'monthly' });
  expect(billsIn(setPaid(monthly, payment, true))).toEqual(['119 paid', 'open']);
  expect(billsIn(toggleDone(monthly, due))).toEqual(['119 paid', 'open']);
});

test('the file of a bill is settled with it where nothing else has its due date', async () => {
  const { root, bill, due, payment } = await projectWithBill();
  const alone = removeElements(root, [due], 'remove');
  expect(isPaid(toggleDone(alone, bill), payment)).toBe(true);
  const statuses = [root, alone].map((before) => statusOf(setPaid(before, payment, true), bill));
  expect(statuses).toEqual(['open', 'done']);
});

test('a tick that is taken back leaves a bill as it was, whatever was ticked off or paid before', async () => {
  const { root, bill, due, payment } = await projectWithBill();
  const parts = [bill, due, payment];
  const say = (now: BoardDocument) => [isPaid(now, payment), ...parts.map((part) => statusOf(now, part))].join(' ');
  const changesOf = (now: BoardDocument) => [
    setPaid(now, payment, !isPaid(now, payment)),
    ...parts.map((part) => toggleDone(now, part)),
  ];
  const inOneStep = changesOf(root);
  const inTwoSteps = inOneStep.flatMap(changesOf);
  for (const before of [root, ...inOneStep, ...inTwoSteps, ...inTwoSteps.flatMap(changesOf)]) {
    for (const part of parts.filter((ref) => statusOf(before, ref) === 'open')) {
      expect(say(toggleDone(toggleDone(before, part), part))).toBe(say(before));
    }
  }
  expect(inOneStep.map(say)).toEqual([
    'true open done open',
    'true done done open',
    'true open done open',
    'true open done done',
  ]);
});

test('programs settle a bill as a person does, whichever of its parts they name first', async () => {
  const { root, bill, due, payment } = await projectWithBill();
  const reminding = editStandardElement(root, due, { moment: '2027-03-15T09:00:00.000Z', reminderEnabled: true });
  const setAll = (now: BoardDocument, parts: readonly ElementRef[], status: string) =>
    applyProgram(now, parts.map(({ nodeId }) => `SET "${nodeId}".status = "${status}"`).join('\n')).root;
  const say = (now: BoardDocument) => [
    isPaid(now, payment),
    ...[bill, due].map((part) => statusOf(now, part)),
    findElement(now, due)!.node.reminderEnabled,
  ];
  for (const parts of [[bill], [due, bill], [bill, due]]) {
    const settled = setAll(reminding, parts, 'erledigt');
    expect(say(settled)).toEqual([true, 'done', 'done', false]);
    expect(say(setAll(settled, parts, 'offen'))).toEqual([false, 'open', 'open', true]);
  }
  const paid = setPaid(reminding, payment, true);
  expect(say(setAll(setAll(paid, [bill], 'erledigt'), [bill], 'offen'))).toEqual([true, 'open', 'done', false]);
});

test('a photographed bill with a noted sum is paid when it is ticked off, and nothing is left to do when it is paid', async () => {
  const src =
    'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==';
  const photo = await prepareAsset({ id: 'photo', name: 'strom.png', mime: 'image/png', src }, readPdf);
  const { root } = takeInFiles(boardOf('root', []), [photo]);
  const bill = elementEntries(root)[0]!.ref;
  const noted = setStandardRecord(root, bill, { categories: ['tasks', 'finance'], finance: { amount: 84.5 } });
  const say = (now: BoardDocument) => [isPaid(now, bill), statusOf(now, bill)];
  expect([toggleDone(noted, bill), setPaid(noted, bill, true)].map(say)).toEqual(Array(2).fill([true, 'done']));
  expect(say(toggleDone(toggleDone(noted, bill), bill))).toEqual([false, 'open']);
  const ticket = setStandardRecord(noted, bill, { categories: ['calendar', 'finance'] });
  expect(say(setPaid(ticket, bill, true)), 'an appointment takes place whatever was paid').toEqual([true, 'open']);
});
