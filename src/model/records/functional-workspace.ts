import type { FunctionalCategory } from '../../content/functional-categories';
import type { DeskState } from './desk-state';
import type { ElementKey } from './element-ref';
import type { FunctionalRecord } from './functional-record';

/** The records of all elements, and the categories into which they are filed. */
export interface FunctionalWorkspace {
  version: 1;
  groups?: Readonly<Partial<Record<FunctionalCategory, readonly string[]>>>;
  /** The categories on show. */
  visible: readonly FunctionalCategory[];
  assignments: Readonly<Record<ElementKey, readonly FunctionalCategory[]>>;
  records: Readonly<Record<ElementKey, FunctionalRecord>>;
  deskState?: DeskState;
}
