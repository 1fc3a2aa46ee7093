import { expect, test } from 'vitest';
import { countBoards, countNodes } from '../model/board/board-path';
import { randomProject } from './random-project';

test('the same seed gives the same project, of the requested size', () => {
  expect(randomProject(1, 60)).toEqual(randomProject(1, 60));
  const full = randomProject(2, 4000);
  expect([countBoards(full), countNodes(full)]).toEqual([64, 4000]);
});
