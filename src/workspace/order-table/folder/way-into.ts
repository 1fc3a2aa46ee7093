import type { BoardDocument } from '../../../model/board/types';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { findElement } from '../../../model/edit/element-index';
import { boardBehind } from '../../../model/edit/naming';
import { standardRecordOf } from '../../../model/element/standard-record';
import { contentsOf } from '../../../model/order-table/folder-contents';
import { folderMembers, folderViewOf, isFolder } from '../../../model/order-table/folders';
import { openingOf } from '../../../model/pages/opening';
import type { ElementRef } from '../../../model/records/element-ref';
import { functionalRecordOf } from '../../../model/records/functional-workspace';

/** How a tile opens: as any element, as a folder in place, or as a map. */
type WayInto = 'element' | 'folder' | { map: string };

export function wayInto(root: BoardDocument, work: ElementRef | null, item: ElementTreeItem): WayInto {
  const { ref } = item;
  if (!isFolder(root, item)) return 'element';
  // Works, topics of the sources and folders of the reading desk show all that they hold, but for what tables have added.
  const place = openingOf(root, ref)?.in ?? 'contents';
  const hasAdded = folderViewOf(functionalRecordOf(root, ref), work).members.length > 0;
  if (['editor', 'sources', 'desk'].includes(place) && !hasAdded) return 'element';
  // An order may have nothing in its folder, but elements on its map.
  const entry = findElement(root, ref);
  const boardId = entry && boardBehind(entry);
  const map = entry?.board.maps?.find(({ id }) => id === boardId);
  if (!map || folderMembers(root, work, ref).length > 0) return 'folder';
  // The map shows only what lies on it: neither what is written in the order nor the tasks that were linked to it.
  const { goal, milestones = [] } = standardRecordOf(root, ref);
  const hasLinks = contentsOf(root)(item).some((inner) => inner.ref.boardId !== map.id);
  if (item.node.body || goal || milestones.length > 0 || hasLinks) return 'element';
  // An empty folder says how one fills it.
  return map.nodes.length > 0 ? { map: map.id } : 'folder';
}
