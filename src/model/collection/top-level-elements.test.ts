import { expect, test, vi } from 'vitest';
import { DAY_LENGTH } from '../../base/dates';
import { boardOf, element } from '../../testing/boards';
import { stopClock } from '../../testing/stop-clock';
import type { BoardDocument } from '../board/types';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { createEditorElement } from '../editor/editor-element';
import { buildOrderBoard } from '../order-table/order-board';
import { BOARD_LIMITS } from '../records/limits';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { createStandardElement } from '../standard-orders/standard-elements';
import { listTopLevelElements, moveTopLevelEntry } from './top-level-elements';

const titles = (root: BoardDocument) => listTopLevelElements(root).map(({ title }) => title);
const refTo = (root: BoardDocument, title: string) =>
  listTopLevelElements(root).find((item) => item.title === title)!.ref;

/** One element a day: works, which are folders, and notes. */
const write = (root: BoardDocument, ...names: string[]): BoardDocument =>
  names.reduce((before, name) => {
    vi.setSystemTime(Date.now() + DAY_LENGTH);
    return createEditorElement(before, name, null, name.startsWith('work')).root;
  }, root);

test('new elements move no others, also when they lie between old ones in a project with several boards', () => {
  stopClock();
  const cards = Array.from({ length: BOARD_LIMITS.nodes - 2 }, (_, at) => element(`card ${at}`));
  const full = write(boardOf('root', cards), 'work 1', 'work 2', 'note 1', 'work 3');
  const withGaps = removeNodesEverywhere(full, [
    { boardId: 'root', nodeId: 'card 0' },
    { boardId: 'root', nodeId: 'card 1' },
  ]);
  const root = write(withGaps, 'work 4', 'note 2');
  expect(refTo(root, 'work 4').boardId, 'on the first board').toBe('root');
  expect(titles(root)).toEqual(['work 1', 'work 2', 'work 3', 'work 4', 'note 2', 'note 1']);
  expect(listStandardOrder(root, 'notes')[0]!.node.text).toBe('note 2');

  const tiles = [...buildOrderBoard(withGaps).nodes];
  expect(tiles).toHaveLength(3);
  const { nodes } = buildOrderBoard(root);
  expect(tiles.map(([key]) => nodes.get(key)!.point)).toEqual(tiles.map(([, { point }]) => point));
});

test('new notes come below the folders of projects, too', () => {
  stopClock();
  const house = createStandardElement(write(boardOf('root', []), 'work 1'), 'projects', { text: 'house' }).root;
  expect(titles(write(house, 'note 1', 'note 2'))).toEqual(['work 1', 'house', 'note 2', 'note 1']);
});

test('what the person has moved stays there, and new elements find their usual place below it', () => {
  stopClock();
  const before = write(boardOf('root', []), 'work 1', 'note 1', 'work 2', 'work 3');
  const sorted = moveTopLevelEntry(before, refTo(before, 'work 3'), -2);
  expect(titles(sorted)).toEqual(['work 3', 'work 1', 'work 2', 'note 1']);
  expect(titles(write(sorted, 'work 4', 'note 2'))).toEqual([
    ...['work 3', 'work 1', 'work 2', 'work 4'],
    ...['note 2', 'note 1'],
  ]);
  const last = moveTopLevelEntry(sorted, refTo(sorted, 'work 1'), 2);
  expect(titles(write(last, 'work 4'))).toEqual(['work 3', 'work 2', 'note 1', 'work 1', 'work 4']);
});
