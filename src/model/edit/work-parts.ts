import { groupBy } from '../../base/group-by';
import { ELEMENT_EDITOR_ORIGIN } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { type ElementRef, elementKey } from '../records/element-ref';
import { elementEntries } from './element-index';
import { removableElements } from './removing/remove-nodes';

/** Elements with everything that was written in those that are works. Collected elements are no parts of a work. */
export function withParts(root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] {
  const written = elementEntries(root).filter(({ record }) => record.element?.originSource === ELEMENT_EDITOR_ORIGIN);
  const partsOf = groupBy(written, ({ record }) => record.packageParent && elementKey(record.packageParent));
  const whole = new Map(refs.map((ref) => [elementKey(ref), ref]));
  // Also visits the parts that are added meanwhile.
  for (const holder of whole.keys()) for (const { key, ref } of partsOf.get(holder) ?? []) whole.set(key, ref);
  return [...whole.values()];
}

/** Those of these elements that can be deleted, with what was written in them. What was written in the others stays, too. */
export function removableWithParts(root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] {
  const removable = new Set(removableElements(root, withParts(root, refs)).map(elementKey));
  const chosen = refs.filter((ref) => removable.has(elementKey(ref)));
  return removableElements(root, withParts(root, chosen));
}
