import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BoardDocument } from '../../model/board/types';
import { removeNodesEverywhere } from '../../model/edit/removing/remove-nodes';
import { changePrograms, storedPrograms } from '../../model/script/stored-programs';
import { boardOf, element } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import { noStep } from '../../ui/change-project';
import { closeNotices, noticeInSight, notices, showNotice } from '../../ui/notices/notices';
import { offerUndo } from '../../ui/notices/offer-undo';
import { openMap } from './open-map';
import { openSubBoard } from './open-sub-board';
import { takeBack } from './undo/take-back';

const bed = element('bed', { text: 'Beet' });
const garden = boardOf('garden', [bed, element('shed', { submapId: 'shed-board' }, 'map')], {
  title: 'Garten',
  maps: [boardOf('shed-board', [element('rake')], { title: 'Schuppen' })],
});
const titled = (title: string) => (root: BoardDocument) => ({ ...root, title });

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(async () => {
  vi.useRealTimers();
  // The sentence about an undo comes a moment later.
  await vi.dynamicImportSettled();
  notices.setState({ waiting: [], passing: undefined });
});

test('changes with the same key are one step if no pause is longer than 700 ms', () => {
  const { getRoot, getBoard, changeBoard, undo, redo, getState } = studioFor(garden);
  for (const [title, pause] of [
    ['G', 500],
    ['Ga', 500],
    ['Gar', 800],
    ['Gart', 0],
  ] as const) {
    changeBoard(titled(title)(getBoard()), 'title');
    vi.advanceTimersByTime(pause);
  }
  expect(getRoot().title).toBe('Gart');
  undo();
  expect(getRoot().title).toBe('Gar');
  undo();
  expect(getRoot().title).toBe('Garten');
  redo();
  redo();
  expect(getRoot().title).toBe('Gart');
  undo();
  changeBoard(titled('Hof')(getBoard()));
  expect(getState().history.future).toEqual([]);
});

test('keeps 40 steps; a correction joins the previous step', () => {
  const { getRoot, changeDocument, undo } = studioFor(garden);
  for (let count = 1; count <= 45; count += 1) changeDocument({ ...getRoot(), title: `${count}` });
  changeDocument({ ...getRoot(), title: 'corrected' }, 'join');
  undo();
  expect(getRoot().title).toBe('44');
  for (let count = 0; count < 50; count += 1) undo();
  expect(getRoot().title).toBe('5');
});

test('an invalid root is never committed', async () => {
  const { getRoot, getBoard, changeBoard } = studioFor(garden);
  const before = getRoot();
  const far = {
    ...getBoard(),
    nodes: before.nodes.map((node) => (node === before.nodes[0] ? { ...node, x: 200_000 } : node)),
  };
  expect(changeBoard(far)).toBe(false);
  expect(getRoot()).toBe(before);
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('Beet');
  expect(changeBoard({ ...getBoard(), title: 'Hof' })).not.toBe(false);
  expect(getRoot().title).toBe('Hof');
});

test('late changes go to their own board, or are dropped', () => {
  const { getRoot, getBoard, changeBoard, changeDocument, openBoard } = studioFor(garden);
  openBoard('shed-board');
  const shed = getBoard();
  openBoard('garden');
  changeBoard({ ...shed, title: 'Hütte' });
  expect([getRoot().title, getRoot().maps![0]!.title]).toEqual(['Garten', 'Hütte']);
  for (const change of [changeBoard, changeDocument]) {
    expect(change(boardOf('kitchen', []))).toBe(false);
    expect(getRoot().id).toBe('garden');
  }
});

test('what the app creates when something first opens is no step, and undo leaves it', () => {
  const { studio, getRoot, getBoard, changeBoard, openBoard, undo, redo } = studioFor(garden);
  const names = () => getRoot().nodes.map(({ text }) => text);
  const write = (text: string) => changeBoard({ ...getRoot(), nodes: [...getRoot().nodes, element(text, { text })] });
  openSubBoard(studio, bed);
  expect(studio.store.getState().history.past).toEqual([]);
  openBoard('garden');
  write('Rasen');
  write('Teich');
  undo();
  openMap(studio);
  const map = getBoard().id;
  expect(names()).toEqual(['Beet', 'shed', 'Rasen', 'My map']);
  undo();
  expect([names(), getBoard().id]).toEqual([['Beet', 'shed', 'My map'], map]);
  redo();
  redo();
  expect([names().toSorted(), getBoard().id]).toEqual([['Beet', 'My map', 'Rasen', 'Teich', 'shed'], map]);
});

test('successive changes that are no steps are kept as one, and stay with all that undo and redo bring back', () => {
  const { getRoot, getState, changeDocument, undo, redo } = studioFor(garden);
  const pan = (...places: number[]) => {
    for (const x of places) {
      const nodes = getRoot().nodes.map((node) => (node.id === bed.id ? { ...node, x } : node));
      changeDocument({ ...getRoot(), nodes }, noStep());
    }
  };
  const seen = () => [getRoot().title, getRoot().nodes[0]!.x];
  changeDocument(titled('G')(getRoot()));
  pan(10, 20, 30);
  changeDocument(titled('Ga')(getRoot()));
  pan(40, 50);
  expect(getState().history.others).toHaveLength(2);
  undo();
  expect(seen()).toEqual(['G', 50]);
  pan(60);
  undo();
  expect(seen()).toEqual(['Garten', 60]);
  pan(70);
  redo();
  redo();
  expect(seen()).toEqual(['Ga', 70]);
});

test('undo and redo skip what changes nothing since another window has deleted its element', () => {
  const { getRoot, changeDocument, takeVersion, undo, redo, getState } = studioFor(garden);
  const nodesTitled = (text: string) => getRoot().nodes.map((node) => (node.id === 'bed' ? { ...node, text } : node));
  changeDocument({ ...getRoot(), title: 'Hof' });
  changeDocument({ ...getRoot(), nodes: nodesTitled('Hochbeet') });
  const stored = removeNodesEverywhere(getRoot(), [{ boardId: 'garden', nodeId: 'bed' }]);
  takeVersion(structuredClone(stored), '', takeBack);
  undo();
  expect([getRoot().title, getRoot().nodes.map(({ id }) => id)]).toEqual(['Garten', ['shed']]);
  redo();
  expect(getRoot().title).toBe('Hof');
  redo();
  expect([getRoot().title, getState().history.future]).toEqual(['Hof', []]);
});

test('undo brings a removed program back, and takes no element along', () => {
  const store = studioFor(boardOf('garden', [element('beet')]));
  store.commit({ ...store.getRoot(), nodes: [...store.getRoot().nodes, element('baum')] });
  const program = { id: 'lauf', title: 'Lauf', source: 'PRINT 1' };
  store.commit(changePrograms(store.getRoot(), () => [program]));
  store.commit(changePrograms(store.getRoot(), () => []));
  store.undo();
  expect(storedPrograms(store.getRoot())).toEqual([program]);
  expect(store.getRoot().nodes).toHaveLength(2);
});

test('undoing an element closes its board', () => {
  const { studio, getRoot, getBoard, changeBoard, undo } = studioFor(garden);
  const lawn = element('lawn', { text: 'Rasen' });
  changeBoard({ ...getRoot(), nodes: [...getRoot().nodes, lawn] });
  openSubBoard(studio, lawn);
  expect(getBoard().title).toBe('Rasen');
  undo();
  expect(getBoard().id).toBe('garden');
  expect(getRoot().maps!.map(({ title }) => title)).toEqual(['Schuppen']);
});

test('undo says what it has changed, with the way back, and only to screen readers what one could see on the canvas', async () => {
  const { getRoot, getBoard, changeBoard, undo, openBoard, moveView, setState } = studioFor(garden);
  const said = () => noticeInSight(notices.getState());
  const untilSaid = (text: string) => expect.poll(() => said()?.text).toBe(text);
  const write = (text: string, x: number) =>
    changeBoard({ ...getBoard(), nodes: [...getBoard().nodes, element(text, { text, x, y: 0 })] });
  setState({ viewMode: 'canvas' });
  write('Rasen', 0);
  showNotice({ text: 'No room for the photo.' });
  undo();
  await expect.poll(() => notices.getState().spoken.text).toBe('Removed again: Rasen');
  expect(said(), 'a notice that stands there stays').toMatchObject({ text: 'No room for the photo.' });
  write('Teich', 50_000);
  undo();
  // The canvas may note its camera, or where it has laid new cards, before the sentence comes.
  moveView('garden', { x: 5, y: 5, zoom: 1 });
  await untilSaid('Removed again: Teich');
  said()!.action!.run();
  expect(getRoot().nodes.at(-1)!.text).toBe('Teich');
  await untilSaid('Back again: Teich');

  openBoard('shed-board');
  write('Harke', 0);
  openBoard('garden');
  undo();
  await untilSaid('Removed again: Harke');
});

test('what an undo has changed is not said after the notice that has named it, nor in place of a newer one', async () => {
  const { getRoot, commit, changeDocument, undo, redo } = studioFor(garden);
  const said = async () => {
    await vi.dynamicImportSettled();
    return noticeInSight(notices.getState())?.text;
  };
  offerUndo('Removed · Beet', commit({ ...getRoot(), nodes: getRoot().nodes.slice(1) }));
  notices.getState().passing!.action!.run();
  closeNotices(({ text }) => text === 'Removed · Beet');
  expect(await said()).toBeUndefined();
  redo();
  showNotice({ text: 'The file has arrived.' });
  expect(await said()).toBe('The file has arrived.');

  commit({ ...getRoot(), nodes: [element('lawn', { text: 'Rasen' }), { ...bed, text: 'Hochbeet' }] });
  const moved = getRoot().nodes.map((node) => ({ ...node, x: node.id === 'bed' ? 90 : node.x }));
  offerUndo('Moved · Hochbeet', commit({ ...getRoot(), nodes: moved }));
  changeDocument(removeNodesEverywhere(getRoot(), [{ boardId: 'garden', nodeId: 'bed' }]), noStep());
  notices.getState().passing!.action!.run();
  await said();
  const texts = getRoot().nodes.map(({ text }) => text);
  expect(texts, 'not the step before, when another window has removed what the notice had named').toEqual(['Rasen']);
  undo();
  expect(await said()).toContain('Rasen');
});

test('an offer to undo is about one change, also beside others with the same key, and ends with the next one', () => {
  const { getRoot, commit, undo } = studioFor(garden);
  const rename = (title: string) => commit({ ...getRoot(), title }, 'title');
  const takeBack = () => notices.getState().passing!.action!.run();
  for (const title of ['G', 'Ga', 'Gar']) offerUndo('Renamed', rename(title));
  takeBack();
  expect(getRoot().title).toBe('Ga');
  undo();
  expect(getRoot().title, 'the others are one step').toBe('Garten');
  offerUndo('Renamed', rename('Hof'));
  rename('Wiese');
  takeBack();
  expect(getRoot().title).toBe('Wiese');
});

test('an offer to undo also stands when the app adds something by itself during the change', () => {
  const { getRoot, commit, subscribe } = studioFor(garden);
  const stop = subscribe(({ root }) => {
    if (root.background === 'dots') commit({ ...root, background: 'cork' }, noStep());
  });
  const step = commit({ ...getRoot(), title: 'Hof' });
  stop();
  expect(step?.isLast()).toBe(true);
  step!.undo();
  expect(getRoot()).toMatchObject({ title: 'Garten', background: 'cork' });
});

test('an equal copy of the project is no step, and leaves what can be done again', () => {
  const { getRoot, commit, undo, redo } = studioFor(garden);
  commit({ ...getRoot(), title: 'Hof' });
  undo();
  expect(commit(structuredClone(getRoot()))).toBeUndefined();
  redo();
  expect(getRoot().title).toBe('Hof');
});

test('removing an element is a change too: the project says when it was last changed', () => {
  const { getRoot, changeDocument } = studioFor({ ...garden, updatedAt: '2026-01-10T09:00:00.000Z' });
  const { id, nodes } = getRoot();
  vi.setSystemTime('2026-01-14T09:00:00.000Z');
  changeDocument(removeNodesEverywhere(getRoot(), [{ boardId: id, nodeId: nodes[0]!.id }]));
  expect(getRoot().nodes).toHaveLength(nodes.length - 1);
  expect(getRoot().updatedAt).toBe('2026-01-14T09:00:00.000Z');
});

test('moving a camera is no change: it keeps redo, an offer to undo, and the time of the last change', () => {
  const { getRoot, getBoard, changeBoard, undo, moveView, hasSameContent, getState } = studioFor(garden);
  changeBoard(titled('Hof')(getBoard()));
  undo();
  const before = getRoot();
  const { history } = getState();
  moveView('shed-board', { x: 500_000, y: -20, zoom: 0.5 });
  expect(getRoot().maps![0]!.view).toEqual({ x: 400_000, y: -20, zoom: 0.5 });
  expect(getRoot().updatedAt).toBe(before.updatedAt);
  expect(getState().history).toBe(history);
  expect(hasSameContent(getRoot(), before)).toBe(true);
  changeBoard(titled('Wiese')(getBoard()));
  expect(hasSameContent(getRoot(), before)).toBe(false);
});
