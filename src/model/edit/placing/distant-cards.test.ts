import { expect, test } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import type { BoardNode } from '../../board/types';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../records/element-presentation';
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

test('orders that the map has put far away lie below the cards, unless somebody has moved them', () => {
  const frame = (id: string, col: number, fields: Partial<BoardNode> = {}) => {
    const looks = { ...DEFAULT_ELEMENT_PRESENTATION, frame: true, frameOrigin: { col, row: 0 } };
    return element(id, { x: col * 360, y: 0, w: 240, h: 180, elementPresentation: looks, ...fields }, 'map');
  };
  const nodes = [
    at('card', 0, 0),
    frame('near', 2),
    frame('music', 6),
    frame('moved', 12, { y: -24 }),
    frame('more', 18),
  ];
  expect(placesOf(withoutDistantCards(boardOf('root', nodes)).nodes)).toEqual([
    [0, 0],
    [720, 0],
    [0, 210],
    [4320, -24],
    [0, 420],
  ]);
});

test.each([
  ['a column that nobody has touched', Array.from({ length: 100 }, (_, index) => at(`n${index}`, 0, index * 210))],
  ['a card that was brought there', [...row, at('late', 48, 12_600)]],
  ['cards around which others were arranged', [...row, ...late, at('own', 300, 12_700)]],
])('%s stays as it is', (_, nodes) => {
  const root = boardOf('root', nodes);
  expect(withoutDistantCards(root)).toBe(root);
});
