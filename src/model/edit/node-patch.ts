import { addDays, daysBetween, daysOfNode } from '../../base/dates';
import { patched } from '../../base/patched';
import { isDefinitionBound } from '../board/node-definition';
import type { BoardEdge, BoardNode } from '../board/types';
import type { Evidence } from '../records/evidence';

/** Fields that bind a node to a definition or a subject: they can't be patched. */
const BINDING_FIELDS = ['officialDefinitionId', 'functionModelId', 'dictra', 'definitionLocale', 'noteFor'] as const;
/** Fields that a bound node takes from its definition. */
const DEFINED_FIELDS = ['text', 'body', 'source', 'word', 'ruvKind'] as const;

/** Changes to a node by hand. Its status isn't among them: `changeStatus` also lets come back what repeats. */
export type NodePatch = Partial<Omit<BoardNode, 'status'>> & { status?: never };

/** Applies a person's edit to a node, and updates dependent fields. */
export function patchNode(node: BoardNode, patch: NodePatch): BoardNode {
  const changes: Partial<BoardNode> = { ...patch };
  for (const field of BINDING_FIELDS) delete changes[field];
  if (isDefinitionBound(node)) for (const field of DEFINED_FIELDS) delete changes[field];

  const isChanged = (field: keyof BoardNode) => field in changes && changes[field] !== node[field];
  if (node.autoNamed) {
    if (isChanged('text')) changes.autoNamed = false;
    else if (changes.body !== undefined && changes.text === undefined) changes.text = autoNameFromBody(changes.body);
  }
  const days = daysOfNode(node);
  // Where a day is chosen together with an hour, the last day isn't shown: what lasts some days moves as a whole.
  const isMoved = !!changes.start && 'moment' in changes && !('end' in changes);
  if (isMoved && days.start && days.end) changes.end = addDays(changes.start!, daysBetween(days.start, days.end));
  const isOnOtherDay = (['start', 'end'] as const).some((field) => field in changes && changes[field] !== days[field]);
  const losesMoment = !('moment' in changes) && isOnOtherDay;
  if (losesMoment && node.moment) Object.assign(changes, { ...days, ...changes, moment: '' });
  if (losesMoment && node.reminderEnabled) changes.reminderEnabled = false;
  if (node.ruvEvidence && (isChanged('text') || isChanged('body') || isChanged('source'))) {
    changes.ruvEvidence = unproven(node.ruvEvidence, changes.source ?? node.source, isChanged('source'));
  }
  if (changes.group === '') changes.ruvGroup = '';
  return patched(node, changes);
}

export function patchEdge(edge: BoardEdge, patch: Partial<BoardEdge>): BoardEdge {
  const isChanged = (field: keyof BoardEdge) => field in patch && patch[field] !== edge[field];
  const says = ['label', 'effect', 'source', 'from', 'to'] as const;
  if (!edge.ruvEvidence || !says.some(isChanged)) return patched(edge, patch);
  const ruvEvidence = unproven(edge.ruvEvidence, patch.source ?? edge.source, isChanged('source'));
  return patched(edge, { ...patch, ruvEvidence });
}

/** The evidence of a changed statement: it is no longer confirmed. */
function unproven(evidence: Evidence, source: string, isNewSource: boolean): Evidence {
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
export function isNodeActiveOn(node: BoardNode, day: string | undefined): boolean {
  if (!day) return true;
  const { start, end } = daysOfNode(node);
  return (!start || start <= day) && (!end || end >= day);
}
