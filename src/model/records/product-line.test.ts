/*
 * Checks the refusal codes of product lines, the normal form of public addresses, and what happens
 * to an item when its source moves or disappears. The helpers build a valid line or item and
 * override single parts, so a row shows just what is wrong with it.
 */
import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { remapProductLine, validateProductLine, validatePublicUrl } from './product-line';

/**
 * The smallest valid item: `body` and `group` must be present but may be blank.
 */
const item = { id: 'a', title: 'Titel', body: '', source: 'Quelle', group: '' };
const line = (parts: object) => ({ version: 1, groupBy: 'time', groups: [], items: [], ...parts });
const withItem = (parts: object) => line({ items: [{ ...item, ...parts }] });

describe('product lines', () => {
  // Rows with two faults pin down the order of checks. 31 blank groups fail on their number, not
  // on their text, and a blank group is reported before the broken item beside it.
  test.each<[string, object, unknown]>([
    ['a field of its own', line({ colour: 1 }), 'product-line-state'],
    ['31 groups, one of them blank', line({ groups: Array(31).fill('') }), 'product-line-state'],
    ['a blank group', line({ groups: [''], items: [1] }), 'product-line-text'],
    ['one name with and without blanks', line({ groups: ['a', ' a '] }), 'product-line-group'],
    ['an item with a field of its own', withItem({ colour: 1, id: '' }), 'product-line-item'],
    ['an id with a slash', withItem({ id: 'a/b' }), 'product-line-id'],
    ['an id twice', line({ items: [item, { ...item, id: ' a ' }] }), 'product-line-id'],
    ['no body', withItem({ body: undefined }), 'product-line-text'],
    ['a fingerprint in capitals', withItem({ sourceFingerprint: 'v1:ABCDEF0123456789' }), 'product-line-fingerprint'],
    ['a day that doesn’t exist', withItem({ date: '2026-02-30', value: Infinity }), 'product-line-date'],
    [
      'a reference that says more',
      withItem({ sourceRef: { boardId: 'b', nodeId: 'n', x: 1 } }),
      'product-line-reference',
    ],
  ])('%s', (_, value, code) => {
    expect(outcome(() => validateProductLine(value))).toBe(code);
  });

  // Accepted addresses come back normalized: the default port 443 disappears and an empty path
  // becomes '/'. The parameter name is recognized in capitals too.
  test.each([
    ['https://a.example/x#y', 'https://a.example/x#y'],
    ['https://a.example:443', 'https://a.example/'],
    ['https://a.example:8080/', 'product-line-url'],
    ['https://a.example/?TOKEN=1', 'product-line-url'],
    ['https://printer.local./', 'product-line-url'],
    ['https://10.1/', 'product-line-url'],
    ['/p/x', 'product-line-url'],
    ['', 'product-line-text'],
  ])('the address "%s" becomes %s', (url, result) => {
    expect(outcome(() => validatePublicUrl(url))).toBe(result);
  });

  test('an item follows its source, or loses it', () => {
    const known = validateProductLine(withItem({ sourceRef: { boardId: 'b', nodeId: 'n' } }));
    // Without a change the same object comes back, so callers can compare by identity.
    expect(remapProductLine(known, (ref) => ref)).toBe(known);
    expect(remapProductLine(known, () => ({ boardId: 'c', nodeId: 'm' })).items[0]?.sourceRef?.boardId).toBe('c');
    // The item survives the loss of its source, and the strict comparison demands that no
    // undefined `sourceRef` is left.
    expect(remapProductLine(known, () => null).items).toStrictEqual([item]);
  });
});
