import { ownValue } from '../../base/lookup';
import { sameJson } from '../../base/reuse-if-equal';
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

export type ProgramChange = { id: string; name: string; fields: readonly FieldChange[] } & (
  | { kind: 'project' }
  /** `order` is the title of the containing order; empty for the root. */
  | { kind: 'element'; order: string; date: string }
  | { kind: 'order'; elements: number }
  | { kind: 'relation'; to: string; label: string }
);

/** Long and technical values are omitted. */
export interface FieldChange {
  field: ChangedField;
  before?: string;
  after?: string;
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
} as const;

export type ChangedField = (typeof FIELD_NAMES)[keyof typeof FIELD_NAMES] | 'other';

const WITH_VALUES: readonly ChangedField[] = ['name', 'kind', 'status', 'date', 'priority', 'order'];

/** The records of a graph by id, each with its readable summary. */
type Inventory = ReadonlyMap<string, { record: object; change: ProgramChange }>;

export function compareGraphs(before: ProjectGraph, after: ProjectGraph): ProgramChanges {
  const [former, latter] = [takeInventory(before), takeInventory(after)];
  const stays = (id: string) => latter.has(id);
  // Connections that were removed with their elements aren't listed.
  const cut = new Set(before.relations.flatMap(({ id, from, to }) => (stays(from) && stays(to) ? [] : id)));
  const removed = [...former].flatMap(([id, { change }]) => (stays(id) || cut.has(id) ? [] : change));
  const added: ProgramChange[] = [];
  const changed: ProgramChange[] = [];
  for (const [id, { record, change }] of latter) {
    const previous = former.get(id);
    if (!previous) added.push(change);
    else if (previous.record !== record) {
      const fields = compareFields(previous.record, record);
      if (fields.length > 0) changed.push({ ...change, fields });
    }
  }
  return { removed, added, changed, names: new Map([...namesById(before), ...namesById(after)]) };
}

function takeInventory(graph: ProjectGraph): Inventory {
  const inventory = new Map<string, { record: object; change: ProgramChange }>();
  const add = (record: object, change: ProgramChange) => inventory.set(change.id, { record, change });
  const { orders, memberships } = structureOf(graph);
  const titles = new Map(orders.map(({ id, title }) => [id, title]));
  const sizes = new Map<string, number>();
  for (const order of Object.values(memberships)) sizes.set(order, (sizes.get(order) ?? 0) + 1);
  const portals = portalsOf(graph);
  const fields: readonly FieldChange[] = [];

  add({ title: graph.title }, { kind: 'project', id: '', name: graph.title, fields });
  for (const node of graph.nodes) {
    const { id, label: name, date } = node;
    const order = titles.get(orderOf(graph, id)) ?? '';
    const opened = portals.get(id);
    const change: ProgramChange =
      opened === undefined
        ? { kind: 'element', id, name, order, date, fields }
        : { kind: 'order', id, name, elements: sizes.get(opened) ?? 0, fields };
    add({ ...node, order }, change);
  }
  const withPortal = new Set(portals.values());
  for (const { id, title, parent, ...others } of orders) {
    if (withPortal.has(id)) continue;
    const record = { ...others, title, order: titles.get(parent) ?? '' };
    add(record, { kind: 'order', id, name: title, elements: sizes.get(id) ?? 0, fields });
  }
  const names = new Map(graph.nodes.map(({ id, label }) => [id, label]));
  for (const relation of graph.relations) {
    const { id, from, to, label } = relation;
    add(relation, { kind: 'relation', id, name: names.get(from)!, to: names.get(to)!, label, fields });
  }
  return inventory;
}

function compareFields(before: object, after: object): FieldChange[] {
  const [former, latter] = [before as Record<string, unknown>, after as Record<string, unknown>];
  const changes = new Map<ChangedField, FieldChange>();
  for (const name of new Set([...Object.keys(former), ...Object.keys(latter)])) {
    if (sameJson(former[name], latter[name])) continue;
    const field: ChangedField = ownValue(FIELD_NAMES, name) ?? 'other';
    const texts = { before: String(former[name] ?? ''), after: String(latter[name] ?? '') };
    changes.set(field, WITH_VALUES.includes(field) ? { field, ...texts } : { field });
  }
  return [...changes.values()];
}
