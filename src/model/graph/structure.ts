import type { Evidence } from '../records/evidence';
import type { GraphStatus } from './types';

/** Orders, memberships and what was observed about them, laid over the flat graph. */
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
  id: string;
  /** Id of the order above, or empty at the top. */
  parent: string;
  title: string;
  boundary: string;
  x: number;
  y: number;
}

export interface GraphCondition {
  id: string;
  target: string;
  kind: 'element' | 'relation';
  text: string;
  state: 'open' | 'met' | 'not-met';
  evidence: Evidence;
}

export interface GraphEvent {
  id: string;
  node: string;
  order: string;
  perspective: string;
  at: string;
  status: GraphStatus;
  note: string;
}

export interface GraphPerspective {
  id: string;
  title: string;
  observer: string;
  reference: string;
}
