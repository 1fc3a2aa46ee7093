import { PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import { type FunctionalRecord, isRecognizedRecord } from '../records/functional-record';
import { bareEntryId } from '../records/import-id';

/**
 * Whether an element comes from elsewhere: then its date is that of its publication, and can't be changed. What was
 * recognised in the person's own files is theirs, and so is what they have noted, kept or saved while reading.
 */
export function isExternal(record: FunctionalRecord): boolean {
  const { visibility, importId, sourceLocator, sourceRef, originSource } = record.element ?? {};
  const isKept = originSource === PDF_PAGE_SOURCE || /^(bib-note|source-original):/.test(bareEntryId(importId));
  return (
    !isRecognizedRecord(record) &&
    (visibility === 'public' || (!isKept && (!!importId || !!sourceLocator || !!sourceRef)))
  );
}

/**
 * The address from which an element was taken. The record of an own one only repeats an address that the person may have
 * changed or removed since.
 */
export function originAddress(record: FunctionalRecord): string | undefined {
  const { sourceRef, sourceURI } = record.element ?? {};
  return sourceRef || isExternal(record) ? sourceURI : undefined;
}
