import { memoizeWeak } from '../../base/memoize';
import { refuse } from '../../base/refuse';
import { type FunctionalCategory, isFunctionalCategory } from '../../content/categories/functional-categories';
import { ATLAS_DERIVED_LOCATOR, PRODUCER_ITEM_LOCATOR } from '../../content/vocabulary/element-provenance';
import type { BoardDocument, BoardNode } from '../board/types';
import { catalogueToolOf } from '../catalogue/catalogue-tools';
import { elementsByAge } from '../edit/creation-times';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { isArchived } from '../element/marks';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { type FunctionalRecord, isRecognizedRecord } from '../records/functional-record';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { isDerivedRecordCurrent } from './derived-records';
import { findMagazineElement } from './magazine-element';

/** An element as a member of one category. */
export interface CategoryItem {
  node: BoardNode;
  board: BoardDocument;
  ref: ElementRef;
  /** The element's record with its position in this category. */
  record: FunctionalRecord;
}

const NO_CATEGORIES: readonly FunctionalCategory[] = [];

/**
 * The elements of a category in the person's order; those without a position follow, the oldest first. Archived ones are
 * left out.
 */
export function collectCategoryItems(
  root: BoardDocument,
  category: FunctionalCategory,
  among: readonly ElementEntry[] = elementsByAge(root),
): readonly CategoryItem[] {
  if (!isFunctionalCategory(category)) refuse('functional-category');
  const { records } = functionalWorkspaceOf(root);
  const magazine = findMagazineElement(root)?.node;
  const isPartOfProject = category === 'projects' ? projectParts(elementEntries(root)) : () => false;

  const belongs = (entry: ElementEntry): boolean => {
    const { categories: assigned } = entry;
    const isMagazine = entry.node === magazine;
    if (assigned.includes(category) || (category === 'bib' && isMagazine)) return true;
    if (category === 'time') return (assigned.length > 0 || isMagazine) && isTimely(entry.node, assigned);
    return isPartOfProject(entry);
  };
  const isShown = (entry: ElementEntry): boolean =>
    !entry.record.views?.[category]?.hidden &&
    !entry.record.functionalMap?.detached &&
    !isArchived(entry) &&
    isDerivedRecordCurrent(entry, records);

  return among
    .filter((entry) => belongs(entry) && isShown(entry))
    .map(({ node, board, ref, record }) => ({ node, board, ref, record: recordIn(category, record) }))
    .sort((one, other) => positionOf(one) - positionOf(other) || 0);
}

const knownRecords = memoizeWeak((_record: FunctionalRecord) => new Map<FunctionalCategory, FunctionalRecord>());

/** Merges the category's view into the record; cached per record. */
function recordIn(category: FunctionalCategory, record: FunctionalRecord): FunctionalRecord {
  const view = record.views?.[category];
  if (!view) return record;
  const known = knownRecords(record);
  const placed = known.get(category) ?? { ...record, ...view };
  known.set(category, placed);
  return placed;
}

/** Infinity minus Infinity is NaN, which keeps elements without a position in order. */
const positionOf = ({ record }: CategoryItem): number => record.position ?? Number.POSITIVE_INFINITY;

const isTimely = ({ moment, start, status }: BoardNode, assigned: readonly FunctionalCategory[]): boolean =>
  !!moment || !!start || (assigned.includes('tasks') && status !== 'done');

/** Returns a test for elements that are part of a project. */
function projectParts(entries: readonly ElementEntry[]): (entry: ElementEntry) => boolean {
  const projects = new Set<ElementKey>();
  for (const { key, record } of entries) if (record.mapline?.role === 'project') projects.add(key);
  return ({ record }) =>
    !record.functionalMap &&
    !isRecognizedRecord(record) &&
    !!record.element?.relations?.some(
      ({ type, confirmed, target }) => type === 'part-of' && confirmed && target && projects.has(elementKey(target)),
    );
}

/** Whether a category's list shows an item: tools, their outputs and derived records are shown elsewhere. */
export function isCategoryListItem(
  item: CategoryItem,
  category: FunctionalCategory,
  assigned: readonly FunctionalCategory[],
): boolean {
  const { functionalMap, element, mapline } = item.record;
  const locator = element?.sourceLocator ?? '';
  if (functionalMap?.context || catalogueToolOf(item) || isRecognizedRecord(item.record)) return false;
  if (locator.startsWith(PRODUCER_ITEM_LOCATOR)) return false;
  if (locator.startsWith(ATLAS_DERIVED_LOCATOR) && !(category === 'history' && element?.lineKind)) return false;
  return category !== 'projects' || assigned.includes('projects') || mapline?.role === 'project';
}

export function categoryListItems(
  root: BoardDocument,
  category: FunctionalCategory,
  among?: readonly ElementEntry[],
): readonly CategoryItem[] {
  const { assignments } = functionalWorkspaceOf(root);
  return collectCategoryItems(root, category, among).filter((item) =>
    isCategoryListItem(item, category, assignments[elementKey(item.ref)] ?? NO_CATEGORIES),
  );
}
