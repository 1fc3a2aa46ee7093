import type { FunctionalCategory } from '../content/categories/functional-categories';
import { createBoard, createEdge, createNode } from '../model/board/create';
import type { DatedNode } from '../model/board/stored-dates';
import type { BoardDocument, BoardEdge, BoardNode, NodeKind } from '../model/board/types';
import { elementKey } from '../model/records/element-ref';
import type { FunctionalRecord } from '../model/records/functional-record';

// Helpers for test projects. Boards and elements are titled by their ids.

export const element = (id: string, fields: Partial<BoardNode> = {}, kind: NodeKind = 'note'): DatedNode =>
  createNode(kind, 0, 0, { id, text: id, ...fields });

export const boardOf = (
  id: string,
  nodes: readonly BoardNode[],
  fields: Partial<BoardDocument> = {},
): BoardDocument => ({
  ...createBoard(id),
  id,
  ruvHistory: [],
  nodes,
  ...fields,
});

export interface ElementRow {
  node?: Partial<BoardNode>;
  record?: FunctionalRecord;
  /** The categories of the element. */
  categories?: readonly FunctionalCategory[];
}

/** A project whose board "root" contains these elements with their records. */
export function projectOf(rows: Readonly<Record<string, ElementRow>>, fields: Partial<BoardDocument> = {}) {
  const ids = Object.keys(rows);
  const tableOf = <T>(read: (row: ElementRow) => T): Record<string, T> =>
    Object.fromEntries(ids.map((nodeId) => [elementKey({ boardId: 'root', nodeId }), read(rows[nodeId]!)]));
  const assignments = tableOf(({ categories = [] }) => categories);
  const records = tableOf(({ record = {} }) => record);
  const functionalWorkspace = { version: 1, visible: [], assignments, records } as const;
  const nodes = ids.map((id) => element(id, rows[id]!.node));
  return boardOf('root', nodes, { mainmap: { version: 1, theme: 'cream', functionalWorkspace }, ...fields });
}

export const connection = (from: string, to: string, fields: Partial<BoardEdge> = {}): BoardEdge =>
  createEdge(from, to, { id: `${from}-${to}`, color: '#000000', ...fields });

/** A deeply frozen copy: operations that change their input in place throw. */
export function frozen<T>(value: T): T {
  const freeze = (part: unknown): void => {
    if (typeof part !== 'object' || part === null || Object.isFrozen(part)) return;
    Object.freeze(part);
    Object.values(part).forEach(freeze);
  };
  const copy = structuredClone(value);
  freeze(copy);
  return copy;
}
