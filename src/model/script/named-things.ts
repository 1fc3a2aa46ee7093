import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import { listBoards, nodesById } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { isStorageFrame, storageBoardIds } from '../edit/storage-boards';
import { elementKindOf } from '../files/element-kind';
import { projectSectionOf } from '../graph/project-section';
import { structureOf } from '../graph/structure';
import { orderOf } from './graph-edits';

/** Something that programs refer to by id, with the name that people know. */
export type NamedThing = { id: string; name: string } & (
  | { type: 'element'; kind: ElementKind; order: string }
  | { type: 'order' | 'program' }
);

/** The elements, orders and programs of a project. The order with an empty id is the project itself. */
export const namedThings = memoizeWeak((root: BoardDocument): readonly NamedThing[] => {
  const graph = boardTreeToGraph(root);
  const { links, programs } = projectSectionOf(graph);
  const storage = storageBoardIds(root);
  const orders = structureOf(graph).orders.filter(({ id }) => !storage.has(id));
  const titles = new Map(orders.map(({ id, title }) => [id, title]));
  const boards = new Map(listBoards(root).map((board) => [board.id, board]));
  const elements = graph.nodes.flatMap(({ id, label }): NamedThing | [] => {
    const link = ownValue(links, id);
    const board = link && boards.get(link.board);
    const node = board && nodesById(board.nodes).get(link.local);
    if (!node || isStorageFrame(node)) return [];
    const kind = elementKindOf(node, ownValue(board.assets, node.assetId));
    return { type: 'element', id, name: label, kind, order: titles.get(orderOf(graph, id)) ?? '' };
  });
  return [
    ...elements,
    { type: 'order', id: '', name: root.title },
    ...orders.map(({ id, title }) => ({ type: 'order', id, name: title }) as const),
    ...programs.map(({ id, title }) => ({ type: 'program', id, name: title }) as const),
  ];
});

export const namesById = memoizeWeak(
  (root: BoardDocument): ReadonlyMap<string, string> => new Map(namedThings(root).map(({ id, name }) => [id, name])),
);
