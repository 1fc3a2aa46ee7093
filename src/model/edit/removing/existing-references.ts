import { refuse } from '../../../base/refuse';
import { type ElementRef, sameElementRef } from '../../records/element-ref';
import type { Elements } from '../element-index';

/**
 * Returns a filter for the references in an edited record. References added by the edit must exist, else they are
 * refused with the code. Stored references to missing elements are dropped, so that they don't block further edits.
 */
export function existingReferences(elements: Elements, stored: readonly (ElementRef | undefined)[], code: string) {
  return (ref: ElementRef | undefined): boolean => {
    if (!ref || elements.find(ref)) return true;
    return stored.some((other) => sameElementRef(other, ref)) ? false : refuse(code);
  };
}
