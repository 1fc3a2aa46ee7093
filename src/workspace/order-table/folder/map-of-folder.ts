import type { BoardDocument } from '../../../model/board/types';
import { findElement } from '../../../model/edit/element-index';
import { boardBehind } from '../../../model/edit/naming';
import { folderMembers } from '../../../model/order-table/folders';
import type { ElementRef } from '../../../model/records/element-ref';

/** The map that opens in place of a folder: an order may have nothing in its folder, but elements on its map. */
export function mapOfFolder(root: BoardDocument, work: ElementRef | null, folder: ElementRef): string | undefined {
  const entry = findElement(root, folder);
  const boardId = entry && boardBehind(entry);
  const map = entry?.board.maps?.find(({ id }) => id === boardId);
  return map && map.nodes.length > 0 && folderMembers(root, work, folder).length === 0 ? boardId : undefined;
}
