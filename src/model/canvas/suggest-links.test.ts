import { describe, expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import type { BoardDocument, BoardNode, NodeKind } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { dismissedSuggestions, dismissSuggestion, nearestUnlinkedNode, suggestLinks } from './suggest-links';

/** Elements of 100 × 100 units with the given gaps between them, in a row. */
function row(gap: number, fields: readonly Partial<BoardNode>[], kinds: readonly NodeKind[] = []): BoardDocument {
  const nodes = fields.map((more, i) =>
    element(`n${i}`, { text: '', x: i * (100 + gap), w: 100, h: 100, ...more }, kinds[i]),
  );
  return frozen(boardOf('root', nodes));
}

describe('suggested connections', () => {
  const far = 5000;
  test.each<[what: string, board: BoardDocument, reasons: string[] | undefined]>([
    ['99 units apart', row(99, [{}, {}]), ['distance']],
    ['100 units apart', row(100, [{}, {}]), undefined],
    ['one tag in common', row(far, [{ tags: 'rot, #Garten' }, { tags: 'garten' }]), ['tags']],
    ['one word in common', row(far, [{ text: 'Der neue Garten' }, { body: 'Garten zu' }]), undefined],
    ['two words in common', row(far, [{ text: 'Neuer Garten' }, { body: 'neuer Garten' }]), ['wording']],
    ['common words', row(far, [{ text: 'Dann nicht für mich' }, { body: 'Für dann: nicht mehr.' }]), undefined],
    ['common Arabic words', row(far, [{ text: 'هذا البيت على التل' }, { body: 'هذا الطريق على البحر' }]), undefined],
    ['one group', row(far, [{ group: 'g' }, { group: 'g' }]), ['grouping']],
    ['a frame', row(0, [{}, {}], ['note', 'frame']), undefined],
    ['a portal', row(0, [{}, {}], ['map', 'note']), undefined],
  ])('%s', (_, board, reasons) => {
    expect(suggestLinks(board)[0]?.reasons).toEqual(reasons);
  });

  test('end when the pair is connected or dismissed, also after the project was saved', () => {
    const board = row(10, [{}, {}]);
    expect(suggestLinks({ ...board, edges: [connection('n1', 'n0')] })).toEqual([]);
    const dismissed = dismissSuggestion(board, suggestLinks(board)[0]!);
    const stored = graphToBoardTree(boardTreeToGraph(dismissed));
    expect(suggestLinks(stored, dismissedSuggestions(stored))).toEqual([]);
    expect(dismissedSuggestions({ ...board, dismissed: { length: 3 } })).toEqual([]);
  });

  test('are five, those with the most reasons first', () => {
    const board = row(90, [{}, {}, {}, {}, {}, {}, { tags: 'a' }, { tags: 'a' }]);
    const suggestions = suggestLinks(board);
    expect(suggestions.map(({ id }) => id)).toEqual(['n6~n7', 'n0~n1', 'n1~n2', 'n2~n3', 'n3~n4']);
  });
});

test('the nearest element without a connection', () => {
  const board = row(47, [{}, {}, {}]);
  expect(nearestUnlinkedNode(board, 'n1')).toBe('n0');
  expect(nearestUnlinkedNode({ ...board, edges: [connection('n0', 'n1')] }, 'n1')).toBe('n2');
  expect(nearestUnlinkedNode(row(48, [{}, {}]), 'n1')).toBeUndefined();
  expect(nearestUnlinkedNode(board, 'gone')).toBeUndefined();
});
