/*
 * Reads the workspace stored on a root board, validates it and moves its references when elements
 * move. Validation runs in two passes: the first settles whether the value is a workspace with
 * tables of bearable size, the second reads each entry, with the maps checked once all records are
 * known. The tables have memoized validators of their own, so a change to one leaves the other's
 * result and identity alone. Remapping ends in the same validator, so its result obeys the same
 * rules as loaded data.
 */
import {
  anything,
  checkFields,
  filledText,
  listOf,
  oneOf,
  optional,
  type RulesFor,
  readFields,
  required,
  withoutRepeats,
} from '../../base/checks';
import { isPlainObject, type PlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import {
  FUNCTIONAL_CATEGORIES,
  type FunctionalCategory,
  isFunctionalCategory,
} from '../../content/categories/functional-categories';
import type { BoardDocument } from '../board/types';
import { type DeskState, remapDeskState, validateDeskState } from './desk-state';
import { type ElementKey, type ElementRef, elementKey, type RefMapping } from './element-ref';
import { readElementTable } from './element-table';
import { type FunctionalRecord, remapFunctionalRecord, validateFunctionalRecord } from './functional-record';
import { checkFunctionalMaps } from './map/functional-map';
import { mapKeys } from './map/map-references';

/** The records of all elements, and the categories into which they are filed. */
export interface FunctionalWorkspace {
  version: 1;
  /**
   * Names are trimmed and unique within their category; a category holds at most 200.
   */
  groups?: Readonly<Partial<Record<FunctionalCategory, readonly string[]>>>;
  /** The visible categories. */
  visible: readonly FunctionalCategory[];
  assignments: Readonly<Record<ElementKey, readonly FunctionalCategory[]>>;
  records: Readonly<Record<ElementKey, FunctionalRecord>>;
  deskState?: DeskState;
}

/**
 * One shared object stands in for each missing workspace, so it must not be changed in place.
 */
const DEFAULT_WORKSPACE: FunctionalWorkspace = { version: 1, visible: ['bib'], assignments: {}, records: {} };

export function functionalWorkspaceOf(root: BoardDocument): FunctionalWorkspace {
  return root.mainmap?.functionalWorkspace ?? DEFAULT_WORKSPACE;
}

/** The record of elements that have none. */
export const NO_RECORD: FunctionalRecord = {};

/**
 * An element without a record gets the shared `NO_RECORD`, so repeated lookups give the same
 * object and comparisons by identity hold.
 */
export function functionalRecordOf(root: BoardDocument, ref: ElementRef): FunctionalRecord {
  return functionalWorkspaceOf(root).records[elementKey(ref)] ?? NO_RECORD;
}

/**
 * The limit counts entries before repeats are removed: a list longer than the number of categories
 * is refused even if it names just one.
 */
const isCategoryList = listOf(isFunctionalCategory, FUNCTIONAL_CATEGORIES.length);
const readAssignment = (categories: unknown): readonly FunctionalCategory[] =>
  isCategoryList(categories) ? withoutRepeats(categories as FunctionalCategory[]) : refuse('functional-assignment');

type Table = Readonly<Record<ElementKey, unknown>>;

/** Counting the entries is as slow as checking them, so it is done once per table. */
const readTable = memoizeValidator((value) =>
  isPlainObject(value) && Object.keys(value).length <= 200_000 ? value : refuse('functional-workspace'),
);

const readAssignments = memoizeValidator((table) => readElementTable(table as Table, readAssignment));

/**
 * The maps are checked after the whole table is read, because whether a member is itself a map
 * depends on the other records.
 */
const readRecords = memoizeValidator((table) => {
  const records = readElementTable(table as Table, (entry) => validateFunctionalRecord(entry));
  checkFunctionalMaps(records);
  return records;
});

const isGroupList = listOf(filledText(120), 200);

/**
 * One bad category or name refuses all groups. Names are checked as they come and trimmed
 * afterwards, and only then are repeats dropped, so `[' a', 'a']` becomes `['a']`.
 */
function readGroups(groups: PlainObject): FunctionalWorkspace['groups'] {
  return Object.fromEntries(
    Object.entries(groups).map(([category, names]) =>
      isFunctionalCategory(category) && isGroupList(names)
        ? [category, withoutRepeats((names as string[]).map((name) => name.trim()))]
        : refuse('functional-group'),
    ),
  );
}

/** Decides whether a record is a workspace at all, before the entries of its tables are read. */
const SHAPE_RULES: RulesFor<Omit<FunctionalWorkspace, 'groups' | 'deskState'>> = {
  version: required(oneOf([1]), 'functional-workspace'),
  visible: required(isCategoryList, 'functional-workspace', withoutRepeats),
  assignments: required(anything, '', readTable),
  records: required(anything, '', readTable),
};

/**
 * The spread comes first so that the two table rules replace the coarse ones but keep their place
 * in the order. Assignments are thus read before records, and groups and the desk come last.
 */
const WORKSPACE_RULES: RulesFor<FunctionalWorkspace> = {
  ...SHAPE_RULES,
  assignments: required(anything, '', readAssignments),
  records: required(anything, '', readRecords),
  groups: optional(isPlainObject, 'functional-groups', readGroups),
  deskState: optional(anything, '', validateDeskState),
};

/**
 * The shape pass must come first: with a bad assignment and `records: []`, it reports
 * `functional-workspace` before any assignment is read. Its result is dropped, as the second pass
 * reads the same value again with the full rules.
 */
export const validateFunctionalWorkspace = memoizeValidator((value): FunctionalWorkspace => {
  if (!isPlainObject(value)) return refuse('functional-workspace');
  checkFields(value, SHAPE_RULES);
  return readFields(value, WORKSPACE_RULES);
});

/** Maps all keys and references to the new places of their elements, and drops those that are gone. */
export function remapFunctionalWorkspace(workspace: FunctionalWorkspace, at: RefMapping): FunctionalWorkspace {
  // Only these three parts name elements; the visible categories and the groups stay as they are.
  // A missing desk stays missing.
  const { assignments, records, deskState } = workspace;
  return validateFunctionalWorkspace(
    patched(workspace, {
      assignments: mapKeys(assignments, at),
      records: mapKeys(records, at, (record) => remapFunctionalRecord(record, at)),
      deskState: deskState && remapDeskState(deskState, at),
    }),
  );
}
