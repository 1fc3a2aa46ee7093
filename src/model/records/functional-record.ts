/*
 * Validates the functional record of an element, answers a few questions about its origin, and
 * rewrites its references when elements move or vanish. Validation follows one table of rules:
 * simple fields are tested in place, compound ones go to validators of their own. One walk over
 * the references serves two purposes: with a mapping that only notes what it is given, it lists
 * them, and with a real mapping it rewrites them. The walk ends in validation, so a rewritten
 * record obeys the same rules as one that was read.
 */
import {
  anything,
  hasOnlyFields,
  integerIn,
  isBoolean,
  listOf,
  matching,
  numberIn,
  oneOf,
  onlyTrue,
  optional,
  plainText,
  type RulesFor,
  readFields,
  recordValidator,
  required,
  type Test,
  tableOf,
  withoutRepeats,
} from '../../base/checks';
import { isIsoDate, isUtcInstant } from '../../base/dates';
import { isPlainObject, type PlainObject } from '../../base/json';
import { memoizeWeak } from '../../base/memoize';
import { memoizeValidator } from '../../base/memoize-validator';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import {
  FUNCTIONAL_CATEGORIES,
  type FunctionalCategory,
  isFunctionalCategory,
} from '../../content/categories/functional-categories';
import {
  CONTENT_RECOGNITION_SOURCE,
  ELEMENT_EDITOR_ORIGIN,
  ELEMENT_IMPORT_ORIGIN,
} from '../../content/vocabulary/element-provenance';
import {
  COLLECTION_STATES,
  type CollectionState,
  HISTORY_ROLES,
  type HistoryRole,
  INTAKE_ORDERS,
  type IntakeOrder,
  LIBRARY_MATERIALS,
  type LibraryMaterial,
} from '../../content/vocabulary/element-vocabulary';
import type { BoardNode, Instant } from '../board/types';
import { type ElementKey, type ElementRef, elementKey, type RefMapping, validateElementRef } from './element-ref';
import { type LineBlockLayout, validateLineBlockLayout } from './element-relation';
import { type ElementStandard, remapElementStandard, validateElementStandard } from './element-standard';
import { type FunctionalMap, remapFunctionalMap, validateFunctionalMap } from './map/functional-map';
import { mapEntries, mapRef } from './map/map-references';
import {
  type OrderFolder,
  type OrderFolderView,
  remapOrderFolder,
  remapOrderFolderViews,
  validateOrderFolder,
  validateOrderFolderViews,
} from './map/order-folder';
import { type OrderPlacement, remapOrderPlacements, validateOrderPlacements } from './map/order-placement';
import { type MaplineData, remapMaplineInputs, validateMaplineData } from './mapline';
import { type ProductLine, remapProductLine, validateProductLine } from './product-line';
import { type SourceOrder, validateSourceOrder } from './source-order';

/** The workspace's record of one element: where it is filed, placed and counted. */
export interface FunctionalRecord {
  collectionState?: CollectionState;
  orderFolder?: OrderFolder;
  orderFolderViews?: readonly OrderFolderView[];
  orderMaterial?: LibraryMaterial;
  orderPlacements?: readonly OrderPlacement[];
  orderTable?: OrderTableEntry;
  /**
   * At most four entries, counted before repeats are removed.
   */
  atlasOrders?: readonly IntakeOrder[];
  /** Seven slugs. */
  atlasSyntaxTags?: readonly string[];
  /** Parent in the element tree; null at the top, absent when not placed. */
  packageParent?: ElementRef | null;
  /** How a block was set in the line of its work that it has left. */
  lineLayout?: LineBlockLayout;
  personalMapline?: boolean;
  personalCategory?: boolean;
  /**
   * UTC with milliseconds, e.g. 2026-04-30T10:00:00.000Z. An impossible date such as 30 February
   * is refused.
   */
  completedAt?: Instant;
  beforeDone?: BeforeDone;
  functionalMap?: FunctionalMap;
  element?: ElementStandard;
  sourceOrder?: SourceOrder;
  mapline?: MaplineData;
  productLine?: ProductLine;
  historyRole?: HistoryRole;
  /**
   * At most 200, and each target once only.
   */
  historyLinks?: readonly HistoryLink[];
  group?: string;
  person?: string;
  place?: string;
  label?: string;
  unit?: string;
  sourceDate?: string;
  favorite?: boolean;
  paid?: boolean;
  uncertain?: boolean;
  /**
   * This and the other magnitudes run from 0 to 1e12, so a negative number is refused.
   */
  position?: number;
  amount?: number;
  quantity?: number;
  /**
   * A whole number: 2.5 is refused, though `quantity` would accept it.
   */
  count?: number;
  width?: number;
  /**
   * May be negative, unlike `amount`: -3 is valid here and refused there.
   */
  value?: number;
  x?: number;
  y?: number;
  /** Three capital letters. */
  currency?: string;
  direction?: 'income' | 'expense';
  repeat?: 'none' | 'daily' | 'weekly' | 'monthly';
  /**
   * Keyed by functional category. A standard order such as "calendar" is none, and refuses the
   * record.
   */
  views?: Readonly<Partial<Record<FunctionalCategory, CategoryView>>>;
}

/** What finishing an element has ended. Whoever opens it again finds it so. */
export interface BeforeDone {
  /**
   * The rules admit only "open" and "progress" here, whatever else a node's status may be.
   */
  status: BoardNode['status'];
  reminderEnabled?: boolean;
  waiting?: boolean;
  completionCount?: number;
  /** Its bill was settled already, by another part of it. */
  wasPaid?: boolean;
}

/** An element's place on the order table. */
export interface OrderTableEntry {
  /** YYYY-MM-DD */
  day?: string;
  /**
   * Needs `day` beside it; a time alone is refused.
   */
  at?: Instant;
}

export interface HistoryLink {
  target: ElementRef;
  passage?: string;
}

/** An element's place in one category. */
export interface CategoryView {
  /**
   * Either true or absent: a stored false is removed on reading, so a visible element has one form
   * only.
   */
  hidden?: true;
  group?: string;
  position?: number;
  x?: number;
  y?: number;
  width?: number;
}

const MOST = 1e12;
const isMagnitude = numberIn(0, MOST);
const isValue = numberIn(-MOST, MOST);

/** A rule for a field with a validator and error codes of its own. */
const part = (validate: (value: unknown) => unknown) => optional(anything, '', validate);

/** Words of letters and digits, joined by single hyphens. */
const isTag = matching(/^[\p{L}\p{N}]+(-[\p{L}\p{N}]+)*$/u, 100);
/**
 * `&&` matters: the set is built only once the value is known to be a list of seven valid tags. A
 * repeated tag makes the set smaller than 7, e.g. a, b, b, c, d, e, f gives 6.
 */
const isTagSet: Test = (value) => listOf(isTag, 7, 7)(value) && new Set(value as string[]).size === 7;

const BEFORE_DONE_RULES: RulesFor<BeforeDone> = {
  status: required(oneOf(['open', 'progress']), 'functional-before-done'),
  reminderEnabled: optional(isBoolean, 'functional-before-done'),
  waiting: optional(isBoolean, 'functional-before-done'),
  completionCount: optional(integerIn(0, 1_000_000_000), 'functional-before-done'),
  wasPaid: optional(isBoolean, 'functional-before-done'),
};

/**
 * The order of the rules decides which fault is reported: a record with a bad amount and an
 * unknown collection state fails with 'collection-state'. The table names `readOrderTable`,
 * `readHistoryLinks` and `readViews` before they appear below. That works because they are
 * function declarations, and the constants they use are read only when a record is validated; as
 * arrow functions in constants they would fail on loading.
 */
const RECORD_RULES: RulesFor<FunctionalRecord> = {
  collectionState: optional(oneOf(COLLECTION_STATES), 'collection-state'),
  orderFolder: part(validateOrderFolder),
  orderFolderViews: part(memoizeValidator(validateOrderFolderViews)),
  orderMaterial: optional(oneOf(LIBRARY_MATERIALS), 'order-material'),
  orderPlacements: part(memoizeValidator(validateOrderPlacements)),
  orderTable: part(readOrderTable),
  atlasOrders: optional(listOf(oneOf(INTAKE_ORDERS), 4), 'atlas-intake-orders', withoutRepeats),
  atlasSyntaxTags: optional(isTagSet, 'atlas-syntax-tags'),
  packageParent: optional(
    (value) => typeof value === 'object',
    'element-package-parent',
    (parent) => parent && validateElementRef(parent),
  ),
  lineLayout: part(validateLineBlockLayout),
  personalMapline: optional(isBoolean, 'personal-mapline'),
  personalCategory: optional(isBoolean, 'personal-category'),
  completedAt: optional(isUtcInstant, 'functional-completed-at'),
  beforeDone: part(recordValidator(BEFORE_DONE_RULES, 'functional-before-done')),
  functionalMap: part(validateFunctionalMap),
  element: part(validateElementStandard),
  sourceOrder: part(validateSourceOrder),
  mapline: part(validateMaplineData),
  productLine: part(validateProductLine),
  historyRole: optional(oneOf(HISTORY_ROLES), 'functional-history-role'),
  historyLinks: optional(listOf(anything, 200), 'functional-history-links', memoizeValidator(readHistoryLinks)),
  group: optional(plainText(500), 'functional-group'),
  person: optional(plainText(500), 'functional-person'),
  place: optional(plainText(500), 'functional-place'),
  label: optional(plainText(500), 'functional-label'),
  unit: optional(plainText(500), 'functional-unit'),
  sourceDate: optional(plainText(200), 'functional-sourceDate'),
  favorite: optional(isBoolean, 'functional-favorite'),
  paid: optional(isBoolean, 'functional-paid'),
  uncertain: optional(isBoolean, 'functional-uncertain'),
  position: optional(isMagnitude, 'functional-position'),
  amount: optional(isMagnitude, 'functional-amount'),
  quantity: optional(isMagnitude, 'functional-quantity'),
  count: optional(integerIn(0, MOST), 'functional-count'),
  width: optional(isMagnitude, 'functional-width'),
  value: optional(isValue, 'functional-value'),
  x: optional(isValue, 'functional-x'),
  y: optional(isValue, 'functional-y'),
  currency: optional(matching(/^[A-Z]{3}$/), 'functional-currency'),
  direction: optional(oneOf(['income', 'expense']), 'functional-direction'),
  repeat: optional(oneOf(['none', 'daily', 'weekly', 'monthly']), 'functional-repeat'),
  views: optional(
    tableOf(anything, anything, FUNCTIONAL_CATEGORIES.length),
    'functional-views',
    memoizeValidator(readViews),
  ),
};

export const validateFunctionalRecord = recordValidator(RECORD_RULES, 'functional-record');

/** Whether an element is a payment or event that was recognised in another element. */
export function isRecognizedRecord({ element }: FunctionalRecord): boolean {
  // Both conditions count. When the source element is gone, remapping clears `sourceRef`, and the
  // record then no longer passes as recognised.
  return element?.originSource === CONTENT_RECOGNITION_SOURCE && element.sourceRef !== undefined;
}

/**
 * The `!` holds because the first test succeeds only if there is an element.
 */
export const isRecognizedEvent = (record: FunctionalRecord): boolean =>
  isRecognizedRecord(record) && record.element!.kind === 'event';

/** Whether a recognised event is the day on which something has to be paid or done. */
export const hasDueDate = ({ element }: FunctionalRecord): boolean =>
  !!element?.facts?.some(({ property }) => property === 'dueAt');

/** Whether an element was written in the editor, or installed from a package. */
export const isOfEditor = ({ element }: FunctionalRecord): boolean =>
  element?.originSource === ELEMENT_EDITOR_ORIGIN || element?.originSource === ELEMENT_IMPORT_ORIGIN;

const TABLE_RULES: RulesFor<OrderTableEntry> = {
  day: optional(isIsoDate, 'order-table-entry'),
  at: optional(isUtcInstant, 'order-table-time'),
};

function readOrderTable(value: unknown): OrderTableEntry {
  // Stricter than the record around it, which drops unknown fields: here an extra field such as
  // `page` refuses the entry.
  if (!isPlainObject(value) || !hasOnlyFields(value, TABLE_RULES)) return refuse('order-table-entry');
  const entry = readFields(value, TABLE_RULES);
  // A day without a time is fine, and so is an empty entry.
  return entry.at && !entry.day ? refuse('order-table-time') : entry;
}

/** The target is read before: it may be named once only. */
const LINK_RULES: RulesFor<Omit<HistoryLink, 'target'>> = {
  passage: optional(plainText(1200), 'functional-history-passage', (passage: string) => passage.trim() || undefined),
};

function readHistoryLinks(links: unknown): readonly HistoryLink[] {
  const seen = new Set<ElementKey>();
  return (links as unknown[]).map((link) => {
    if (!isPlainObject(link) || !isPlainObject(link.target)) return refuse('functional-history-link');
    // The key is built from the validated target, so extra fields such as a title can't make two
    // links to one element look different.
    const target = validateElementRef(link.target);
    const key = elementKey(target);
    // Two links to one target are refused even if their passages differ.
    if (seen.has(key)) refuse('functional-history-duplicate');
    seen.add(key);
    return { target, ...readFields(link, LINK_RULES) };
  });
}

/**
 * Much narrower than the record's own `x` and `y`, which reach 1e12 either way.
 */
const isViewCoordinate = numberIn(-400_000, 400_000);

const VIEW_RULES: RulesFor<CategoryView> = {
  hidden: optional(isBoolean, 'functional-view-hidden', onlyTrue),
  group: optional(plainText(500), 'functional-view-group'),
  position: optional(isMagnitude, 'functional-view-position'),
  x: optional(isViewCoordinate, 'functional-view-coordinate'),
  y: optional(isViewCoordinate, 'functional-view-coordinate'),
  width: optional(numberIn(48, 2000), 'functional-view-coordinate'),
};

const readView = recordValidator(VIEW_RULES, 'functional-view');

/**
 * Builds a new table on each call. The memoizing wrapper in the rules is what lets a table that
 * was already read come back as the same object.
 */
function readViews(views: unknown): NonNullable<FunctionalRecord['views']> {
  return Object.fromEntries(
    Object.entries(views as PlainObject).map(([category, view]) =>
      isFunctionalCategory(category) ? [category, readView(view)] : refuse('functional-view'),
    ),
  );
}

/** All references in a record. */
export const namedElements = memoizeWeak((record: FunctionalRecord): readonly ElementRef[] => {
  const refs: ElementRef[] = [];
  // Returning the reference unchanged makes this a walk without effect on the record: nothing is
  // moved or removed, and the result is discarded. References inside provenance texts are noted
  // too, since the element's standard asks the same mapping about them.
  followRefs(record, (ref) => {
    refs.push(ref);
    return ref;
  });
  return refs;
});

/** Maps all references in a record. Fields that depend on an element that is gone are removed. */
export function remapFunctionalRecord(record: FunctionalRecord, at: RefMapping): FunctionalRecord {
  // If no reference moves, the record itself is returned and rebuilding is spared. A vanished
  // element counts as a change too. `at` can be asked twice about one reference, here and in the
  // walk, so it has to give the same answer both times.
  return namedElements(record).every((ref) => mapRef(ref, at) === ref) ? record : followRefs(record, at);
}

/**
 * The one place that knows which fields hold references. A new field with references must be added
 * here, or it is neither listed by `namedElements` nor remapped.
 */
function followRefs(record: FunctionalRecord, at: RefMapping): FunctionalRecord {
  const { orderFolder, orderFolderViews, orderPlacements, packageParent, historyLinks } = record;
  const { functionalMap, element, mapline, productLine } = record;
  // Validated again because mapping can bring different references together, and the rules on
  // repeats must hold for the result. Absent fields stay absent through `&&`, and a null
  // `packageParent` stays null, which still means the top of the tree.
  return validateFunctionalRecord(
    patched(record, {
      orderFolder: orderFolder && remapOrderFolder(orderFolder, at),
      orderFolderViews: orderFolderViews && remapOrderFolderViews(orderFolderViews, at),
      orderPlacements: orderPlacements && remapOrderPlacements(orderPlacements, at),
      packageParent: packageParent && mapRef(packageParent, at),
      functionalMap: functionalMap && remapFunctionalMap(functionalMap, at),
      element: element && remapElementStandard(element, at),
      mapline: mapline && remapMaplineInputs(mapline, at),
      productLine: productLine && remapProductLine(productLine, at),
      historyLinks:
        historyLinks &&
        mapEntries(historyLinks, (link) => {
          // A link is nothing without its target, so the empty result stands for the whole entry,
          // passage included.
          const target = mapRef(link.target, at);
          return target && patched(link, { target });
        }),
    }),
  );
}
