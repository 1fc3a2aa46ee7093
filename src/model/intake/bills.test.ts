import { expect, test } from 'vitest';
import { refuse } from '../../base/refuse';
import { boardOf } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { duplicateNodes } from '../canvas/duplicate-nodes';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { toggleDone } from '../element/done';
import { standardRecordOf } from '../element/standard-record';
import { prepareAsset } from '../files/prepare-file';
import type { ElementRef } from '../records/element-ref';
import { hasDueDate, isRecognizedRecord } from '../records/functional-record';
import { removeElements } from '../removing/removed-orders';
import { takeInFiles } from './take-in-files';

const readPdf = () => refuse('invalid');

/** A bill that was added as a file, with the payment and the due date that were recognised in it. */
async function projectWithBill() {
  const text = 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nFällig am: 15.3.2027';
  const src = `data:text/plain;base64,${Buffer.from(text).toString('base64')}`;
  const file = await prepareAsset({ id: 'bill', name: 'rechnung.txt', mime: 'text/plain', src }, readPdf);
  const { root } = takeInFiles(boardOf('root', []), [file]);
  const refOf = (isWanted: (entry: ElementEntry) => boolean) => elementEntries(root).find(isWanted)!.ref;
  return {
    root,
    bill: refOf(({ node }) => !!node.assetId),
    due: refOf(({ record }) => isRecognizedRecord(record) && hasDueDate(record)),
    payment: refOf(({ record }) => isRecognizedRecord(record) && !hasDueDate(record)),
  };
}

const isPaid = (root: BoardDocument, ref: ElementRef) => !!standardRecordOf(root, ref).finance?.paid;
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

test('a deleted bill takes its open due date along, and leaves what was paid', async () => {
  const { root, bill, due, payment } = await projectWithBill();
  const left = removeElements(root, [bill], 'remove');
  expect(elementEntries(left).map(({ ref }) => ref)).toEqual([payment]);
  const settled = removeElements(toggleDone(root, due), [bill], 'remove');
  expect([statusOf(settled, due), isPaid(settled, payment)]).toEqual(['done', true]);
});
