import { refuse } from '../../base/refuse';
import type { ElementRef } from '../records/element-ref';
import type { Elements } from './element-index';

/**
 * Refuses to change an element that a person has locked.
 *
 * A lock keeps what an element itself says and holds: its words, dates, files and looks, the parts of a work, and its place. It
 * is neither ticked off nor deleted. What the person knows about it stays free, and lies in its records: it can be starred,
 * archived, paid, filed into lists and folders, and planned for another time. What the app writes into it because of that
 * follows (`adjustNode`): the sum in its text, and its due date when the bill is paid.
 */
export function refuseLocked({ find }: Pick<Elements, 'find'>, ref: ElementRef): void {
  if (find(ref)?.node.locked) refuse('standard-locked', ref);
}
