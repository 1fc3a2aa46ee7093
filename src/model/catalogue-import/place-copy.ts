import { cellPoint } from '../board/cell-point';
import { createBoard } from '../board/create';
import { nearestFreeCell, takenCells } from '../board/tile-grid';
import type { BoardAsset, BoardDocument, BoardNode, GridCell } from '../board/types';
import type { Draft } from '../edit/edit-root';
import { placeNode } from '../edit/placing/place-node';
import type { ElementRef } from '../records/element-ref';

/** An entry of the catalogue as an element, not yet on a board. */
export interface EntryCopy {
  node: BoardNode;
  files: Readonly<Record<string, BoardAsset>>;
  /** The sub-board for the sub-entries. */
  board?: BoardDocument;
}

/** Puts a copy on a free cell of a board. */
export function placeCopy(draft: Draft, boardId: string, { node, files, board: below }: EntryCopy): ElementRef {
  const place = ({ nodes }: BoardDocument) => placedAt(node, nearestFreeCell(takenCells(nodes), { col: 1, row: 0 }));
  const ref = placeNode(draft, place, { boardId, subBoard: below });
  draft.changeBoard(ref.boardId, (board) => ({ ...board, assets: { ...board.assets, ...files } }));
  return ref;
}

/** A board with copies in rows of three. */
export function boardOfCopies(title: string, copies: readonly EntryCopy[]): BoardDocument {
  const maps = copies.flatMap(({ board }) => board ?? []);
  return {
    ...createBoard(title),
    nodes: copies.map(({ node }, index) => placedAt(node, { col: (index % 3) - 1, row: Math.floor(index / 3) + 1 })),
    assets: Object.assign({}, ...copies.map(({ files }) => files)),
    ...(maps.length > 0 && { maps }),
  };
}

const placedAt = (node: BoardNode, cell: GridCell): BoardNode => ({ ...node, ...cellPoint(cell), reactiveCell: cell });
