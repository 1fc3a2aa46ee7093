import type { BoardDocument } from '../board/types';
import type { ElementRef } from './element-ref';
import { functionalRecordOf } from './functional-workspace';

/** Whether an element is a book packet of the library, as it was taken from the catalogue. */
export const isBookPacket = (root: BoardDocument, ref: ElementRef): boolean =>
  /^(catalogue:)?bib-packet:/.test(functionalRecordOf(root, ref).element?.importId ?? '');
