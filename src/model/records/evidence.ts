import { numberIn, oneOf, text } from '../../base/checks';
import { isPlainObject, withChecked } from '../../base/json';
import { refuse } from '../../base/refuse';
import { checkFieldLength } from '../../base/text';

/** Where a statement comes from and how sure it is. */
export interface Evidence {
  source: string;
  location: string;
  confidence: number | null;
  status: 'confirmed' | 'proposed' | 'unresolved';
}

const isShort = text(500);
const isShare = numberIn(0, 1);
const isStatus = oneOf(['confirmed', 'proposed', 'unresolved']);

/** The strict form, for the conditions of a structure. */
export function validateEvidence(value: unknown): Evidence {
  if (!isPlainObject(value)) return refuse('invalid');
  const { source, location, confidence, status } = value as unknown as Evidence;
  const sound =
    isShort(source) && isShort(location) && isStatus(status) && (confidence === null || isShare(confidence));
  return sound ? { source, location, confidence, status } : refuse('invalid');
}

/** The lenient form: repairs what it can and keeps fields that no rule names. What needs no repair stays the same. */
export function normalizeEvidence(value: unknown, fallback: Evidence): Evidence {
  if (!isPlainObject(value)) return fallback;
  const { source, location, confidence, status } = value;
  return withChecked<Evidence>(value, {
    source: typeof source === 'string' ? checkFieldLength(source, 500) : fallback.source,
    location: typeof location === 'string' ? checkFieldLength(location, 500) : fallback.location,
    confidence: isShare(confidence) ? (confidence as number) : null,
    status: isStatus(status) ? (status as Evidence['status']) : 'unresolved',
  });
}
