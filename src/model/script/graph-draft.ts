import { patched } from '../../base/patched';
import { withoutLostNames } from '../graph/lost-names';
import type { ProjectSection } from '../graph/project-section';
import { type GraphStructure, structureOf } from '../graph/structure';
import type { GraphNode, GraphRelation, ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';

/** A graph that changes many times before anybody sees it: found by ids, and checked as a whole at the end. */
export interface GraphDraft {
  /** What it was before. */
  source: ProjectGraph;
  /** Everything but the elements and relations. */
  graph: ProjectGraph;
  nodes: Map<string, GraphNode>;
  relations: Map<string, GraphRelation>;
  /** The table of the present structure, once it is the draft's own. */
  memberships?: Record<string, string>;
  /** The records of the project whose elements were replaced: what they name may be gone. */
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

/** The graph as it is now; without a change, the one with which the draft began. Throws when it isn't sound. */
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

/** Copies the table of memberships only once: a program may move thousands of elements. */
export function setMembership(draft: GraphDraft, element: string, order: string): void {
  const present = structureOf(draft.graph).memberships;
  if (draft.memberships !== present) {
    draft.memberships = { ...present };
    changeStructure(draft, { memberships: draft.memberships });
  }
  draft.memberships[element] = order;
}
