import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { type ElementStandard, validateElementStandard } from '../records/element-standard';
import { elementView } from './describe-element';
import { type Draft, onRoot } from './edit-root';
import { existingReferences } from './removing/existing-references';
import { updateRecord } from './update-record';

/**
 * Changes an element's standard and stores it, including fields that were only derived so far. Undefined removes a
 * field.
 */
export function writeStandard(draft: Draft, ref: ElementRef, patch: Partial<ElementStandard>): void {
  const { standard } = elementView(draft, ref);
  const changed = validateElementStandard(patched(standard, { ...patch, version: 1 }));
  if (sameElementRef(changed.sourceRef, ref)) refuse('element-source-self');
  const stored = draft.record(ref).element;
  const known = [stored?.sourceRef, ...(stored?.relations ?? []).map(({ target }) => target)];
  const exists = existingReferences(draft, known, 'element-reference');
  const element = patched(changed, {
    sourceRef: exists(changed.sourceRef) ? changed.sourceRef : undefined,
    relations: changed.relations?.filter(({ target }) => exists(target)),
  });
  updateRecord(draft, ref, { element });
}

export const writeElementStandard = onRoot(writeStandard);
