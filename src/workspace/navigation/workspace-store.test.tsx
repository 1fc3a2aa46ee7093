/*
 * Runs the workspace store against the real address, history and local storage of the test page.
 * Each test starts a store, changes pages, and compares its state with the address or with what
 * steps back restore. Steps back finish later, so rest is awaited before the state is read, and
 * the function returned by start is called at the end to detach the store.
 */
import { beforeEach, expect, test } from 'vitest';
import { boardOf } from '../../testing/boards';
import { rest, startAt } from '../../testing/history-steps';
import { pageHistory } from '../../ui/overlay/history';
import { listSlot } from '../../ui/overlay/trail';
import { createWorkspaceStore } from './workspace-store';

const garden = boardOf('garden', []);
/**
 * Every call builds a new store from the address and storage as they are now, which is how the
 * tests imitate a reload.
 */
const open = () => createWorkspaceStore(() => garden);
const ref = (nodeId: string) => ({ boardId: 'garden', nodeId });

beforeEach(async () => {
  localStorage.clear();
  await startAt();
});

test('each work has its own history entry, and the last one is remembered', async () => {
  const store = open();
  const stop = store.start();
  const place = () => `${store.getState().view} ${store.getState().work}`;
  store.goToView('order');
  // The second rose is already the current work and adds no entry. Order, rose and tulip therefore
  // make three entries above the atlas, and the loop below takes three steps.
  for (const id of ['rose', 'rose', 'tulip']) store.goToView('work-table', ref(id));
  expect(new URL(location.href).searchParams.get('work')).toBe('["garden","tulip"]');

  const way: string[] = [];
  while (store.back(false)) {
    await rest();
    way.push(place());
  }
  // Pages that aren't for a single work keep the last one, so rose stays in the state on order and
  // atlas.
  expect(way).toEqual(['work-table ["garden","rose"]', 'order ["garden","rose"]', 'atlas ["garden","rose"]']);
  stop();
  // The atlas address names no work, so this one comes from storage, where the step back to rose
  // had replaced tulip.
  expect(open().getState().work).toBe('["garden","rose"]');
});

test('repeated searches share one history entry', async () => {
  const store = open();
  const stop = store.start();
  // The first search pushes a page; the second finds the search page open and replaces its entry,
  // so one step back reaches the atlas.
  for (const text of ['Haus', 'Garten']) store.searchAtlas(text);
  expect(store.getState()).toMatchObject({ view: 'search', query: 'Garten' });
  expect(new URL(location.href).searchParams.get('q')).toBe('Garten');
  expect(open().getState()).toMatchObject({ view: 'search', query: 'Garten' });
  expect(store.back(false)).toBe(true);
  await rest();
  expect(store.getState().view).toBe('atlas');
  expect(store.back(false)).toBe(false);
  stop();
});

test.each([
  ['?map=search&q=Haus', { view: 'search', query: 'Haus' }],
  ['?map=line-messenger&connection=3ddb8bd3-eee6-4977-b8e5-9921586bb6af', { view: 'line-messenger' }],
  ['?map=work-table&work=%5B%22garden%22%2C%22rose%22%5D', { view: 'work-table', work: '["garden","rose"]' }],
])('%s opens with its details, and again after steps back', async (address, shown) => {
  await startAt(address);
  const store = open();
  const stop = store.start();
  expect([store.getState(), location.search]).toEqual([expect.objectContaining(shown), address]);
  // Adds an entry even when the work table is already open, since tulip is another work than rose.
  // With the search that makes two entries, matching the two steps back.
  store.goToView('work-table', ref('tulip'));
  store.searchAtlas('Garten');
  for (let steps = 0; steps < 2; steps++) {
    store.back(false);
    await rest();
  }
  expect([store.getState(), location.search]).toEqual([expect.objectContaining(shown), address]);
  stop();
});

test('what opens above a page stays open when the page has shown its element', async () => {
  const store = open();
  const stop = store.start();
  store.goToView('elements', ref('rose'));
  const slot = listSlot('panel');
  const hide = pageHistory.show(slot);
  pageHistory.open(slot, 'levels');
  // Clears only the field of the element in the current history entry, so the panel's value in the
  // same state survives.
  store.forgetEntry();
  expect([store.getState().entry, pageHistory.values(slot)]).toEqual([null, ['levels']]);
  pageHistory.back();
  await rest();
  expect([store.getState(), pageHistory.values(slot)]).toEqual([
    expect.objectContaining({ view: 'elements', entry: null }),
    [],
  ]);
  hide();
  stop();
});

test('invalid ids of works are ignored', async () => {
  // Both sources hold a bare id instead of a key like ["garden","rose"], so the fallback from
  // address to storage finds nothing either.
  localStorage.setItem('korvo_functional_view:garden:work', 'rose');
  await startAt('?map=work-table&work=rose');
  expect(open().getState()).toMatchObject({ view: 'work-table', work: undefined });
});

test('the search field is focused once, not on each later visit', () => {
  const store = open();
  const stop = store.start();
  store.goToView('home');
  store.askForSearch();
  expect(store.getState()).toMatchObject({ view: 'atlas', searchRequest: 1 });
  store.goToView('home');
  store.goToView('atlas');
  // Home reset the count from 1 to 0, and a plain return to the atlas doesn't raise it.
  expect(store.getState().searchRequest).toBe(0);

  // The results have a field of their own, with the word that one looks for.
  store.searchAtlas('Wasser');
  store.askForSearch();
  expect(store.getState()).toMatchObject({ view: 'search', query: 'Wasser', searchRequest: 1 });
  store.searchAtlas('Wasserfall');
  expect(store.getState()).toMatchObject({ view: 'search', searchRequest: 0 });
  stop();
});

test('a page requested during a step back opens after it', async () => {
  const store = open();
  const stop = store.start();
  store.goToView('home');
  store.back(false);
  // Waits until the step from home has arrived at the atlas, and is then pushed above it. That is
  // why the next step back leads to the atlas and not to home.
  store.goToView('upload-media');
  await rest();
  expect(store.getState().view).toBe('upload-media');
  expect(new URL(location.href).searchParams.get('map')).toBe('upload-media');
  store.back(false);
  await rest();
  expect(store.getState().view).toBe('atlas');
  stop();
});
