import { type ElementKey, elementKey, parseElementKey } from '../../model/records/element-ref';

/** Normalizes a stored key, so that keys can be compared as strings. */
export function canonicalElementKey(value: unknown): ElementKey | undefined {
  if (typeof value !== 'string') return undefined;
  try {
    return elementKey(parseElementKey(value));
  } catch {
    return undefined;
  }
}
