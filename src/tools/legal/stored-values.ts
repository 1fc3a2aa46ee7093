import { isPlainObject, type PlainObject } from '../../base/json';
import { type ElementKey, elementKey, parseElementKey } from '../../model/records/element-ref';

/** Anything else than a record reads as an empty one. */
export const asRecord = (value: unknown): PlainObject => (isPlainObject(value) ? value : {});

/** The key as this version writes it, so that equal keys are equal texts. */
export function canonicalElementKey(value: unknown): ElementKey | undefined {
  if (typeof value !== 'string') return undefined;
  try {
    return elementKey(parseElementKey(value));
  } catch {
    return undefined;
  }
}
