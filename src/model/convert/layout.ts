import { ownValue } from '../../base/lookup';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import type { BoardDocument } from '../board/types';
import { type ProjectLink, type ProjectSection, projectSectionOf } from '../graph/project-section';
import { type GraphStructure, structureOf } from '../graph/structure';
import type { ProjectGraph } from '../graph/types';
import type { ElementRef } from '../records/element-ref';
import { assignIds, type ProjectIds } from './project-ids';

type Links = ProjectSection['links'];

/** Who everything on the boards is in the graph, and where it belongs. */
export interface Layout {
  ids: ProjectIds;
  /** Node id to order id; empty for the root. */
  orders: ReadonlyMap<string, string>;
  /** The same as the graph stores it. */
  memberships: GraphStructure['memberships'];
  links: Links;
}

/** What the steps from boards to their graph share. */
export interface BoardSource {
  root: BoardDocument;
  /** The root first, then every sub-board. */
  boards: readonly BoardDocument[];
  /** The graph that the boards came from: it keeps what boards don't carry. */
  former: ProjectGraph;
  layout: Layout;
}

/** Hardly any edit changes an id, so the last layout with its boards is kept for the links that it gave. */
const known = new WeakMap<Links, { boards: readonly BoardDocument[]; layout: Layout }>();

/** `boards` are the root and then all others. */
export function layOut(boards: readonly BoardDocument[], former: ProjectGraph): Layout {
  const { links } = projectSectionOf(former);
  const { memberships } = structureOf(former);
  const before = known.get(links);
  const isKnown = before?.layout.memberships === memberships && haveSameIds(before.boards, boards);
  const layout = isKnown ? before.layout : newLayout(boards, former, links, memberships);
  known.set(layout.links, { boards, layout });
  return layout;
}

function haveSameIds(some: readonly BoardDocument[], others: readonly BoardDocument[]): boolean {
  const isSame = (one: readonly { id: string }[], other: readonly { id: string }[]) =>
    one === other || (one.length === other.length && one.every(({ id }, index) => id === other[index]!.id));
  return (
    isSame(some, others) &&
    some.every(({ nodes, edges }, index) => isSame(nodes, others[index]!.nodes) && isSame(edges, others[index]!.edges))
  );
}

function newLayout(
  boards: readonly BoardDocument[],
  former: ProjectGraph,
  links: Links,
  memberships: GraphStructure['memberships'],
): Layout {
  const ids = assignIds(boards, former);
  const orders = new Map<string, string>();
  const places: [string, ElementRef][] = [];
  for (const [index, { id: boardId }] of boards.entries()) {
    for (const [nodeId, id] of ids.nodes.get(boardId)!) {
      orders.set(id, index === 0 ? '' : boardId);
      places.push([id, { boardId, nodeId }]);
    }
    for (const [nodeId, id] of ids.edges.get(boardId)!) places.push([id, { boardId, nodeId }]);
  }
  return {
    ids,
    orders,
    memberships: reuseIfEqual(memberships, Object.fromEntries(orders)),
    links: linkTable(links, places),
  };
}

/** Where everything lies, by graph id. A connection without an id can't be linked; its place in the order tells it. */
export function linkTable(former: Links, places: Iterable<readonly [string, ElementRef]>): Links {
  const links: Record<string, ProjectLink> = {};
  for (const [id, { boardId: board, nodeId: local }] of places) {
    const before = ownValue(former, id);
    if (local !== '') links[id] = before?.board === board && before.local === local ? before : { board, local };
  }
  return reuseIfEqual(former, links);
}
