import type { ElementRef } from './element-ref';

/** The element is a folder on the order table of a work; without a work, on the top table. */
export interface OrderFolder {
  work: ElementRef | null;
}

/** What a folder holds on one table, beside the elements that belong to it by nature. */
export interface OrderFolderView {
  work: ElementRef | null;
  members: readonly ElementRef[];
  excluded: readonly ElementRef[];
  points?: readonly OrderFolderPoint[];
}

/** Where a member lies in the unfolded folder, as shares of its width and height. */
export interface OrderFolderPoint {
  member: ElementRef;
  x: number;
  y: number;
}
