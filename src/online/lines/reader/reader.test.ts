import { expect, it } from 'vitest';
import { safeUrl } from '../../safe-url';
import { canReturnByHistory, lineBackTarget, readOrigin } from './history-return';
import { isDarkLineColor, lineColor, publishedBlockStyle } from './line-looks';
import { sinceTarget, timelineOf, visitAfter } from './reading-progress';

const BLOCKS = ['a', 'b', 'c'].map((id) => ({ id, kind: 'text', materialIds: [] }));
const publishedAt = '2026-12-01T10:00:00Z';
/** The second publication lost its block, and the server sends them in any order. */
const TIMELINE = timelineOf(
  [
    { id: 'p4', revision: 4, publishedAt, blockIds: ['c'] },
    { id: 'p1', revision: 1, publishedAt, blockIds: ['a'] },
    { id: 'p2', revision: 2, publishedAt, blockIds: ['gone'] },
    { id: 'p3', revision: 3, publishedAt, blockIds: ['gone', 'b'] },
  ],
  BLOCKS,
);

it.each([
  ['nothing at a first visit', 0, [], undefined],
  ['what was notified, even at a first visit', 0, ['p3'], 'p3'],
  ['the oldest unread publication that still has blocks', 1, [], 'p3'],
  ['the next one after that', 3, [], 'p4'],
  ['nothing when all was read', 4, [], undefined],
  ['an older publication of which a notification tells', 3, ['p1'], 'p1'],
  ['no newer one before the oldest unread', 1, ['p4'], 'p3'],
  ['no publication without blocks', 4, ['p2'], undefined],
])('since the last visit: %s', (_, seen, notified, expected) => {
  expect(sinceTarget(TIMELINE, { seen, revision: 4, notified: new Set(notified) })?.id).toBe(expected);
});

it('moves the visit by one publication at a time', () => {
  const read = (visit: number, ...blocks: string[]) => blocks.reduce((at, id) => visitAfter(TIMELINE, at, id), visit);
  expect(read(1, 'c')).toBe(1);
  expect(read(1, 'a', 'b')).toBe(3);
  expect(read(1, 'b', 'c')).toBe(4);
});

it('turns to light letters on dark lines, and ignores what is no colour', () => {
  expect(['#767676', '#757575', '#000000', undefined].map(isDarkLineColor)).toEqual([false, true, true, false]);
  expect(['#AbCdEf', '#abc', 'red;x', '#1234567'].map(lineColor)).toEqual(['#AbCdEf', undefined, undefined, undefined]);
  const widths = [10, 140, undefined].map((width) => publishedBlockStyle({ ...BLOCKS[0]!, width }).width);
  expect(widths).toEqual(['25%', '100%', '100%']);
});

it.each([
  ['https://example.org/a.webp', 'https://example.org/a.webp'],
  ['http://example.org/a.webp', undefined],
  ['javascript:alert(1)', undefined],
  ['data:text/html,x', undefined],
  ['//example.org/a.webp', undefined],
  ['', undefined],
])('shows %s as %s', (address, expected) => {
  expect(safeUrl(address)).toBe(expected);
});

it('leads back only to pages of our own', () => {
  const page = 'https://korvo.test/lines/a?block=b';
  const cases: [string, number, Parameters<typeof canReturnByHistory>[3], boolean][] = [
    ['https://korvo.test/lines/abc', 2, 'public-lines', true],
    ['https://korvo.test/plexa/app?map=order', 2, 'order', true],
    ['https://korvo.test/mein-element', 2, 'public-lines', false],
    ['https://korvo.test/mein-element', 2, 'own-element', true],
    ['https://korvo.test/konto', 2, 'public-lines', false],
    ['https://elsewhere.test/lines/abc', 2, 'public-lines', false],
    ['https://korvo.test/lines/abc', 1, 'public-lines', false],
    [page, 2, 'public-lines', false],
    ['', 2, 'public-lines', false],
  ];
  for (const [referrer, length, from, expected] of cases) {
    expect(canReturnByHistory(page, referrer, length, from), `${referrer} ${from}`).toBe(expected);
  }
  expect([null, 'order', 'own-element', '//evil.test'].map(lineBackTarget)).toEqual([
    '/plexa/app?map=public-lines',
    '/plexa/app?map=order',
    '/mein-element',
    '/plexa/app?map=public-lines',
  ]);
  expect(readOrigin('collected-lines')).toBe('collected-lines');
});
