import type { BoardDocument } from '../../model/board/types';
import { locateElement } from '../../model/edit/element-index';
import type { ElementRef } from '../../model/records/element-ref';
import { completeStandardElement, editStandardElement } from '../../model/standard-orders/standard-elements';

/** Ticks an element off, or opens it again. One that repeats moves on to its next day. */
export const toggleDone = (root: BoardDocument, ref: ElementRef): BoardDocument =>
  locateElement(root, ref).node.status === 'done'
    ? editStandardElement(root, ref, { status: 'open' })
    : completeStandardElement(root, ref);
