import { keepEqual } from '../../base/keep-equal';
import { patched } from '../../base/patched';
import { listBoards } from '../board/board-path';
import { resolveNoteAnchor } from '../board/note-anchor';
import type { BoardDocument } from '../board/types';
import { notesInCircles } from '../graph/note-circles';
import { indexById } from '../graph/record-list';
import { type GraphOrder, structureOf } from '../graph/structure';
import type { GraphNode, GraphRelation, ProjectGraph } from '../graph/types';
import { GRAPH_LIMITS } from '../graph/validate-graph';
import { boardTitle, type NoteAnchors, nodeGroup, toGraphNode } from './graph-node';
import { toGraphRelation } from './graph-relation';
import { assignIds, type ProjectIds } from './project-ids';
import { describeProject, describeStructure, type GraphNames } from './project-parts';

/** What the steps share. */
export interface BoardSource {
  root: BoardDocument;
  /** The root first, then every sub-board. */
  boards: readonly BoardDocument[];
  ids: ProjectIds;
  /** The graph that the boards came from: it keeps what boards don't carry. */
  former: ProjectGraph;
}

/**
 * Says in a graph what the boards hold. What the `former` graph says already stays the same object, so that whoever
 * compares the two finds the changes at once.
 */
export function describeBoards(root: BoardDocument, former: ProjectGraph): ProjectGraph {
  const boards = listBoards(root);
  const orders = describeOrders(root, boards, former);
  const source: BoardSource = { root, boards, ids: assignIds(boards, orders, former), former };
  const memberships = membershipsOf(source);
  const onBoards = describeEdges(source);
  const betweenOrders = relationsBetweenOrders(source, memberships);
  const relations = [...onBoards, ...betweenOrders].slice(0, GRAPH_LIMITS.relations);
  const names: GraphNames = {
    memberships,
    relations: new Set(relations.map(({ id }) => id)),
    orders: new Set(['', ...orders.map(({ id }) => id)]),
  };
  return patched(former, {
    id: root.id,
    title: boardTitle(root),
    nodes: keepEqual(former.nodes, describeNodes(source)),
    relations: keepEqual(former.relations, relations),
    history: root.ruvHistory ?? [],
    structure: describeStructure(former, orders, names),
    project: describeProject(source, names),
  });
}

/** One order for each sub-board. */
function describeOrders(
  root: BoardDocument,
  boards: readonly BoardDocument[],
  former: ProjectGraph,
): readonly GraphOrder[] {
  const formerOrders = new Map(structureOf(former).orders.map((order) => [order.id, order]));
  const parents = new Map(
    boards.flatMap((board) => (board.maps ?? []).map(({ id }) => [id, board === root ? '' : board.id])),
  );
  return boards.slice(1).map((board) => {
    const usual: GraphOrder = { id: board.id, parent: '', title: '', boundary: '', x: 15, y: 25 };
    return patched(formerOrders.get(board.id) ?? usual, { parent: parents.get(board.id)!, title: boardTitle(board) });
  });
}

function membershipsOf({ root, boards, ids }: BoardSource): ReadonlyMap<string, string> {
  const memberships = new Map<string, string>();
  for (const board of boards) {
    const order = board === root ? '' : board.id;
    for (const { id } of board.nodes) memberships.set(ids.nodes.get(board.id)!.get(id)!, order);
  }
  return memberships;
}

function describeNodes(source: BoardSource): readonly GraphNode[] {
  const anchors = describeAnchors(source);
  const formerNodes = indexById(source.former.nodes);
  return source.boards.flatMap((board) => {
    const ids = source.ids.nodes.get(board.id)!;
    return board.nodes.map((node) => {
      const id = ids.get(node.id)!;
      const place = { id, group: nodeGroup(node, board), ...anchors.get(id) };
      return toGraphNode(node, place, formerNodes.get(id));
    });
  });
}

/** What each note is about. A note about something that is gone, or about itself in the end, is about nothing. */
function describeAnchors({ root, boards, ids }: BoardSource): ReadonlyMap<string, NoteAnchors> {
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

function describeEdges({ boards, ids, former }: BoardSource): readonly GraphRelation[] {
  const formerRelations = indexById(former.relations);
  return boards.flatMap((board) => {
    const nodeIds = ids.nodes.get(board.id)!;
    const edgeIds = ids.edges.get(board.id)!;
    return board.edges.map((edge) => {
      const id = edgeIds.get(edge.id)!;
      const ends = { id, from: nodeIds.get(edge.from)!, to: nodeIds.get(edge.to)! };
      return toGraphRelation(edge, ends, formerRelations.get(id));
    });
  });
}

/** Connections never leave their board, so these live in the graph alone. */
function relationsBetweenOrders(
  { ids, former }: BoardSource,
  memberships: ReadonlyMap<string, string>,
): readonly GraphRelation[] {
  return former.relations.filter(({ id, from, to }) => {
    const [start, end] = [memberships.get(from), memberships.get(to)];
    return !ids.used.has(id) && start !== undefined && end !== undefined && start !== end;
  });
}
