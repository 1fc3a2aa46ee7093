import { patched } from '../../base/patched';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import type { BoardEdge } from '../board/types';
import { readGraphRelation } from '../graph/graph-records';
import type { GraphRelation } from '../graph/types';
import { evidenceOf } from './graph-node';

type RelationEnds = Pick<GraphRelation, 'id' | 'from' | 'to'>;

export function edgeLabel({ label }: BoardEdge): string {
  return label || '↔';
}

/** The same as `toGraphNode` for a connection. */
export function toGraphRelation(
  edge: BoardEdge,
  { id, from, to }: RelationEnds,
  previous: GraphRelation | undefined,
): GraphRelation {
  const factors = edge.factors ?? previous?.factors;
  const described = patched(previous ?? ({} as GraphRelation), {
    id,
    from,
    to,
    label: edgeLabel(edge),
    effect: edge.effect,
    evidence: reuseIfEqual(previous?.evidence, evidenceOf(edge, 'proposed')),
    flowPort: edge.flowPort,
    factors: reuseIfEqual(previous?.factors, factors),
  });
  return reuseIfEqual(previous, readGraphRelation(described, 0));
}
