import { patched } from '../../base/patched';
import { sameJson } from '../../base/reuse-if-equal';
import { createNode } from '../board/create';
import { storedDates } from '../board/stored-dates';
import type { BoardNode, NodeKind } from '../board/types';
import type { GraphNode } from '../graph/types';
import { GRAPH_STATUS } from './graph-node';

type Changes = { [Field in keyof BoardNode]?: BoardNode[Field] | undefined };

const BOARD_STATUS = Object.fromEntries(
  Object.entries(GRAPH_STATUS).map(([status, graphStatus]) => [graphStatus, status]),
) as Record<GraphNode['status'], BoardNode['status']>;

/**
 * Converts fields of a graph node to fields of the board node. Groups, notes and words need more context and are set
 * elsewhere.
 */
const CHANGES: { [Field in keyof GraphNode]?: (value: GraphNode[Field], node?: BoardNode) => Changes } = {
  label: (text) => ({ text }),
  kind: (ruvKind) => ({ ruvKind }),
  notes: (body) => ({ body }),
  status: (status) => ({ status: BOARD_STATUS[status] }),
  priority: (priority) => ({ priority: priority === 'hoch' }),
  x: (x) => ({ x: x * 10 }),
  y: (y) => ({ y: y * 10 }),
  evidence: (evidence) => ({ source: evidence.source, ruvEvidence: evidence }),
  // The reminder was set for the old date, so it is removed.
  date: (start, node) =>
    node
      ? { start, end: storedDates(node).end < start ? '' : node.end, moment: undefined, reminderEnabled: false }
      : { start },
  officialDefinitionId: (officialDefinitionId) => ({ officialDefinitionId }),
  functionModelId: (functionModelId) => ({ functionModelId }),
  definitionLocale: (definitionLocale) => ({ definitionLocale }),
  dictra: (dictra) => ({ dictra }),
  personalNotes: (personalNotes) => ({ personalNotes }),
  customElement: (customElement) => ({ customElement: customElement || undefined }),
  operation: (operation) => ({ operation }),
};

const FIELDS = Object.entries(CHANGES) as [keyof GraphNode, (value: unknown, node?: BoardNode) => Changes][];

/**
 * Updates a board node where its graph node has changed. `said` is the graph node that the board node was last
 * converted to.
 */
export function followGraphNode(node: BoardNode, said: GraphNode, graphNode: GraphNode): BoardNode {
  if (graphNode === said) return node;
  const changes: Changes = {};
  for (const [field, change] of FIELDS) {
    const value = graphNode[field];
    if (!sameJson(value, said[field])) Object.assign(changes, change(value, node));
  }
  return patched(node, changes);
}

const KINDS: Readonly<Record<string, NodeKind>> = { text: 'text', task: 'task' };

export function newBoardNode(graphNode: GraphNode): BoardNode {
  const changes: Changes = {};
  for (const [field, change] of FIELDS) Object.assign(changes, change(graphNode[field]));
  const kind = Object.hasOwn(KINDS, graphNode.kind) ? KINDS[graphNode.kind]! : 'note';
  return patched<BoardNode>(createNode(kind, 0, 0), changes);
}
