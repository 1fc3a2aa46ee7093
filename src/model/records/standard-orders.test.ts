/*
 * Checks single standard records first, then the table that stores them by element. The first test
 * pairs raw records with a refusal code or the cleaned record. The second covers the table's keys,
 * its identity when nothing changes, and its remapping.
 */
import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { remapStandardOrders, validateStandardOrders } from './standard-orders';
import { validateStandardRecord } from './standard-record';

describe('standard records', () => {
  // With several faults the first one checked decides the code: `favorite` comes before `waiting`,
  // and the currency before the amount. The last row shows that repeated categories are merged,
  // unknown members are dropped at both levels, and an empty warranty or place is kept.
  test.each<[string, unknown, unknown]>([
    ['a list', [], 'standard-record'],
    ['the first fault counts', { waiting: 1, favorite: 1 }, 'standard-favorite'],
    ['an unknown category', { categories: ['tasks', 'time'] }, 'standard-categories'],
    ['a day without a time', { createdAt: '2026-01-02' }, 'standard-createdAt'],
    ['a time that no clock shows', { updatedAt: '2026-01-02T25:00' }, 'standard-updatedAt'],
    ['half a completion', { completionCount: 0.5 }, 'standard-completion'],
    ['a milestone twice', { milestones: Array(2).fill({ id: 'a', title: 'A', done: true }) }, 'standard-milestone'],
    ['a milestone without a name', { milestones: [{ id: 'a', title: ' ', done: true }] }, 'standard-milestone'],
    ['a text as a contact', { contact: 'Ada' }, 'standard-contact'],
    ['a carriage return in a contact', { contact: { email: '\r' } }, 'standard-email'],
    ['a currency sign', { finance: { currency: '€', amount: -1 } }, 'standard-currency'],
    ['a negative amount', { finance: { amount: -1 } }, 'standard-amount'],
    ['a direction of money for a message', { message: { direction: 'income' } }, 'standard-direction'],
    ['a warranty to a day that doesn’t exist', { inventory: { warranty: '2026-02-30' } }, 'standard-warranty'],
    ['beyond the pole', { place: { latitude: 91 } }, 'standard-latitude'],
    [
      'only what a record knows',
      { categories: ['tasks', 'tasks', 'notes'], colour: 1, inventory: { warranty: '', price: 1 }, place: {} },
      { categories: ['tasks', 'notes'], inventory: { warranty: '' }, place: {} },
    ],
  ])('%s', (_, value, result) => {
    expect(outcome(() => validateStandardRecord(value))).toStrictEqual(result);
  });

  test('are stored by element, and follow it', () => {
    // Wraps the records in an otherwise valid table, so that the code returned is due to the
    // records alone.
    const refuseTable = (records: unknown) => outcome(() => validateStandardOrders({ version: 1, records }));
    expect(refuseTable([])).toBe('standard-orders');
    expect(refuseTable({ constructor: {} })).toBe('standard-reference');

    // A key is the JSON text of a list with board id and node id, in that order. An empty record
    // is valid.
    const orders = validateStandardOrders({ version: 1, records: { '["r","a"]': { waiting: true }, '["r","b"]': {} } });
    // Validating a result again, or mapping each reference to itself, must return the same object.
    expect(validateStandardOrders(orders)).toBe(orders);
    expect(remapStandardOrders(orders, (ref) => ref)).toBe(orders);
    // Element `b` is gone and its record goes with it. The record of `a` keeps its content and
    // gets a key with the new board id.
    const moved = remapStandardOrders(orders, ({ nodeId }) => (nodeId === 'b' ? null : { boardId: 's', nodeId }));
    expect(moved.records).toStrictEqual({ '["s","a"]': { waiting: true } });
  });
});
