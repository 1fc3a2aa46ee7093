import type { LibraryMaterial } from '../../content/element-vocabulary';
import { type Draft, onRoot } from '../operations/edit-root';
import { updateRecord } from '../operations/update-record';
import type { ElementRef } from '../records/element-ref';

/** Says in which drawer of the order table an element lies, beside those where it belongs by its content. */
export function chooseMaterial(draft: Draft, ref: ElementRef, material: LibraryMaterial): void {
  updateRecord(draft, ref, { orderMaterial: material });
}

export const setOrderMaterial = onRoot(chooseMaterial);
