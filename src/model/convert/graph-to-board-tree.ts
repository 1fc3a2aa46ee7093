import { patched } from '../../base/patched';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { mapElementRefs } from '../board/all-boards/map-element-refs';
import { findBoard } from '../board/board-path';
import { createBoard } from '../board/create';
import type { BoardDocument, BoardEdge, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { type ProjectSection, projectSectionOf } from '../graph/project-section';
import { structureOf } from '../graph/structure';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { type ElementKey, type ElementRef, elementKey, parseElementKey, sameElementRef } from '../records/element-ref';
import { mapEntries } from '../records/map/map-references';
import { describeBoards } from './describe-boards';
import { boardTitle } from './graph-node';
import { linkTable } from './layout';
import { type ElementMove, moveFiles } from './move-files';
import { placeRecords } from './place-records';
import { originsOf, type Rebuild } from './rebuild';
import { rebuildEdges } from './rebuild-edges';
import { rebuildNodes } from './rebuild-nodes';
import { renameRoot } from './reidentify-graph';
import { projectCore } from './strip-core';
import { renewWords } from './word-entries';

/**
 * Updates the boards in a graph to match it. Only differences are changed; a graph without boards gets new ones. The
 * returned root contains the graph in `ruvCore`.
 */
export function graphToBoardTree(value: unknown): BoardDocument {
  const graph = withOwnRoot(validateGraph(value));
  const former = graph.project?.canvas
    ? validateBoardTree(graph.project.canvas)
    : { ...createBoard(graph.title), id: graph.id };
  return followGraph(graph, former, describeBoards(former, graph));
}

/** Updates boards where the graph has changed. `said` is the graph that the boards were last converted to. */
export function followGraph(graph: ProjectGraph, former: BoardDocument, said: ProjectGraph): BoardDocument {
  const { tree, links, extensions } =
    said === graph ? { tree: former, ...graph.project! } : rebuildBoards(graph, former, said);
  const project = patched(projectSectionOf(graph), { links, extensions });
  return validateBoardTree({
    ...renewWords(tree, graph),
    updatedAt: new Date().toISOString(),
    ruvHistory: graph.history,
    ruvCore: projectCore({ ...graph, project }),
  });
}

interface Rebuilt extends Pick<ProjectSection, 'links' | 'extensions'> {
  tree: BoardDocument;
}

function rebuildBoards(graph: ProjectGraph, former: BoardDocument, said: ProjectGraph): Rebuilt {
  const { rebuild, moves } = placeNodes(graph, former, said);
  const { edges, places, looks } = rebuildEdges(rebuild);
  const tree = arrangeBoards(rebuild, rebuildNodes(rebuild), edges);
  const { links = {}, extensions } = graph.project ?? {};
  const hasLooks = extensions !== undefined || Object.keys(looks).length > 0;
  return {
    tree: moveFiles(tree, former, moves),
    links: linkTable(links, [...rebuild.places, ...places]),
    extensions: hasLooks ? patched(extensions ?? {}, { edgePresentation: looks }) : undefined,
  };
}

/** The file may have another id, or be assembled from two graphs. */
function withOwnRoot(graph: ProjectGraph): ProjectGraph {
  return patched(graph, { project: graph.project && renameRoot(graph.project, graph.id) });
}

/** Finds a place for each node, and updates references to moved ones on the former boards. */
function placeNodes(
  graph: ProjectGraph,
  former: BoardDocument,
  said: ProjectGraph,
): { rebuild: Rebuild; moves: readonly ElementMove[] } {
  const origins = originsOf(former, said.nodes, (board) => board.nodes);
  const orders = new Map(Object.entries(structureOf(graph).memberships));
  const before = (id: string): ElementRef | undefined => {
    const origin = origins.get(id);
    return origin && { boardId: origin.boardId, nodeId: origin.record.id };
  };
  const places = placeRecords(
    graph.nodes.map(({ id }) => ({ id, board: orders.get(id) || graph.id, before: before(id) })),
  );

  const moved = new Map<ElementKey, ElementRef | null>();
  const moves: ElementMove[] = [];
  for (const [id, { boardId, record }] of origins) {
    const place = places.get(id) ?? null;
    const ref = { boardId, nodeId: record.id };
    if (sameElementRef(place, ref)) continue;
    moved.set(elementKey(ref), place);
    if (place && place.boardId !== boardId) moves.push({ from: boardId, to: place });
  }
  // Asked for every record of the project. Most lie on other boards, and need no key.
  const changed = new Set([...moved.keys()].map((key) => parseElementKey(key).boardId));
  const at = (ref: ElementRef) => {
    const place = changed.has(ref.boardId) ? moved.get(elementKey(ref)) : undefined;
    return place === undefined ? ref : place;
  };
  const followed = moved.size > 0 ? mapElementRefs(former, at) : former;
  return { rebuild: { graph, former: followed, said, places, at }, moves };
}

/** Creates one board per order, with the same hierarchy. */
function arrangeBoards(
  { graph, former }: Rebuild,
  nodes: ReadonlyMap<string, readonly BoardNode[]>,
  edges: ReadonlyMap<string, readonly BoardEdge[]>,
): BoardDocument {
  const { orders } = structureOf(graph);
  const arrange = (id: string, title: string, order: string): BoardDocument => {
    const board = findBoard(former, id) ?? { ...createBoard(title), id };
    const maps = orders
      .filter(({ parent }) => parent === order)
      .map((below) => arrange(below.id, below.title, below.id));
    const below = new Set(maps.map((map) => map.id));
    const hasMaps = maps.length > 0 || board.maps?.length === 0;
    return patched(board, {
      title: title === boardTitle(board) ? board.title : title,
      nodes: reuseIfEqual(
        board.nodes,
        mapEntries(nodes.get(id) ?? [], (node) => closeLostPortal(node, below)),
      ),
      edges: reuseIfEqual(board.edges, edges.get(id) ?? []),
      maps: hasMaps ? reuseIfEqual(board.maps, maps) : undefined,
    });
  };
  return arrange(graph.id, graph.title, '');
}

/** Portals may only open boards directly below their own; others become notes. */
function closeLostPortal(node: BoardNode, below: ReadonlySet<string>): BoardNode {
  if (node.submapId === undefined ? node.kind !== 'map' : below.has(node.submapId)) return node;
  return patched(node, { submapId: undefined, kind: node.kind === 'map' ? 'note' : node.kind });
}
