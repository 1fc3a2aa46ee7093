import { ELEMENT_EDITOR_ORIGIN } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { elementEntries } from '../edit/element-index';
import { type ElementRef, elementKey } from '../records/element-ref';

/** An element with everything that was written in it, if it is a work. Collected elements are no parts of a work. */
export function withParts(root: BoardDocument, ref: ElementRef): readonly ElementRef[] {
  const written = elementEntries(root).filter(({ record }) => record.element?.originSource === ELEMENT_EDITOR_ORIGIN);
  const parts = new Map([[elementKey(ref), ref]]);
  // Also visits the parts that are added meanwhile.
  for (const holder of parts.keys()) {
    for (const { key, ref: part, record } of written) {
      if (record.packageParent && elementKey(record.packageParent) === holder) parts.set(key, part);
    }
  }
  return [...parts.values()];
}
