import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument, BoardNode } from '../board/types';
import { elementKey } from '../records/element-ref';
import { validateElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { describeElement } from './describe-element';
import { findElement, locateMaplineElement, maplineOf } from './element-index';

const ref = { boardId: 'root', nodeId: 'n' };
const key = '["root","n"]';

function rootWith(
  node: Partial<BoardNode>,
  record?: FunctionalRecord,
  more: Partial<BoardDocument> = {},
): BoardDocument {
  return {
    ...createBoard('Test'),
    id: 'root',
    nodes: [createNode('note', 0, 0, { id: 'n', ...node })],
    mainmap: {
      version: 1,
      theme: 'cream',
      functionalWorkspace: { version: 1, visible: [], assignments: {}, records: record ? { [key]: record } : {} },
    },
    ...more,
  };
}

const viewOf = (node: Partial<BoardNode>, record?: FunctionalRecord, more?: Partial<BoardDocument>) =>
  describeElement(rootWith(node, record, more), ref);

const mirrored = { origin: 'user', confirmed: true, source: `korvo:record:${key}` };
const stored = { version: 1, kind: 'text', visibility: 'personal' } as const;

describe('the view of an element', () => {
  test('contains the source of the element', () => {
    const asset = { id: 'a', name: 'a.pdf', mime: 'application/pdf', src: '' };
    expect(viewOf({ url: 'https://example.org/', source: 'Zeitung' }).standard).toMatchObject({
      kind: 'link',
      sourceURI: 'https://example.org/',
      originSource: 'Zeitung',
    });
    expect(viewOf({ assetId: 'a' }, undefined, { assets: { a: asset } })).toMatchObject({
      kind: 'document',
      asset,
      standard: { sourceURI: 'korvo:asset:a', originSource: 'korvo:asset:a' },
      capabilities: ['read', 'open'],
    });
    expect(viewOf({ assetId: 'toString' }).standard.sourceURI).toBe('korvo:element:root:n');
  });

  test('doesn’t repeat known amounts and dates, regardless of their format', () => {
    const known = { origin: 'inferred', confirmed: false } as const;
    const price = { ...known, property: 'price', value: 5, unit: 'EUR' } as const;
    const currency = { ...known, property: 'currency', value: 'EUR' } as const;
    const payment = { ...stored, contentType: 'transaction', facts: [price, currency] } as const;
    expect(viewOf({}, { amount: 5, currency: 'EUR', element: payment }).standard.facts).toEqual(payment.facts);
    const date = { ...known, property: 'eventAt', value: '2026-10-25T10:30+01:00' } as const;
    const event = { ...stored, contentType: 'event', facts: [date] } as const;
    const moment = '2026-10-25T09:30:00.000Z';
    expect(viewOf({ moment }, { element: event }).standard.facts).toEqual([date]);
  });

  test('uses the origin of the source element', () => {
    const source = createNode('link', 0, 0, { id: 'source', url: 'https://example.org/source' });
    const record = { element: { ...stored, sourceRef: { boardId: 'sub', nodeId: 'source' } } };
    const maps = [{ ...createBoard('Sub'), id: 'sub', nodes: [source] }];
    expect(viewOf({ url: 'https://example.org/' }, record, { maps }).standard.sourceURI).toBe(source.url);
    expect(viewOf({ url: 'https://example.org/' }, record).standard.sourceURI).toBe('https://example.org/');
  });

  test('contains record values as facts, unless they are known', () => {
    const record: FunctionalRecord = { amount: 12, currency: 'EUR', mapline: { role: 'product' } };
    const price = { property: 'price', value: 12, unit: 'EUR', ...mirrored };
    const currency = { property: 'currency', value: 'EUR', ...mirrored };
    const view = viewOf({}, record);
    expect(view.standard.facts).toEqual([price, currency]);
    expect(view).toMatchObject({ contentType: 'product', capabilities: ['calculate'] });

    const known = { property: 'price', value: 12, unit: 'EUR', origin: 'file', confirmed: true } as const;
    const other = { ...known, unit: 'USD' };
    const factsWith = (fact: typeof known | typeof other) =>
      viewOf({}, { ...record, element: { ...stored, facts: [fact] } }).standard.facts;
    expect(factsWith(known)).toEqual([known, currency]);
    expect(factsWith(other)).toEqual([price, currency]);
  });

  test('contains the date of an event and the mapline fields', () => {
    const mapline = { role: 'event', fields: { author: 'Ada', publishedAt: '2026-01-02' } } as const;
    const due = { property: 'dueAt', value: '2026-03-01', origin: 'file', confirmed: true } as const;
    const author = { property: 'author', value: 'Ada', origin: 'user', confirmed: true };
    const published = { ...author, property: 'publishedAt', value: '2026-01-02' };
    const factsAt = (start: string) =>
      viewOf({ start }, { mapline, element: { ...stored, facts: [due] } }).standard.facts;
    expect(factsAt('2026-03-01')).toEqual([due, author, published]);
    expect(factsAt('2026-03-02')).toEqual([
      due,
      { property: 'eventAt', value: '2026-03-02', ...mirrored },
      author,
      published,
    ]);
  });

  test('is cached until something in it changes', () => {
    const root = rootWith({}, { amount: 1 });
    const other = { ...createBoard('Sub'), id: 'sub', nodes: [createNode('note', 0, 0, { id: 'other' })] };
    const otherRef = { boardId: 'sub', nodeId: 'other' };
    const before = describeElement({ ...root, maps: [other] }, otherRef);
    expect(describeElement({ ...root, title: 'Neu', maps: [other] }, otherRef)).toBe(before);
    const records = { [elementKey(otherRef)]: { mapline: { role: 'book' } } } as const;
    const workspace = { version: 1, visible: [], assignments: {}, records } as const;
    const mainmap = { version: 1, theme: 'cream', functionalWorkspace: workspace } as const;
    expect(describeElement({ ...root, mainmap, maps: [other] }, otherRef).contentType).toBe('book');
  });

  test('can always be stored', () => {
    const fact = { property: 'topic', value: 'a', origin: 'user', confirmed: true } as const;
    const record: FunctionalRecord = {
      amount: 1,
      mapline: { role: 'product', fields: { author: 'Ada' } },
      element: { ...stored, facts: Array(200).fill(fact) },
    };
    const url = `https://example.org/${'a'.repeat(2900)}`;
    const { standard } = viewOf({ url, source: `${'a\r\n'.repeat(250)}🙂` }, record);
    expect(validateElementStandard(standard)).toEqual(standard);
    expect(standard).toMatchObject({ sourceURI: 'korvo:element:root:n', facts: record.element?.facts });
  });
});

describe('finding an element', () => {
  const twin = createNode('note', 0, 0, { id: 'n', text: 'later' });
  const root = rootWith({ text: 'first' }, undefined, {
    maps: [{ ...createBoard('Twin'), id: 'root', nodes: [twin] }],
  });

  test('returns the first one with the id', () => {
    expect(findElement(root, ref)?.node.text).toBe('first');
  });

  test('describes what is wrong with a reference', () => {
    expect(outcome(() => locateMaplineElement(root, { boardId: 'root', nodeId: '' }))).toBe('standard-reference');
    expect(outcome(() => maplineOf(root, { boardId: 'root', nodeId: 'toString' }))).toBe('mapline-reference');
    expect(maplineOf(root, ref)).toEqual({});
  });
});
