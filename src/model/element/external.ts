import { type FunctionalRecord, isRecognizedRecord } from '../records/functional-record';

/**
 * Whether an element comes from elsewhere: then its date is that of its publication, and can't be changed. What was
 * recognised in the person's own files is theirs.
 */
export function isExternal(record: FunctionalRecord): boolean {
  const { visibility, importId, sourceLocator, sourceRef } = record.element ?? {};
  return !isRecognizedRecord(record) && (visibility === 'public' || !!importId || !!sourceLocator || !!sourceRef);
}
