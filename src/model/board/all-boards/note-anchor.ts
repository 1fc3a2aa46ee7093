import { patched } from '../../../base/patched';
import { mapEntries } from '../../records/map/map-references';
import { findBoard, nodesById } from '../board-path';
import { findTwins } from '../tree';
import type { BoardDocument, BoardNode, NoteAnchor } from '../types';
import { mapBoards } from './map-boards';

/** The subject of a note: an element, or a whole board. */
interface AnchorPlace {
  board: BoardDocument;
  node?: BoardNode;
}

/** An element that was moved to another board is found by its id, if that is unique. */
export function resolveNoteAnchor(root: BoardDocument, { board: id, element }: NoteAnchor): AnchorPlace | undefined {
  const board = findBoard(root, id);
  if (element === undefined) return board && { board };
  const node = board && nodesById(board.nodes).get(element);
  if (node) return { board, node };
  const twins = findTwins(root, element);
  return twins.length === 1 ? twins[0] : undefined;
}

/** Updates the anchors of notes whose elements were moved to another board. */
export function reanchorNotes(root: BoardDocument): BoardDocument {
  return mapBoards(root, (board) =>
    patched(board, {
      nodes: mapEntries(board.nodes, (node) => {
        const place = node.noteFor && resolveNoteAnchor(root, node.noteFor);
        if (!place || place.board.id === node.noteFor?.board) return node;
        const noteFor = { board: place.board.id, ...(place.node && { element: place.node.id }) };
        return { ...node, noteFor };
      }),
    }),
  );
}
