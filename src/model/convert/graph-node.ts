import { memoizeWeak } from '../../base/memoize';
import { patched } from '../../base/patched';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { storedDates } from '../board/stored-dates';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardNode } from '../board/types';
import { readGraphNode } from '../graph/graph-records';
import type { GraphNode, GraphStatus } from '../graph/types';
import type { Evidence } from '../records/evidence';

/** Fields of a graph node that depend on other nodes. */
export type NoteAnchors = Pick<GraphNode, 'annotationOf' | 'annotationOrder'>;
type NodePlace = Pick<GraphNode, 'id' | 'group'> & NoteAnchors;

export const GRAPH_STATUS: Readonly<Record<BoardNode['status'], GraphStatus>> = {
  open: 'offen',
  progress: 'in-arbeit',
  done: 'erledigt',
};

const LABEL_LIMIT = 120;

/** The first non-blank name of a node. Labels are cut at exactly this length, even within a surrogate pair. */
export function nodeLabel({ text, symbol, kind }: BoardNode): string {
  return text.slice(0, LABEL_LIMIT).trim() || symbol.trim() || kind;
}

export function boardTitle({ title }: BoardDocument): string {
  return title.trim() ? title : 'Plexa';
}

export function evidenceOf(
  { source, ruvEvidence }: { source: string; ruvEvidence?: Evidence },
  status: Evidence['status'],
): Evidence {
  return ruvEvidence ? patched(ruvEvidence, { source }) : { source, location: 'Plexa', confidence: null, status };
}

const framesAmong = memoizeWeak(
  (nodes: readonly BoardNode[]) => new Set(nodes.filter(({ kind }) => kind === 'frame').map(({ id }) => id)),
);

/**
 * A node's frame, or else its group in the graph. A group that names a frame on this board is outdated: the node has
 * left it.
 */
export function nodeGroup({ group, ruvGroup }: BoardNode, board: BoardDocument): string {
  return group || (ruvGroup && !framesAmong(board.nodes).has(ruvGroup) ? ruvGroup : '');
}

/** Fields that boards don't have are taken from the `previous` graph node; an equal node is returned itself. */
export function toGraphNode(node: BoardNode, place: NodePlace, previous: GraphNode | undefined): GraphNode {
  const { officialDefinitionId, functionModelId, definitionLocale, word } = node;
  const { body, personalNotes } = storedTexts(node);
  const described = patched(previous ?? ({} as GraphNode), {
    id: place.id,
    label: nodeLabel(node),
    kind: node.ruvKind || node.kind,
    notes: body,
    status: GRAPH_STATUS[node.status],
    date: storedDates(node).start,
    priority: node.priority ? 'hoch' : 'normal',
    group: place.group,
    x: node.x / 10,
    y: node.y / 10,
    evidence: reuseIfEqual(previous?.evidence, evidenceOf(node, 'unresolved')),
    officialDefinitionId,
    functionModelId,
    definitionLocale,
    dictra: reuseIfEqual(previous?.dictra, node.dictra),
    personalNotes,
    operation: reuseIfEqual(previous?.operation, node.operation),
    customElement: node.customElement || undefined,
    annotationOf: place.annotationOf,
    annotationOrder: place.annotationOrder,
    lexeme: word && word.id === previous?.lexeme ? word.id : undefined,
  });
  return reuseIfEqual(previous, readGraphNode(described, 0));
}
