import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument } from '../board/types';
import { RESERVED_GRAPH_IDS } from '../graph/graph-id';
import type { ProjectGraph } from '../graph/types';

/** Graph ids by board id and the id on that board. */
type IdsOnBoards = Map<string, Map<string, string>>;

/** The graph ids of everything on the boards. A node and a connection of one board may have the same board id. */
export interface ProjectIds {
  nodes: IdsOnBoards;
  edges: IdsOnBoards;
  /** All graph ids, including those of orders. */
  used: ReadonlySet<string>;
}

const KINDS = ['nodes', 'edges'] as const;

/** 32-bit FNV-1a in base 36. For characters beyond 16 bits only the first half is hashed; stored ids depend on that. */
export function hashIdPart(text: string): string {
  let hash = 2166136261;
  for (const character of text) hash = Math.imul(hash ^ character.charCodeAt(0), 16777619);
  return (hash >>> 0).toString(36);
}

/** The board id if it is unique in the project, else an id made of both. Adds it to `used`. */
export function projectNodeId(local: string, board: string, used: Set<string>, reserved?: ReadonlySet<string>): string {
  const isFree = (id: string) => id !== '' && ![used, RESERVED_GRAPH_IDS, reserved].some((ids) => ids?.has(id));
  let id = local;
  if (!isFree(id)) {
    const hashed = `m-${hashIdPart(board)}-${hashIdPart(local)}`;
    id = hashed;
    for (let count = 1; !isFree(id); count += 1) id = `${hashed}-${count}`;
  }
  used.add(id);
  return id;
}

function idsOf(ids: IdsOnBoards, board: string): Map<string, string> {
  let onBoard = ids.get(board);
  if (!onBoard) {
    onBoard = new Map();
    ids.set(board, onBoard);
  }
  return onBoard;
}

/** The places of elements and relations by the links of a graph. */
export const linkedIds = memoizeWeak(
  ({ nodes, relations, project }: ProjectGraph): Pick<ProjectIds, 'nodes' | 'edges'> => {
    const ids = { nodes: new Map(), edges: new Map() };
    const links = project?.links ?? {};
    const collect = (records: readonly { id: string }[], kind: 'nodes' | 'edges') => {
      for (const { id } of records) {
        const link = ownValue(links, id);
        if (link) idsOf(ids[kind], link.board).set(link.local, id);
      }
    };
    collect(nodes, 'nodes');
    collect(relations, 'edges');
    return ids;
  },
);

/**
 * Assigns graph ids to everything on the boards. Ids of the `former` graph are assigned first, so that a copy with the
 * same ids never replaces its original.
 */
export function assignIds(boards: readonly BoardDocument[], former: ProjectGraph): ProjectIds {
  // Every board except the root is an order with the same id.
  const used = new Set(boards.slice(1).map(({ id }) => id));
  const ids = { nodes: new Map(), edges: new Map(), used };
  const linked = linkedIds(former);
  for (const kind of KINDS) {
    for (const board of boards) {
      const onBoard = idsOf(ids[kind], board.id);
      const before = linked[kind].get(board.id);
      if (!before) continue;
      for (const { id: local } of board[kind]) {
        const id = before.get(local);
        if (id === undefined || used.has(id)) continue;
        used.add(id);
        onBoard.set(local, id);
      }
    }
  }
  // Relations between orders are on no board, but their ids are taken too.
  const relationIds = new Set(former.relations.map(({ id }) => id));
  for (const kind of KINDS) {
    for (const board of boards) {
      const onBoard = idsOf(ids[kind], board.id);
      for (const { id: local } of board[kind]) {
        if (onBoard.has(local)) continue;
        onBoard.set(local, projectNodeId(local, board.id, used, kind === 'nodes' ? relationIds : undefined));
      }
    }
  }
  return ids;
}
