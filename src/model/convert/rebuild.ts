import { listBoards } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import type { ProjectGraph } from '../graph/types';
import type { ElementRef, RefMapping } from '../records/element-ref';

/** What the steps from a graph to its boards share. */
export interface Rebuild {
  graph: ProjectGraph;
  /** The boards that came with the graph; what names elements there knows their new places already. */
  former: BoardDocument;
  /** The graph that these boards would give. */
  said: ProjectGraph;
  /** Where each node of the graph lies from now on. */
  places: ReadonlyMap<string, ElementRef>;
  /** From an old place to the new one. */
  at: RefMapping;
}

/** A record of the former boards with what it said in the graph. */
export interface Origin<Said, Kept> {
  boardId: string;
  record: Kept;
  said: Said;
}

/** By graph id. A description keeps the order of the boards, so that its records can be matched one by one. */
export function originsOf<Said extends { id: string }, Kept>(
  former: BoardDocument,
  description: readonly Said[],
  recordsOf: (board: BoardDocument) => readonly Kept[],
): ReadonlyMap<string, Origin<Said, Kept>> {
  const origins = new Map<string, Origin<Said, Kept>>();
  let index = 0;
  for (const board of listBoards(former)) {
    for (const record of recordsOf(board)) {
      const said = description[index]!;
      origins.set(said.id, { boardId: board.id, record, said });
      index += 1;
    }
  }
  return origins;
}
