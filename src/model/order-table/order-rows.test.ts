/*
 * Checks which elements get a row, what the row derives from the stored record, and when rows are
 * reused. Small projects are built from plain records, and most checks read rows by title through
 * `rowsOf`. Several checks compare object identity with `toBe`, because the caching in
 * `buildOrderRows` is part of what is tested. The evidence test instead creates its topic, event,
 * original and fact through the saving functions, each step continuing from the root that the step
 * before returned.
 */
import { expect, test } from 'vitest';
import { type ElementRow, projectOf } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { addElement } from '../edit/create-element';
import { updateFunctionalRecord } from '../edit/update-record';
import { type ElementRef, elementKey } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import type { ElementStandard } from '../records/element-standard';
import { createSourceOriginal, saveSourceOrder } from '../sources/save-source-order';
import { isFolder } from './folders';
import { buildOrderRows } from './order-rows';

/**
 * The keys given to `projectOf` serve both as node ids here and as the titles in the results.
 */
const at = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const relation = (type: ElementRelation['type'], target: string): ElementRelation => ({
  type,
  target: at(target),
  origin: 'user',
  confirmed: true,
});
const standard = (fields: Partial<ElementStandard>): ElementStandard => ({
  version: 1,
  kind: 'text',
  visibility: 'personal',
  ...fields,
});
/**
 * An element with this flag gets a row even with an empty record, as `Geschichten` and `undated`
 * do below.
 */
const own = { customElement: true };

/**
 * Rows are keyed by title, so titles must be unique within a project, or one row would hide
 * another.
 */
const rowsOf = (root: BoardDocument, focus?: ElementRef) =>
  Object.fromEntries([...buildOrderRows(root, focus).rows.values()].map((row) => [row.item.title, row]));

test('an element is included if it has a place or contents, or is on the desk', () => {
  const root = projectOf({
    plain: {},
    folder: { record: { orderFolder: { work: null } } },
    laid: { record: { orderPlacements: [{ parent: null, level: 1 }] } },
    holder: { node: own, record: { element: standard({ relations: [relation('material', 'held')] }) } },
    held: {},
  });
  // `plain` is left out because nothing in its record or in another element points to the order.
  // `held` has an empty record too, but the material relation of `holder` brings it in.
  expect(Object.keys(rowsOf(root)).sort()).toEqual(['folder', 'held', 'holder', 'laid']);
  expect(rowsOf(root).holder!.item.children.map(({ title }) => title)).toEqual(['held']);

  // The book has no `hidden` field, so it counts as lying on the desk. That alone gives `plain` a
  // row and its pin, as it has no `orderTable`.
  const deskState = {
    version: 1,
    legacyImported: true,
    books: { [elementKey(at('plain'))]: { x: 0, y: 0, size: 144, page: 1, open: false } },
    notes: [],
    frames: [],
  } as const;
  const { mainmap } = root;
  const functionalWorkspace = { ...mainmap!.functionalWorkspace!, deskState };
  const withDesk = { ...root, mainmap: { ...mainmap!, functionalWorkspace } };
  expect(rowsOf(withDesk).plain).toMatchObject({ pinned: true });
});

test('the focus adds a missing row, and never changes an existing one', () => {
  const root = projectOf({ plain: {}, folder: { node: { kind: 'frame' }, record: { orderFolder: { work: null } } } });
  // A focus that already has a row must return the very same object, not just an equal one. The
  // last check expects the same for a focus that doesn't exist.
  expect(buildOrderRows(root, at('folder'))).toBe(buildOrderRows(root));
  expect(isFolder(root, rowsOf(root, at('folder')).folder!.item)).toBe(true);
  // The order matters here: the added row comes after the existing ones.
  expect(Object.keys(rowsOf(root, at('plain')))).toEqual(['folder', 'plain']);
  expect(buildOrderRows(root, at('nobody'))).toBe(buildOrderRows(root));
});

test('being part of history or of a conflict is inherited by the contents', () => {
  const below = (parent: string, fields: ElementRow = {}): ElementRow => ({
    node: own,
    ...fields,
    record: { packageParent: at(parent), ...fields.record },
  });
  // `Stein` is two levels below the matching title, so the group has to travel through `Tor`.
  // `Geschichten` contains the word but continues with a letter, so it must not match. `Streit`
  // gets both groups from its role alone, since its title has no matching word.
  const root = projectOf({
    'Die Geschichte der Stadt': { node: own, record: { personalCategory: true } },
    Tor: below('Die Geschichte der Stadt'),
    Stein: below('Tor'),
    Geschichten: { node: own },
    Streit: { node: own, record: { historyRole: 'conflict' } },
  });
  const groups = Object.entries(rowsOf(root)).map(([title, row]) => [title, [...row.groups]]);
  expect(Object.fromEntries(groups)).toEqual({
    'Die Geschichte der Stadt': ['history'],
    Tor: ['history'],
    Stein: ['history'],
    Geschichten: [],
    Streit: ['history', 'conflicts'],
  });
});

test('the day of a row is its first available date', () => {
  const fact = (property: 'eventAt' | 'publishedAt', value: string) =>
    ({ property, value, origin: 'file', confirmed: true }) as const;
  // `publishedAt` is stored first, yet `eventAt` must win, because the order of properties decides
  // and not the order of facts.
  const facts = [fact('publishedAt', '2025-01-01'), fact('eventAt', '2026-02-03T10:00')];
  const root = projectOf({
    planned: { node: { ...own, start: '2026-01-02' }, record: { orderTable: { day: '2026-05-06' } } },
    dated: { node: { ...own, start: '2026-01-02' }, record: { sourceDate: '2020-01-01' } },
    'wrong month': { node: own, record: { sourceDate: '2020-13-01', element: standard({ facts }) } },
    undated: { node: own },
  });
  // `planned` shows that the table's day beats the node's start, and `dated` that the start beats
  // the source date. Month 13 is invalid, so `wrong month` moves on to its facts. `undated` has
  // neither day nor pin and is absent.
  const { timeline } = buildOrderRows(root);
  expect(timeline.map(({ item, day }) => `${item.title} ${day}`)).toEqual([
    'dated 2026-01-02',
    'wrong month 2026-02-03',
    'planned 2026-05-06',
  ]);
});

test('the evidence of an event lists its facts with their originals, and other citations', () => {
  const topic = saveSourceOrder(projectOf({}), { data: { kind: 'topic' }, title: 'Tor' });
  const event = saveSourceOrder(topic.root, {
    data: {
      kind: 'event',
      end: '',
      participant: 'Stadt und Land',
      context: 'Zoll',
      level: 'Stadt',
      direction: 'dividing',
      effect: 'Das Tor blieb zu.',
    },
    title: 'Schließung',
    body: 'Das Tor wurde geschlossen.',
    parent: topic.ref,
  });
  const original = createSourceOriginal(event.root, 'https://example.org/chronik', 'Chronik', 'website');
  const { root, ref } = saveSourceOrder(original.root, {
    data: { kind: 'fact', issuer: 'Stadtarchiv', locator: 'Blatt 3', sourceDate: '1750-02-01', medium: 'website' },
    title: 'Ratsbeschluss',
    parent: event.ref,
    original: original.ref,
  });
  const { proofsFor } = buildOrderRows(root);
  // The array must match in length too, so exactly one summary and one fact are expected. In the
  // second entry `factRef` is the fact and `ref` its original.
  expect(proofsFor(elementKey(event.ref))).toMatchObject([
    { title: 'Schließung', direction: 'dividing', context: 'Stadt und Land · Zoll · Stadt' },
    {
      title: 'Ratsbeschluss',
      factRef: ref,
      ref: original.ref,
      review: 'unchecked',
      locator: 'Stadtarchiv · Blatt 3',
      href: 'https://example.org/chronik',
    },
  ]);

  // This relation has both a target and an address: title and date come from the cited fact, while
  // `href` comes from the relation itself.
  const source = 'https://example.org/bericht';
  const citing = addElement(root, 'notes', { text: 'Notiz' });
  const cites: ElementRelation = { type: 'evidence', target: ref, origin: 'user', confirmed: true, source };
  const cited = updateFunctionalRecord(citing.root, citing.ref, { element: standard({ relations: [cites] }) });
  expect(buildOrderRows(cited).proofsFor(elementKey(citing.ref))).toMatchObject([
    { title: 'Ratsbeschluss', ref, href: source, date: '1750-02-01' },
  ]);
});

test('only changed elements get new rows', () => {
  const root = projectOf({ one: { node: own }, other: { node: own } });
  const changed = updateFunctionalRecord(root, at('one'), { orderPlacements: [{ parent: null, level: 1 }] });
  // The two documents are different objects, so this holds only if unchanged elements keep their
  // row across documents.
  expect(rowsOf(changed).other).toBe(rowsOf(root).other);
  expect(rowsOf(changed).one).not.toBe(rowsOf(root).one);
});
