/*
 * Reads single nodes and relations of a graph from unknown data. Faults that have a sensible
 * default are mended, such as an unknown status or a missing position, while others are refused
 * with a message or code. A node for which a definition is found then has its own texts replaced
 * by those of the definition. Fields that the readers don't know stay on the result.
 */
import { anything, isBoolean, matching, oneOf, optional, type RulesFor, readFields, text } from '../../base/checks';
import { clamp } from '../../base/clamp';
import { isIsoDateOrEmpty } from '../../base/dates';
import { generateId } from '../../base/ids';
import { asRecord, withChecked } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';
import { checkFieldLength } from '../../base/text';
import { type Evidence, normalizeEvidence } from '../records/evidence';
import { defaultPlace } from './create-graph';
import { type NodeDefinition, resolveNodeDefinition } from './definitions';
import { validateOperation } from './operation';
import type { GraphNode, GraphRelation, GraphStatus } from './types';
import { validateLexicalSnapshot } from './word-model';

// The index in the list is only used for missing fields.

const MOST = 10_000;
/**
 * Any other status becomes "offen" instead of being refused.
 */
const isStatus = oneOf<GraphStatus>(['offen', 'in-arbeit', 'erledigt']);

/**
 * Shared by `notes` and `personalNotes`, so both have the same limit.
 */
const readNotes = (value: unknown): string => checkFieldLength(value, 10_000);

/** What else a stored node has is kept. */
const OPTIONAL_NODE_FIELDS: RulesFor<
  Pick<GraphNode, 'dictra' | 'operation' | 'customElement' | 'annotationOf' | 'annotationOrder' | 'personalNotes'>
> = {
  dictra: optional(anything, '', validateLexicalSnapshot),
  operation: optional(anything, '', validateOperation),
  customElement: optional(isBoolean, 'element-schema'),
  annotationOf: optional(text(150, 1), 'note-anchor'),
  annotationOrder: optional(text(150), 'note-anchor'),
  personalNotes: optional(anything, '', readNotes),
};

export const INVALID_DATE = 'Das Datum ist ungültig.';

export const readGraphNode = memoizeValidator((value, index: number): GraphNode => {
  const entry = asRecord(value);
  const id = checkFieldLength(entry.id, 150);
  const label = checkFieldLength(entry.label, 120);
  // The message counts from 1: the node at index 0 is "Element 1".
  if (!id || !label) refuse(`Element ${index + 1}: ID oder Name fehlt.`);
  const kind = checkFieldLength(entry.kind, 80) || 'Element';
  const date = checkFieldLength(entry.date, 10);
  if (!isIsoDateOrEmpty(date)) refuse(INVALID_DATE);
  const definition = resolveNodeDefinition(entry);
  // Used for each axis on its own: a node that has only `x` keeps it and takes `y` from here.
  // Given numbers are clamped, so 12,000 becomes 10,000.
  const place = defaultPlace(index);
  const node: GraphNode = {
    id,
    label,
    kind,
    notes: readNotes(entry.notes),
    status: isStatus(entry.status) ? entry.status : 'offen',
    date,
    priority: entry.priority === 'hoch' ? 'hoch' : 'normal',
    group: checkFieldLength(entry.group, 150),
    x: typeof entry.x === 'number' ? clamp(entry.x, -MOST, MOST) : place.x,
    y: typeof entry.y === 'number' ? clamp(entry.y, -MOST, MOST) : place.y,
    evidence: readEvidence(entry.evidence, `Element ${index + 1}`),
    ...readFields(entry, OPTIONAL_NODE_FIELDS),
  };
  // The definition comes last so that its texts win. The entry still needs a label of its own,
  // because that was checked above.
  return withChecked(entry, definition ? defined(node, definition) : node);
});

/** Replaces the node's own texts by those of its definition. */
function defined(node: GraphNode, { title, definition, role, source, language }: NodeDefinition): GraphNode {
  // A node that is anchored as a note can't be bound to a definition as well.
  if (node.annotationOf !== undefined || node.annotationOrder !== undefined) refuse('note-anchor');
  // The title is cut to the length that readGraphNode allows for a label; a longer one would be
  // refused when the node is read again.
  return {
    ...node,
    label: title.slice(0, 120),
    notes: definition,
    kind: role,
    evidence: { ...node.evidence, source },
    definitionLocale: language,
  };
}

/**
 * A letter, then up to 39 letters, digits or hyphens, in either case.
 */
const isPort = matching(/^[a-z][a-z0-9-]{0,39}$/i);

/**
 * Whether `from` and `to` name existing nodes isn't checked here, as the reader sees one relation
 * at a time. A missing id is generated, and an empty label gets a general one.
 */
export const readGraphRelation = memoizeValidator((value, index: number): GraphRelation => {
  const entry = asRecord(value);
  // The port is only tested here. It isn't among the fields below and reaches the result as part
  // of the entry.
  if (entry.flowPort !== undefined && !isPort(entry.flowPort)) refuse('block-port');
  return withChecked<GraphRelation>(entry, {
    id: checkFieldLength(entry.id, 150) || generateId(),
    from: checkFieldLength(entry.from, 150),
    to: checkFieldLength(entry.to, 150),
    label: checkFieldLength(entry.label, 120) || 'verbunden mit',
    effect: checkFieldLength(entry.effect, 1000),
    evidence: readEvidence(entry.evidence, `Beziehung ${index + 1}`),
  });
});

/**
 * The second argument describes evidence that came with an import: the relation at index 2 gets
 * the location "Beziehung 3".
 */
function readEvidence(value: unknown, location: string): Evidence {
  return normalizeEvidence(value, { source: 'Import', location, confidence: null, status: 'unresolved' });
}
