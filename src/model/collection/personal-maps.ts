import type { BoardDocument } from '../board/types';
import { elementEntries } from '../edit/element-index';
import { elementDisplayName } from '../edit/naming';
import type { ElementKey, ElementRef } from '../records/element-ref';

/** An element that is one of the person's own maps. */
interface PersonalMap {
  key: ElementKey;
  ref: ElementRef;
  title: string;
}

export function listPersonalMaplines(root: BoardDocument): PersonalMap[] {
  return elementEntries(root)
    .filter(({ record }) => record.personalMapline)
    .map(({ key, ref, node, board }) => ({ key, ref, title: elementDisplayName(node, board) }));
}
