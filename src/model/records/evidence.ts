import { numberIn, oneOf, text } from '../../base/checks';
import { cloneJson, isPlainObject } from '../../base/json';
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

/** The lenient form: repairs what it can and keeps fields that no rule names. */
export function normalizeEvidence(value: unknown, fallback: Evidence): Evidence {
  if (!isPlainObject(value)) return fallback;
  const copy = cloneJson(value);
  return {
    ...copy,
    source: typeof copy.source === 'string' ? checkFieldLength(copy.source, 500) : fallback.source,
    location: typeof copy.location === 'string' ? checkFieldLength(copy.location, 500) : fallback.location,
    confidence: isShare(copy.confidence) ? (copy.confidence as number) : null,
    status: isStatus(copy.status) ? (copy.status as Evidence['status']) : 'unresolved',
  };
}
