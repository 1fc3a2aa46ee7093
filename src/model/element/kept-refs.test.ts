import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { duplicateNodes } from '../canvas/duplicate-nodes';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { findElement } from '../edit/element-index';
import { moveElementsToOrder } from '../edit/move-elements';
import { type ElementRef, elementKey, parseElementKey } from '../records/element-ref';
import { removeElements } from '../removing/removed-orders';
import { followRefs, keepRefs, lastingKey } from './kept-refs';

const at = (boardId: string, nodeId: string) => ({ boardId, nodeId });
/** As another window has saved it. */
const storedBy = (root: BoardDocument) => graphToBoardTree(structuredClone(boardTreeToGraph(root)));
const moveTo = (boardId: string, ref: ElementRef) => (root: BoardDocument) =>
  moveElementsToOrder(root, [ref], boardId).root;

/** A garden with a rose, and its copy, in which the rose has the same node id. */
function gardens() {
  const garden = boardOf('garden', [element('rose'), element('rake')]);
  const shed = boardOf('shed', [element('saw')]);
  const nodes = [element('toGarden', { submapId: 'garden' }, 'map'), element('toShed', { submapId: 'shed' }, 'map')];
  const { root } = duplicateNodes(boardOf('root', nodes, { maps: [garden, shed] }), 'root', ['toGarden']);
  const copy = root.maps!.find(({ nodes, id }) => id !== 'garden' && nodes[0]?.id === 'rose')!.id;
  return { root: storedBy(root), rose: at('garden', 'rose'), copied: at(copy, 'rose') };
}

const { root: start, rose, copied } = gardens();

test.each<[string, (root: BoardDocument) => BoardDocument, expected: { rose: string | null; copied: string | null }]>([
  ['nothing changes', (root) => root, { rose: 'garden', copied: copied.boardId }],
  ['it is moved', moveTo('shed', rose), { rose: 'shed', copied: copied.boardId }],
  ['another window moves it', (root) => storedBy(moveTo('shed', rose)(root)), { rose: 'shed', copied: copied.boardId }],
  ['the copy is moved', moveTo('root', copied), { rose: 'garden', copied: 'root' }],
  ['both are moved', (root) => moveTo('shed', copied)(moveTo('shed', rose)(root)), { rose: 'shed', copied: 'shed' }],
  [
    'they change places',
    (root) => moveTo('garden', copied)(moveTo('shed', rose)(root)),
    { rose: 'shed', copied: 'garden' },
  ],
  ['it is deleted', (root) => removeElements(root, [rose], 'keep'), { rose: null, copied: copied.boardId }],
  ['the copy is deleted', (root) => removeElements(root, [copied], 'keep'), { rose: 'garden', copied: null }],
])('when %s, what was kept leads to the same element, and never to its copy', (_, change, expected) => {
  const kept = keepRefs(start, { rose, list: [elementKey(copied)] });
  const changed = change(start);
  const { rose: original, list } = followRefs(changed, kept);
  const copy = parseElementKey(list[0]!);
  const boardOf = (ref: ElementRef) => (findElement(changed, ref) ? ref.boardId : null);
  expect({ rose: boardOf(original), copied: boardOf(copy) }).toEqual(expected);
  // After a step back, whatever was kept since leads to its former place.
  if (expected.rose) expect(followRefs(start, keepRefs(changed, original))).toEqual(rose);
  if (expected.copied) expect(followRefs(start, keepRefs(changed, copy))).toEqual(copied);
  expect(lastingKey(changed, original)).toBe(lastingKey(start, rose));
});

test('data in which nothing has moved stays the same object, and so does what is no reference', () => {
  const kept = keepRefs(start, { ref: rose, text: '["", "a"]', date: `${elementKey(rose)}@2027-01-05` });
  const followed = followRefs(start, kept);
  expect(followed).toEqual({ ref: rose, text: '["", "a"]', date: `${elementKey(rose)}@2027-01-05` });
  expect(followRefs(start, kept)).toBe(followed);
  const moved = moveTo('shed', rose)(start);
  expect(followRefs(moved, kept).date).toBe('["shed","rose"]@2027-01-05');
  expect(followRefs(moved, kept)).toBe(followRefs({ ...moved }, kept));
});

test('what former versions have kept without an id is found, too', () => {
  expect(followRefs(moveTo('shed', rose)(start), rose)).toEqual(at('shed', 'rose'));
  expect(followRefs(start, at('garden', 'tulip'))).toEqual(at('garden', 'tulip'));
});
