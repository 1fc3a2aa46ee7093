import { keepEqual } from '../../base/keep-equal';
import { patched } from '../../base/patched';
import type { BoardEdge } from '../board/types';
import { readGraphRelation } from '../graph/graph-records';
import type { GraphRelation } from '../graph/types';
import { evidenceOf } from './graph-node';

export type RelationEnds = Pick<GraphRelation, 'id' | 'from' | 'to'>;

export function edgeLabel({ label }: BoardEdge): string {
  return label || '↔';
}

/** Works as `toGraphNode` does. */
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
    evidence: keepEqual(previous?.evidence, evidenceOf(edge, 'proposed')),
    flowPort: edge.flowPort,
    factors: keepEqual(previous?.factors, factors),
  });
  return keepEqual(previous, readGraphRelation(described, 0));
}
