import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import { confirmStored } from './confirm-stored';
import { noticeInSight, notices } from './notices';

beforeEach(() => {
  document.documentElement.lang = 'de';
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  notices.setState({ waiting: [], passing: undefined });
});

const text = () => noticeInSight(notices.getState())?.text;

test.each([
  ['stored', 'Eingetragen', true],
  ['stored after another change', 'Eingetragen', false],
  ['refused by the store', undefined, false],
])('a change is confirmed when it is stored: %s', async (end, confirmation, canUndo) => {
  const { getRoot, commit } = studioFor(boardOf('garden', []));
  const rename = (title: string) => commit({ ...getRoot(), title });
  let resolve!: () => void;
  let reject!: (error: Error) => void;
  const stored = new Promise<void>((...ends) => {
    [resolve, reject] = ends;
  });
  const step = rename('Hof');
  const confirmed = confirmStored('Eingetragen', { getRoot })(stored, step);
  await vi.advanceTimersByTimeAsync(250);
  expect(text()).toBeUndefined();
  await vi.advanceTimersByTimeAsync(100);
  expect(text()).toBe('Wird gespeichert');

  if (end === 'stored after another change') rename('Wiese');
  if (end === 'refused by the store') reject(new Error('storage'));
  else resolve();
  await confirmed;
  expect(text()).toBe(confirmation);
  expect(noticeInSight(notices.getState())?.action !== undefined).toBe(canUndo);
});

test('what was undone while it was being stored is not confirmed, also after several steps back', async () => {
  const studio = studioFor(boardOf('garden', []));
  const { getRoot } = studio;
  let resolve!: () => void;
  const stored = new Promise<void>((end) => {
    resolve = end;
  });
  const add = (id: string) => {
    const step = studio.commit({ ...getRoot(), nodes: [...getRoot().nodes, element(id)] });
    return confirmStored(id, { getRoot })(stored, step);
  };
  const confirmed = [add('bread'), add('milk')];
  studio.undo();
  studio.undo();
  resolve();
  await Promise.all(confirmed);
  await vi.dynamicImportSettled();
  expect(text(), 'what the undo says stays').toBe('Wieder entfernt: bread');

  studio.redo();
  await add('milk');
  expect(text()).toBe('milk');
});
