/*
 * Validates functional maps, moves their references and checks how maps relate to each other. A
 * single map is checked field by field; rules that span maps need the whole table or tree, so they
 * run separately on the collected records. Collecting walks the boards from the root, takes each
 * element's map once and stops at the limits of the tree. A validated map alone is therefore no
 * proof that its contexts end or that its members aren't maps.
 */
import {
  anything,
  filledText,
  isBoolean,
  listOf,
  numberIn,
  oneOf,
  optional,
  plainText,
  type RulesFor,
  recordValidator,
  required,
} from '../../../base/checks';
import { isPlainObject } from '../../../base/json';
import { memoizeWeak } from '../../../base/memoize';
import { patched } from '../../../base/patched';
import { refuse } from '../../../base/refuse';
import { type FunctionalCategory, isFunctionalCategory } from '../../../content/categories/functional-categories';
import type { BoardDocument } from '../../board/types';
import { type DeskState, remapDeskState, validateDeskState } from '../desk-state';
import {
  type ElementKey,
  type ElementRef,
  elementKey,
  type RefMapping,
  sameElementRef,
  uniqueRefs,
  validateElementRef,
} from '../element-ref';
import { readElementTable } from '../element-table';
import type { FunctionalRecord } from '../functional-record';
import { BOARD_TREE_LIMITS } from '../limits';
import { mapKeys, mapRef, mapRefs } from './map-references';

/** A group of elements in one category: a folder of the reading desk, a map of a project, or any other group. */
export interface FunctionalMap {
  version: 1;
  profile: FunctionalCategory;
  /** The element that contains this map. It is often a map itself. */
  context?: ElementRef;
  members?: readonly ElementRef[];
  /**
   * Bound by the same rules as `members`: at most 4000 entries, and none of them may be a map.
   */
  excluded?: readonly ElementRef[];
  /** Hidden from lists, and doesn't accept members. */
  detached?: boolean;
  views?: Readonly<Record<ElementKey, FunctionalMapView>>;
  groups?: readonly string[];
  /** Only for reading maps. */
  deskState?: DeskState;
}

/** The place of a member in the map. */
export interface FunctionalMapView {
  /**
   * Plain text of up to 500 characters; it isn't compared with the names in `groups`.
   */
  group?: string;
  /**
   * From 0 to 400,000, while `x` and `y` may also be negative.
   */
  position?: number;
  x?: number;
  y?: number;
  width?: number;
}

/** `depth` is the number of contexts above a map. */
export const FUNCTIONAL_MAP_LIMITS = { depth: 10, maps: 256, members: 4000, views: 4000, groups: 200 } as const;

const readRef = (value: unknown): ElementRef =>
  isPlainObject(value) ? validateElementRef(value) : refuse('functional-map-reference');

/**
 * Repeats are dropped after every entry has been read, so a faulty entry refuses the list even if
 * it would have been a repeat.
 */
const readRefs = (refs: unknown[]): ElementRef[] => uniqueRefs(refs.map(readRef));

/**
 * Trimming comes before the set, so `' a'` and `'a '` become one name. The first occurrence
 * decides the order.
 */
const readGroups = (names: string[]): string[] => [...new Set(names.map((name) => name.trim()))];

/**
 * The size is tested before the entries are read, and repeats count towards it.
 */
const isMemberList = listOf(anything, FUNCTIONAL_MAP_LIMITS.members);
const isViewTable = (value: unknown) =>
  isPlainObject(value) && Object.keys(value).length <= FUNCTIONAL_MAP_LIMITS.views;

/**
 * The rule for `views` wraps its reader in a function because `validateFunctionalMapView` is a
 * constant defined further down and has no value yet when this table is built.
 */
const MAP_RULES: RulesFor<FunctionalMap> = {
  version: required(oneOf([1]), 'functional-map'),
  profile: required(isFunctionalCategory, 'functional-map'),
  context: optional(anything, 'functional-map-reference', readRef),
  members: optional(isMemberList, 'functional-map-members', readRefs),
  excluded: optional(isMemberList, 'functional-map-members', readRefs),
  detached: optional(isBoolean, 'functional-map-detached'),
  views: optional(isViewTable, 'functional-map-views', (views) => readElementTable(views, validateFunctionalMapView)),
  groups: optional(listOf(filledText(120), FUNCTIONAL_MAP_LIMITS.groups), 'functional-map-groups', readGroups),
  deskState: optional(anything, 'desk-state', validateDeskState),
};

const isCoordinate = numberIn(-400_000, 400_000);

const VIEW_RULES: RulesFor<FunctionalMapView> = {
  group: optional(plainText(500), 'functional-map-group'),
  position: optional(numberIn(0, 400_000), 'functional-map-coordinate'),
  x: optional(isCoordinate, 'functional-map-coordinate'),
  y: optional(isCoordinate, 'functional-map-coordinate'),
  width: optional(numberIn(48, 2000), 'functional-map-coordinate'),
};

export const validateFunctionalMapView = recordValidator(VIEW_RULES, 'functional-map-layout');

export const validateFunctionalMap = recordValidator(MAP_RULES, 'functional-map');

/**
 * References to elements that are gone leave the lists and views. A lost context turns from null
 * into undefined, so the map stays but lies in no other map. The result is validated again, and a
 * map in which nothing moved keeps its identity.
 */
export function remapFunctionalMap(map: FunctionalMap, at: RefMapping): FunctionalMap {
  return validateFunctionalMap(
    patched(map, {
      context: map.context && (mapRef(map.context, at) ?? undefined),
      members: map.members && mapRefs(map.members, at),
      excluded: map.excluded && mapRefs(map.excluded, at),
      views: map.views && mapKeys(map.views, at),
      deskState: map.deskState && remapDeskState(map.deskState, at),
    }),
  );
}

type Records = Readonly<Record<ElementKey, FunctionalRecord>>;

/**
 * A table's keys are element keys and its values are records, so it has no text under `id` and no
 * list under `nodes`.
 */
const isBoard = (source: BoardDocument | Records): source is BoardDocument =>
  typeof source.id === 'string' && Array.isArray(source.nodes);

/** Tables hold thousands of records but few maps, so the result is cached per table. */
const recordsWithMaps = memoizeWeak((records: Records): Records => {
  const found: Record<ElementKey, FunctionalRecord> = {};
  for (const key of Object.keys(records)) if (records[key]!.functionalMap) found[key] = records[key]!;
  return found;
});

/** The records that hold maps, from every board of a tree. */
export function collectFunctionalMaps(source: BoardDocument | Records): Records {
  if (!isBoard(source)) return recordsWithMaps(source);
  // Shared by all visits: `found` keeps the first record seen for an element, `boards` holds each
  // board visited, and `count` is the number of different maps.
  const found: Record<ElementKey, FunctionalRecord> = {};
  const boards = new Set<BoardDocument>();
  let count = 0;

  const visit = (board: BoardDocument, depth: number): void => {
    // Tested before the board is added, so 64 boards pass and the next one is refused. The set
    // also ends the walk if a board contains itself.
    if (boards.has(board) || depth > BOARD_TREE_LIMITS.depth || boards.size === BOARD_TREE_LIMITS.maps) {
      refuse('functional-map-tree');
    }
    boards.add(board);
    for (const [key, record] of Object.entries(recordsWithMaps(board.mainmap?.functionalWorkspace?.records ?? {}))) {
      const map = record.functionalMap!;
      const known = found[key]?.functionalMap;
      // The same element may have a map on several boards, but they must agree on profile and
      // context. Members and other parts may differ; the record found first is kept.
      if (known && !(known.profile === map.profile && sameOptionalRef(known.context, map.context))) {
        refuse('functional-map-identity');
      }
      // A map that is already known must not count towards the limit again.
      if (known) continue;
      count += 1;
      if (count > FUNCTIONAL_MAP_LIMITS.maps) refuse('functional-map-limit');
      found[key] = record;
    }
    // The board's own records come before those of its sub-boards, so the record nearer the root
    // wins along each branch.
    for (const map of board.maps ?? []) visit(map, depth + 1);
  };

  visit(source, 0);
  return found;
}

/** Checks that the contexts of maps form no cycle. */
export function checkFunctionalMaps(source: BoardDocument | Records): void {
  const maps = new Map<ElementKey, FunctionalMap>();
  for (const [key, record] of Object.entries(collectFunctionalMaps(source))) {
    if (record.functionalMap) maps.set(key, record.functionalMap);
  }
  // A tree was already counted while it was collected, but a plain table reaches this line
  // uncounted.
  if (maps.size > FUNCTIONAL_MAP_LIMITS.maps) refuse('functional-map-limit');

  // Maps are nested through `context` alone, so naming one in a member list is refused, including
  // a map that names itself.
  for (const { members = [], excluded = [] } of maps.values()) {
    if ([...members, ...excluded].some((ref) => maps.has(elementKey(ref)))) refuse('functional-map-member');
  }

  // Walks up from every map in turn. The walk ends at an element without a map, though that
  // element still counts as a context.
  for (const [key, map] of maps) {
    const above = new Set([key]);
    for (let context = map.context; context; context = maps.get(elementKey(context))?.context) {
      const next = elementKey(context);
      // `above` starts with the map itself, so its size is one more than the contexts passed. At
      // the tenth context it is 10 and passes; at the eleventh it is 11 and is refused. A map that
      // is its own context fails at the first step.
      if (above.has(next) || above.size > FUNCTIONAL_MAP_LIMITS.depth) refuse('functional-map-cycle');
      above.add(next);
    }
  }
}

/**
 * Two missing references are equal, which lets maps without a context agree.
 */
export function sameOptionalRef(one: ElementRef | undefined, other: ElementRef | undefined): boolean {
  return one === other || sameElementRef(one, other);
}
