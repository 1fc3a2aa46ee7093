import { ownValue } from '../../base/lookup';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import type { BoardEdge } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import { followRelation } from './board-edge';
import { placeRecords } from './place-records';
import { originsOf, type Rebuild } from './rebuild';

interface RebuiltEdges {
  /** By board id. */
  edges: ReadonlyMap<string, readonly BoardEdge[]>;
  /** By relation id. */
  places: ReadonlyMap<string, ElementRef>;
  /** The looks of relations that can't be shown on a board, by id. */
  looks: Readonly<Record<string, BoardEdge>>;
}

/** Converts relations within one order to connections on its board. */
export function rebuildEdges({ graph, former, said, places: nodes }: Rebuild): RebuiltEdges {
  const origins = originsOf(former, said.relations, (board) => board.edges);
  const formerLooks = graph.project?.extensions?.edgePresentation ?? {};
  const lookOf = (id: string) => origins.get(id)?.record ?? ownValue(formerLooks, id);
  const isWithin = (from: string, to: string) => nodes.get(from)!.boardId === nodes.get(to)!.boardId;

  const within = graph.relations.filter(({ from, to }) => isWithin(from, to));
  const places = placeRecords(
    within.map(({ id, from }) => {
      const origin = origins.get(id);
      const before = origin && { boardId: origin.boardId, nodeId: origin.record.id };
      return { id, board: nodes.get(from)!.boardId, before };
    }),
  );
  const edges = new Map<string, BoardEdge[]>();
  for (const relation of within) {
    const { boardId, nodeId } = places.get(relation.id)!;
    const ends = { id: nodeId, from: nodes.get(relation.from)!.nodeId, to: nodes.get(relation.to)!.nodeId };
    const edge = followRelation(relation, ends, lookOf(relation.id));
    const onBoard = edges.get(boardId);
    if (onBoard) onBoard.push(edge);
    else edges.set(boardId, [edge]);
  }
  const looks = graph.relations.flatMap(({ id, from, to }) => {
    const look = isWithin(from, to) ? undefined : lookOf(id);
    return look ? [[id, look] as const] : [];
  });
  return { edges, places, looks: reuseIfEqual(formerLooks, Object.fromEntries(looks)) };
}
