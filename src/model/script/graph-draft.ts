import { patched } from '../../base/patched';
import { withoutLostNames } from '../graph/lost-names';
import type { ProjectSection } from '../graph/project-section';
import { type GraphStructure, structureOf } from '../graph/structure';
import type { GraphNode, GraphRelation, ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';

/** A graph for many successive changes: indexed by id, and validated once at the end. */
export interface GraphDraft {
  /** The graph before the changes. */
  source: ProjectGraph;
  /** Everything except elements and relations. */
  graph: ProjectGraph;
  nodes: Map<string, GraphNode>;
  relations: Map<string, GraphRelation>;
  /** The memberships, once they were copied for this draft. */
  memberships?: Record<string, string>;
  /** The project's records from before the elements were replaced: their references may be invalid. */
  inherited?: ProjectSection;
}

export function openDraft(source: ProjectGraph): GraphDraft {
  return {
    source,
    graph: { ...source },
    nodes: new Map(source.nodes.map((node) => [node.id, node])),
    relations: new Map(source.relations.map((relation) => [relation.id, relation])),
  };
}

/** The current graph; the original one if nothing has changed. Throws when it is invalid. */
export function closeDraft({ source, graph, nodes, relations, inherited }: GraphDraft): ProjectGraph {
  const changed = patched(source, {
    ...graph,
    nodes: listOf(nodes, source.nodes),
    relations: listOf(relations, source.relations),
  });
  if (!inherited || changed.project !== inherited) return validateGraph(changed);
  const orders = new Set(['', ...structureOf(graph).orders.map(({ id }) => id)]);
  return validateGraph({ ...changed, project: withoutLostNames(inherited, { nodes, relations, orders }) });
}

function listOf<T>(records: ReadonlyMap<string, T>, former: readonly T[]): readonly T[] {
  const list = [...records.values()];
  return list.length === former.length && list.every((record, index) => record === former[index]) ? former : list;
}

export function changeStructure(draft: GraphDraft, changes: Partial<GraphStructure>): void {
  draft.graph.structure = { ...structureOf(draft.graph), ...changes };
}

/** Copies the table of memberships only once, since a program may move thousands of elements. */
export function setMembership(draft: GraphDraft, element: string, order: string): void {
  const present = structureOf(draft.graph).memberships;
  if (draft.memberships !== present) {
    draft.memberships = { ...present };
    changeStructure(draft, { memberships: draft.memberships });
  }
  draft.memberships[element] = order;
}
