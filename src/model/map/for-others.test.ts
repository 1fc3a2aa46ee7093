import { expect, test } from 'vitest';
import { boardOf, connection, element } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { hideOnMap } from '../edit/hidden-on-map';
import { setArchived } from '../element/marks';
import { changeCollection } from '../packages/remove-package';
import { hasPrivateTiles, publicBoard } from './for-others';

const stroke = { color: '#000000', width: 4, opacity: 1, brush: 'pen' } as const;
const line = (id: string, x: number) => ({ ...stroke, id, points: [{ x, y: 20 }] });

const page = boardOf('page', [element('rose'), element('letter', { x: 500 }), element('petal', { group: 'letter' })], {
  edges: [connection('rose', 'letter'), connection('rose', 'petal')],
  strokes: [line('on the rose', 20), line('on the letter', 520)],
});
const root = boardOf('root', [], { maps: [page], mainmap: { version: 1, theme: 'cream', publicMapId: 'page' } });

test('what was joined to an archived element or drawn on it stays private, too', () => {
  const shownOf = (project: BoardDocument) => {
    const { nodes, edges, strokes } = publicBoard(project)!;
    return [nodes, edges, strokes].map((parts) => parts.map(({ id }) => id));
  };
  expect(hasPrivateTiles(root)).toBe(false);
  expect(shownOf(root).flat()).toHaveLength(7);
  const archived = setArchived(root, { boardId: 'page', nodeId: 'letter' }, true);
  expect(hasPrivateTiles(archived)).toBe(true);
  expect(shownOf(archived)).toEqual([['rose', 'petal'], ['rose-petal'], ['on the rose']]);
  expect(publicBoard(archived)!.nodes[1]!.group).toBe('');
  // The archive shows it, too.
  const unlisted = changeCollection(root, { boardId: 'page', nodeId: 'letter' }, 'unlist');
  expect(shownOf(unlisted)).toEqual(shownOf(archived));
});

test('what was taken off the map stays private, but an order shows there all the same, and so others see it, too', () => {
  const order = element('garden', { submapId: 'inside' }, 'map');
  const project = { ...root, maps: [{ ...page, nodes: [...page.nodes, order], maps: [boardOf('inside', [])] }] };
  const { root: hidden } = editRoot(project, (draft) => hideOnMap(draft, 'page', ['rose', 'garden']));
  expect(publicBoard(hidden)!.nodes.map(({ id }) => id)).toEqual(['letter', 'petal', 'garden']);
});
