/*
 * Finds new places for elements that have arrived on the root board when it has reached its limit.
 * It takes the newcomers out, turns the rest into boards, places the newcomers there one by one,
 * and converts the boards back. From that result it takes only what placing can change, and
 * everything else stays as the program left it.
 */
import { patched } from '../../base/patched';
import { newBoardNode } from '../convert/board-node';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { editRoot } from '../edit/edit-root';
import { placeNode } from '../edit/placing/place-node';
import { emptyProjectSection, projectSectionOf } from '../graph/project-section';
import { emptyStructure, structureOf } from '../graph/structure';
import type { GraphNode, ProjectGraph } from '../graph/types';
import { BOARD_LIMITS } from '../records/limits';
import { orderOf } from './graph-edits';

/**
 * Moves elements that a program has added without an order to where new elements are placed: the root board, or storage
 * boards when that is full.
 */
export function placeAdded(before: ProjectGraph, after: ProjectGraph): ProjectGraph {
  const onRoot = after.nodes.filter(({ id }) => orderOf(after, id) === '');
  // A root board that is exactly at its limit is handled below as well.
  if (onRoot.length < BOARD_LIMITS.nodes) return after;
  // Compares with the root board as it was before, so an element that the program moved there from
  // another order counts as a newcomer too.
  const residents = new Set(before.nodes.flatMap(({ id }) => (orderOf(before, id) === '' ? id : [])));
  const newcomers = onRoot.filter(({ id }) => !residents.has(id));

  const { root } = editRoot(graphToBoardTree(boardsWithout(after, newcomers)), (draft) => {
    // The id is set last, so that the element keeps its own and can be matched with its record
    // afterwards.
    for (const node of newcomers) placeNode(draft, { ...newBoardNode(node), id: node.id });
  });
  const { nodes, structure, project } = boardTreeToGraph(root);
  const known = new Set(after.nodes.map(({ id }) => id));
  return {
    ...after,
    nodes: [...after.nodes, ...nodes.filter(({ id }) => !known.has(id))],
    structure: { ...structureOf(after), orders: structure!.orders, memberships: structure!.memberships },
    project: { ...projectSectionOf(after), canvas: project!.canvas, links: project!.links },
  };
}

/** The graph without the elements that are yet to be placed and everything that refers to them. */
function boardsWithout(graph: ProjectGraph, left: readonly GraphNode[]): ProjectGraph {
  // Compares objects, not ids, so `left` must hold the very nodes of this graph.
  const out = new Set(left);
  const nodes = graph.nodes.filter((node) => !out.has(node));
  const { canvas, links = {} } = graph.project ?? {};
  return {
    ...graph,
    nodes: nodes.map((node) => patched(node, { annotationOf: undefined, annotationOrder: undefined })),
    relations: [],
    structure: {
      ...emptyStructure(),
      orders: structureOf(graph).orders,
      memberships: Object.fromEntries(nodes.map(({ id }) => [id, orderOf(graph, id)])),
    },
    project: { ...emptyProjectSection(), ...(canvas && { canvas }), links },
  };
}
