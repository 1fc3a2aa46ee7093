import {
  anything,
  isHexColor,
  listOf,
  matching,
  oneOf,
  optional,
  type RulesFor,
  readFields,
  recordValidator,
  required,
  type Test,
  tableOf,
  text,
  withoutRepeats,
} from '../../../base/checks';
import { isPlainObject, type PlainObject, RESERVED_KEYS } from '../../../base/json';
import { memoizeValidator } from '../../../base/memoize-validator';
import { patched } from '../../../base/patched';
import { refuse } from '../../../base/refuse';
import type { GridCell } from '../../board/types';
import { type CleanStart, remapCleanStart, validateCleanStart } from '../clean-start';
import { type ElementRef, isElementRef, type RefMapping, uniqueRefs, validateElementRef } from '../element-ref';
import {
  type FunctionalWorkspace,
  remapFunctionalWorkspace,
  validateFunctionalWorkspace,
} from '../functional-workspace';
import { isGridCell } from '../grid-cell';
import { remapStandardOrders, type StandardOrders, validateStandardOrders } from '../standard-orders';
import { mapRefs, mapTable } from './map-references';
import { DEFAULT_ORDER_DESIGNS, type OrderDesign, type OrderSurface, validateOrderDesign } from './order-design';
import { type PairedCategories, validatePairedCategories } from './paired-categories';

const MAP_THEMES = ['black', 'white', 'cream'] as const;
type MapTheme = (typeof MAP_THEMES)[number];

/** The map settings of a board; on the root board it also contains all element records. */
export interface MainmapDocument {
  version: 1;
  theme: MapTheme;
  /** Node ids on this board. */
  centerId?: string;
  profileElementId?: string;
  /** The sub-board that holds the draft of the public map. */
  publicMapId?: string;
  profileName?: string;
  profileBio?: string;
  ownerName?: string;
  /** Selected elements of the whole tree, and items by id. */
  elementRefs?: readonly ElementRef[];
  elementIds?: readonly string[];
  homeItems?: readonly string[];
  profileItems?: readonly string[];
  priorityScopes?: Readonly<Record<string, PriorityScope>>;
  spatial?: SpatialLayout;
  /** Custom titles of system items. */
  labels?: Readonly<Record<string, string>>;
  appearance?: Readonly<Partial<Record<OrderSurface, OrderDesign>>>;
  functionalWorkspace?: FunctionalWorkspace;
  standardOrders?: StandardOrders;
  pairedCategories?: PairedCategories;
  cleanStart?: CleanStart;
}

/** The members of a list, a category or a selection, in the person's order. None of them has priority over others. */
export interface PriorityScope {
  refs: readonly ElementRef[];
  ids: readonly string[];
}

export interface SpatialLayout {
  /** The cell on which the map is centred. */
  origin?: GridCell;
  background?: string;
  hidden?: readonly string[];
  /** By item id, relative to the origin. */
  positions?: Readonly<Record<string, GridCell>>;
}

/** Limits for the size of a selection and for the number of scopes in a project. */
export const SELECTION_LIMIT = 5000;
export const SCOPE_LIMIT = 500;

/** Lists are cached like records, so that a selection of thousands is validated once. */
const readRefs = memoizeValidator((refs): readonly ElementRef[] =>
  listOf(isElementRef, SELECTION_LIMIT)(refs)
    ? uniqueRefs((refs as unknown[]).map(validateElementRef))
    : refuse('element-references'),
);

const readIds = memoizeValidator((ids): readonly string[] =>
  listOf(text(150, 1), SELECTION_LIMIT)(ids) ? withoutRepeats(ids as string[]) : refuse('profile-selection'),
);

/** Names that reach an object's prototype can't be stored. */
export const isScopeKey = (key: string): boolean => text(320, 1)(key) && !RESERVED_KEYS.has(key);

/** The board of a scope: the scope of a folder is named "<board>/<folder>". */
export const boardOfScope = (key: string): string => key.split('/', 1)[0]!;

const SCOPE_RULES: RulesFor<PriorityScope> = {
  refs: required(anything, '', readRefs),
  ids: required(anything, '', readIds),
};

const readScope = memoizeValidator((scope): PriorityScope => {
  if (!isPlainObject(scope) || !Array.isArray(scope.refs) || !Array.isArray(scope.ids)) return refuse('priority-scope');
  return readFields(scope, SCOPE_RULES);
});

const readScopes = memoizeValidator((scopes) =>
  Object.fromEntries(
    Object.entries(scopes as PlainObject).map(([key, scope]) => [
      isScopeKey(key) ? key : refuse('priority-scope'),
      readScope(scope),
    ]),
  ),
);

const isItemId = text(180);

/** Treats empty values such as `origin: null` as missing. */
const ifSet =
  (test: Test): Test =>
  (value) =>
    !value || test(value);
const whenSet = (value: unknown) => value || undefined;

const SPATIAL_RULES: RulesFor<SpatialLayout> = {
  origin: optional(ifSet(isGridCell), 'spatial-origin', whenSet),
  background: optional(ifSet(isHexColor), 'spatial-background', whenSet),
  hidden: optional(ifSet(listOf(isItemId, 500)), 'spatial-hidden', (ids) => (ids ? withoutRepeats(ids) : undefined)),
  positions: optional(ifSet(tableOf(isItemId, isGridCell, 5000)), 'spatial-position', whenSet),
};

const readSpatial = recordValidator(SPATIAL_RULES, 'spatial');

/** Ids of system items that can have a custom title. */
export const isLabelKey = matching(/^@[\w:-]{1,170}$/);
export const MOST_LABELS = 64;

const isLabelTable = tableOf(isLabelKey, text(120), MOST_LABELS);
const isAppearance: Test = (value) =>
  isPlainObject(value) && Object.keys(value).every((surface) => Object.hasOwn(DEFAULT_ORDER_DESIGNS, surface));

const readAppearance = (designs: PlainObject) =>
  Object.fromEntries(Object.entries(designs).map(([surface, design]) => [surface, validateOrderDesign(design)]));

const DOCUMENT_RULES: RulesFor<MainmapDocument> = {
  version: required(oneOf([1]), 'mainmap-document'),
  theme: required(oneOf(MAP_THEMES), 'mainmap-document'),
  centerId: optional(text(150), 'mainmap-document', whenSet),
  profileElementId: optional(text(150), 'mainmap-document', whenSet),
  publicMapId: optional(text(150), 'mainmap-document', whenSet),
  profileName: optional(text(150), 'mainmap-document'),
  profileBio: optional(text(4000), 'mainmap-document'),
  ownerName: optional(text(120), 'mainmap-document'),
  elementRefs: optional(anything, '', readRefs),
  priorityScopes: optional(tableOf(anything, anything, SCOPE_LIMIT), 'priority-scopes', readScopes),
  spatial: optional(anything, '', readSpatial),
  labels: optional(isLabelTable, 'element-labels'),
  appearance: optional(isAppearance, 'order-design', readAppearance),
  homeItems: optional(anything, '', readIds),
  profileItems: optional(anything, '', readIds),
  elementIds: optional(anything, '', readIds),
  functionalWorkspace: optional(anything, '', validateFunctionalWorkspace),
  cleanStart: optional(anything, '', validateCleanStart),
  standardOrders: optional(anything, '', validateStandardOrders),
  pairedCategories: optional(anything, '', validatePairedCategories),
};

export const validateMainmapDocument = recordValidator(DOCUMENT_RULES, 'mainmap-document');

/** Changes fields of a board's map settings; a board without settings gets new ones in the theme. */
export function patchMainmap(
  document: MainmapDocument | undefined,
  changes: Partial<Omit<MainmapDocument, 'version'>>,
  theme: MapTheme = 'cream',
): MainmapDocument {
  return patched<MainmapDocument>(document ?? { version: 1, theme }, changes);
}

/**
 * Maps all references in the document and its records. Ids of nodes and items stay, since they don't contain a board.
 */
export function remapMainmapDocument(document: MainmapDocument, at: RefMapping): MainmapDocument {
  const { elementRefs, priorityScopes, functionalWorkspace, standardOrders, cleanStart } = document;
  return validateMainmapDocument(
    patched(document, {
      elementRefs: elementRefs && mapRefs(elementRefs, at),
      priorityScopes: priorityScopes && remapScopes(priorityScopes, at),
      functionalWorkspace: functionalWorkspace && remapFunctionalWorkspace(functionalWorkspace, at),
      standardOrders: standardOrders && remapStandardOrders(standardOrders, at),
      cleanStart: cleanStart && remapCleanStart(cleanStart, at),
    }),
  );
}

function remapScopes(scopes: Readonly<Record<string, PriorityScope>>, at: RefMapping) {
  return mapTable(scopes, (key, scope) => [key, patched(scope, { refs: mapRefs(scope.refs, at) })]);
}
