import { refuse } from '../../base/refuse';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import type { Elements } from './element-index';

/**
 * Answers for each reference of an edited record whether it may stay. Only what the edit adds must lead to an element,
 * else it is refused with the code. What was stored before and has lost its element goes: it must not block every
 * further edit.
 */
export function existingReferences(elements: Elements, stored: readonly (ElementRef | undefined)[], code: string) {
  return (ref: ElementRef | undefined): boolean => {
    if (!ref || elements.find(ref)) return true;
    return stored.some((other) => sameElementRef(other, ref)) ? false : refuse(code);
  };
}
