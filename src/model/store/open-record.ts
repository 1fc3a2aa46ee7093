import { ignoringNewFields } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { noteRecordsVersion, RECORDS_VERSION } from './newer-versions/records-version';
import { noteUnknownFields } from './newer-versions/unknown-fields';
import type { StoredProject } from './types';

/** Stored records by the graph of an opened root, until the root is saved. */
const openedRecords = new WeakMap<ProjectGraph, StoredProject>();

/** Validates a record from the database and returns its project. */
export function openRecord(record: unknown): BoardDocument {
  if (!isStoredProject(record)) return refuse('invalid');
  const { recordsVersion = 0 } = record;
  // First, since a newer version may have stored what this one refuses.
  noteRecordsVersion(recordsVersion);
  const isNewer = recordsVersion > RECORDS_VERSION;
  const root = isNewer ? ignoringNewFields(() => readRoot(record)) : readRoot(record);
  if (root.ruvCore) openedRecords.set(root.ruvCore, record);
  if (isNewer) noteUnknownFields(record, { ...record, graph: boardTreeToGraph(root) });
  return root;
}

function readRoot({ id, updatedAt, graph: stored }: StoredProject): BoardDocument {
  const graph = validateGraph(stored);
  if (graph.id !== id) refuse('invalid');
  return { ...graphToBoardTree(graph), updatedAt };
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
