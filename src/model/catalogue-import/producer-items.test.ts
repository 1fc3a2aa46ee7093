import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { duplicateNodes } from '../canvas/duplicate-nodes';
import { findProduct, productSampleItems } from '../catalogue/products';
import { elementEntries } from '../edit/element-index';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { updateFunctionalRecord } from '../edit/update-record';
import { editStandardElement } from '../element/edit-element';
import type { ElementRef } from '../records/element-ref';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import type { ProductLine, ProductLineItem } from '../records/product-line';
import { applyProductLines } from './apply-product-lines';
import { applyProducerItems } from './producer-items';

const budget = findProduct('finance')!;
const ref = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const item = (id: string, fields: Partial<ProductLineItem> = {}): ProductLineItem => ({
  ...{ id, title: id, body: '', source: 'Bank', group: '' },
  ...fields,
});
const lineOf = (...items: ProductLineItem[]): ProductLine => ({ version: 1, groupBy: 'group', groups: [], items });

/** A project with the budget tool, the given items and a note. */
const projectWith = (...items: ProductLineItem[]): BoardDocument =>
  updateFunctionalRecord(
    boardOf('root', [element('tool', { source: 'catalogue:atlas-product-finance' }), element('note')]),
    ref('tool'),
    { productLine: lineOf(...items) },
  );
const open = (root: BoardDocument) => applyProductLines(root).root;
const outputsOf = (root: BoardDocument) =>
  elementEntries(root).filter(({ record }) => record.element?.sourceLocator?.startsWith('producer-item:'));
const titlesOf = (root: BoardDocument) => outputsOf(root).map(({ node }) => node.text);

test('the items of a tool become elements once, when the project opens', () => {
  const rent = item('rent', { title: 'Miete', value: -780, unit: 'EUR' });
  const root = open(projectWith(rent, ...productSampleItems(budget)));
  expect(titlesOf(root)).toEqual(['Miete']);
  expect(outputsOf(root)[0]!.record).toMatchObject({
    amount: 780,
    uncertain: true,
    element: {
      kind: 'transaction',
      sourceURI: 'korvo:producer:finance/rent',
      relations: [{ type: 'part-of', target: ref('tool') }],
    },
  });
  expect(open(root)).toBe(root);
});

test('an item that refers to an element is filed, and stays hidden if the person hid it', () => {
  const root = open(projectWith(item('x', { sourceRef: ref('note') }), item('note:1', { sourceRef: ref('note') })));
  expect(functionalWorkspaceOf(root).assignments['["root","note"]']).toEqual(['finance']);
  expect(outputsOf(root).map(({ record }) => record.element!.relations!.map(({ type }) => type))).toEqual([
    ['part-of', 'derived-from'],
  ]);
  const hidden = updateFunctionalRecord(root, ref('note'), { views: { finance: { hidden: true } } });
  expect(open(hidden)).toBe(hidden);
});

test('a deleted output isn’t created again', () => {
  const root = open(projectWith(item('a'), item('b')));
  const without = removeNodesEverywhere(root, [outputsOf(root)[0]!.ref]);
  expect(functionalRecordOf(without, ref('tool')).productLine?.items.map(({ id }) => id)).toEqual(['b']);
  expect(titlesOf(open(without))).toEqual(['b']);
});

test('outputs follow their items, except in fields that the person has changed', () => {
  const before = [item('a', { title: 'A', value: 10, unit: 'EUR' }), item('b', { title: 'B', value: 10, unit: 'EUR' })];
  const after = before.map((old) => ({ ...old, title: `${old.title}!`, value: 12 }));
  const root = open(projectWith(...before));
  const own = outputsOf(root)[1]!.ref;
  const changed = updateFunctionalRecord(editStandardElement(root, own, { text: 'Meins' }), own, { amount: 99 });
  const next = applyProducerItems(changed, ref('tool'), budget, lineOf(...after), lineOf(...before));
  expect(titlesOf(next)).toEqual(['A!', 'Meins']);
  expect(outputsOf(next).map(({ record }) => [record.value, record.amount])).toEqual([
    [12, 12],
    [12, 99],
  ]);
  const [amount] = outputsOf(next)[0]!.record.element!.facts!;
  expect(amount).toMatchObject({ property: 'amount', value: 12, origin: 'source' });
  expect(applyProducerItems(next, ref('tool'), budget, lineOf(...after), lineOf(...after))).toBe(next);
});

test('an invalid line is kept unchanged, and the others are applied', () => {
  const tools = ['greedy', 'modest'].map((id) => element(id, { source: 'notes' }));
  const maps = Array.from({ length: 20 }, (_, board) => {
    const count = board === 0 ? 197 : 200;
    return boardOf(
      `board${board}`,
      Array.from({ length: count }, (_, index) => element(`${board}-${index}`)),
    );
  });
  const lines = [lineOf(item('a'), item('b')), lineOf(item('c'))];
  const root = tools.reduce(
    (project, { id }, index) => updateFunctionalRecord(project, ref(id), { productLine: lines[index] }),
    boardOf('root', tools, { maps }),
  );
  // There is room for one more element.
  const { root: opened, failed } = applyProductLines(root);
  expect(failed.map(({ node }) => node.id)).toEqual(['greedy']);
  expect(titlesOf(opened)).toEqual(['c']);
});

test('deleting the copy of an item leaves the item in its tool', () => {
  const root = open(projectWith(item('rent', { title: 'Miete', value: -780, unit: 'EUR' })));
  const [rent] = outputsOf(root);
  const { root: copied, ids } = duplicateNodes(root, rent!.board.id, [rent!.node.id]);
  const left = removeNodesEverywhere(copied, [{ boardId: rent!.board.id, nodeId: ids[0]! }]);
  expect(functionalRecordOf(left, ref('tool')).productLine!.items).toHaveLength(1);
});
