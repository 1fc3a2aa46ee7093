import type { ElementRef } from './element-ref';
import type { PairedCategories } from './paired-categories';

/** A workspace that was cleared for a fresh start, and what brings the former one back. */
export interface CleanStart {
  version: 1;
  /** A clean start counts as active unless this is false. */
  active?: boolean;
  /** The category that holds the library. */
  bibCategoryId: string;
  hiddenRefs: readonly ElementRef[];
  previousCategories: PairedCategories;
}
