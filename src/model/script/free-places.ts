import { mapBoards } from '../board/all-boards/map-boards';
import { listBoards } from '../board/board-path';
import { freePlace } from '../board/free-place';
import { type Box, overlaps, withinReach } from '../board/geometry';
import { carryInk } from '../board/ink-on-cards';
import type { BoardDocument, BoardNode } from '../board/types';

/** Moves cards that a program or a file has put on others. Cards that were on their board before stay where they are. */
export function separateNewCards(root: BoardDocument, before: BoardDocument): BoardDocument {
  const residents = new Map(listBoards(before).map(({ id, nodes }) => [id, new Set(nodes.map((node) => node.id))]));
  return mapBoards(root, (board) => {
    const isResident = ({ id }: BoardNode) => residents.get(board.id)?.has(id) ?? false;
    if (board.nodes.every(isResident)) return board;
    const placed: Box[] = board.nodes.filter((node) => isResident(node) && node.kind !== 'frame');
    const nodes = board.nodes.map((node) => {
      // Frames lie below their cards.
      if (isResident(node) || node.kind === 'frame') return node;
      const isFree = !placed.some((other) => overlaps(node, other));
      const free = isFree ? node : { ...node, ...withinReach(freePlace(node, placed)) };
      placed.push(free);
      return free;
    });
    return carryInk(board, { ...board, nodes });
  });
}
