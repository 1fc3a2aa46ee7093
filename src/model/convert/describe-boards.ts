import { patched } from '../../base/patched';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { resolveNoteAnchor } from '../board/all-boards/note-anchor';
import { listBoards } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import type { GraphNames } from '../graph/lost-names';
import { notesInCircles } from '../graph/note-circles';
import { type GraphOrder, structureOf } from '../graph/structure';
import type { GraphNode, GraphRelation, ProjectGraph } from '../graph/types';
import { GRAPH_LIMITS } from '../graph/validate-graph';
import { describeEach } from './describe-each';
import { boardTitle, type NoteAnchors, nodeGroup, toGraphNode } from './graph-node';
import { toGraphRelation } from './graph-relation';
import { type BoardSource, layOut } from './layout';
import { describeProject, describeStructure } from './project-parts';

/**
 * Converts the boards to a graph, without including the boards. Unchanged parts of the `former` graph keep their
 * identity, up to the graph as a whole, so that differences are found at once.
 */
export function describeBoards(root: BoardDocument, former: ProjectGraph): ProjectGraph {
  const boards = listBoards(root);
  const source: BoardSource = { root, boards, former, layout: layOut(boards, former) };
  const orders = describeOrders(source);
  const relations = [...describeEdges(source), ...relationsBetweenOrders(source)].slice(0, GRAPH_LIMITS.relations);
  const names: GraphNames = {
    nodes: source.layout.orders,
    relations: new Set(relations.map(({ id }) => id)),
    orders: new Set(['', ...orders.map(({ id }) => id)]),
  };
  return patched(former, {
    id: root.id,
    title: boardTitle(root),
    nodes: reuseIfEqual(former.nodes, describeNodes(source)),
    relations: reuseIfEqual(former.relations, relations),
    history: reuseIfEqual(former.history, root.ruvHistory ?? []),
    structure: describeStructure(source, orders, names),
    project: describeProject(source, names),
  });
}

/** Creates one order per sub-board. */
function describeOrders({ root, boards, former }: BoardSource): readonly GraphOrder[] {
  const formerOrders = new Map(structureOf(former).orders.map((order) => [order.id, order]));
  const parents = new Map<string, string>();
  for (const board of boards) {
    for (const { id } of board.maps ?? []) parents.set(id, board === root ? '' : board.id);
  }
  return boards.slice(1).map((board) => {
    const usual: GraphOrder = { id: board.id, parent: '', title: '', boundary: '', x: 15, y: 25 };
    return patched(formerOrders.get(board.id) ?? usual, { parent: parents.get(board.id)!, title: boardTitle(board) });
  });
}

function describeNodes(source: BoardSource): readonly GraphNode[] {
  const anchors = describeAnchors(source);
  return describeEach(
    source,
    source.former.nodes,
    (board) => board.nodes,
    (board, formerNode) => {
      const ids = source.layout.ids.nodes.get(board.id)!;
      return board.nodes.map((node, index) => {
        const id = ids.get(node.id)!;
        return toGraphNode(node, { id, group: nodeGroup(node, board), ...anchors.get(id) }, formerNode(id, index));
      });
    },
    ({ id, annotationOf, annotationOrder }) => {
      const anchor = anchors.get(id);
      return anchor?.annotationOf === annotationOf && anchor?.annotationOrder === annotationOrder;
    },
  );
}

/** Finds the subject of each note. Notes about something that is gone, or in a cycle, have none. */
function describeAnchors({ root, boards, layout: { ids } }: BoardSource): ReadonlyMap<string, NoteAnchors> {
  const elements = new Map<string, string>();
  const anchors = new Map<string, NoteAnchors>();
  for (const board of boards) {
    for (const node of board.nodes) {
      const anchor = node.noteFor && resolveNoteAnchor(root, node.noteFor);
      if (!anchor) continue;
      const id = ids.nodes.get(board.id)!.get(node.id)!;
      if (anchor.node) elements.set(id, ids.nodes.get(anchor.board.id)!.get(anchor.node.id)!);
      else anchors.set(id, { annotationOrder: anchor.board === root ? '' : anchor.board.id });
    }
  }
  const inCircles = notesInCircles(elements);
  for (const [id, annotationOf] of elements) if (!inCircles.has(id)) anchors.set(id, { annotationOf });
  return anchors;
}

function describeEdges(source: BoardSource): readonly GraphRelation[] {
  const { ids } = source.layout;
  return describeEach(
    source,
    source.former.relations,
    (board) => board.edges,
    (board, formerRelation) => {
      const nodeIds = ids.nodes.get(board.id)!;
      const edgeIds = ids.edges.get(board.id)!;
      return board.edges.map((edge, index) => {
        const id = edgeIds.get(edge.id)!;
        const ends = { id, from: nodeIds.get(edge.from)!, to: nodeIds.get(edge.to)! };
        return toGraphRelation(edge, ends, formerRelation(id, index));
      });
    },
  );
}

/** Connections can't lead to another board, so relations between orders exist only in the graph. */
function relationsBetweenOrders({ layout: { ids, orders }, former }: BoardSource): GraphRelation[] {
  return former.relations.filter(({ id, from, to }) => {
    if (ids.used.has(id)) return false;
    const [start, end] = [orders.get(from), orders.get(to)];
    return start !== undefined && end !== undefined && start !== end;
  });
}
