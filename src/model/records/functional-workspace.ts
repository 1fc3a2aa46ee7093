import { filledText, listOf, oneOf, optional, readFields, required } from '../../base/checks';
import { isPlainObject, type PlainObject } from '../../base/json';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { remembered } from '../../base/remembered';
import {
  FUNCTIONAL_CATEGORIES,
  type FunctionalCategory,
  isFunctionalCategory,
} from '../../content/functional-categories';
import type { BoardDocument } from '../board/types';
import { type DeskState, remapDeskState, validateDeskState } from './desk-state';
import { type ElementKey, type ElementRef, elementKey, parseElementKey, type RefMapping } from './element-ref';
import { checkFunctionalMaps } from './functional-map';
import { type FunctionalRecord, remapFunctionalRecord, validateFunctionalRecord } from './functional-record';
import { mapKeys } from './map-references';

/** The records of all elements, and the categories into which they are filed. */
export interface FunctionalWorkspace {
  version: 1;
  groups?: Readonly<Partial<Record<FunctionalCategory, readonly string[]>>>;
  /** The categories on show. */
  visible: readonly FunctionalCategory[];
  assignments: Readonly<Record<ElementKey, readonly FunctionalCategory[]>>;
  records: Readonly<Record<ElementKey, FunctionalRecord>>;
  deskState?: DeskState;
}

const DEFAULT_WORKSPACE: FunctionalWorkspace = { version: 1, visible: ['bib'], assignments: {}, records: {} };

export function functionalWorkspaceOf(root: BoardDocument): FunctionalWorkspace {
  return root.mainmap?.functionalWorkspace ?? DEFAULT_WORKSPACE;
}

/** An element without a record has an empty one. */
export function functionalRecordOf(root: BoardDocument, ref: ElementRef): FunctionalRecord {
  return functionalWorkspaceOf(root).records[elementKey(ref)] ?? {};
}

const isCategoryList = listOf(isFunctionalCategory, FUNCTIONAL_CATEGORIES.length);
const withoutRepeats = <T>(list: readonly T[]): readonly T[] => {
  const unique = new Set(list);
  return unique.size === list.length ? list : [...unique];
};

const readAssignment = (categories: unknown): readonly FunctionalCategory[] =>
  isCategoryList(categories) ? withoutRepeats(categories as FunctionalCategory[]) : refuse('functional-assignment');

type Table<T> = Readonly<Record<ElementKey, T>>;

/** Reads what is filed by element. Only new entries cost time, and without any the table stays the same. */
function readTable<T>(table: Table<unknown>, readEntry: (entry: unknown, key: ElementKey) => T): Table<T> {
  const keys = Object.keys(table);
  if (keys.length > 200_000) refuse('functional-workspace');
  let result = table as Record<ElementKey, T>;
  for (const key of keys) {
    parseElementKey(key);
    const entry = table[key];
    const read = readEntry(entry, key);
    if (read === entry) continue;
    if (result === table) result = { ...result };
    result[key] = read;
  }
  return result;
}

const readAssignments = remembered((table) => readTable(table as Table<unknown>, readAssignment));

const readRecords = remembered((table) => {
  const maps: Record<ElementKey, FunctionalRecord> = {};
  const records = readTable(table as Table<unknown>, (entry, key) => {
    const record = validateFunctionalRecord(entry);
    if (record.functionalMap) maps[key] = record;
    return record;
  });
  checkFunctionalMaps(maps);
  return records;
});

const isGroupList = listOf(filledText(120), 200);

function readGroups(groups: PlainObject): FunctionalWorkspace['groups'] {
  return Object.fromEntries(
    Object.entries(groups).map(([category, names]) =>
      isFunctionalCategory(category) && isGroupList(names)
        ? [category, withoutRepeats((names as string[]).map((name) => name.trim()))]
        : refuse('functional-group'),
    ),
  );
}

const WORKSPACE_RULES = [
  required('version', oneOf([1]), 'functional-workspace'),
  required('visible', isCategoryList, 'functional-workspace', withoutRepeats),
  required('assignments', isPlainObject, 'functional-workspace'),
  required('records', isPlainObject, 'functional-workspace'),
  required('assignments', isPlainObject, 'functional-workspace', readAssignments),
  required('records', isPlainObject, 'functional-workspace', readRecords),
  optional('groups', isPlainObject, 'functional-groups', readGroups),
  optional('deskState', () => true, '', validateDeskState),
];

export const validateFunctionalWorkspace = remembered((value) =>
  isPlainObject(value) ? readFields<FunctionalWorkspace>(value, WORKSPACE_RULES) : refuse('functional-workspace'),
);

/** Files everything under where the elements are now. What belonged to an element that is gone goes with it. */
export function remapFunctionalWorkspace(workspace: FunctionalWorkspace, at: RefMapping): FunctionalWorkspace {
  const { assignments, records, deskState } = workspace;
  return validateFunctionalWorkspace(
    patched(workspace, {
      assignments: mapKeys(assignments, at),
      records: mapKeys(records, at, (record) => remapFunctionalRecord(record, at)),
      deskState: deskState && remapDeskState(deskState, at),
    }),
  );
}
