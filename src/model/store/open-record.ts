import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import type { StoredProject } from './types';

/** By the graph that an opened root carries until it is saved. */
const openedRecords = new WeakMap<ProjectGraph, StoredProject>();

/** The project of a record from the database, which may hold anything. */
export function openRecord(record: unknown): BoardDocument {
  if (!isStoredProject(record)) return refuse('invalid');
  const graph = validateGraph(record.graph);
  if (graph.id !== record.id) refuse('invalid');
  const root = { ...graphToBoardTree(graph), updatedAt: record.updatedAt };
  if (root.ruvCore) openedRecords.set(root.ruvCore, record);
  return root;
}

/** The record that a root was opened from, as the database held it, unless the root was saved since. */
export const recordBehind = ({ ruvCore }: BoardDocument) => ruvCore && openedRecords.get(ruvCore);

function isStoredProject(record: unknown): record is StoredProject {
  return (
    isPlainObject(record) &&
    typeof record.updatedAt === 'string' &&
    !Number.isNaN(Date.parse(record.updatedAt)) &&
    Number.isSafeInteger(record.revision) &&
    (record.revision as number) >= 0
  );
}
