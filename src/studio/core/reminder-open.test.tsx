import { deleteDB } from 'idb';
import { expect, test, vi } from 'vitest';
import { newSaveSession, saveBoard } from '../../shell/projects';
import { boardOf, element } from '../../testing/boards';
import { createStudio } from './studio';

test('a tapped reminder opens its element in any project', async () => {
  await deleteDB('korvo-ruv-core');
  const shelf = boardOf('shelf', [element('tea', { text: 'Tee' })]);
  const portals = ['shelf', 'copy'].map((submapId) => element(`to-${submapId}`, { submapId }, 'map'));
  await saveBoard(boardOf('kitchen', portals, { maps: [shelf, { ...shelf, id: 'copy' }] }), newSaveSession());
  await saveBoard(boardOf('garden', [element('bed')]), newSaveSession());
  localStorage.setItem('korvo_plexa_active', 'garden');

  // The page was opened by tapping a reminder.
  window.__PLEXA_REMINDER_OPEN__ = { scope: 'garden', node: 'bed' };
  const studio = createStudio();
  const stop = studio.start(document.body);
  const { getState } = studio.store;
  const place = () => [getState().root.id, getState().revealBoardId, getState().revealId];
  await vi.waitFor(() => expect(place()).toEqual(['garden', 'garden', 'bed']));
  expect(window).not.toHaveProperty('__PLEXA_REMINDER_OPEN__');

  const tap = (scope: unknown, node: string) =>
    window.dispatchEvent(new CustomEvent('plexa-reminder-open', { detail: { scope, node } }));
  tap('kitchen', 'tea');
  await vi.waitFor(() => expect(place()).toEqual(['kitchen', 'shelf', 'tea']));
  tap('kitchen', '@ref:copy:tea');
  await vi.waitFor(() => expect(place()).toEqual(['kitchen', 'copy', 'tea']));
  tap('attic', 'tea');
  tap(7, 'tea');
  await vi.waitFor(() => expect(getState().tasks).toBe(0));
  expect(place()).toEqual(['kitchen', 'copy', 'tea']);
  stop();
});
