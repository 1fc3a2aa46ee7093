import { expect, test } from 'vitest';
import { changeBetween, repeatChange } from './repeat-change';

test.each<[what: string, before: unknown, after: unknown, other: unknown, changed: unknown]>([
  [
    'a page is turned',
    { a: { page: 1 } },
    { a: { page: 9 } },
    { a: { page: 1, open: true } },
    { a: { page: 9, open: true } },
  ],
  ['its book is missing', { a: { page: 1 } }, { a: { page: 9 } }, {}, {}],
  ['the value is another one', { name: 'A' }, { name: 'B' }, { name: 'C' }, { name: 'C' }],
  ...['body', 'personalNotes'].map((text): [string, unknown, unknown, unknown, unknown] => [
    `words are added to the ${text}`,
    { [text]: 'A b' },
    { [text]: 'A b c' },
    { [text]: 'A' },
    { [text]: 'A c' },
  ]),
  ['the words are others by now', { body: 'A b' }, { body: 'A c' }, { body: 'A d' }, { body: 'A d' }],
  ['a value is none again', { parent: 'A' }, { parent: null }, { parent: 'A', own: 3 }, { parent: null, own: 3 }],
  ['a member comes and one goes', { old: 1 }, { new: 2 }, { old: 1, own: 3 }, { new: 2, own: 3 }],
  ['entries come and go', ['a', 'b'], ['b', 'c'], ['x', 'a'], ['x', 'c']],
  [
    'an entry changes',
    [{ id: 'a' }, { id: 'b' }],
    [{ id: 'a' }, { id: 'b', map: 'm' }],
    [{ id: 'b', x: 1 }],
    [{ id: 'b', x: 1, map: 'm' }],
  ],
  ['an entry comes between others', ['a', 'c'], ['a', 'b', 'c'], ['a', 'c', 'x'], ['a', 'b', 'c', 'x']],
  ['entries are sorted', ['a', 'b', 'c'], ['c', 'a', 'b'], ['a', 'b', 'c', 'x'], ['c', 'a', 'b', 'x']],
  [
    'the day has changed, too',
    { start: 'Monday', moment: 'Monday 9' },
    { start: 'Monday', moment: 'Monday 8' },
    { start: 'Wednesday', moment: 'Monday 9' },
    { start: 'Wednesday', moment: 'Monday 9' },
  ],
  ['equal entries come and go', [2, 2, 3], [2, 3, 3], [2, 2, 3], [2, 3, 3]],
  ['equal entries differ already', { list: [2, 2, 3] }, { list: [4] }, { list: [2, 2] }, { list: [2, 2] }],
])('%s', (_, before, after, other, changed) => {
  expect(repeatChange(other, [before, after])).toEqual(changed);
});

test('what has stayed the same is not kept', () => {
  const photo = { src: 'data:' };
  const change = changeBetween(
    { photo, nodes: [photo], page: 1 },
    { photo: { ...photo }, nodes: [{ ...photo }], page: 2 },
  );
  expect(change).toEqual([{ page: 1 }, { page: 2 }]);
});

test('of a work pass that another window has changed, too, only what this one has changed is taken back', () => {
  const step = (id: string) => ({ id: `step-${id}`, title: id, body: '' });
  const saved = (minute: number, changes: object) => ({
    body: JSON.stringify({ ...PASS, updatedAt: `2026-12-30T10:${minute}:00.000Z`, ...changes }),
  });
  const steps = [step('0001')];
  const theirs = changeBetween(saved(20, { steps }), saved(30, { steps, technique: 'Öl auf Holz' }));
  expect(repeatChange(saved(10, {}), theirs)).toEqual(saved(10, { technique: 'Öl auf Holz' }));

  // Ten steps are the most that a pass holds.
  const full = saved(10, { steps: Array.from({ length: 10 }, (_, index) => step(`100${index}`)) });
  const added = changeBetween(saved(20, {}), saved(30, { steps }));
  expect(repeatChange(full, added)).toEqual(full);
});

test('other data of tools is never mixed', () => {
  const comparison = (...meaningKeys: string[]) => ({ body: JSON.stringify({ version: 1, meaningKeys }) });
  const theirs = changeBetween(comparison('m-a'), comparison('m-a', 'm-b'));
  expect(repeatChange(comparison('m-c'), theirs)).toEqual(comparison('m-c'));
  expect(repeatChange(comparison('m-a'), theirs)).toEqual(comparison('m-a', 'm-b'));
});

const PASS = {
  ...{ version: 1, id: 'pass-0001', title: 'Haus am See', artist: 'Ina Falk', kind: 'visual', technique: 'Öl' },
  ...{ material: '', createdOn: '', edition: '', rights: '', source: '', externalReference: '', updatedAt: '' },
  ...{ review: 'unreviewed', steps: [] },
};
