import { expect, test } from 'vitest';
import { localTime, utcText } from '../../base/dates';
import { type ElementRow, projectOf } from '../../testing/boards';
import { elementEntries } from '../edit/element-index';
import { searchRank } from './search-rank';

const NOW = localTime('2026-12-30', '10:00');
const event = (text: string, day: string): ElementRow => ({
  node: { text, start: day, moment: utcText(localTime(day, '15:00')) },
  record: { mapline: { role: 'event' } },
});
const task = (text: string, day: string, status: 'open' | 'done' = 'open'): ElementRow => ({
  node: { text, start: day, kind: 'task', status },
});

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
  const rankOf = searchRank(root, 'zahnarzt', NOW);
  const ranked = elementEntries(root).map((entry) => ({ id: entry.node.id, ...rankOf(entry, entry.node.text) }));
  expect(ranked.sort((one, other) => one.rank - other.rank).map(({ id }) => id)).toEqual([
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
