import type { BoardDocument } from '../board/types';
import { elementWithId, followRefs } from '../element/kept-refs';
import { type ElementRef, parseElementRefId } from '../records/element-ref';

/** The element of a reminder, wherever it lies by now. Former versions named some by their place. */
export function elementOfReminder(root: BoardDocument, id: string): ElementRef | undefined {
  const former = parseElementRefId(id);
  return former ? followRefs(root, former) : elementWithId(root, id.replace(/#\d+$/, ''));
}
