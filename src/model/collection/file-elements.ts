import { refuse } from '../../base/refuse';
import { CATEGORY_MEMBERSHIP_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { isMembership } from '../element/own';
import { type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { checkCollected } from './collection-entries';
import { buildFullElementTree, treeItems, treeReaches } from './element-tree';
import type { ElementTreeItem } from './element-tree-item';

/** Files an element below another one, or at the top level. */
export function fileBelow(draft: Draft, ref: ElementRef, parent: ElementRef | null): void {
  checkCollected(draft, ref);
  if (parent) checkCollected(draft, parent);
  const { packageParent } = draft.record(ref);
  if (parent ? sameElementRef(parent, packageParent) : packageParent === null) return;
  if (parent) checkNotWithin(draft.root, ref, parent);
  updateRecord(draft, ref, { packageParent: parent });
}

export const setPackageParent = onRoot(fileBelow);

/** Adds an element to a personal category. It may be in several, and at the top level too. */
export function joinCategory(draft: Draft, ref: ElementRef, category: ElementRef): void {
  checkCollected(draft, ref);
  checkCollected(draft, category);
  const { children } = checkNotWithin(draft.root, ref, category);
  if (children.some((child) => sameElementRef(child.ref, ref))) return;
  const membership: ElementRelation = {
    type: 'collection',
    target: ref,
    origin: 'user',
    confirmed: true,
    source: CATEGORY_MEMBERSHIP_SOURCE,
  };
  writeStandard(draft, category, { relations: [...relationsOf(draft, category), membership] });
}

export const addCategoryMember = onRoot(joinCategory);

function leaveCategory(draft: Draft, ref: ElementRef, category: ElementRef): void {
  if (!draft.record(category).personalCategory) return;
  const relations = relationsOf(draft, category);
  const others = relations.filter((relation) => !isMembership(relation) || !sameElementRef(relation.target, ref));
  if (others.length < relations.length) writeStandard(draft, category, { relations: others });
  if (sameElementRef(draft.record(ref).packageParent, category)) updateRecord(draft, ref, { packageParent: undefined });
}

export const removeCategoryMember = onRoot(leaveCategory);

const relationsOf = (draft: Draft, ref: ElementRef): readonly ElementRelation[] =>
  draft.record(ref).element?.relations ?? [];

/** Refuses cycles. Returns the item that will contain the element. */
function checkNotWithin(root: BoardDocument, ref: ElementRef, holder: ElementRef): ElementTreeItem {
  const items = treeItems(buildFullElementTree(root));
  const item = items.get(elementKey(holder))!;
  if (treeReaches(items.get(elementKey(ref))!, item)) refuse('element-package-cycle');
  return item;
}
