import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { type FunctionalCategory, isFunctionalCategory } from '../../content/categories/functional-categories';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { type CategoryView, type FunctionalRecord, validateFunctionalRecord } from '../records/functional-record';
import { type Draft, onRoot } from './edit-root';
import { existingReferences } from './removing/existing-references';

type RecordPatch = Partial<FunctionalRecord>;

/** If a category is given, these fields are stored for that category only. */
const PLACE_FIELDS = ['group', 'position', 'x', 'y', 'width'] as const;

/** Changes an element's functional record; undefined removes a field. */
export function updateRecord(draft: Draft, ref: ElementRef, patch: RecordPatch, category?: FunctionalCategory): void {
  if (!draft.find(ref)) refuse('functional-reference');
  if (category !== undefined && !isFunctionalCategory(category)) refuse('functional-category');
  const before = draft.record(ref);
  const record = validateFunctionalRecord(patched(before, category ? placedIn(category, before, patch) : patch));
  const changed = reuseIfEqual(before, patch.historyLinks ? withSoundLinks(draft, ref, record) : record);
  if (changed !== before) draft.records.set(ref, changed);
}

export const updateFunctionalRecord = onRoot(updateRecord);

function withSoundLinks(draft: Draft, ref: ElementRef, record: FunctionalRecord): FunctionalRecord {
  const { historyLinks = [] } = record;
  if (historyLinks.some(({ target }) => sameElementRef(target, ref))) refuse('functional-history-self');
  const stored = draft.record(ref).historyLinks?.map(({ target }) => target) ?? [];
  const exists = existingReferences(draft, stored, 'functional-reference');
  return { ...record, historyLinks: historyLinks.filter(({ target }) => exists(target)) };
}

/** Moves the place fields of a patch into the element's view of the category. */
function placedIn(category: FunctionalCategory, record: FunctionalRecord, patch: RecordPatch): RecordPatch {
  const general = { ...patch };
  const place: Partial<CategoryView> = {};
  for (const field of PLACE_FIELDS) {
    if (!Object.hasOwn(patch, field)) continue;
    Object.assign(place, { [field]: patch[field] });
    delete general[field];
  }
  return { ...general, views: patchView({ ...record, ...general }, category, place) };
}

/** Changes some fields of one view. */
export function patchView(
  { views }: FunctionalRecord,
  category: FunctionalCategory,
  changes: Partial<CategoryView>,
): FunctionalRecord['views'] {
  const view = views?.[category] ?? {};
  const changed = patched<CategoryView>(view, changes);
  return changed === view ? views : { ...views, [category]: changed };
}
