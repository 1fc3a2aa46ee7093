import type { Dated } from '../../base/dates';
import type { BoardNode, StoredDate } from './types';

/** A node with the dates that people see. `entryOn` gives them, in `model/element/due`. */
export type DatedNode = BoardNode & Dated;

/**
 * The dates of a node, or of a change to one, as they are written: for what stores, compares or moves them. People may see
 * others.
 */
export const storedDates = <Fields extends Partial<BoardNode>>(fields: Fields): Fields & Dated =>
  fields as Fields & Dated;

/** The same for a single date. */
export const storedDate = (date: StoredDate): string => date as string;
