import { isPlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import { plainTitle } from '../board/shown-title';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { nodeLabel } from '../convert/graph-node';
import { entriesByKey } from '../edit/element-index';
import { storageBoardIds } from '../edit/storage-boards';
import { fileOf, isOwn } from '../element/own';
import { elementKindOf } from '../files/element-kind';
import { projectSectionOf } from '../graph/project-section';
import { structureOf } from '../graph/structure';
import type { ProjectGraph } from '../graph/types';
import { elementKey } from '../records/element-ref';
import { orderOf } from './graph-edits';
import { contentLines } from './line-form';
import { ORDER_LINES, readId } from './read-order-text';

/** Something that programs refer to by id, with the name that people know. */
export type NamedThing = { id: string; name: string } & (
  | { type: 'element'; kind: ElementKind; order: string; status: string; date: string }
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
  const elements = graph.nodes.flatMap(({ id, status, date }): NamedThing | [] => {
    const link = ownValue(links, id);
    const entry = link && entries.get(elementKey({ boardId: link.board, nodeId: link.local }));
    if (!entry || !isOwn(root, entry)) return [];
    const kind = elementKindOf(entry.node, fileOf(entry));
    const name = nodeLabel({ ...entry.node, text: plainTitle(entry.node) });
    return { type: 'element', id, name, kind, order: titles.get(orderOf(graph, id)) ?? '', status, date };
  });
  return [
    ...elements,
    { type: 'order', id: '', name: root.title },
    ...orders.map(({ id, title }) => ({ type: 'order', id, name: title }) as const),
    ...programs.map(({ id, title }) => ({ type: 'program', id, name: title }) as const),
  ];
});

/** An element or order that a program creates itself. Its later lines can refer to it. */
export interface MadeThing {
  type: 'element' | 'order';
  id: string;
  name: string;
  isNew: true;
}

/** What a program creates, as far as its text can be read: it may be unfinished. */
export function thingsMadeBy(source: string): MadeThing[] {
  return contentLines(source).flatMap(({ text }): MadeThing | [] => {
    const element = ORDER_LINES.ELEMENT.form.exec(text);
    const [, token, json] = element ?? ORDER_LINES.TEILORDNUNG.form.exec(text) ?? [];
    if (!token || !json) return [];
    try {
      const value: unknown = JSON.parse(json);
      const name = element ? value : isPlainObject(value) && value.title;
      if (typeof name !== 'string') return [];
      return { type: element ? 'element' : 'order', id: readId(token), name, isNew: true };
    } catch {
      return [];
    }
  });
}

/** The names of everything in a project that programs can refer to, by id. */
export const namesById = memoizeWeak((graph: ProjectGraph): ReadonlyMap<string, string> => {
  const titled = [...structureOf(graph).orders, ...projectSectionOf(graph).programs, { id: '', title: graph.title }];
  return new Map([
    ...graph.nodes.map(({ id, label }) => [id, label] as const),
    ...titled.map(({ id, title }) => [id, title] as const),
  ]);
});
