import type { BoardDocument } from '../board/types';
import type { ElementRef } from './element-ref';
import { functionalRecordOf } from './functional-workspace';
import { importIdOfEntry } from './import-id';

/** The module that teaches how a legal relationship arises. */
export const JUVRA_ENTRY_ID = 'korvo:juvra';

/** Whether an element is the legal module from the catalogue. */
export const isLegalModule = (root: BoardDocument, ref: ElementRef): boolean =>
  functionalRecordOf(root, ref).element?.importId === importIdOfEntry(JUVRA_ENTRY_ID);
