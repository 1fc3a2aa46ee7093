import { expect, test } from 'vitest';
import { storedTexts } from '../../../model/board/stored-texts';
import { elementEntries } from '../../../model/edit/element-index';
import { createEditorElement } from '../../../model/editor/editor-element';
import { setFavorite } from '../../../model/element/marks';
import { BOARD_LIMITS } from '../../../model/records/limits';
import { listStandardOrder } from '../../../model/standard-orders/list-standard-order';
import { createStandardElement } from '../../../model/standard-orders/standard-elements';
import { boardOf, element } from '../../../testing/boards';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { contentsRequests } from '../../../ui/removing/contents-requests';
import { removeElement } from '../../../ui/removing/remove-element';
import { createStudio } from '../../core/studio';
import { type Canvas, canvasOf } from '../canvas';
import {
  deleteSelection,
  duplicateSelection,
  nestSelection,
  styleSelection,
  toggleLock,
  ungroupSelection,
} from './selection';

test('all selected cards get the same looks in one step, but locked ones and the others', async () => {
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const { store } = studio;
  store.setRoot(
    boardOf('root', [element('one'), element('two'), element('fixed', { locked: true }), element('other')]),
  );
  store.setState({ selection: ['one', 'two', 'fixed'] });
  const sizes = () => store.getBoard().nodes.map(({ fontSize }) => fontSize);
  const before = sizes();
  styleSelection(canvas, { fontSize: 40 });
  styleSelection(canvas, { fontSize: 44 });
  expect(sizes()).toEqual([44, 44, before[2], before[3]]);
  store.undo();
  expect(sizes()).toEqual(before);
  // It would take the place of what the next test waits for.
  await expect.poll(() => noticeInSight(notices.getState())).toBeDefined();
});

test('the copy of a work is deleted with its paragraphs, but nothing that was written in a locked one before it is unlocked', async () => {
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const { store } = studio;
  const { root, ref } = createEditorElement(boardOf('root', []), 'Work', null, true);
  store.setRoot(createEditorElement(root, 'Paragraph', ref, false).root);
  const cards = () => store.getBoard().nodes.map(({ text }) => text);
  store.setState({ selection: [ref.nodeId] });
  duplicateSelection(canvas);
  expect(cards()).toEqual(['Work', 'Paragraph', 'Work', 'Paragraph']);
  deleteSelection(canvas);
  expect(cards()).toEqual(['Work', 'Paragraph']);

  store.setState({ selection: [ref.nodeId] });
  toggleLock(canvas);
  deleteSelection(canvas);
  expect(cards()).toEqual(['Work', 'Paragraph']);
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('locked');
  noticeInSight(notices.getState())!.action!.run();
  store.setState({ selection: [ref.nodeId] });
  deleteSelection(canvas);
  expect(cards()).toEqual([]);
});

test('the steps of an order stay while another card opens it, and go back with the card that is brought back', async () => {
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const { store } = studio;
  const steps = { goal: 'Saturday', milestones: [{ id: 'milk', title: 'Milk', done: true }] };
  const list = createStandardElement(boardOf('root', []), 'projects', {
    text: 'Shop',
    body: 'Bring bags',
    record: steps,
  });
  const { submapId } = list.node;
  const second = element('second', { text: 'Shop', submapId }, 'map');
  store.setRoot(setFavorite({ ...list.root, nodes: [...list.root.nodes, second] }, list.ref, true));
  const known = () =>
    listStandardOrder(store.getRoot(), 'projects').map(({ node, standard: { goal, milestones } }) => [
      node.id,
      { goal, milestones },
    ]);
  const before = known();
  store.setState({ selection: [list.ref.nodeId] });
  deleteSelection(canvas);
  expect(known()).toEqual([['second', steps]]);
  expect(storedTexts(store.getBoard().nodes[0]!).body).toBe('Bring bags');
  store.undo();
  expect(known()).toEqual(before);
});

test.each<[where: string, remove: (canvas: Canvas) => void]>([
  ['on the free canvas', deleteSelection],
  ['where it is open', ({ studio: { host } }) => removeElement(host, { boardId: 'root', nodeId: 'Shop' })],
])('an order goes %s once one has said what becomes of the things in it', (_, remove) => {
  const studio = createStudio();
  const { store } = studio;
  const shop = element('Shop', { submapId: 'inside' }, 'map');
  store.setRoot(boardOf('root', [shop], { maps: [boardOf('inside', [element('Milk')])] }));
  store.setState({ selection: ['Shop'] });
  const names = () => elementEntries(store.getRoot()).map(({ node }) => node.id);
  remove(canvasOf(studio));
  expect(names()).toEqual(['Shop', 'Milk']);
  contentsRequests.getState().open!.answer('keep');
  expect(names()).toEqual(['Milk']);
});

test('what is kept of an order is selected, and the notice names the board that has taken the rest', () => {
  const studio = createStudio();
  const { store } = studio;
  const shop = element('Shop', { submapId: 'inside' }, 'map');
  const others = Array.from({ length: BOARD_LIMITS.nodes - 2 }, (_, at) => element(`${at}`, { x: at * 300, y: 7 }));
  const things = ['Milk', 'Bread', 'Eggs'].map((id) => element(id));
  store.setRoot(boardOf('root', [shop, ...others], { maps: [boardOf('inside', things)] }));
  store.setState({ selection: ['Shop'] });
  deleteSelection(canvasOf(studio));
  contentsRequests.getState().open!.answer('keep');
  expect(store.getState().selection).toEqual(['Milk']);
  expect(noticeInSight(notices.getState())?.more).toBe('What had no room there is in “Collection” (2).');
});

test('of several cards, the one that stays is named with the reason beside what was deleted', async () => {
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const { store } = studio;
  const thought = element('thought', { noteFor: { board: 'root', element: 'Milk' } });
  store.setRoot(boardOf('root', [element('Bread'), element('Milk'), thought]));
  store.setState({ selection: ['Bread', 'Milk'] });
  deleteSelection(canvas);
  expect(store.getBoard().nodes.map(({ id }) => id)).toEqual(['Milk', 'thought']);
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('Bread');
  expect(noticeInSight(notices.getState())?.more).toContain('Milk⁩: There’s a thought about this element.');
});

test('a group is dissolved without its locked cards, and the notice names the first of them', async () => {
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const { store } = studio;
  const group = 'frame';
  const nodes = [element(group, {}, 'frame'), element('Milk', { group }), element('Bread', { group, locked: true })];
  store.setRoot(boardOf('root', nodes));
  const ungroup = () => {
    store.setState({ selection: nodes.map(({ id }) => id) });
    ungroupSelection(canvas);
    return store
      .getBoard()
      .nodes.filter((node) => node.group)
      .map(({ id }) => id);
  };
  expect(ungroup()).toEqual(['Bread']);
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('Bread⁩: This element is locked.');
  noticeInSight(notices.getState())!.action!.run();
  expect(ungroup()).toEqual([]);
});

test('a locked card isn’t put into an order before it is unlocked, and the notice says why', async () => {
  const studio = createStudio();
  const canvas = canvasOf(studio);
  const { store } = studio;
  store.setRoot(boardOf('root', [element('open'), element('Fixed', { locked: true })]));
  const group = () => {
    store.setState({ selection: ['open', 'Fixed'] });
    nestSelection(canvas);
    return store.getBoard().nodes.map(({ id }) => id);
  };
  expect(group()).toEqual(['open', 'Fixed']);
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('Fixed⁩: This element is locked.');
  noticeInSight(notices.getState())!.action!.run();
  expect(group()).toHaveLength(1);
});
