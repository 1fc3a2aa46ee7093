/*
 * Checks the validator of functional records from both sides. A table of faulty records, each
 * paired with the error code it must produce, covers refusals, and a single mixed record shows
 * what is silently normalized instead.
 */
import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { validateFunctionalRecord } from './functional-record';

const target = { boardId: 'b', nodeId: 'n' };
/**
 * Exactly seven, the required number. The refusal cases take `tags.slice(1)`, which leaves six,
 * and put one faulty tag in front to get back to seven, so that only the intended fault can cause
 * the refusal.
 */
const tags = ['a', 'b', 'c', 'd', 'e', 'f', 'zwei-wörter'];

describe('the functional record of an element', () => {
  test.each<[string, unknown, string]>([
    ['a list', [], 'functional-record'],
    ['a state nobody knows, before a bad amount', { amount: -3, collectionState: 'new' }, 'collection-state'],
    ['a folder without a table', { orderFolder: {} }, 'order-folder-scope'],
    ['a place on 31 April', { orderTable: { day: '2026-04-31' } }, 'order-table-entry'],
    ['a place with a page', { orderTable: { page: 1 } }, 'order-table-entry'],
    ['a time without a day', { orderTable: { at: '2026-04-30T10:00:00.000Z' } }, 'order-table-time'],
    [
      'a time without milliseconds',
      { orderTable: { day: '2026-04-30', at: '2026-04-30T10:00:00Z' } },
      'order-table-time',
    ],
    ['six tags', { atlasSyntaxTags: tags.slice(1) }, 'atlas-syntax-tags'],
    ['a tag twice', { atlasSyntaxTags: ['b', ...tags.slice(1)] }, 'atlas-syntax-tags'],
    ['a doubled hyphen', { atlasSyntaxTags: ['a--b', ...tags.slice(1)] }, 'atlas-syntax-tags'],
    ['a parent by its id', { packageParent: 'n' }, 'element-package-parent'],
    ['an instant that is none', { completedAt: '2026-02-30T10:00:00.000Z' }, 'functional-completed-at'],
    ['a faulty standard', { element: { version: 2 } }, 'element-standard'],
    ['a link to a text', { historyLinks: [{ target: 'n' }] }, 'functional-history-link'],
    ['a link twice', { historyLinks: [{ target }, { target }] }, 'functional-history-duplicate'],
    ['a long passage', { historyLinks: [{ target, passage: 'a'.repeat(1201) }] }, 'functional-history-passage'],
    ['half a count', { count: 2.5 }, 'functional-count'],
    ['a negative amount', { amount: -3 }, 'functional-amount'],
    ['an infinite value', { value: Number.POSITIVE_INFINITY }, 'functional-value'],
    ['a view of a standard order', { views: { calendar: {} } }, 'functional-view'],
    ['a narrow view', { views: { bib: { width: 20 } } }, 'functional-view-coordinate'],
  ])('refuses %s', (_, value, code) => {
    expect(outcome(() => validateFunctionalRecord(value))).toBe(code);
  });

  test('is normalized', () => {
    // The unknown `title` is dropped, the repeated order is merged, the blank passage disappears
    // and so does `hidden: false`. The empty group, the null parent and the empty table entry
    // stay, because they are valid values. A width of 20 passes here, though a category view
    // refuses it.
    const result = validateFunctionalRecord({
      title: 'unknown',
      value: -3,
      width: 20,
      group: '',
      packageParent: null,
      atlasOrders: ['media', 'media'],
      atlasSyntaxTags: tags,
      orderTable: {},
      historyLinks: [{ target: { ...target, title: 'a' }, passage: ' ' }],
      views: { bib: { hidden: false, position: 500_000 } },
    });
    expect(result).toStrictEqual({
      value: -3,
      width: 20,
      group: '',
      packageParent: null,
      atlasOrders: ['media'],
      atlasSyntaxTags: tags,
      orderTable: {},
      historyLinks: [{ target }],
      views: { bib: { position: 500_000 } },
    });
    // `toBe` asks for the same object, not an equal one: a record that is already normal must come
    // back itself, so that callers can detect changes by identity.
    expect(validateFunctionalRecord(result)).toBe(result);
  });
});
