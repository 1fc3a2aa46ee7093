import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { groupIntoSubMap } from '../canvas/group-nodes';
import { BOARD_LIMITS } from '../records/limits';
import { timesMade } from './creation-times';
import { editRoot } from './edit-root';
import { elementEntries } from './element-index';
import { moveElementsToOrder } from './move-elements';
import { placeNode } from './placing/place-node';

const cards = Array.from({ length: BOARD_LIMITS.nodes }, (_, at) => element(`card ${at}`));

test.each<[how: string, move: (root: BoardDocument) => BoardDocument]>([
  ['to a newer order', (root) => moveElementsToOrder(root, [{ boardId: 'root', nodeId: 'old' }], 'garden').root],
  ['into a new group', (root) => groupIntoSubMap(root, 'root', ['old'], 'Gruppe').root],
  [
    'because all boards are full',
    (root) => {
      const full = { ...root, nodes: [...root.nodes, ...cards.slice(2)], maps: [boardOf('garden', cards)] };
      return editRoot(full, (draft) => placeNode(draft, element('new'))).root;
    },
  ],
])('an element doesn’t become newer when it is moved: %s', (_, move) => {
  const createdAt = '2026-01-01T08:00:00.000Z';
  const way = element('way', { submapId: 'garden' }, 'map');
  const moved = move(boardOf('root', [element('old'), way], { createdAt, maps: [boardOf('garden', [])] }));
  const entry = elementEntries(moved).find(({ node }) => node.id === 'old')!;
  expect(entry.board.id).not.toBe('root');
  expect(timesMade(moved)(entry)).toBe(createdAt);
});
