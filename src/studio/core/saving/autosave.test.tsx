import { flushSync } from 'react-dom';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BoardDocument } from '../../../model/board/types';
import { boardTreeToGraph } from '../../../model/convert/board-tree-to-graph';
import { keepUnconfirmedChanges } from '../../../shell/left-changes';
import { boardOf, element } from '../../../testing/boards';
import { show } from '../../../testing/show';
import { TextInput } from '../../../ui/fields/text-input';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { createStudio } from '../studio';
import type { Autosave } from './autosave';

vi.mock('../../../shell/left-changes', { spy: true });

/** Titles of the saved projects, in order. */
let saved: string[];
let failure: Error | undefined;
/** Saves wait for it. */
let pending: Promise<void> | undefined;
let stop: () => void;

const garden = boardOf('garden', [element('bed')], { title: 'Garten' });

/** A studio with autosave for a stored project. */
function openGarden(root: BoardDocument = garden) {
  const studio = createStudio(async (next) => {
    await pending;
    if (failure) throw failure;
    saved.push(next.title);
    const graph = boardTreeToGraph(next);
    return { id: next.id, updatedAt: next.updatedAt, revision: saved.length, graph };
  });
  studio.autosave.expect(root, true);
  studio.store.setRoot(root);
  studio.store.setState({ phase: 'ready' });
  stop = studio.autosave.start(document.body);
  const { getRoot, changeDocument } = studio.store;
  return { ...studio, ...studio.store, call: (title: string) => changeDocument({ ...getRoot(), title }) };
}

const pass = (time: number) => vi.advanceTimersByTimeAsync(time);

beforeEach(() => {
  saved = [];
  failure = undefined;
  pending = undefined;
  document.documentElement.lang = 'de';
  vi.useFakeTimers();
});
afterEach(async () => {
  stop();
  vi.useRealTimers();
  vi.restoreAllMocks();
  // What is said about failed saves has to load first.
  await vi.dynamicImportSettled();
  notices.setState({ waiting: [], passing: undefined });
});

test('successive changes are saved together, and only once', async () => {
  const { call, getState, getRoot } = openGarden();
  await pass(2000);
  expect(getState().saveState).toBe('saved');
  for (let count = 1; count <= 10; count += 1) {
    call(`${count}`);
    await pass(50);
  }
  expect(getState().saveState).toBe('saving');
  await pass(2000);
  expect([saved, getState().saveState]).toEqual([['10'], 'saved']);
  expect(getRoot().ruvCore).toMatchObject({ title: '10' });
  expect(getRoot().ruvCore!.project).not.toHaveProperty('canvas');
});

test('the pause before a save is longer in a project that takes long to prepare', async () => {
  const { call } = openGarden();
  vi.spyOn(performance, 'now').mockReturnValueOnce(0).mockReturnValueOnce(15);
  call('Beete');
  await pass(100);
  call('Rasen');
  await pass(200);
  expect(saved).toEqual(['Beete']);
  await pass(100);
  expect(saved).toEqual(['Beete', 'Rasen']);
});

test('what is changed while a finger is down is saved once that is lifted', async () => {
  const { call, autosave } = openGarden();
  autosave.hold(true);
  call('Beete');
  await pass(2000);
  expect(saved).toEqual([]);
  autosave.hold(false);
  await pass(1000);
  expect(saved).toEqual(['Beete']);
});

test('what is changed while the page is hidden is saved without a timer, which phones would stop', async () => {
  const { call } = openGarden();
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  call('Beete');
  await Promise.resolve();
  expect(saved).toEqual(['Beete']);
});

test('changes during a save continue from the stored graph', async () => {
  const { call, getRoot } = openGarden();
  call('Beete');
  vi.advanceTimersByTime(600);
  call('Rasen');
  await pass(0);
  expect(saved).toEqual(['Beete']);
  expect(getRoot()).toMatchObject({ title: 'Rasen', ruvCore: { title: 'Beete' } });
});

test('an immediate change is saved at once, and only once', async () => {
  const { autosave, getRoot } = openGarden();
  await autosave.saveChange({ ...getRoot(), title: 'Beete' });
  expect(saved).toEqual(['Beete']);
  await pass(2000);
  expect(saved).toEqual(['Beete']);

  const far = { ...getRoot(), nodes: [{ ...getRoot().nodes[0]!, x: 200_000 }] };
  await expect(autosave.saveChange(far)).rejects.toThrow();
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('bed');
});

/** Types a text that its field hasn't reported yet. */
function typeTitle(call: (title: string) => unknown, title: string): void {
  const { place } = show(<TextInput value="Garten" onChange={call} />);
  const field = place.querySelector('input')!;
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(field, title);
  flushSync(() => field.dispatchEvent(new Event('input', { bubbles: true })));
  expect(saved).toEqual([]);
}

test.each<[when: string, leave: (autosave: Autosave) => unknown]>([
  ['another project opens', (autosave) => autosave.saveAll()],
  ['the phone hides the page', () => document.dispatchEvent(new Event('visibilitychange'))],
  ['the page is left', () => window.dispatchEvent(new Event('pagehide'))],
  ['the window loses the focus', () => window.dispatchEvent(new Event('blur'))],
  [
    'a link is pressed',
    () =>
      show(<a href="#bed">Beet</a>)
        .place.querySelector('a')!
        .click(),
  ],
])('the project is saved with what was just typed when %s', async (_, leave) => {
  const { call, autosave } = openGarden();
  typeTitle(call, 'Beete');
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  leave(autosave);
  await pass(0);
  expect(saved).toEqual(['Beete']);
});

test('what is kept for the next page counts as saved, unless another window has saved its own version', async () => {
  const { call, autosave } = openGarden();
  vi.mocked(keepUnconfirmedChanges).mockReturnValueOnce(true).mockReturnValueOnce(true);
  const leave = () => window.dispatchEvent(new Event('pagehide'));
  call('Beete');
  leave();
  expect(autosave.isSaved()).toBe(true);
  failure = new Error('conflict');
  call('Rasen');
  await pass(1000);
  call('Wiese');
  leave();
  expect(autosave.isSaved()).toBe(false);
});

test('whoever has just typed something is asked to stay until it is saved', async () => {
  typeTitle(openGarden().call, 'Beete');
  expect(window.dispatchEvent(new Event('beforeunload', { cancelable: true }))).toBe(false);
  await pass(0);
  expect(saved).toEqual(['Beete']);
});

test('leaving the page is only confirmed if something would be lost', async () => {
  const { call, autosave, getRoot } = openGarden();
  const asks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
  expect(asks()).toBe(false);
  failure = new Error('storage');
  call('Beete');
  await pass(1000);
  expect(asks()).toBe(true);
  autosave.noteExport(getRoot());
  expect(asks()).toBe(false);
  call('Rasen');
  expect(asks()).toBe(true);
});

test('a failed save shows a message, keeps the changes and is tried again', async () => {
  const { call, getState } = openGarden();
  failure = new Error('storage');
  call('Beete');
  await pass(1000);
  expect(getState().saveState).toBe('unsaved');
  await vi.waitFor(() => expect(noticeInSight(notices.getState())?.text).toContain('nicht gespeichert'));
  failure = undefined;
  // The person returns from making room on the device.
  document.dispatchEvent(new Event('visibilitychange'));
  await pass(0);
  expect([saved, getState().saveState]).toEqual([['Beete'], 'saved']);

  failure = new Error('storage');
  call('Rasen');
  await pass(1000);
  failure = undefined;
  call('Wiese');
  await pass(1000);
  expect([saved, getState().saveState]).toEqual([['Beete', 'Wiese'], 'saved']);
  expect(noticeInSight(notices.getState())).toBeUndefined();
});

test('a save without an answer isn’t said to go on for ever, and counts when the answer comes', async () => {
  let answer = () => {};
  const { call, getState, autosave } = openGarden();
  pending = new Promise((done) => {
    answer = done;
  });
  call('Beete');
  await pass(20_000);
  expect(getState().saveState).toBe('saving');
  vi.mocked(keepUnconfirmedChanges).mockClear();
  await pass(11_000);
  expect(getState().saveState).toBe('unsaved');
  expect(keepUnconfirmedChanges).toHaveBeenCalled();
  await vi.waitFor(() => expect(noticeInSight(notices.getState())?.more).toContain('antwortet nicht'));
  notices.setState({ waiting: [], passing: undefined });
  void autosave.saveNow();
  await vi.waitFor(() => expect(noticeInSight(notices.getState())?.more).toContain('antwortet nicht'));
  answer();
  await pass(100);
  expect([saved, getState().saveState]).toEqual([['Beete'], 'saved']);
});

test('moving a camera saves nothing by itself, and doesn’t hide that a save has failed', async () => {
  const { call, moveView, getRoot, getState } = openGarden();
  const look = (x: number) => moveView('garden', { x, y: 0, zoom: 1 });
  look(10);
  await pass(2000);
  expect([saved, getState().saveState]).toEqual([[], 'saved']);
  failure = new Error('conflict');
  call('Beete');
  vi.advanceTimersByTime(600);
  look(20);
  await pass(0);
  expect(getState().saveState).toBe('unsaved');
  failure = undefined;
  call('Rasen');
  await pass(600);
  look(30);
  await pass(2000);
  expect([saved, getRoot().view.x]).toEqual([['Rasen'], 30]);
});

test('a conflict stays visible after other notices', async () => {
  const { call, projects } = openGarden();
  failure = new Error('conflict');
  for (const title of ['Beete', 'Rasen']) {
    call(title);
    await pass(1000);
  }
  await vi.waitFor(() => expect(notices.getState().waiting.map(({ id }) => id)).toEqual(['conflict']));
  await projects.openNew();
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('Exportiere es');
  await pass(9000);
  expect(noticeInSight(notices.getState())?.id).toBe('conflict');
});
