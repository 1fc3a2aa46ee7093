import { refuse } from '../../base/refuse';
import type { Draft } from '../edit/edit-root';
import { type ElementRef, uniqueRefs } from '../records/element-ref';
import { putIntoCategory } from './category-members';

/** Files new elements under the category from which they were requested. */
export function collectImportedRefs(draft: Draft, categoryId: string, refs: readonly ElementRef[]): void {
  if (!refs.every((ref) => draft.find(ref))) refuse('import-reference');
  if (refs.length > 0) putIntoCategory(draft, categoryId, uniqueRefs(refs));
}
