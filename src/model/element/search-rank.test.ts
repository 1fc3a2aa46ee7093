import { expect, test } from 'vitest';
import { localTime, utcText } from '../../base/dates';
import { type ElementRow, projectOf } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { elementEntries } from '../edit/element-index';
import { elementKey } from '../records/element-ref';
import { likeliestFirst } from './search-rank';
import { setStandardRecord } from './standard-record';

const NOW = localTime('2026-12-30', '10:00');
const event = (text: string, day: string): ElementRow => ({
  node: { text, start: day, moment: utcText(localTime(day, '15:00')) },
  record: { mapline: { role: 'event' } },
});
const task = (text: string, day: string, status: 'open' | 'done' = 'open'): ElementRow => ({
  node: { text, start: day, kind: 'task', status },
});

const search = (root: BoardDocument, query: string) => {
  const found = elementEntries(root).map((entry) => ({ entry, title: entry.node.text }));
  return likeliestFirst(root, query, found, ({ entry }) => entry, NOW).map(({ entry }) => entry.node.id);
};

test('what one most likely means comes first', () => {
  const rows: Record<string, ElementRow> = {
    'last year’s appointment': event('Zahnarzt', '2026-02-06'),
    'a done task': task('Zahnarzt anrufen', '2026-12-29', 'done'),
    'an old note about it': { node: { text: 'Februar', body: 'Beim Zahnarzt gewesen' } },
    'a longer word': { node: { text: 'Zahnarztrechnung' } },
    'last week’s appointment': event('Zahnarzt', '2026-12-22'),
    'an open task': task('Zahnarzt anrufen', '2026-12-31'),
    'an open task of long ago': task('Zahnarzt anrufen', '2026-03-02'),
    'the next appointment': event('Zahnarzt', '2027-01-08'),
  };
  const root = { ...projectOf(rows), createdAt: '2026-01-01T08:00:00.000Z' };
  expect(search(root, 'zahnarzt')).toEqual([
    'the next appointment',
    'an open task',
    'last week’s appointment',
    'an open task of long ago',
    'last year’s appointment',
    'a longer word',
    'a done task',
    'an old note about it',
  ]);
});

test.each([
  ['Garten', 'garten'],
  ['Müll', 'muell'],
  ['الحديقة', 'حديقة'],
])('%s comes before what only has the word “%s” in its title', (title, query) => {
  const rows = { newer: task(`${title} 2`, '2026-12-30'), project: { node: { text: title } } };
  const root = { ...projectOf(rows), createdAt: '2026-01-01T08:00:00.000Z' };
  expect(search(root, query)).toEqual(['project', 'newer']);
});

test('the next appointment comes first, also before one that was made today', () => {
  const root = projectOf({ next: event('Chor', '2027-01-05'), later: event('Chor', '2027-01-26') });
  const records = { [elementKey({ boardId: 'root', nodeId: 'later' })]: { createdAt: utcText(NOW) } };
  const mainmap = { ...root.mainmap!, standardOrders: { version: 1, records } } as const;
  expect(search({ ...root, mainmap, createdAt: '2026-01-01T08:00:00.000Z' }, 'chor')).toEqual(['next', 'later']);
});

test.each(['jonas', 'zahnarzt'])('searching for “%s” finds a contact of last winter before newer notes', (query) => {
  const ref = { boardId: 'root', nodeId: 'contact' };
  const rows = {
    contact: { node: { text: 'Jonas Albrecht' } },
    note: { node: { text: 'Gespräch mit Jonas beim Zahnarzt', start: '2026-12-29' } },
  };
  const root = { ...projectOf(rows), createdAt: '2026-01-01T08:00:00.000Z' };
  const contact = { phone: '030 5550142', organization: 'Zahnarzt' };
  expect(search(setStandardRecord(root, ref, { contact }), query)).toEqual(['contact', 'note']);
});

test('a text of today isn’t buried under titles of a whole year', () => {
  const old = Array.from({ length: 200 }, (_, at) => [`old ${at}`, task('Zahnarzt anrufen', '2026-02-01')] as const);
  const today: ElementRow = { node: { text: 'Heute', start: '2026-12-30', body: 'Beim Zahnarzt gewesen' } };
  const root = { ...projectOf({ ...Object.fromEntries(old), today }), createdAt: '2026-01-01T08:00:00.000Z' };
  expect(search(root, 'zahnarzt').indexOf('today')).toBeLessThan(30);
});
