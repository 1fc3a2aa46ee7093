import { type Dated, daysOfNode } from '../../base/dates';
import { patched } from '../../base/patched';
import type { BoardEdge, BoardNode } from '../board/types';
import type { Evidence } from '../records/evidence';

/** What `editElement` can change. The status isn't among it: `changeStatus` also lets come back what repeats. */
export type NodePatch = Partial<Omit<BoardNode, 'status'>> & { status?: never };

export function patchEdge(edge: BoardEdge, patch: Partial<BoardEdge>): BoardEdge {
  const isChanged = (field: keyof BoardEdge) => field in patch && patch[field] !== edge[field];
  const says = ['label', 'effect', 'source', 'from', 'to'] as const;
  if (!edge.ruvEvidence || !says.some(isChanged)) return patched(edge, patch);
  const ruvEvidence = unproven(edge.ruvEvidence, patch.source ?? edge.source, isChanged('source'));
  return patched(edge, { ...patch, ruvEvidence });
}

/** The evidence of a changed statement: it is no longer confirmed. */
export function unproven(evidence: Evidence, source: string, isNewSource: boolean): Evidence {
  const location = isNewSource ? 'Plexa' : evidence.location;
  return { ...evidence, source, location, confidence: null, status: 'unresolved' };
}

const LONGEST_NAME = 65;

/** The first non-blank line, cut between words. */
export function autoNameFromBody(body: string): string {
  const line = body
    .trim()
    .split(/\r?\n/)
    .find((text) => text.trim() !== '');
  const characters = [...(line ?? '')];
  if (characters.length <= LONGEST_NAME) return characters.join('');
  const start = characters.slice(0, LONGEST_NAME).join('');
  return `${start.replace(/\s+\S*$/, '')}…`;
}

/** Whether a node is active on a day; nodes without dates always are. */
export function isNodeActiveOn(node: Dated, day: string | undefined): boolean {
  if (!day) return true;
  const { start, end } = daysOfNode(node);
  return (!start || start <= day) && (!end || end >= day);
}
