import { describe, expect, test } from 'vitest';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { boardOf, element, frozen } from '../../testing/boards';
import { describeInZones } from '../../testing/zones';
import type { BoardDocument } from '../board/types';
import { describeElement } from '../edit/describe-element';
import { locateElement } from '../edit/element-index';
import { addMaplineRelation } from '../edit/relate-elements';
import { updateFunctionalRecord } from '../edit/update-record';
import { editStandardElement } from '../element/edit-element';
import { standardRecordOf } from '../element/standard-record';
import { type ImportOptions, prepareFile } from '../files/prepare-file';
import type { ReadPdf } from '../files/recognition/recognize-file';
import { type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { switchContentVersion } from './content-versions';
import { importFile, takeInFiles } from './take-in-files';

const readPdf: ReadPdf = async (bytes) => ({
  information: { Title: 'Bericht', Author: 'Ada' },
  pageCount: 3,
  language: 'de',
  text: new TextDecoder().decode(bytes.subarray(5)),
});

const fileOf = (name: string, text: string, options?: ImportOptions) =>
  prepareFile(new File([text], name, { lastModified: Date.UTC(2026, 0, 2) }), readPdf, options);

const empty = frozen(boardOf('root', []));
const invoice = 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nFällig am 15.3.2026';

const takeIn = (root: BoardDocument, file: Awaited<ReturnType<typeof fileOf>>, category?: FunctionalCategory) => {
  const { root: next, taken, refused } = takeInFiles(root, [file], category);
  if (!taken[0]) throw new Error(refused[0]?.code);
  return { root: next, ...taken[0] };
};

const categoriesOf = (root: BoardDocument, ref: ElementRef) => functionalWorkspaceOf(root).assignments[elementKey(ref)];
const factsOf = (root: BoardDocument, ref: ElementRef) =>
  Object.fromEntries((describeElement(root, ref).standard.facts ?? []).map((fact) => [fact.property, fact.value]));

describeInZones('a file becomes an element', () => {
  test('an invoice also creates its payment and its due date', async () => {
    const { root, ref, detected, workRefs } = takeIn(empty, await fileOf('Brief.txt', invoice));
    const { contentType, standard, node } = describeElement(root, ref);
    expect(node).toMatchObject({ kind: 'file', text: 'Brief.txt' });
    expect(contentType).toBe('invoice');
    const inferred = { origin: 'inferred', confirmed: false };
    expect(standard.facts).toContainEqual(
      expect.objectContaining({ property: 'amount', value: 119, unit: 'EUR', ...inferred }),
    );
    expect(standard.facts).toContainEqual(
      expect.objectContaining({ property: 'dueAt', value: '2026-03-15', ...inferred }),
    );
    expect(detected.categories).toEqual(['finance', 'notes', 'time']);
    expect(categoriesOf(root, ref)).toEqual(['finance', 'notes', 'time']);

    const [payment, event] = workRefs;
    expect(functionalRecordOf(root, payment!)).toMatchObject({
      amount: 119,
      currency: 'EUR',
      uncertain: true,
      paid: false,
      element: { kind: 'transaction', sourceRef: ref },
    });
    expect(locateElement(root, event!).node).toMatchObject({ text: 'Brief.txt', start: '2026-03-15' });
    expect([categoriesOf(root, payment!), categoriesOf(root, event!)]).toEqual([['finance'], ['time']]);
    const listed = (order: string) => listStandardOrder(root, order).map((entry) => entry.ref);
    expect([listed('inbox'), listed('notes'), listed('calendar')]).toEqual([[ref], [], [event]]);
    expect(listed('finance')).toEqual([payment]);
    expect(standardRecordOf(root, payment!).finance).toMatchObject({ amount: 119, direction: 'expense', paid: false });
  });

  test('a payment says its amount and that it was read, until the person writes something else', async () => {
    const first = takeIn(empty, await fileOf('Brief.txt', invoice, { importId: 'mail:1', locale: 'en' }));
    const payment = first.workRefs[0]!;
    const bodyIn = (root: BoardDocument) => locateElement(root, payment).node.body;
    expect(bodyIn(first.root)).toBe('€119.00 · read from the file');
    const changed = { importId: 'mail:1', allowVersionUpdate: true, locale: 'de' } as const;
    const next = await fileOf('Brief.txt', invoice.replace('119', '120'), changed);
    expect(bodyIn(takeIn(first.root, next).root)).toMatch(/^120,00\s€ · aus der Datei gelesen$/);
    const written = editStandardElement(first.root, payment, { body: 'Für die Küche' });
    expect(bodyIn(takeIn(written, next).root)).toBe('Für die Küche');
  });

  test('another file with the same title inside keeps the name that the person gave it', async () => {
    const voices = await Promise.all(['Alt.pdf', 'Bass.pdf'].map((name) => fileOf(name, `%PDF-${name}`)));
    const { root, taken } = takeInFiles(empty, voices);
    expect(taken.map(({ ref }) => locateElement(root, ref).node.text)).toEqual(['Bericht', 'Bass.pdf']);
  });

  test('a calendar file becomes an event at its exact time', async () => {
    const lines = ['BEGIN:VCALENDAR', 'BEGIN:VEVENT', 'DTSTART;TZID=Europe/Berlin:20261025T103000', 'SUMMARY:Konzert'];
    const file = await fileOf(
      'Einladung.ics',
      [...lines, 'LOCATION:Halle', 'END:VEVENT', 'END:VCALENDAR'].join('\r\n'),
    );
    const { root, workRefs } = takeIn(empty, file);
    const { node } = locateElement(root, workRefs[0]!);
    expect(node).toMatchObject({ text: 'Konzert', moment: '2026-10-25T09:30:00.000Z', start: '' });
    expect(functionalRecordOf(root, workRefs[0]!).place).toBe('Halle');
  });
});

describe('facts stated by the person take precedence', () => {
  const options = { importId: 'shop:4711', allowVersionUpdate: true };
  const receive = (root: BoardDocument, text: string) =>
    fileOf('a.txt', text, options).then((file) => takeIn(root, file));

  test('a corrected amount survives edits and further versions of the file', async () => {
    const first = await receive(empty, invoice);
    const [payment, event] = first.workRefs as [ElementRef, ElementRef];
    let root = updateFunctionalRecord(first.root, payment, { amount: 100 });
    root = addMaplineRelation(root, payment, 'related', event);
    for (const total of ['100,00 EUR', '130,00 USD']) {
      ({ root } = await receive(root, invoice.replace('119,00 EUR', total)));
      expect(functionalRecordOf(root, payment).amount).toBe(100);
    }
    expect(functionalRecordOf(root, payment).currency).toBe('USD');
    expect(functionalRecordOf(root, payment).element?.relations).toHaveLength(2);
    expect(root.nodes).toHaveLength(3);
  });

  test('unchanged values follow the file, confirmed ones don’t', async () => {
    const first = await receive(empty, invoice);
    const [payment, event] = first.workRefs as [ElementRef, ElementRef];
    const changed = invoice.replace('119', '130').replace('15.3.', '20.3.');
    const next = await receive(first.root, changed);
    expect(functionalRecordOf(next.root, payment).amount).toBe(130);
    expect(locateElement(next.root, event).node.start).toBe('2026-03-20');

    const paid = updateFunctionalRecord(first.root, payment, { paid: true });
    const later = await receive(updateFunctionalRecord(paid, event, { uncertain: false }), changed);
    expect(functionalRecordOf(later.root, payment)).toBe(functionalRecordOf(paid, payment));
    expect(locateElement(later.root, event).node.start).toBe('2026-03-15');
  });

  test('an element stays out of a category from which it was removed', async () => {
    const { root, ref } = await receive(empty, invoice);
    const hidden = updateFunctionalRecord(root, ref, { views: { notes: { hidden: true } } });
    const next = await receive(hidden, `${invoice}.`);
    expect(functionalRecordOf(next.root, ref).views?.notes?.hidden).toBe(true);
  });
});

describe('one element has all versions of its file', () => {
  test('importing the same file again only files the element, and changes nothing the third time', async () => {
    const first = takeIn(empty, await fileOf('a.txt', 'Text'));
    const again = takeIn(first.root, await fileOf('b.txt', 'Text'), 'health');
    expect(again).toMatchObject({ reused: true, ref: first.ref });
    expect(categoriesOf(again.root, first.ref)).toEqual(['notes', 'health']);
    expect(Object.keys(again.root.assets)).toHaveLength(1);
    expect(takeIn(again.root, await fileOf('c.txt', 'Text')).root).toBe(again.root);
  });

  test('a file from the same source replaces the old one, which can be restored', async () => {
    const options = { importId: 'shop:1', allowVersionUpdate: true };
    const old = await fileOf('a.txt', invoice, options);
    // An element whose file was stored before versions existed.
    const node = element('paper', { assetId: old.asset.id }, 'file');
    const standard = { version: 1, kind: 'document', visibility: 'personal', importId: 'shop:1' } as const;
    const loose = boardOf('root', [node], { assets: { [old.asset.id]: old.asset } });
    const root = updateFunctionalRecord(loose, { boardId: 'root', nodeId: 'paper' }, { element: standard });

    const next = takeIn(root, await fileOf('a.txt', 'Quittung\nSumme 5,00 EUR', options));
    expect(factsOf(next.root, next.ref)).toMatchObject({
      amount: 5,
      bytes: 23,
      fileModifiedAt: '2026-01-02T00:00:00.000Z',
    });
    const { versions = [] } = describeElement(next.root, next.ref).standard;
    expect(versions.map(({ assetId }) => next.root.assets[assetId!]?.src)).toContain(old.asset.src);

    const back = takeIn(next.root, await fileOf('a.txt', invoice, options));
    expect(describeElement(back.root, back.ref)).toMatchObject({ asset: old.asset, standard: { versions } });
    const forth = switchContentVersion(back.root, back.ref, versions[1]!.id);
    expect(describeElement(forth, back.ref).contentType).toBe('receipt');
    expect(factsOf(forth, back.ref).amount).toBe(5);
  });

  test.each([
    ['without leave', 'a.txt', { allowVersionUpdate: false }, 'element-import-conflict'],
    ['of another type', 'a.csv', {}, 'element-version-mime'],
  ])('a new version %s is refused', async (_, name, options, code) => {
    const all = { importId: 'shop:1', allowVersionUpdate: true };
    const { root } = takeIn(empty, await fileOf('a.txt', 'one', all));
    expect(takeInFiles(root, [await fileOf(name, 'two', { ...all, ...options })])).toMatchObject({
      root,
      taken: [],
      refused: [{ code }],
    });
  });
});

test('a file without a title or a hidden one is listed among the uploads again', async () => {
  const file = await fileOf('Brief.txt', invoice);
  const node = element('loose', { text: '', assetId: file.asset.id }, 'file');
  const board = boardOf('root', [node], { assets: { [file.asset.id]: file.asset } });
  const ref = { boardId: 'root', nodeId: 'loose' };
  const unlisted = updateFunctionalRecord(board, ref, { collectionState: 'personal-hidden' });
  const next = await importFile(unlisted, 'finance', { ...file.asset, id: 'again' }, readPdf);
  expect(next).toMatchObject({ reused: true, ref, workRefs: { length: 2 } });
  expect(locateElement(next.root, next.workRefs[0]!).node.text).toBe('Brief.txt');
  expect(functionalRecordOf(next.root, ref)).toMatchObject({
    collectionState: 'personal',
    element: { contentType: 'invoice', versions: [{ assetId: file.asset.id }] },
  });
});

test('a refused file doesn’t affect the others', async () => {
  const files = await Promise.all(['1', '2', '3', '4', '5'].map((text) => fileOf(`${text}.txt`, text)));
  const conflict = { ...files[2]!, asset: { ...files[2]!.asset, id: files[0]!.asset.id } };
  const { root, taken, refused } = takeInFiles(empty, files.with(2, conflict));
  expect(taken.map(({ file }) => file)).toEqual(files.toSpliced(2, 1));
  expect(refused).toEqual([{ file: conflict, code: 'element-asset-identity-conflict' }]);
  expect(root.nodes.map(({ text }) => text)).toEqual(['1.txt', '2.txt', '4.txt', '5.txt']);
});

test('a PDF provides its title, and is imported even if it can’t be read', async () => {
  const file = await fileOf('scan0001.pdf', '%PDF-Produkt: Regal\nPreis: 80,00 EUR');
  const { root, ref, workRefs } = takeIn(empty, file);
  expect(factsOf(root, ref)).toMatchObject({ pages: 3, author: 'Ada', language: 'de', price: 80, product: 'Regal' });
  expect(categoriesOf(root, ref)).toEqual(['shopping', 'bib', 'finance']);
  expect(locateElement(root, ref).node.text).toBe('Bericht');
  expect(functionalRecordOf(root, workRefs[0]!).amount).toBe(80);

  const broken = await prepareFile(new File(['%PDF-'], 'a.pdf'), () => Promise.reject(new Error('damaged')));
  expect(broken.content).toEqual({ facts: [] });
  await expect(fileOf('a.pdf', 'no pdf')).rejects.toThrow('element-file-signature');
});
