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

const known = new WeakMap<BoardEdge, { previous: GraphRelation | undefined; relation: GraphRelation }>();

/** Works as `toGraphNode` does. */
export function toGraphRelation(
  edge: BoardEdge,
  ends: RelationEnds,
  previous: GraphRelation | undefined,
): GraphRelation {
  const before = known.get(edge);
  const isKnown = before && (before.relation === previous || before.previous === previous);
  if (isKnown && hasEnds(before.relation, ends)) return before.relation;
  const described = readGraphRelation(
    patched(previous ?? ({} as GraphRelation), {
      ...ends,
      label: edgeLabel(edge),
      effect: edge.effect,
      evidence: evidenceOf(edge, 'proposed'),
      flowPort: edge.flowPort,
      factors: edge.factors ?? previous?.factors,
    }),
    0,
  );
  const relation = keepEqual(previous, described);
  known.set(edge, { previous, relation });
  return relation;
}

function hasEnds(relation: GraphRelation, { id, from, to }: RelationEnds): boolean {
  return relation.id === id && relation.from === from && relation.to === to;
}
