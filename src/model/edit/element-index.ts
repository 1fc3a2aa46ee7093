import { memoizeWeak } from '../../base/memoize';
import { refuse } from '../../base/refuse';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { type BoardPath, boardAtPath, boardPath, listBoards, nodesById } from '../board/board-path';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { categoryOfMime } from '../files/category-of-type';
import { uploadedFile } from '../files/uploaded-file';
import { type ElementKey, type ElementRef, elementKey, isElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import {
  type FunctionalWorkspace,
  functionalRecordOf,
  functionalWorkspaceOf,
  NO_RECORD,
} from '../records/functional-workspace';
import type { MaplineData } from '../records/mapline';
import type { StandardOrders } from '../records/standard-orders';
import { EMPTY_STANDARD_RECORD, type StandardRecord } from '../records/standard-record';

/** Access to elements and their records, in a project or during an edit. */
export interface Elements {
  find(ref: ElementRef): BoardTreeEntry | undefined;
  /** Returns an empty record for elements without one. */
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

export const entryRef = ({ node, board }: Pick<BoardTreeEntry, 'node' | 'board'>): ElementRef => ({
  boardId: board.id,
  nodeId: node.id,
});

const lookup =
  (code: string) =>
  (root: BoardDocument, ref: ElementRef): BoardTreeEntry =>
    findElement(root, ref) ?? refuse(code);

export const locateElement = lookup('element-reference');
export const locateMaplineElement = lookup('mapline-reference');

export function maplineOf(root: BoardDocument, ref: ElementRef): MaplineData {
  locateMaplineElement(root, ref);
  return functionalRecordOf(root, ref).mapline ?? {};
}

/** An element with the data that lists need. */
export interface ElementEntry extends BoardTreeEntry {
  ref: ElementRef;
  key: ElementKey;
  /** How the workspace files, places and counts it. */
  record: FunctionalRecord;
  /** What the standard orders know about it. */
  standard: StandardRecord;
  /** The categories of the element. */
  categories: readonly FunctionalCategory[];
}

const NO_CATEGORIES: readonly FunctionalCategory[] = [];

/**
 * The categories of an element: those under which it was filed. An uploaded file is always in that of its type too,
 * since boards once took files without filing them.
 */
export function categoriesOf(
  entry: Pick<BoardTreeEntry, 'node' | 'board'>,
  record: FunctionalRecord,
  assigned = NO_CATEGORIES,
): readonly FunctionalCategory[] {
  const file = uploadedFile(entry, record);
  const category = file && categoryOfMime(file.mime);
  if (!category || assigned.includes(category)) return assigned;
  const known = withCategories(assigned);
  const categories = known.get(category) ?? [...assigned, category];
  known.set(category, categories);
  return categories;
}

/** The same list is returned each time, since entries are compared by it. */
const withCategories = memoizeWeak(
  (_assigned: readonly FunctionalCategory[]) => new Map<FunctionalCategory, readonly FunctionalCategory[]>(),
);

type StandardRecords = StandardOrders['records'];

const NO_STANDARD_RECORDS: StandardRecords = {};

export const standardRecordsOf = ({ mainmap }: BoardDocument): StandardRecords =>
  mainmap?.standardOrders?.records ?? NO_STANDARD_RECORDS;

interface BoardEntries {
  path: BoardPath;
  workspace: FunctionalWorkspace;
  standards: StandardRecords;
  entries: readonly ElementEntry[];
}

const knownEntries = new WeakMap<BoardDocument, BoardEntries>();

/** Entries are cached, since an edit leaves most elements unchanged. */
function entriesOn(root: BoardDocument, board: BoardDocument, path: BoardPath): readonly ElementEntry[] {
  const workspace = functionalWorkspaceOf(root);
  const standards = standardRecordsOf(root);
  const { records, assignments } = workspace;
  const known = knownEntries.get(board);
  const before = known?.path.join() === path.join() ? known : undefined;
  const isFiledAsBefore = before?.workspace.assignments === assignments;
  if (isFiledAsBefore && before.workspace.records === records && before.standards === standards) return before.entries;
  const current = board.nodes.map((node, index) => {
    const entry = before?.entries[index];
    const ref = entry?.ref ?? { boardId: board.id, nodeId: node.id };
    const key = entry?.key ?? elementKey(ref);
    const record = records[key] ?? NO_RECORD;
    const isKnownRecord = entry?.record === record;
    const categories =
      isKnownRecord && isFiledAsBefore ? entry.categories : categoriesOf({ node, board }, record, assignments[key]);
    const standard = standards[key] ?? EMPTY_STANDARD_RECORD;
    const isKnown = isKnownRecord && entry.standard === standard && entry.categories === categories;
    return isKnown ? entry : { node, board, path, ref, key, record, standard, categories };
  });
  const isSame = before?.entries.every((entry, index) => entry === current[index]);
  const entries = isSame ? before!.entries : current;
  knownEntries.set(board, { path, workspace, standards, entries });
  return entries;
}

/** The entries of one board. The same list is returned until the board or a record changes. */
export const boardEntries = (root: BoardDocument, board: BoardDocument): readonly ElementEntry[] =>
  entriesOn(root, board, boardPath(root, board.id)!);

/** All elements in tree order. */
export const elementEntries = memoizeWeak((root: BoardDocument): readonly ElementEntry[] =>
  listBoards(root).flatMap((board) => boardEntries(root, board)),
);

/** An index for many lookups by key. */
export const entriesByKey = memoizeWeak(
  (root: BoardDocument): ReadonlyMap<ElementKey, ElementEntry> =>
    new Map(elementEntries(root).map((entry) => [entry.key, entry])),
);

export function elementEntry(root: BoardDocument, ref: ElementRef): ElementEntry | undefined {
  const found = findElement(root, ref);
  if (!found) return undefined;
  const key = elementKey(ref);
  const { records, assignments } = functionalWorkspaceOf(root);
  const record = records[key] ?? NO_RECORD;
  return {
    ...found,
    ref,
    key,
    record,
    standard: standardRecordsOf(root)[key] ?? EMPTY_STANDARD_RECORD,
    categories: categoriesOf(found, record, assignments[key]),
  };
}
