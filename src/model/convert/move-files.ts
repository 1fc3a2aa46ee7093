import { ownValue } from '../../base/lookup';
import { patched } from '../../base/patched';
import { mapBoards } from '../board/all-boards/map-boards';
import { findBoard, nodesById } from '../board/board-path';
import { elementFiles, filesInUse, renameFilesInRecords, renameFilesOfNode } from '../board/files/element-files';
import type { BoardAsset, BoardDocument } from '../board/types';
import { type ElementRef, elementKey } from '../records/element-ref';
import { mapEntries } from '../records/map/map-references';
import { hashIdPart } from './project-ids';

type Files = Record<string, BoardAsset>;

/** An element that was moved to another board. */
export interface ElementMove {
  from: string;
  to: ElementRef;
}

/**
 * Moves files with their elements. `former` is the tree before the elements were moved. Files that the old board no
 * longer needs are removed from it.
 */
export function moveFiles(root: BoardDocument, former: BoardDocument, moves: readonly ElementMove[]): BoardDocument {
  let result = root;
  const arrived = new Map<string, Files>();
  const departed = new Map<string, Set<string>>();
  for (const { from, to } of moves) {
    const source = findBoard(former, from)!.assets;
    const board = findBoard(root, to.boardId)!;
    const target = arrived.get(board.id) ?? { ...board.assets };
    const newNames = new Map<string, string>();
    for (const id of elementFiles(root, board.id, nodesById(board.nodes).get(to.nodeId)!)) {
      const file = ownValue(source, id);
      if (!file) continue;
      const name = freeFileId(target, file, from);
      target[name] ??= { ...file, id: name };
      arrived.set(board.id, target);
      departed.set(from, (departed.get(from) ?? new Set()).add(id));
      if (name !== id) newNames.set(id, name);
    }
    if (newNames.size > 0) result = renameFiles(result, to, (id) => newNames.get(id) ?? id);
  }
  if (departed.size === 0) return result;
  const withArrivals = mapBoards(result, (board) => patched(board, { assets: arrived.get(board.id) ?? board.assets }));
  const inUse = filesInUse(withArrivals);
  return mapBoards(withArrivals, (board) => {
    const gone = [...(departed.get(board.id) ?? [])].filter((id) => !inUse.get(board.id)!.has(id));
    if (gone.length === 0) return board;
    const kept = Object.entries(board.assets).filter(([id]) => !gone.includes(id));
    return { ...board, assets: Object.fromEntries(kept) };
  });
}

/** The file's own id, unless that is taken on the new board. */
function freeFileId(target: Files, file: BoardAsset, from: string): string {
  const holder = ownValue(target, file.id);
  const isSame = holder?.src === file.src && holder.mime === file.mime && holder.name === file.name;
  if (!holder || isSame) return file.id;
  const hashed = `asset-${hashIdPart(`${from}\n${file.id}`)}`;
  const isTaken = (id: string) => (ownValue(target, id)?.src ?? file.src) !== file.src;
  let id = hashed;
  for (let count = 1; isTaken(id); count += 1) id = `${hashed}-${count}`;
  return id;
}

function renameFiles(root: BoardDocument, ref: ElementRef, nameOf: (id: string) => string): BoardDocument {
  const renamed = mapBoards(root, (board) => {
    if (board.id !== ref.boardId) return board;
    const nodes = mapEntries(board.nodes, (node) => (node.id === ref.nodeId ? renameFilesOfNode(node, nameOf) : node));
    return patched(board, { nodes });
  });
  return renameFilesInRecords(renamed, elementKey(ref), nameOf);
}
