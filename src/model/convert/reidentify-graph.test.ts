import { expect, test } from 'vitest';
import { randomProject } from '../../testing/random-project';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument } from '../board/types';
import { elementKey, elementRefId } from '../records/element-ref';
import type { MainmapDocument } from '../records/map/mainmap-document';
import { boardTreeToGraph } from './board-tree-to-graph';
import { graphToBoardTree } from './graph-to-board-tree';
import { reidentifyGraph } from './reidentify-graph';
import { stripProjectCore } from './strip-core';

test('a copied project never refers to its original', () => {
  const root = { ...randomProject(3, 60), id: 'original-root' };
  const text = JSON.stringify(root).replaceAll('board-0', root.id);
  const graph = boardTreeToGraph(JSON.parse(text));
  const copy = reidentifyGraph({ ...graph, project: { ...graph.project!, revision: 7 } }, 'copied-root');
  expect([copy.id, copy.project?.revision]).toEqual(['copied-root', 0]);
  expect(JSON.stringify(copy).includes(root.id)).toBe(false);
  const expected = { ...JSON.parse(text.replaceAll(root.id, copy.id)), updatedAt: '' };
  expect({ ...stripProjectCore(graphToBoardTree(copy)), updatedAt: '' }).toEqual(expected);
});

test('scopes, items and categories follow their board', () => {
  const mainmapOf = (id: string): MainmapDocument => {
    const ref = { boardId: id, nodeId: 'a' };
    const categories = { order: [id, '@x'], hidden: [], titles: { [id]: 'T' }, colors: {}, motifs: {} };
    const item = elementRefId(ref);
    return {
      ...{ version: 1, theme: 'cream', elementRefs: [ref], homeItems: ['a', item], pairedCategories: categories },
      priorityScopes: {
        [id]: { refs: [ref], ids: [item] },
        [`${id}/a`]: { refs: [], ids: [] },
        other: { refs: [], ids: [] },
      },
      cleanStart: { version: 1, bibCategoryId: id, hiddenRefs: [ref], previousCategories: categories },
      standardOrders: { version: 1, records: { [elementKey(ref)]: { favorite: true } } },
      spatial: { positions: { [item]: { col: 1, row: 1 } } },
    };
  };
  const rootWith = (id: string): BoardDocument => ({
    ...createBoard('T'),
    id,
    nodes: [createNode('note', 0, 0, { id: 'a' })],
    mainmap: mainmapOf(id),
  });
  const copy = reidentifyGraph(boardTreeToGraph(rootWith('old')), 'new');
  expect(copy.project?.canvas?.mainmap).toEqual(mainmapOf('new'));
  expect(copy.project?.links).toEqual({ a: { board: 'new', local: 'a' } });
});

test('items with too long ids are removed from the lists, and the copy is valid', () => {
  const nodeId = 'ü'.repeat(22);
  const mainmap: MainmapDocument = {
    ...{ version: 1, theme: 'cream' },
    homeItems: [elementRefId({ boardId: 'old', nodeId }), nodeId],
  };
  const root = { ...createBoard('T'), id: 'old', nodes: [createNode('note', 0, 0, { id: nodeId })], mainmap };
  const copy = graphToBoardTree(reidentifyGraph(boardTreeToGraph(root), 'new'.repeat(12)));
  expect(copy.mainmap?.homeItems).toEqual([nodeId]);
});
