import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { entriesByKey } from '../edit/element-index';
import { storageBoardIds } from '../edit/storage-boards';
import { fileOf, isOwn } from '../element/own';
import { elementKindOf } from '../files/element-kind';
import { projectSectionOf } from '../graph/project-section';
import { structureOf } from '../graph/structure';
import type { ProjectGraph } from '../graph/types';
import { elementKey } from '../records/element-ref';
import { orderOf } from './graph-edits';

/** Something that programs refer to by id, with the name that people know. */
export type NamedThing = { id: string; name: string } & (
  | { type: 'element'; kind: ElementKind; order: string }
  | { type: 'order' | 'program' }
);

/** The person's elements, orders and programs. The order with an empty id is the project itself. */
export const namedThings = memoizeWeak((root: BoardDocument): readonly NamedThing[] => {
  const graph = boardTreeToGraph(root);
  const { links, programs } = projectSectionOf(graph);
  const storage = storageBoardIds(root);
  const orders = structureOf(graph).orders.filter(({ id }) => !storage.has(id));
  const titles = new Map(orders.map(({ id, title }) => [id, title]));
  const entries = entriesByKey(root);
  const elements = graph.nodes.flatMap(({ id, label }): NamedThing | [] => {
    const link = ownValue(links, id);
    const entry = link && entries.get(elementKey({ boardId: link.board, nodeId: link.local }));
    if (!entry || !isOwn(root, entry)) return [];
    const kind = elementKindOf(entry.node, fileOf(entry));
    return { type: 'element', id, name: label, kind, order: titles.get(orderOf(graph, id)) ?? '' };
  });
  return [
    ...elements,
    { type: 'order', id: '', name: root.title },
    ...orders.map(({ id, title }) => ({ type: 'order', id, name: title }) as const),
    ...programs.map(({ id, title }) => ({ type: 'program', id, name: title }) as const),
  ];
});

/** The names of everything in a project that programs can refer to, by id. */
export const namesById = memoizeWeak((graph: ProjectGraph): ReadonlyMap<string, string> => {
  const titled = [...structureOf(graph).orders, ...projectSectionOf(graph).programs, { id: '', title: graph.title }];
  return new Map([
    ...graph.nodes.map(({ id, label }) => [id, label] as const),
    ...titled.map(({ id, title }) => [id, title] as const),
  ]);
});
