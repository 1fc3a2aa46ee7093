/*
 * Checks a structure in two stages. Readers first check the fields of single records, then
 * validateStructure checks that ids are unique and that references lead to known nodes, relations,
 * orders or perspectives. Orders and perspectives are indexed before the records that refer to
 * them, and the first failure refuses the whole structure.
 */
import { notBlank, numberIn, oneOf, required, type Test, text } from '../../base/checks';
import { isReadableTime } from '../../base/dates';
import { isPlainObject, withChecked } from '../../base/json';
import { memoizeWeak } from '../../base/memoize';
import { refuse } from '../../base/refuse';
import { type Evidence, validateEvidence } from '../records/evidence';
import { isGraphId } from './graph-id';
import { indexById, readList, recordReader } from './record-list';
import type { GraphStatus } from './types';

/** Orders, their members and observations about them, as a layer over the flat graph. */
export interface GraphStructure {
  version: 1;
  orders: readonly GraphOrder[];
  /** Node id to order id; empty names the root order. */
  memberships: Readonly<Record<string, string>>;
  conditions: readonly GraphCondition[];
  events: readonly GraphEvent[];
  perspectives: readonly GraphPerspective[];
}

export interface GraphOrder {
  /**
   * Must differ from the ids of all nodes and relations, as well as from those of other orders.
   */
  id: string;
  /** Id of the order above, or empty at the top. */
  parent: string;
  title: string;
  boundary: string;
  x: number;
  y: number;
}

interface GraphCondition {
  id: string;
  /**
   * A node id if `kind` is `element`, otherwise a relation id.
   */
  target: string;
  kind: 'element' | 'relation';
  text: string;
  state: 'open' | 'met' | 'not-met';
  evidence: Evidence;
}

interface GraphEvent {
  id: string;
  node: string;
  /**
   * Empty names the root order, as in memberships.
   */
  order: string;
  /**
   * Empty if the event belongs to no perspective.
   */
  perspective: string;
  at: string;
  status: GraphStatus;
  note: string;
}

interface GraphPerspective {
  id: string;
  title: string;
  observer: string;
  reference: string;
}

/**
 * `depth` counts the order itself, so an order may have at most nine others above it.
 */
export const STRUCTURE_LIMITS = { orders: 64, depth: 10, conditions: 500, events: 1000, perspectives: 20 } as const;

export function emptyStructure(): GraphStructure {
  return { version: 1, orders: [], memberships: {}, conditions: [], events: [], perspectives: [] };
}

export function structureOf(graph: { structure?: GraphStructure }): GraphStructure {
  // The empty structure is created anew on each call, so callers never share its lists.
  return graph.structure ?? emptyStructure();
}

const field = (test: Test) => required(test, 'invalid');
const isTitle = notBlank(120);
const isCoordinate = numberIn(-10_000, 10_000);

const readOrder = recordReader<GraphOrder>({
  id: field(isGraphId),
  parent: field(text(150)),
  title: field(isTitle),
  boundary: field(text(2000)),
  x: field(isCoordinate),
  y: field(isCoordinate),
});

const readPerspective = recordReader<GraphPerspective>({
  id: field(isGraphId),
  title: field(isTitle),
  observer: field(text(500)),
  reference: field(text(2000)),
});

const readCondition = recordReader<GraphCondition>({
  id: field(isGraphId),
  target: field(text(150)),
  kind: field(oneOf(['element', 'relation'])),
  text: field(text(1000)),
  state: field(oneOf(['open', 'met', 'not-met'])),
  evidence: required(isPlainObject, 'invalid', validateEvidence),
});

const readEvent = recordReader<GraphEvent>({
  id: field(isGraphId),
  node: field(text(150)),
  order: field(text(150)),
  perspective: field(text(150)),
  at: field((value) => text(40)(value) && isReadableTime(value)),
  status: field(oneOf(['offen', 'in-arbeit', 'erledigt'])),
  note: field(text(1000)),
});

/** Creating a list of thousands is slower than checking its entries, and few edits change this one. */
const membershipsOf = memoizeWeak((memberships: GraphStructure['memberships']) => Object.entries(memberships));

/** Checks of single records are cached; references between records are checked every time. */
export function validateStructure(
  value: unknown,
  nodeIds: ReadonlySet<string>,
  relationIds: ReadonlySet<string>,
): GraphStructure {
  // The entries of `memberships` are not checked yet, because that takes the index of orders built
  // below.
  if (!isPlainObject(value) || value.version !== 1 || !isPlainObject(value.memberships)) return refuse('invalid');
  const memberships = value.memberships as Readonly<Record<string, string>>;

  const orders = readList(value.orders, STRUCTURE_LIMITS.orders, readOrder);
  const orderById = indexById(orders);
  // The values of memberships reach this test without a check of their type. One that isn't a
  // string finds no order and is refused.
  const isOrder = (id: unknown) => id === '' || orderById.has(id as string);
  for (const order of orders) {
    if (nodeIds.has(order.id) || relationIds.has(order.id) || !isOrder(order.parent)) refuse('invalid');
    // Parents of later orders may still be unchecked here. An unknown one merely ends the walk and
    // is refused when its own order has its turn.
    checkDepth(order, orderById);
  }

  for (const [node, order] of membershipsOf(memberships)) {
    // Only the entries present are checked, so a node may lack a membership.
    if (!nodeIds.has(node) || !isOrder(order)) refuse('invalid');
  }

  const perspectives = readList(value.perspectives, STRUCTURE_LIMITS.perspectives, readPerspective);
  const perspectiveById = indexById(perspectives);

  const conditions = readList(value.conditions, STRUCTURE_LIMITS.conditions, readCondition);
  // Called only to refuse repeated ids; the index itself isn't needed. The same goes for events
  // below.
  indexById(conditions);
  for (const { kind, target } of conditions) {
    // An id of the wrong kind is refused too: a condition on a relation can't name a node.
    if (!(kind === 'element' ? nodeIds : relationIds).has(target)) refuse('invalid');
  }

  const events = readList(value.events, STRUCTURE_LIMITS.events, readEvent);
  indexById(events);
  for (const { node, order, perspective } of events) {
    const isKnown = nodeIds.has(node) && isOrder(order) && (perspective === '' || perspectiveById.has(perspective));
    if (!isKnown) refuse('invalid');
  }

  return withChecked<GraphStructure>(value, {
    version: 1,
    orders,
    memberships,
    conditions,
    events,
    perspectives,
  });
}

/** Counts the orders up to the root; refuses cycles. */
function checkDepth(order: GraphOrder, orderById: ReadonlyMap<string, GraphOrder>): void {
  let above: GraphOrder | undefined = order;
  // The order itself has depth 1, and the walk ends at a parent that isn't in the index. In a
  // circle of x and y it never ends by itself, so the count reaches 11 and refuses it. No set of
  // visited orders is needed.
  for (let depth = 1; above; depth += 1) {
    if (depth > STRUCTURE_LIMITS.depth) refuse('invalid');
    above = orderById.get(above.parent);
  }
}
