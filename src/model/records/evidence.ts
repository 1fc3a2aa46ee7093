import { numberIn, oneOf, type RulesFor, readFields, required, text } from '../../base/checks';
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

const isShare = numberIn(0, 1);
const isStatus = oneOf(['confirmed', 'proposed', 'unresolved']);

const RULES: RulesFor<Evidence> = {
  source: required(text(500), 'invalid'),
  location: required(text(500), 'invalid'),
  confidence: required((value) => value === null || isShare(value), 'invalid'),
  status: required(isStatus, 'invalid'),
};

/** Strict validation, for the conditions of a structure. */
export function validateEvidence(value: unknown): Evidence {
  return isPlainObject(value) ? readFields(value, RULES) : refuse('invalid');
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
