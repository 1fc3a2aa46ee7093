import { describe, expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { Chance, randomProject } from '../../testing/random-project';
import { richProject } from '../../testing/rich-project';
import { countNodes, listBoards } from '../board/board-path';
import { createBoard } from '../board/create';
import { isDefinitionBound } from '../board/node-definition';
import type { BoardDocument, BoardNode } from '../board/types';
import { boardTreeToGraph } from './board-tree-to-graph';
import { graphToBoardTree } from './graph-to-board-tree';
import { projectCore, stripProjectCore } from './strip-core';

/** All data that people can see: not the graph, the time of the last change, nor words, which follow the texts. */
const seen = (root: BoardDocument) =>
  JSON.stringify({ ...stripProjectCore(root), updatedAt: '' }, function (this: Partial<BoardNode>, field, value) {
    return field === 'word' && !isDefinitionBound(this) ? undefined : value;
  });
const stored = <T>(value: T): T => JSON.parse(JSON.stringify(value));

const PROJECTS = [richProject(), ...[1, 2, 3, 4, 5, 6].map((seed) => randomProject(seed, 25 * seed))];

describe.each(PROJECTS.map((project, index) => [index, project] as const))('project %i', (seed, root) => {
  const graph = boardTreeToGraph(root);

  test('is equal after a round trip, and is stored the same again', () => {
    const back = graphToBoardTree(stored(graph));
    expect(seen(back)).toBe(seen(root));
    const again = boardTreeToGraph(back);
    expect(projectCore(again)).toEqual(projectCore(graph));
    expect([again.nodes, again.relations]).toEqual([back.ruvCore?.nodes, back.ruvCore?.relations]);
    for (const part of ['nodes', 'relations', 'structure', 'history'] as const) {
      expect(again[part]).toBe(back.ruvCore?.[part]);
    }
  });

  test('keeps its objects, also when another part of the graph has changed', () => {
    const root = graphToBoardTree(graph);
    const back = graphToBoardTree({ ...boardTreeToGraph(root), title: 'Neu' });
    expect(seen(back)).toBe(seen({ ...root, title: 'Neu' }));
    const [before, after] = [listBoards(root), listBoards(back)];
    expect(after.slice(1)).toEqual(before.slice(1));
    for (const [index, board] of before.entries()) {
      expect(after[index]!.nodes).toBe(board.nodes);
      expect(after[index]!.edges).toBe(board.edges);
    }
  });

  test('after edits, cached results give the same graph as a new conversion', () => {
    const chance = new Chance(seed);
    let current = graphToBoardTree(graph);
    for (let step = 0; step < 8; step += 1) {
      current = editOne(current, chance);
      const quick = boardTreeToGraph(current);
      expect(quick).toEqual(boardTreeToGraph(stored(current)));
      // Every second step is saved.
      if (step % 2) current = { ...current, ruvCore: projectCore(quick) };
    }
    expect(countNodes(current)).toBeLessThan(countNodes(root));
  });
});

/** Changes, removes or swaps nodes on a random board, with their connections. */
function editOne(root: BoardDocument, chance: Chance): BoardDocument {
  const target = chance.pick(listBoards(root).filter(({ nodes }) => nodes.length > 3));
  const change = (board: BoardDocument): BoardDocument => {
    if (board !== target) return board.maps ? { ...board, maps: board.maps.map(change) } : board;
    const nodes = [...board.nodes];
    const index = chance.below(nodes.length - 1);
    const [one, other] = [nodes[index]!, nodes[index + 1]!];
    if (one.submapId || chance.next() < 0.4) nodes[index] = { ...one, x: one.x + 1, tags: 'neu' };
    else if (chance.next() < 0.3) nodes.splice(index, 2, other, one);
    else nodes.splice(index, 1);
    const ids = new Set(nodes.map(({ id }) => id));
    return { ...board, nodes, edges: board.edges.filter(({ from, to }) => ids.has(from) && ids.has(to)) };
  };
  return change(root);
}

test('data that only the graph has is kept', () => {
  const { ruvCore } = PROJECTS[0]!;
  expect(ruvCore?.project?.functionBlocks).toHaveLength(1);
  expect(projectCore(boardTreeToGraph(PROJECTS[0]!))).toEqual(ruvCore);
});

test('the size of a long drawing is estimated separately', () => {
  const points = Array.from({ length: 1000 }, (_, at) => ({ x: at, y: 1, pressure: 0.5 }));
  const stroke = { color: '#000000', width: 1, opacity: 1, brush: 'pen', points } as const;
  const strokes = Array.from({ length: 300 }, (_, at) => ({ id: `${at}`, ...stroke }));
  const back = graphToBoardTree(stored(boardTreeToGraph({ ...createBoard('Skizze'), strokes })));
  expect(back.strokes).toEqual(strokes);
});

test('the word of an element follows its text', () => {
  const word = {
    id: 'w',
    form: 'Bett',
    meaning: 'Möbel',
    kind: 'element',
    aliases: [],
    context: '',
    source: '',
  } as const;
  const root = boardOf('garden', [element('beet', { text: 'Beet', body: 'Im Garten', word })]);
  expect(graphToBoardTree(boardTreeToGraph(root)).nodes[0]!.word).toMatchObject({ form: 'Beet', meaning: 'Im Garten' });
});
