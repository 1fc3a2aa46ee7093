import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { validateBoardTree } from '../board/validate-tree';
import { addAnnotation } from './add-annotation';

test('a thought is anchored to its subject', () => {
  const board = frozen(boardOf('root', [element('x')]));
  const { nodes, edges } = validateBoardTree(addAnnotation(board, element('thought'), 'x', 'zu'));
  expect(nodes[1]).toMatchObject({ ruvKind: 'thought', noteFor: { board: 'root', element: 'x' } });
  expect(edges).toMatchObject([{ id: 'note-thought', from: 'thought', to: 'x', label: 'zu', style: 'thread' }]);

  const aboutAll = addAnnotation(board, element('thought'), undefined, 'zu');
  expect([aboutAll.nodes[1]!.noteFor, aboutAll.edges]).toEqual([{ board: 'root' }, []]);
  for (const anchor of ['thought', 'gone']) {
    expect(outcome(() => addAnnotation(board, element('thought'), anchor, 'zu'))).toBe('note-anchor');
  }
});
