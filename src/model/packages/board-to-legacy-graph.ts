import { clockOfNode, type Dated, dateOfNode, daysOfNode } from '../../base/dates';
import { shownHashtags } from '../../base/text';
import { nameFor } from '../board/files/named-files';
import { boardBounds } from '../board/geometry';
import { plainTitle } from '../board/shown-title';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardEdge, BoardNode } from '../board/types';
import { evidenceOf, GRAPH_STATUS, nodeLabel } from '../convert/graph-node';
import { hasStructuredBody } from '../element/text/structured-body';
import type { GraphNode, GraphRelation, ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';

const LONGEST_LABEL = 120;
const LONGEST_NOTES = 10_000;

interface CardFacts {
  text: string;
  dates: Dated;
}

/**
 * Converts a single board to the exchange format of older programs: without sub-boards, and limited to a square of 100.
 * `factsOf` tells what the cards say that isn't in their nodes: what is known about an element, and when it is.
 */
export function boardToLegacyGraph(board: BoardDocument, factsOf: (node: BoardNode) => CardFacts): ProjectGraph {
  const { id, title, nodes, edges, ruvHistory = [] } = board;
  const bounds = boardBounds(board);
  const share = (offset: number, size: number) => 10 + (offset / Math.max(1, size)) * 80;
  const describe = (node: BoardNode): GraphNode => {
    const facts = factsOf(node);
    return {
      id: node.id,
      label: nodeLabel({ ...node, text: plainTitle(node) }),
      kind: node.ruvKind || node.kind,
      notes: notesOf(node, board, facts),
      status: GRAPH_STATUS[node.status],
      date: dateOfNode(facts.dates),
      priority: node.priority ? 'hoch' : 'normal',
      group: node.group || node.ruvGroup,
      x: share(node.x - bounds.x, bounds.w),
      y: share(node.y - bounds.y, bounds.h),
      evidence: evidenceOf(node, 'unresolved'),
    };
  };
  return validateGraph({
    version: 1,
    id,
    title,
    nodes: nodes.map(describe),
    relations: edges.map(describeEdge),
    history: ruvHistory,
  });
}

const describeEdge = (edge: BoardEdge): GraphRelation => {
  const { id, from, to, label, effect } = edge;
  return { id, from, to, label, effect, evidence: evidenceOf(edge, 'unresolved') };
};

const paragraphs = (parts: readonly string[]): string => parts.filter(Boolean).join('\n\n');

/** All that the format has no field for. Texts that don't fit into a label come first. */
function notesOf(node: BoardNode, { assets }: BoardDocument, { text: facts, dates }: CardFacts): string {
  const { text, body, tags, assetId, url } = storedTexts(node);
  // With more than the record of a tool in it, that couldn't be read any more.
  if (hasStructuredBody(node)) return body;
  const isCut = text.length > LONGEST_LABEL;
  const { start, end } = daysOfNode(dates);
  const time = [clockOfNode(dates), end && end !== start && `– ${end}`].filter(Boolean).join(' ');
  const file = isCut || body ? '' : assetId && `Media: ${nameFor(text, assets[assetId]?.name ?? assetId)}`;
  const whole = paragraphs([isCut ? text : '', body, facts, time, shownHashtags(tags), file, url]);
  return whole.length <= LONGEST_NOTES ? whole : body || url;
}
