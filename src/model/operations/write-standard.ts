import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { type ElementStandard, validateElementStandard } from '../records/element-standard';
import { elementView } from './describe-element';
import { dropDead } from './drop-dead';
import { type Draft, onRoot } from './edit-root';
import { updateRecord } from './update-record';

/**
 * Changes what is known about an element and stores it, with all that was only derived until now. A field given as
 * undefined is removed.
 */
export function writeStandard(draft: Draft, ref: ElementRef, patch: Partial<ElementStandard>): void {
  const { standard } = elementView(draft, ref);
  const stored = draft.record(ref).element;
  const changed = validateElementStandard(patched(standard, { ...patch, version: 1 }));
  if (sameElementRef(changed.sourceRef, ref)) refuse('element-source-self');
  const living = <T>(
    entries: readonly T[],
    before: readonly T[] | undefined,
    refOf: (entry: T) => ElementRef | undefined,
  ) => dropDead(draft, entries, before, refOf, 'element-reference');
  const [sourceRef] = changed.sourceRef
    ? living([changed.sourceRef], stored?.sourceRef && [stored.sourceRef], (source) => source)
    : [];
  const relations = changed.relations && living(changed.relations, stored?.relations, ({ target }) => target);
  updateRecord(draft, ref, { element: patched(changed, { sourceRef, relations }) });
}

export const writeElementStandard = onRoot(writeStandard);
