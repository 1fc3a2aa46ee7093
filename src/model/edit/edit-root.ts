import { patched } from '../../base/patched';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { boardPath } from '../board/board-path';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import type { ElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { type FunctionalWorkspace, functionalWorkspaceOf, NO_RECORD } from '../records/functional-workspace';
import { type MainmapDocument, patchMainmap } from '../records/map/mainmap-document';
import type { StandardRecord } from '../records/standard-record';
import { type DraftTable, draftTable } from './draft-table';
import { type Elements, findElement, locateElement, standardRecordsOf } from './element-index';

/**
 * A project during an edit. Read and write records through the tables, each of which is copied once for the whole edit,
 * at its first change.
 */
export interface Draft extends Elements {
  /** The current boards and nodes. Records in it may be older than those of the tables. */
  readonly tree: BoardDocument;
  /**
   * The current project as a whole, for functions that take a root. Reading it costs a copy of each changed table at
   * its next change, which takes milliseconds in a large project.
   */
  readonly root: BoardDocument;
  /** Replaces the project by the result of a function that returns a new root. */
  replaceRoot(root: BoardDocument): void;
  /** Whether this edit has created the element. */
  isNew(ref: ElementRef): boolean;
  changeBoard(boardId: string, change: (board: BoardDocument) => BoardDocument): void;
  /**
   * Brings a node in line with what has changed elsewhere, as the app does by itself, also a locked one: otherwise its text
   * and its records would differ. What a person, a program or a tool changes goes through `editElement`.
   */
  adjustNode(ref: ElementRef, changes: Partial<BoardNode>): void;
  changeMainmap(changes: Partial<Omit<MainmapDocument, 'functionalWorkspace' | 'standardOrders'>>): void;
  changeWorkspace(changes: Partial<Omit<FunctionalWorkspace, 'records' | 'assignments'>>): void;
  readonly records: DraftTable<FunctionalRecord>;
  readonly assignments: DraftTable<readonly FunctionalCategory[]>;
  readonly standardRecords: DraftTable<StandardRecord>;
}

/**
 * Runs an edit: each changed table is copied once, and the result is validated once. An edit without changes returns
 * the same root.
 */
export function editRoot<T>(root: BoardDocument, edit: (draft: Draft) => T): { root: BoardDocument; value: T } {
  const draft = createDraft(root);
  const value = edit(draft);
  const edited = draft.root;
  if (edited === root) return { root, value };
  return { root: validateBoardTree({ ...edited, updatedAt: new Date().toISOString() }), value };
}

/** Wraps an operation on a draft for screens: it takes a root and returns the next one. */
export const onRoot =
  <Rest extends unknown[]>(operation: (draft: Draft, ...rest: Rest) => unknown) =>
  (root: BoardDocument, ...rest: Rest): BoardDocument =>
    editRoot(root, (draft) => operation(draft, ...rest)).root;

export interface ImportResult {
  root: BoardDocument;
  ref: ElementRef;
  node: BoardNode;
  /** An existing element was used instead of a new one. */
  reused?: boolean;
}

/** Wraps an operation that returns an element, and optionally whether it existed before. */
export const withResult =
  <Rest extends unknown[]>(
    operation: (draft: Draft, ...rest: Rest) => ElementRef | { ref: ElementRef; reused: boolean },
  ) =>
  (root: BoardDocument, ...rest: Rest): ImportResult => {
    const { root: edited, value } = editRoot(root, (draft) => operation(draft, ...rest));
    const taken = 'ref' in value ? value : { ref: value };
    return { root: edited, ...taken, node: locateElement(edited, taken.ref).node };
  };

function createDraft(start: BoardDocument): Draft {
  let tree = start;
  let tables = openTables(tree);

  const patchTree = (changes: Partial<MainmapDocument>): void => {
    if (!tree.mainmap && Object.values(changes).every((value) => value === undefined)) return;
    tree = patched(tree, { mainmap: patchMainmap(tree.mainmap, changes) });
  };

  const settle = (): BoardDocument => {
    const workspace = functionalWorkspaceOf(tree);
    const records = tables.records.all();
    const assignments = tables.assignments.all();
    const standardRecords = tables.standardRecords.all();
    const changes: Partial<MainmapDocument> = {};
    if (records !== workspace.records || assignments !== workspace.assignments) {
      changes.functionalWorkspace = { ...workspace, records, assignments };
    }
    if (standardRecords !== standardRecordsOf(tree)) {
      changes.standardOrders = { version: 1, records: standardRecords };
    }
    patchTree(changes);
    return tree;
  };

  const replaceRoot = (root: BoardDocument): void => {
    tree = root;
    tables = openTables(root);
  };

  const changeBoard: Draft['changeBoard'] = (boardId, change) => {
    const path = boardPath(tree, boardId);
    if (path) tree = changeAt(tree, path, change);
  };

  return {
    get tree() {
      return tree;
    },
    get root() {
      return settle();
    },
    replaceRoot,
    find: (ref): BoardTreeEntry | undefined => findElement(tree, ref),
    record: (ref) => tables.records.get(ref) ?? NO_RECORD,
    isNew: (ref) => !findElement(start, ref),
    changeBoard,
    adjustNode(ref, changes) {
      changeBoard(ref.boardId, (board) => {
        const index = board.nodes.findIndex((node) => node.id === ref.nodeId);
        const node = board.nodes[index];
        if (!node) return board;
        const changed = patched(node, changes);
        return changed === node ? board : { ...board, nodes: board.nodes.with(index, changed) };
      });
    },
    changeMainmap: patchTree,
    changeWorkspace(changes) {
      const workspace = functionalWorkspaceOf(tree);
      const functionalWorkspace = patched(workspace, changes);
      if (functionalWorkspace !== workspace) patchTree({ functionalWorkspace });
    },
    get records() {
      return tables.records;
    },
    get assignments() {
      return tables.assignments;
    },
    get standardRecords() {
      return tables.standardRecords;
    },
  };
}

function openTables(root: BoardDocument) {
  const { records, assignments } = functionalWorkspaceOf(root);
  return {
    records: draftTable(records),
    assignments: draftTable(assignments),
    standardRecords: draftTable(standardRecordsOf(root)),
  };
}

/** Replaces the board at a path, and copies the boards above it. */
function changeAt(
  board: BoardDocument,
  [next, ...rest]: readonly string[],
  change: (board: BoardDocument) => BoardDocument,
): BoardDocument {
  if (next === undefined) return change(board);
  const index = board.maps?.findIndex((map) => map.id === next) ?? -1;
  const map = board.maps?.[index];
  const changed = map && changeAt(map, rest, change);
  return changed && changed !== map ? { ...board, maps: board.maps!.with(index, changed) } : board;
}
