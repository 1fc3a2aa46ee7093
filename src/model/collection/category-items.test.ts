import { describe, expect, test } from 'vitest';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { SITE_ORIGIN } from '../../content/settings';
import { type ElementRow, element, projectOf } from '../../testing/boards';
import type { ElementFact } from '../records/element-fact';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import type { StandardRecord } from '../records/standard-record';
import { categoryListItems, collectCategoryItems } from './category-items';
import { isDerivedRecordCurrent } from './derived-records';

const base = { version: 1, kind: 'text', visibility: 'personal' } as const;
const refTo = (nodeId: string) => ({ boardId: 'root', nodeId });

const idsIn = (rows: Readonly<Record<string, ElementRow>>, category: FunctionalCategory, list = collectCategoryItems) =>
  list(projectOf(rows), category).map(({ node }) => node.id);

describe('the elements of a category', () => {
  test('are in the person’s order, others follow in tree order', () => {
    const at = (position?: number): ElementRow => ({ categories: ['bib'], record: { views: { bib: { position } } } });
    expect(idsIn({ a: at(), b: at(2), c: at(), d: at(0) }, 'bib')).toEqual(['d', 'b', 'a', 'c']);
  });

  test('have their position in it', () => {
    const record: FunctionalRecord = { group: 'Alles', amount: 1, views: { bib: { group: 'Romane' } } };
    const [item] = collectCategoryItems(projectOf({ a: { categories: ['bib'], record } }), 'bib');
    expect(item?.record).toMatchObject({ group: 'Romane', amount: 1 });
  });

  test('include the magazine in the library, and dated elements in time', () => {
    const rows: Record<string, ElementRow> = {
      magazine: { node: { source: 'korvo:system:sittra', start: '2026-03-01' } },
      loose: { node: { start: '2026-03-01' } },
      dated: { node: { start: '2026-03-01' }, categories: ['notes'] },
      open: { categories: ['tasks'] },
      done: { node: { status: 'done' }, categories: ['tasks'] },
      hidden: { categories: ['time'], record: { views: { time: { hidden: true } } } },
    };
    expect(idsIn(rows, 'time')).toEqual(['magazine', 'dated', 'open']);
    expect(idsIn(rows, 'bib')).toEqual(['magazine']);
  });

  test('include the parts of a project, but its list shows only projects', () => {
    const partOf = (target: string, confirmed = true): ElementRow => ({
      record: {
        element: { ...base, relations: [{ type: 'part-of', target: refTo(target), origin: 'user', confirmed }] },
      },
    });
    const rows: Record<string, ElementRow> = {
      house: { record: { mapline: { role: 'project' } }, categories: ['projects'] },
      roof: partOf('house'),
      maybe: partOf('house', false),
      tile: partOf('roof'),
    };
    expect(idsIn(rows, 'projects')).toEqual(['house', 'roof']);
    expect(idsIn(rows, 'projects', categoryListItems)).toEqual(['house']);
  });

  test('omit elements that are listed elsewhere', () => {
    const located = (sourceLocator: string, more: Partial<ElementStandard> = {}): ElementRow => ({
      categories: ['bib', 'history'],
      record: { element: { ...base, sourceLocator, ...more } },
    });
    const rows: Record<string, ElementRow> = {
      book: { categories: ['bib'] },
      tool: { categories: ['bib'], node: { source: `${SITE_ORIGIN}/elements/public-supply` } },
      output: located('producer-item:1'),
      derived: located('atlas-derived:x'),
      event: located('atlas-derived:y', { lineKind: 'event' }),
      visited: located('atlas-visit:z'),
    };
    expect(idsIn(rows, 'bib')).toHaveLength(6);
    expect(idsIn(rows, 'bib', categoryListItems)).toEqual(['book', 'visited']);
    expect(idsIn(rows, 'history', categoryListItems)).toEqual(['event', 'visited']);
  });
});

describe('a derived record', () => {
  const fact = (property: ElementFact['property'], value: string | number, source?: string): ElementFact => ({
    property,
    value,
    origin: 'inferred',
    confirmed: false,
    ...(source && { source }),
  });
  const facts = [fact('amount', 119), fact('currency', 'EUR')];
  const invoice: ElementStandard = { ...base, contentVersion: 'v1', extractedText: 'Rechnung', facts };
  const payment: FunctionalRecord = {
    amount: 119,
    currency: 'EUR',
    uncertain: true,
    element: {
      ...base,
      kind: 'transaction',
      originSource: 'korvo:content-recognition:v1',
      sourceRef: refTo('invoice'),
      sourceVersion: 'v1',
      facts,
    },
  };
  const entryOf = (record: FunctionalRecord, standard: StandardRecord = {}, node = element('x')) => {
    return { node, record, standard };
  };
  const holds = (source: Partial<ElementStandard>, change: FunctionalRecord = {}, standard?: StandardRecord) =>
    isDerivedRecordCurrent(entryOf({ ...payment, ...change }, standard), {
      '["root","invoice"]': { element: { ...invoice, ...source } },
    });

  test('of a payment is valid while its invoice has the same facts', () => {
    expect(holds({})).toBe(true);
    expect(holds({ contentVersion: 'v2' })).toBe(false);
    expect(holds({ facts: [fact('amount', 119)] })).toBe(false);
    expect(isDerivedRecordCurrent(entryOf(payment), {})).toBe(true);
  });

  test('of a payment stays valid once the person has confirmed or changed it', () => {
    const corrected = [fact('amount', 100, 'korvo:record:["root","payment"]'), fact('currency', 'EUR')];
    const changes: FunctionalRecord[] = [
      { uncertain: false },
      { paid: true },
      { amount: 100 },
      { currency: 'CHF' },
      { direction: 'income' },
      // Another edit has copied the corrected amount into the facts.
      { amount: 100, element: { ...payment.element!, facts: corrected } },
    ];
    expect(changes.map((change) => holds({ contentVersion: 'v2' }, change))).toEqual(changes.map(() => true));
    const read = { amount: 119, currency: 'EUR', direction: 'expense', paid: false } as const;
    const noted = [read, { ...read, paid: true }, { ...read, amount: 100 }, { ...read, direction: 'income' as const }];
    const inFinances = noted.map((finance) => holds({ contentVersion: 'v2' }, {}, { finance }));
    expect(inFinances).toEqual([false, true, true, true]);
  });

  test('of an event may write its moment in another format than the source', () => {
    const event: FunctionalRecord = {
      ...payment,
      element: { ...payment.element!, kind: 'event', facts: [fact('eventAt', '2026-10-25T10:30:00+01:00')] },
    };
    const records = { '["root","invoice"]': { element: { ...invoice, contentVersion: 'v2' } } };
    const at = (moment: string) => isDerivedRecordCurrent(entryOf(event, {}, element('x', { moment })), records);
    expect(at('2026-10-25T09:30:00.000Z')).toBe(false);
    expect(at('2026-10-25T10:30:00.000Z')).toBe(true);
  });

  test('of a tool is valid while the tool lists its item', () => {
    const output: FunctionalRecord = {
      element: {
        ...base,
        sourceLocator: 'producer-item:1',
        relations: [{ type: 'part-of', target: refTo('tool'), origin: 'source', confirmed: true }],
      },
    };
    const item = { id: '1', title: 'x', body: '', source: 'x', group: '' };
    const lists = (...items: (typeof item)[]) =>
      isDerivedRecordCurrent(entryOf(output), {
        '["root","tool"]': { productLine: { version: 1, groupBy: 'group', groups: [], items } },
      });
    expect([lists(item), lists()]).toEqual([true, false]);
  });
});
