import { groupBy } from '../../base/group-by';
import { ownValue } from '../../base/lookup';
import { sameJson } from '../../base/reuse-if-equal';
import type { VariableValue } from '../graph/project-records';
import { projectSectionOf } from '../graph/project-section';
import { structureOf } from '../graph/structure';
import type { ProjectGraph } from '../graph/types';
import { orderOf } from './graph-edits';
import { namesById } from './named-things';
import { portalsOf } from './portals';

/** A readable summary of a program's effects. */
export interface ProgramChanges {
  removed: readonly ProgramChange[];
  added: readonly ProgramChange[];
  changed: readonly ProgramChange[];
  /** The names of elements and orders by id, for the log. */
  names: ReadonlyMap<string, string>;
}

/** `name` is empty if a project has only one thing of the kind. */
export type ProgramChange = { id: string; name: string; fields: readonly FieldChange[] } & (
  | { kind: PlainKind }
  /** `order` is the title of the containing order; empty for the root. */
  | { kind: 'element'; order: string; date: string }
  | { kind: 'order'; elements: number }
  | { kind: 'relation'; to: string; label: string }
  | { kind: 'variable'; value: VariableValue }
);

export type PlainKind =
  'project' | 'program' | 'source' | 'claim' | 'frame' | 'decision' | 'perspective' | 'word' | 'time';

/** Long and technical values are omitted. */
export interface FieldChange {
  field: ChangedField;
  before?: VariableValue;
  after?: VariableValue;
}

/** Readable names of record fields. */
const FIELD_NAMES = {
  label: 'name',
  title: 'name',
  kind: 'kind',
  status: 'status',
  date: 'date',
  priority: 'priority',
  order: 'order',
  notes: 'notes',
  personalNotes: 'notes',
  x: 'place',
  y: 'place',
  from: 'ends',
  to: 'ends',
  value: 'value',
  conditions: 'conditions',
  events: 'history',
  context: 'question',
} as const;

export type ChangedField = (typeof FIELD_NAMES)[keyof typeof FIELD_NAMES] | 'other';

const WITH_VALUES: readonly ChangedField[] = ['name', 'kind', 'status', 'date', 'priority', 'order', 'value'];

/** The second field changes whenever the first one does, so it isn't listed then. */
const FOLLOWERS: readonly (readonly [ChangedField, ChangedField])[] = [
  ['status', 'history'],
  ['order', 'place'],
  ['value', 'other'],
];

/** Everything in a project by kind and id, each with its readable summary. */
type Inventory = ReadonlyMap<string, Entry>;

interface Entry {
  record: object;
  change: ProgramChange;
  /** The keys of the connected elements. */
  ends?: readonly string[];
}

/** Compares the graphs of a project before and after a program. Both were made from its boards. */
export function compareGraphs(before: ProjectGraph, after: ProjectGraph): ProgramChanges {
  const [former, latter] = [takeInventory(before), takeInventory(after)];
  const removed: ProgramChange[] = [];
  for (const [key, { change, ends = [] }] of former) {
    // Connections that were removed with their elements aren't listed.
    if (!latter.has(key) && ends.every((end) => latter.has(end))) removed.push(change);
  }
  const added: ProgramChange[] = [];
  const changed: ProgramChange[] = [];
  for (const [key, { record, change }] of latter) {
    const previous = former.get(key);
    const fields = previous ? compareFields(previous.record, record) : [];
    if (!previous) added.push(change);
    else if (fields.length > 0) changed.push({ ...change, fields });
  }
  return { removed, added, changed, names: new Map([...namesById(before), ...namesById(after)]) };
}

/**
 * Lists every part of a graph. Those without an entry of their own are details of the project, so that new ones can't be
 * forgotten here.
 */
function takeInventory(graph: ProjectGraph): Inventory {
  const { id: _id, title, nodes, relations, history: _history, structure: _, project: __, ...restOfGraph } = graph;
  const { orders, memberships, conditions, events, perspectives, ...restOfStructure } = structureOf(graph);
  const { programs, sources, claims, frames, decisions, variables, ...restOfProject } = projectSectionOf(graph);
  const { vanta, dynamics, timeRuns, functionBlocks = [], extensions = {}, ...otherParts } = restOfProject;
  // The log of programs, and what is derived from the boards.
  const { runs: _runs, revision: _revision, canvas: _canvas, links: _links, ...details } = otherParts;
  const { edgePresentation: _looks, ...otherExtensions } = extensions;

  const inventory = new Map<string, Entry>();
  const add = (record: object, change: ProgramChange, ends?: readonly string[]) =>
    inventory.set(`${change.kind} ${change.id}`, { record, change, ends });
  const fields: readonly FieldChange[] = [];

  const titles = new Map(orders.map((order) => [order.id, order.title]));
  const sizes = new Map<string, number>();
  for (const order of Object.values(memberships)) sizes.set(order, (sizes.get(order) ?? 0) + 1);
  const conditionsOf = groupBy(conditions, ({ target }) => target);
  const eventsOf = groupBy(events, ({ node }) => node);
  const blocksOf = groupBy(functionBlocks, ({ id }) => id);
  const portals = portalsOf(graph);
  const keyOf = (id: string) => (portals.has(id) ? `order ${portals.get(id)}` : `element ${id}`);

  add(
    { ...restOfGraph, ...restOfStructure, ...details, ...otherExtensions, utterances: vanta?.utterances ?? [], title },
    { kind: 'project', id: '', name: title, fields },
  );
  for (const node of nodes) {
    const { id, label: name, date } = node;
    const order = titles.get(orderOf(graph, id)) ?? '';
    const opened = portals.get(id);
    add(
      { ...node, id: '', order, conditions: conditionsOf.get(id), events: eventsOf.get(id), blocks: blocksOf.get(id) },
      opened === undefined
        ? { kind: 'element', id, name, order, date, fields }
        : { kind: 'order', id: opened, name, elements: sizes.get(opened) ?? 0, fields },
    );
  }
  for (const { id, parent, title: name, boundary } of orders) {
    const portal = inventory.get(`order ${id}`);
    const order = titles.get(parent) ?? '';
    add(
      { title: name, order, ...portal?.record, boundary },
      portal?.change ?? { kind: 'order', id, name, elements: sizes.get(id) ?? 0, fields },
    );
  }
  const names = new Map(nodes.map(({ id, label }) => [id, label]));
  for (const relation of relations) {
    const { id, from, to, label } = relation;
    add(
      { ...relation, conditions: conditionsOf.get(id) },
      { kind: 'relation', id, name: names.get(from)!, to: names.get(to)!, label, fields },
      [keyOf(from), keyOf(to)],
    );
  }
  const addAll = (kind: PlainKind, records: readonly { id: string; title?: string; text?: string }[]) => {
    for (const record of records) {
      add(record, { kind, id: record.id, name: record.title ?? record.text ?? '', fields });
    }
  };
  addAll('program', programs);
  for (const variable of variables) {
    const { id, value } = variable;
    add(variable, { kind: 'variable', id, name: id, value, fields });
  }
  addAll('source', sources);
  addAll('claim', claims);
  addAll('frame', frames);
  addAll('decision', decisions);
  addAll('perspective', perspectives);
  // Words change with the texts of their elements, which are listed already.
  for (const { id, form } of vanta?.entries ?? []) add({}, { kind: 'word', id, name: form, fields });
  if (dynamics) add({ dynamics, timeRuns }, { kind: 'time', id: '', name: '', fields });
  return inventory;
}

function compareFields(before: object, after: object): FieldChange[] {
  const [former, latter] = [before as Record<string, unknown>, after as Record<string, unknown>];
  const changes = new Map<ChangedField, FieldChange>();
  for (const name of new Set([...Object.keys(former), ...Object.keys(latter)])) {
    if (sameJson(former[name], latter[name])) continue;
    const field: ChangedField = ownValue(FIELD_NAMES, name) ?? 'other';
    const valueIn = (record: Record<string, unknown>) => (record[name] ?? '') as VariableValue;
    const values = WITH_VALUES.includes(field) && { before: valueIn(former), after: valueIn(latter) };
    changes.set(field, { field, ...values });
  }
  for (const [leader, follower] of FOLLOWERS) if (changes.has(leader)) changes.delete(follower);
  return [...changes.values()];
}
