import { patched } from '../../base/patched';
import { sameJson } from '../../base/reuse-if-equal';
import { createEdge } from '../board/create';
import type { BoardEdge } from '../board/types';
import type { GraphRelation } from '../graph/types';
import { evidenceOf } from './graph-node';
import { edgeLabel } from './graph-relation';

/** Updates a connection to match its relation. `look` is the former connection, if there was one. */
export function followRelation(
  relation: GraphRelation,
  { id, from, to }: Pick<BoardEdge, 'id' | 'from' | 'to'>,
  look: BoardEdge = createEdge(from, to),
): BoardEdge {
  const { label, effect, evidence, flowPort } = relation;
  const isSaid = sameJson(evidence, evidenceOf(look, 'proposed'));
  return patched(look, {
    id,
    from,
    to,
    label: label === edgeLabel(look) ? look.label : label,
    effect,
    source: evidence.source,
    ruvEvidence: isSaid ? look.ruvEvidence : evidence,
    // Boards only accept ports that begin with a lower-case letter.
    flowPort: flowPort && /^[a-z]/.test(flowPort) ? flowPort : undefined,
  });
}
