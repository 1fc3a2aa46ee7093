import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import type { StoredProject } from './types';

/** Stored records by the graph of an opened root, until the root is saved. */
const openedRecords = new WeakMap<ProjectGraph, StoredProject>();

/** Validates a record from the database and returns its project. */
export function openRecord(record: unknown): BoardDocument {
  if (!isStoredProject(record)) return refuse('invalid');
  const graph = validateGraph(record.graph);
  if (graph.id !== record.id) refuse('invalid');
  const root = { ...graphToBoardTree(graph), updatedAt: record.updatedAt };
  if (root.ruvCore) openedRecords.set(root.ruvCore, record);
  return root;
}

/** The stored record from which a root was opened, unless it was saved since. */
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
