import { keptFor } from '../../base/kept';
import { refuse } from '../../base/refuse';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { type ElementRef, isElementRef } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import type { MaplineData } from '../records/mapline';

/** Lists look up thousands of elements, so the tree is walked once for each root. */
const indexOf = keptFor((root: BoardDocument) => {
  const boards = new Map<string, Map<string, BoardTreeEntry>>();
  for (const entry of flattenBoardTree(root)) {
    const nodes = boards.get(entry.board.id) ?? new Map<string, BoardTreeEntry>();
    boards.set(entry.board.id, nodes);
    if (!nodes.has(entry.node.id)) nodes.set(entry.node.id, entry);
  }
  return boards;
});

export function findElement(root: BoardDocument, ref: ElementRef): BoardTreeEntry | undefined {
  if (!isElementRef(ref)) refuse('standard-reference');
  return indexOf(root).get(ref.boardId)?.get(ref.nodeId);
}

const lookup =
  (code: string) =>
  (root: BoardDocument, ref: ElementRef): BoardTreeEntry =>
    findElement(root, ref) ?? refuse(code);

export const locateElement = lookup('element-reference');
export const locateFunctionalElement = lookup('functional-reference');
export const locateMaplineElement = lookup('mapline-reference');
export const locateFunctionalMapEntry = lookup('functional-map-reference');

export function maplineOf(root: BoardDocument, ref: ElementRef): MaplineData {
  locateMaplineElement(root, ref);
  return functionalRecordOf(root, ref).mapline ?? {};
}
