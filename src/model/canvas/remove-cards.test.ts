import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { rootEntries } from '../edit/storage-boards';
import { BOARD_LIMITS } from '../records/limits';
import { removeCards } from './remove-cards';

test('on a full first board, finished tasks make way for what is kept of an order', () => {
  const done = { status: 'done', givenPlace: { x: 0, y: 0 } } as const;
  const tasks = Array.from({ length: BOARD_LIMITS.nodes - 1 }, (_, at) => element(`task ${at}`, done, 'task'));
  const card = element('to garden', { submapId: 'garden' }, 'map');
  const notes = [element('rose'), element('tulip'), element('spade')];
  const full = boardOf('root', [...tasks, card], { maps: [boardOf('garden', notes)] });
  const root = removeCards(full, [{ boardId: 'root', nodeId: card.id }], 'keep');
  expect(root.nodes.map(({ id }) => id)).toEqual(expect.arrayContaining(notes.map(({ id }) => id)));
  expect(rootEntries(root)).toHaveLength(tasks.length + notes.length);
});
