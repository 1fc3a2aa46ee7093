import { listBoards } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import type { ProjectGraph } from '../graph/types';
import type { ElementRef, RefMapping } from '../records/element-ref';

/** Shared input for converting a graph to boards. */
export interface Rebuild {
  graph: ProjectGraph;
  /** The boards from the graph, with references already updated to new places. */
  former: BoardDocument;
  /** The graph that these boards would be converted to. */
  said: ProjectGraph;
  /** The new place of each graph node. */
  places: ReadonlyMap<string, ElementRef>;
  /** Maps old places to new ones. */
  at: RefMapping;
}

/** A record of the former boards with its graph record. */
export interface Origin<Said, Kept> {
  boardId: string;
  record: Kept;
  said: Said;
}

/** Finds the former board record of each graph record. Both lists have the same order, so they are matched by index. */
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
