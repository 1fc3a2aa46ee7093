import { patched } from '../../../base/patched';
import { mapEntries } from '../../records/map/map-references';
import type { BoardDocument } from '../types';

/** Changes each board of a tree, parents first. Unchanged branches keep their identity. */
export function mapBoards(root: BoardDocument, change: (board: BoardDocument) => BoardDocument): BoardDocument {
  const board = change(root);
  return patched(board, { maps: board.maps && mapEntries(board.maps, (map) => mapBoards(map, change)) });
}
