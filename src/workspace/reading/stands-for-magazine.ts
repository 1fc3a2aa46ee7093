import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { isMagazineHit, isMagazineSource } from '../../model/pictures/magazine';
import type { ElementRef } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { bareEntryId } from '../../model/records/import-id';

/** Whether an element is the magazine, one of its dates, or a catalogue entry about it. */
export function standsForMagazine(root: BoardDocument, ref: ElementRef): boolean {
  const { source, url } = findElement(root, ref)?.node ?? {};
  const { importId = '' } = functionalRecordOf(root, ref).element ?? {};
  return isMagazineSource(source, url) || isMagazineHit(bareEntryId(importId));
}
