import { expect, test } from 'vitest';
import { composeMoment } from '../../base/dates';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { storedDates } from '../board/stored-dates';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { structuredBodySummary } from '../element/text/structured-body';
import { newWorkPass } from '../element/text/work-pass';
import { workPassToolResult } from '../tool-records/work-pass-list';
import { boardToLegacyGraph } from './board-to-legacy-graph';

test('a board becomes a flat graph that keeps all texts', () => {
  const long = 'Titel '.repeat(25).trim();
  const board = frozen(
    boardOf(
      'board',
      [
        element('a', { x: 100, y: 50, text: long, body: 'Inhalt', status: 'progress', priority: true }),
        element('b', { x: 500, y: 50, tags: 'rot', url: 'https://example.org/', source: 'Buch' }),
        element('c', { text: long, body: 'x'.repeat(10_000) }),
        element('d', { body: 'Täglich', url: 'https://example.org/' }),
        element('e', { body: 'Kurs', tags: 'rot, gelb', ...composeMoment('2027-04-01', '10:30'), end: '2027-04-02' }),
      ],
      { edges: [connection('a', 'b', { label: 'führt zu' })] },
    ),
  );
  const { id, nodes, relations } = boardToLegacyGraph(board, (node) => ({
    text: node.id === 'd' ? '81,00 €' : '',
    dates: storedDates(node),
  }));
  expect([id, nodes.length]).toEqual(['board', 5]);
  expect(nodes[0]).toMatchObject({ label: long.slice(0, 120).trim(), notes: `${long}\n\nInhalt`, status: 'in-arbeit' });
  expect(nodes[1]).toMatchObject({ notes: '#rot\n\nhttps://example.org/', evidence: { source: 'Buch' } });
  expect(nodes[2]).toMatchObject({ x: 10, y: 10 });
  expect(nodes[3]!.notes).toBe('Täglich\n\n81,00 €\n\nhttps://example.org/');
  expect(nodes[4]).toMatchObject({ date: '2027-04-01', notes: 'Kurs\n\n10:30 – 2027-04-02\n\n#rot #gelb' });
  expect(relations).toMatchObject([{ from: 'a', to: 'b', label: 'führt zu' }]);
});

test('what a tool has written can be read again', () => {
  const pass = { ...newWorkPass(), title: 'Krug', artist: 'Ada' };
  const { body, source } = workPassToolResult(pass);
  const board = boardOf('board', [element('a', { body, source, tags: 'Kunst' })]);
  const [card] = graphToBoardTree(boardToLegacyGraph(board, () => ({ text: '', dates: {} }))).nodes;
  expect(structuredBodySummary(card!)).toContain('dOPUS · Krug');
});
