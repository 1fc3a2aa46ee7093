import { numberIn, oneOf, text } from '../../base/checks';
import { isPlainObject, withChecked } from '../../base/json';
import { refuse } from '../../base/refuse';
import { checkFieldLength } from '../../base/text';

/** The source of a statement and its confidence. */
export interface Evidence {
  source: string;
  location: string;
  confidence: number | null;
  status: 'confirmed' | 'proposed' | 'unresolved';
}

const isShort = text(500);
const isShare = numberIn(0, 1);
const isStatus = oneOf(['confirmed', 'proposed', 'unresolved']);

/** Strict validation, for the conditions of a structure. */
export function validateEvidence(value: unknown): Evidence {
  if (!isPlainObject(value)) return refuse('invalid');
  const { source, location, confidence, status } = value as unknown as Evidence;
  const sound =
    isShort(source) && isShort(location) && isStatus(status) && (confidence === null || isShare(confidence));
  return sound ? { source, location, confidence, status } : refuse('invalid');
}

/** Lenient validation: repairs values and keeps unknown fields. Valid records are returned as they are. */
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
