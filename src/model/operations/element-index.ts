import { keptFor } from '../../base/kept';
import { refuse } from '../../base/refuse';
import { boardAtPath, boardPath, nodesById } from '../board/board-path';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { type ElementKey, type ElementRef, elementKey, isElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import type { MaplineData } from '../records/mapline';

/** Where elements and their records are looked up: in a project, or in an edit of one. */
export interface Elements {
  find(ref: ElementRef): BoardTreeEntry | undefined;
  /** An element without a record has an empty one. */
  record(ref: ElementRef): FunctionalRecord;
}

export function elementsOf(root: BoardDocument): Elements {
  return { find: (ref) => findElement(root, ref), record: (ref) => functionalRecordOf(root, ref) };
}

export function findElement(root: BoardDocument, ref: ElementRef): BoardTreeEntry | undefined {
  if (!isElementRef(ref)) refuse('standard-reference');
  const path = boardPath(root, ref.boardId);
  const board = path && boardAtPath(root, path);
  const node = board && nodesById(board.nodes).get(ref.nodeId);
  return node && { node, board, path };
}

export const refOf = ({ node, board }: BoardTreeEntry): ElementRef => ({ boardId: board.id, nodeId: node.id });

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

/** An element with what lists need to know of it. */
export interface ElementEntry extends BoardTreeEntry {
  ref: ElementRef;
  key: ElementKey;
  record: FunctionalRecord;
}

const NO_RECORD: FunctionalRecord = {};

/** All elements in the order of the tree, for lists that pick from them. */
export const elementEntries = keptFor((root: BoardDocument): readonly ElementEntry[] => {
  const { records } = functionalWorkspaceOf(root);
  return flattenBoardTree(root).map((entry) => {
    const ref = refOf(entry);
    const key = elementKey(ref);
    // Spelt out: spreading an entry into thousands of larger ones takes ten times as long.
    return { node: entry.node, board: entry.board, path: entry.path, ref, key, record: records[key] ?? NO_RECORD };
  });
});
