import type { ElementRef } from '../records/element-ref';
import { projectNodeId } from './project-ids';

/** A record to place: its graph id, its new board, and its former place. */
export interface Arrival {
  id: string;
  board: string;
  before?: ElementRef;
}

/**
 * Assigns board ids to records. Records that stay keep theirs; moved ones keep theirs if it is free, since copied
 * boards contain the same ids.
 */
export function placeRecords(arrivals: readonly Arrival[]): ReadonlyMap<string, ElementRef> {
  const taken = new Map<string, Set<string>>();
  const places = new Map<string, ElementRef>();
  const claim = (id: string, boardId: string, nodeId: string): boolean => {
    const onBoard = taken.get(boardId) ?? new Set();
    taken.set(boardId, onBoard);
    if (onBoard.has(nodeId)) return false;
    onBoard.add(nodeId);
    places.set(id, { boardId, nodeId });
    return true;
  };
  const newcomers = arrivals.filter(({ id, board, before }) => {
    return before?.boardId !== board || !claim(id, board, before.nodeId);
  });
  for (const { id, board, before } of newcomers) {
    if ((before && claim(id, board, before.nodeId)) || claim(id, board, id)) continue;
    claim(id, board, projectNodeId(id, board, new Set(taken.get(board))));
  }
  return places;
}
