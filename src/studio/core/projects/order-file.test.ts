import { expect, test } from 'vitest';
import { setArchived } from '../../../model/element/marks';
import { boardOf, element } from '../../../testing/boards';
import { orderFile } from './order-file';

test('an order that is taken to another device keeps what was archived, and all thoughts', () => {
  const nodes = [
    element('rose'),
    element('former'),
    element('thought', { noteFor: { board: 'root', element: 'rose' } }),
  ];
  const root = setArchived(boardOf('root', nodes), { boardId: 'root', nodeId: 'former' }, true);
  expect(orderFile(root, root, 'de').nodes.map(({ label }) => label)).toEqual(['rose', 'former', 'thought']);
});
