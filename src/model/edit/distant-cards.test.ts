import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import type { BoardNode } from '../board/types';
import { withoutDistantCards } from './distant-cards';

const at = (id: string, x: number, y: number) => element(id, { x, y, w: 240, h: 180 });
const row = Array.from({ length: 60 }, (_, index) => at(`n${index}`, index * 264, 0));
const late = [at('late', 0, 60 * 210), at('later', 0, 61 * 210)];
const placesOf = (nodes: readonly BoardNode[]) => nodes.map(({ x, y }) => [x, y]);

test('cards that were put far below an arranged board lie under it', () => {
  const inner = boardOf('inner', [...row, ...late]);
  const near = withoutDistantCards(boardOf('root', [late[0]!, ...row], { maps: [inner] }));
  expect(placesOf(near.nodes)).toEqual([[0, 210], ...placesOf(row)]);
  expect(placesOf(near.maps![0]!.nodes)).toEqual([...placesOf(row), [0, 210], [0, 420]]);
});

test.each([
  ['a column that nobody has touched', Array.from({ length: 100 }, (_, index) => at(`n${index}`, 0, index * 210))],
  ['a card that was brought there', [...row, at('late', 48, 12_600)]],
  ['cards around which others were arranged', [...row, ...late, at('own', 300, 12_700)]],
])('%s stays as it is', (_, nodes) => {
  const root = boardOf('root', nodes);
  expect(withoutDistantCards(root)).toBe(root);
});
