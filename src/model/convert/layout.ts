import { ownValue } from '../../base/lookup';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import type { BoardDocument } from '../board/types';
import { type ProjectLink, type ProjectSection, projectSectionOf } from '../graph/project-section';
import { type GraphStructure, structureOf } from '../graph/structure';
import type { ProjectGraph } from '../graph/types';
import type { ElementRef } from '../records/element-ref';
import { assignIds, type ProjectIds } from './project-ids';

type Links = ProjectSection['links'];

/** Graph ids and orders of everything on the boards. */
export interface Layout {
  ids: ProjectIds;
  /** Node id to order id; empty for the root. */
  orders: ReadonlyMap<string, string>;
  /** `orders` in the stored form. */
  memberships: GraphStructure['memberships'];
  links: Links;
}

/** Shared input for converting boards to a graph. */
export interface BoardSource {
  root: BoardDocument;
  /** The root first, then every sub-board. */
  boards: readonly BoardDocument[];
  /** The graph from which the boards came: it contains fields that boards don't have. */
  former: ProjectGraph;
  layout: Layout;
}

/** Few edits change an id, so the last layout is cached by its links. With the boards it would keep old projects in memory. */
const known = new WeakMap<Links, { ids: readonly string[]; layout: Layout }>();

/** `boards` are the root and then all others. */
export function layOut(boards: readonly BoardDocument[], former: ProjectGraph): Layout {
  const { links } = projectSectionOf(former);
  const { memberships } = structureOf(former);
  const before = known.get(links);
  const idsNow = boards.flatMap(({ id, nodes, edges }) => [id, ...nodes.map(idOf), '', ...edges.map(idOf), '']);
  const isKnown =
    before?.layout.memberships === memberships &&
    before.ids.length === idsNow.length &&
    before.ids.every((id, at) => id === idsNow[at]);
  const layout = isKnown ? before.layout : newLayout(boards, former, links, memberships);
  known.set(layout.links, { ids: idsNow, layout });
  return layout;
}

const idOf = ({ id }: { id: string }) => id;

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

/** The table of all places by graph id. Connections without an id have no link; they are found by their order. */
export function linkTable(former: Links, places: Iterable<readonly [string, ElementRef]>): Links {
  const links: Record<string, ProjectLink> = {};
  for (const [id, { boardId: board, nodeId: local }] of places) {
    const before = ownValue(former, id);
    if (local !== '') links[id] = before?.board === board && before.local === local ? before : { board, local };
  }
  return reuseIfEqual(former, links);
}
