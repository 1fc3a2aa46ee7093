import {
  integerIn,
  isBoolean,
  listOf,
  matching,
  numberIn,
  oneOf,
  onlyTrue,
  optional,
  plainText,
  readFields,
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
import { CONTENT_RECOGNITION_SOURCE } from '../../content/vocabulary/element-provenance';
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
import type { Instant } from '../board/types';
import { type ElementKey, type ElementRef, elementKey, type RefMapping, validateElementRef } from './element-ref';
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
  atlasOrders?: readonly IntakeOrder[];
  /** Seven slugs. */
  atlasSyntaxTags?: readonly string[];
  /** Parent in the element tree; null at the top, absent when not placed. */
  packageParent?: ElementRef | null;
  personalMapline?: boolean;
  personalCategory?: boolean;
  completedAt?: Instant;
  functionalMap?: FunctionalMap;
  element?: ElementStandard;
  sourceOrder?: SourceOrder;
  mapline?: MaplineData;
  productLine?: ProductLine;
  historyRole?: HistoryRole;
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
  position?: number;
  amount?: number;
  quantity?: number;
  count?: number;
  width?: number;
  value?: number;
  x?: number;
  y?: number;
  /** Three capital letters. */
  currency?: string;
  direction?: 'income' | 'expense';
  repeat?: 'none' | 'daily' | 'weekly' | 'monthly';
  views?: Readonly<Partial<Record<FunctionalCategory, CategoryView>>>;
}

/** An element's place on the order table. */
export interface OrderTableEntry {
  /** YYYY-MM-DD */
  day?: string;
  at?: Instant;
}

export interface HistoryLink {
  target: ElementRef;
  passage?: string;
}

/** An element's place in one category. */
export interface CategoryView {
  hidden?: true;
  group?: string;
  position?: number;
  x?: number;
  y?: number;
  width?: number;
}

const MOST = 1e12;
const isAnything: Test = () => true;
const isMagnitude = numberIn(0, MOST);
const isValue = numberIn(-MOST, MOST);

const own = (field: keyof FunctionalRecord, test: Test) => optional(field, test, `functional-${field}`);
/** A rule for a field with a validator and error codes of its own. */
const part = (field: keyof FunctionalRecord, validate: (value: unknown) => unknown) =>
  optional(field, isAnything, '', validate);

/** Words of letters and digits, joined by single hyphens. */
const isTag = matching(/^[\p{L}\p{N}]+(-[\p{L}\p{N}]+)*$/u, 100);
const isTagSet: Test = (value) => listOf(isTag, 7, 7)(value) && new Set(value as string[]).size === 7;

const RECORD_RULES = [
  optional('collectionState', oneOf(COLLECTION_STATES), 'collection-state'),
  part('orderFolder', validateOrderFolder),
  part('orderFolderViews', memoizeValidator(validateOrderFolderViews)),
  optional('orderMaterial', oneOf(LIBRARY_MATERIALS), 'order-material'),
  part('orderPlacements', memoizeValidator(validateOrderPlacements)),
  part('orderTable', readOrderTable),
  optional('atlasOrders', listOf(oneOf(INTAKE_ORDERS), 4), 'atlas-intake-orders', withoutRepeats),
  optional('atlasSyntaxTags', isTagSet, 'atlas-syntax-tags'),
  optional(
    'packageParent',
    (value) => typeof value === 'object',
    'element-package-parent',
    (parent) => parent && validateElementRef(parent),
  ),
  optional('personalMapline', isBoolean, 'personal-mapline'),
  optional('personalCategory', isBoolean, 'personal-category'),
  optional('completedAt', isUtcInstant, 'functional-completed-at'),
  part('functionalMap', validateFunctionalMap),
  part('element', validateElementStandard),
  part('sourceOrder', validateSourceOrder),
  part('mapline', validateMaplineData),
  part('productLine', validateProductLine),
  optional('historyRole', oneOf(HISTORY_ROLES), 'functional-history-role'),
  optional('historyLinks', listOf(isAnything, 200), 'functional-history-links', memoizeValidator(readHistoryLinks)),
  own('group', plainText(500)),
  own('person', plainText(500)),
  own('place', plainText(500)),
  own('label', plainText(500)),
  own('unit', plainText(500)),
  own('sourceDate', plainText(200)),
  own('favorite', isBoolean),
  own('paid', isBoolean),
  own('uncertain', isBoolean),
  own('position', isMagnitude),
  own('amount', isMagnitude),
  own('quantity', isMagnitude),
  own('count', integerIn(0, MOST)),
  own('width', isMagnitude),
  own('value', isValue),
  own('x', isValue),
  own('y', isValue),
  own('currency', matching(/^[A-Z]{3}$/)),
  own('direction', oneOf(['income', 'expense'])),
  own('repeat', oneOf(['none', 'daily', 'weekly', 'monthly'])),
  optional(
    'views',
    tableOf(isAnything, isAnything, FUNCTIONAL_CATEGORIES.length),
    'functional-views',
    memoizeValidator(readViews),
  ),
];

export const validateFunctionalRecord = memoizeValidator((value) =>
  isPlainObject(value) ? readFields<FunctionalRecord>(value, RECORD_RULES) : refuse('functional-record'),
);

/** Whether an element is a payment or event that was recognised in another element. */
export function isRecognizedRecord({ element }: FunctionalRecord): boolean {
  return element?.originSource === CONTENT_RECOGNITION_SOURCE && element.sourceRef !== undefined;
}

function readOrderTable(value: unknown): OrderTableEntry {
  if (!isPlainObject(value) || Object.keys(value).some((field) => field !== 'day' && field !== 'at')) {
    return refuse('order-table-entry');
  }
  const { day, at } = value as OrderTableEntry;
  if (day !== undefined && !isIsoDate(day)) refuse('order-table-entry');
  if (at !== undefined && !(day && isUtcInstant(at))) refuse('order-table-time');
  return { ...(day && { day }), ...(at && { at }) };
}

const isPassage = plainText(1200);

function readHistoryLinks(links: unknown): readonly HistoryLink[] {
  const seen = new Set<ElementKey>();
  return (links as unknown[]).map((link) => {
    if (!isPlainObject(link) || !isPlainObject(link.target)) return refuse('functional-history-link');
    const target = validateElementRef(link.target);
    const key = elementKey(target);
    if (seen.has(key)) refuse('functional-history-duplicate');
    seen.add(key);
    if (link.passage !== undefined && !isPassage(link.passage)) refuse('functional-history-passage');
    const passage = (link.passage as string | undefined)?.trim();
    return passage ? { target, passage } : { target };
  });
}

const isViewCoordinate = numberIn(-400_000, 400_000);

const VIEW_RULES = [
  optional('hidden', isBoolean, 'functional-view-hidden', onlyTrue),
  optional('group', plainText(500), 'functional-view-group'),
  optional('position', isMagnitude, 'functional-view-position'),
  optional('x', isViewCoordinate, 'functional-view-coordinate'),
  optional('y', isViewCoordinate, 'functional-view-coordinate'),
  optional('width', numberIn(48, 2000), 'functional-view-coordinate'),
];

const readView = memoizeValidator((view) =>
  isPlainObject(view) ? readFields<CategoryView>(view, VIEW_RULES) : refuse('functional-view'),
);

function readViews(views: unknown): NonNullable<FunctionalRecord['views']> {
  return Object.fromEntries(
    Object.entries(views as PlainObject).map(([category, view]) =>
      isFunctionalCategory(category) ? [category, readView(view)] : refuse('functional-view'),
    ),
  );
}

/** All references in a record. */
const namedElements = memoizeWeak((record: FunctionalRecord): readonly ElementRef[] => {
  const refs: ElementRef[] = [];
  followRefs(record, (ref) => {
    refs.push(ref);
    return ref;
  });
  return refs;
});

/** Maps all references in a record. Fields that depend on an element that is gone are removed. */
export function remapFunctionalRecord(record: FunctionalRecord, at: RefMapping): FunctionalRecord {
  return namedElements(record).every((ref) => mapRef(ref, at) === ref) ? record : followRefs(record, at);
}

function followRefs(record: FunctionalRecord, at: RefMapping): FunctionalRecord {
  const { orderFolder, orderFolderViews, orderPlacements, packageParent, historyLinks } = record;
  const { functionalMap, element, mapline, productLine } = record;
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
          const target = mapRef(link.target, at);
          return target && patched(link, { target });
        }),
    }),
  );
}
