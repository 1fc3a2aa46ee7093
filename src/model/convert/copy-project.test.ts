import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { randomProject } from '../../testing/random-project';
import { listBoards } from '../board/board-path';
import type { NoteAnchor } from '../board/types';
import { copyProject } from './copy-project';

test('a copy is the same project with its own id', () => {
  for (let seed = 1; seed <= 6; seed += 1) {
    const root = randomProject(seed, 20 * seed);
    const copy = copyProject(root);
    expect(copy.id).not.toBe(root.id);
    expect(copy.ruvCore).toMatchObject({ id: copy.id, project: { revision: 0 } });
    const boards = new Set(listBoards(root).map(({ id }) => id));
    const withoutLostPlaces = (key: string, value: NoteAnchor) =>
      key === 'noteFor' && !boards.has(value.board) ? undefined : value;
    const { createdAt, updatedAt } = root;
    const renamed = JSON.stringify({ ...copy, createdAt, updatedAt, ruvCore: undefined }).replaceAll(copy.id, root.id);
    const original = JSON.stringify({ ...root, ruvCore: undefined });
    expect(JSON.parse(renamed)).toEqual(JSON.parse(original, withoutLostPlaces));
  }
});

test('a copied note loses an anchor outside the copy', () => {
  const bed = element('bed');
  const board = boardOf('shed', [
    bed,
    element('inside', { noteFor: { board: 'shed', element: 'bed' } }),
    element('outside', { noteFor: { board: 'garden' } }),
  ]);
  const copy = copyProject(board);
  expect(copy.nodes.map(({ noteFor }) => noteFor)).toEqual([undefined, { board: copy.id, element: 'bed' }, undefined]);
});
