import { expect, test } from 'vitest';
import { WORK_PASS_SOURCE_PREFIX } from '../../../model/tool-records/work-pass';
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
  ['words are added to a text', { body: 'A b' }, { body: 'A b c' }, { body: 'A' }, { body: 'A c' }],
  ['a member comes and one goes', { old: 1 }, { new: 2 }, { old: 1, own: 3 }, { new: 2, own: 3 }],
  ['entries come and go', ['a', 'b'], ['b', 'c'], ['x', 'a'], ['x', 'c']],
  [
    'an entry changes',
    [{ id: 'a' }, { id: 'b' }],
    [{ id: 'a' }, { id: 'b', map: 'm' }],
    [{ id: 'b', x: 1 }],
    [{ id: 'b', x: 1, map: 'm' }],
  ],
  ['equal entries come and go', [2, 2, 3], [2, 3, 3], [2, 2, 3], [2, 3, 3]],
  ['equal entries differ already', { list: [2, 2, 3] }, { list: [4] }, { list: [2, 2] }, { list: [2, 2] }],
])('%s', (_, before, after, other, changed) => {
  expect(repeatChange(other, changeBetween(before, after))).toEqual(changed);
});

test('what has stayed the same is not kept', () => {
  const photo = { src: 'data:' };
  const change = changeBetween(
    { photo, nodes: [photo], page: 1 },
    { photo: { ...photo }, nodes: [{ ...photo }], page: 2 },
  );
  expect(change).toEqual([{ page: 1 }, { page: 2 }]);
});

test('the work passes of two versions are not mixed', () => {
  const saved = (minute: number, changes: object) => ({
    source: `${WORK_PASS_SOURCE_PREFIX}pass-0001`,
    body: JSON.stringify({ ...PASS, updatedAt: `2026-12-30T10:${minute}:00.000Z`, ...changes }),
  });
  const steps = [{ id: 'step-0001', title: 'Skizze', body: '' }];
  const former = saved(10, {});
  const change = changeBetween(saved(20, { steps }), saved(30, { steps, technique: 'Öl auf Holz' }));
  expect(repeatChange(former, change)).toEqual(former);
});

const PASS = {
  ...{ version: 1, id: 'pass-0001', title: 'Haus am See', artist: 'Ina Falk', kind: 'visual', technique: 'Öl' },
  ...{ material: '', createdOn: '', edition: '', rights: '', source: '', externalReference: '', review: 'unreviewed' },
  steps: [],
};
