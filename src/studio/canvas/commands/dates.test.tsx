import { expect, test } from 'vitest';
import { addDays, localDateOf } from '../../../base/dates';
import { patchForDays } from '../../../model/edit/patch-for-days';
import { cardsOn } from '../../../model/element/due';
import { setStandardRecord } from '../../../model/element/standard-record';
import { boardOf, element } from '../../../testing/boards';
import { createStudio } from '../../core/studio';
import { canvasOf } from '../canvas';
import { playDates, stopDates } from './dates';
import { patchCard } from './selection';

test('a card of an appointment that repeats shows its next date, also for other days, and changes from there', () => {
  const today = localDateOf(Date.now());
  const [lastWeek, nextWeek] = [addDays(today, -6), addDays(today, 8)];
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const board = boardOf('root', [element('choir', { start: lastWeek }), element('note')]);
  studio.store.setRoot(setStandardRecord(board, { boardId: 'root', nodeId: 'choir' }, { recurrence: 'weekly' }));
  const cards = (day: string) => cardsOn(studio.store.getRoot(), studio.store.getBoard(), day);
  const startsOn = (day: string) => cards(day)[0]!.start;
  expect([lastWeek, today, nextWeek].map(startsOn)).toEqual([lastWeek, addDays(today, 1), nextWeek]);

  playDates(canvas);
  expect(canvas.state.getState().dateFilter).toBe(addDays(today, 1));
  stopDates(canvas);

  patchCard(canvas, 'choir', patchForDays(cards(today)[0]!, { end: addDays(today, 2) }));
  expect(cards(today)[0]).toMatchObject({ start: addDays(today, 1), end: addDays(today, 2) });
  expect(startsOn(lastWeek), 'what has taken place stays').toBe(lastWeek);
});
