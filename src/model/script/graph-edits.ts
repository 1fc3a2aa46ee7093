import { generateId } from '../../base/ids';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { STRUCTURE_LIMITS, structureOf } from '../graph/structure';
import type { GraphStatus, ProjectGraph } from '../graph/types';
import { changeStructure, type GraphDraft, setMembership } from './graph-draft';

/** Id of the order that contains the element; empty for the root. */
export function orderOf(graph: Pick<ProjectGraph, 'structure'>, element: string): string {
  return ownValue(structureOf(graph).memberships, element) ?? '';
}

/** Sets the status of an element and adds an event. */
export function setNodeStatus(draft: GraphDraft, id: string, status: GraphStatus, perspective = '', note = ''): void {
  const node = draft.nodes.get(id) ?? refuse('invalid');
  if (node.status === status) return;
  draft.nodes.set(id, { ...node, status });
  const order = orderOf(draft.graph, id);
  const event = { id: generateId(), node: id, order, at: new Date().toISOString(), status, note, perspective };
  const events = [...structureOf(draft.graph).events, event].slice(-STRUCTURE_LIMITS.events);
  changeStructure(draft, { events });
}

export function moveNodeToOrder(draft: GraphDraft, id: string, order: string): void {
  const isOrder = order === '' || structureOf(draft.graph).orders.some((candidate) => candidate.id === order);
  if (!draft.nodes.has(id) || !isOrder) refuse('invalid');
  setMembership(draft, id, order);
}
