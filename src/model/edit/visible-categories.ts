import { listOf, withoutRepeats } from '../../base/checks';
import { refuse } from '../../base/refuse';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import {
  FUNCTIONAL_CATEGORIES,
  type FunctionalCategory,
  isFunctionalCategory,
} from '../../content/categories/functional-categories';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { type Draft, onRoot } from './edit-root';

const isCategoryList = listOf(isFunctionalCategory, FUNCTIONAL_CATEGORIES.length);

/** Sets the visible categories. */
export function showCategories(draft: Draft, categories: readonly FunctionalCategory[]): void {
  if (!isCategoryList(categories)) refuse('functional-visible');
  const { visible } = functionalWorkspaceOf(draft.tree);
  draft.changeWorkspace({ visible: reuseIfEqual(visible, withoutRepeats(categories)) });
}

export const setVisibleCategories = onRoot(showCategories);
