import type { BoardDocument } from '../../../model/board/types';
import { elementEntries } from '../../../model/edit/element-index';

/** How many elements come from an entry of the catalogue from which another one comes, too. */
export function countRepeatedEntries(root: BoardDocument): number {
  const origins = elementEntries(root).flatMap(({ record }) => record.element?.importId ?? []);
  return origins.length - new Set(origins).size;
}
