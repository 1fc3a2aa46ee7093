import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import type { BoardDocument, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { editRoot } from '../edit/edit-root';
import { elementEntries } from '../edit/element-index';
import { layOutCards } from '../edit/placing/lay-out-cards';
import { placeNode } from '../edit/placing/place-node';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { rootEntries, STORAGE_FRAME_SOURCE } from '../edit/storage-boards';
import { BOARD_LIMITS } from '../records/limits';
import { addNode } from './add-node';
import { placeNodes } from './canvas-changes';
import { duplicateNodes } from './duplicate-nodes';
import { frameNodes } from './frame-nodes';
import { makeWayForCards } from './make-way';

/** Tasks from the agenda: nobody has put them anywhere. */
const done = { kind: 'task', status: 'done', x: 0, y: 0, givenPlace: { x: 0, y: 0 } } as const;
const cards = (count: number, fields: Partial<BoardNode> = {}) =>
  Array.from({ length: count }, (_, at) => element(`${fields.kind ?? 'note'} ${at}`, fields));

/** Adds a card to the free canvas, and says on which board it lies. */
function addCard(root: BoardDocument, text: string) {
  const place = { point: { x: 0, y: 0 }, locale: 'de', inSight: true } as const;
  const { root: next, value } = editRoot(root, (draft) => addNode(draft, 'root', 'note', { text }, place));
  return { root: next, boardId: value.boardId };
}

const names = ({ nodes }: BoardDocument) => nodes.map(({ text }) => text);

test('a board full of finished tasks still takes cards, and all lists keep the tasks', () => {
  const notes = BOARD_LIMITS.nodes - 4;
  const full = boardOf('root', [...cards(3, done), ...cards(notes)]);
  // The next one goes on on a storage board, whose portal takes the last place.
  const { root } = editRoot(full, (draft) => placeNode(draft, element('later')));
  expect(root.nodes).toHaveLength(BOARD_LIMITS.nodes);

  const first = addCard(root, 'milk');
  expect(first.boardId).toBe('root');
  expect(names(first.root).slice(0, 2), 'the oldest has left').toEqual(['task 1', 'task 2']);
  const second = duplicateNodes(first.root, 'root', ['task 1']).root;
  expect(names(second).slice(0, 2), 'a copy needs room, too').toEqual(['task 1', 'note 0']);
  const third = frameNodes(second, 'root', ['note 0', 'note 1'], 'bread').root;
  const all = elementEntries(third).map(({ node }) => node.text);
  expect(all).toEqual(expect.arrayContaining(['task 0', 'task 1', 'task 2', 'later', 'milk', 'bread']));

  expect(() => addCard(third, 'eggs'), 'nothing else is finished').toThrow('limit');
  expect(names(third).filter((name) => name.startsWith('note'))).toHaveLength(notes);
  const emptied = removeNodesEverywhere(third, [{ boardId: 'root', nodeId: 'note 7' }]);
  expect(addCard(emptied, 'eggs').boardId, 'in place of a removed one').toBe('root');
});

test('as many cards make way as new ones come, also when a storage board can’t take them all', () => {
  const storage = boardOf('storage', cards(190));
  const portal = element('to storage', { submapId: 'storage', source: STORAGE_FRAME_SOURCE, locked: true }, 'frame');
  const full = boardOf('root', [...cards(BOARD_LIMITS.nodes - 1, done), portal], { maps: [storage] });
  const { root } = editRoot(full, (draft) => makeWayForCards(draft, 'root', 30));
  expect(root.nodes).toHaveLength(BOARD_LIMITS.nodes - 30);
  expect(rootEntries(root)).toHaveLength(rootEntries(full).length);
});

test('tasks that the canvas has laid out make way, but none that somebody has put or moved somewhere', () => {
  const notes = cards(BOARD_LIMITS.nodes - 5, { x: 900, y: 900 });
  const written = element('written here', { kind: 'task', status: 'done', x: 40, y: 40 });
  const laid = layOutCards(boardOf('root', [written, ...cards(3, done), ...notes]));
  const [, moved] = laid.nodes;
  const full = validateBoardTree(placeNodes(laid, { [moved!.id]: { x: moved!.x + 10, y: moved!.y } }));

  const { root, boardId } = addCard(full, 'milk');
  expect(names(root).slice(0, 3)).toEqual(['written here', 'task 0', 'task 2']);
  expect(boardId).toBe('root');
});

test('cards that were laid out before their places were remembered make way, too', () => {
  const written = element('written here', { kind: 'task', status: 'done', x: -900, y: 900 });
  const laid = layOutCards(boardOf('root', [written, ...cards(BOARD_LIMITS.nodes - 2, done)]));
  const former = { ...laid, nodes: laid.nodes.map((node) => ({ ...node, givenPlace: undefined })) };
  let root: BoardDocument = former;
  for (let count = 0; count < 30; count += 1) {
    const added = addCard(root, 'milk');
    expect(added.boardId).toBe('root');
    root = added.root;
  }
  expect(names(root)).toContain('written here');
});

test('on a board with room nothing leaves', () => {
  const { root } = addCard(boardOf('root', cards(3, done)), 'milk');
  expect(names(root)).toEqual(['task 0', 'task 1', 'task 2', 'milk']);
});
