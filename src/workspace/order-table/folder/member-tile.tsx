import { memo } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { folderColour } from '../../../model/collection/folder-colour';
import { folderMembers, isFolder } from '../../../model/order-table/folders';
import type { ElementRef } from '../../../model/records/element-ref';
import type { usePressHold } from '../../../ui/gestures/press-hold';
import { ItemTile } from '../shared/item-tile';

interface MemberTileProps {
  root: BoardDocument;
  member: ElementTreeItem;
  work: ElementRef | null;
  workItem: ElementTreeItem | undefined;
  /** Its position on the map in percent; undefined in rows. */
  x?: number;
  y?: number;
  /** Whether its menu is open. */
  isOpen: boolean;
  hold: ReturnType<typeof usePressHold>;
}

/** A member of an open folder. */
export const MemberTile = memo(function MemberTile(props: MemberTileProps) {
  const { root, member, work, workItem, x, y, isOpen, hold } = props;
  const members = isFolder(root, member) ? folderMembers(root, work, member.ref) : undefined;
  return (
    <ItemTile
      item={member}
      members={members}
      folderColor={folderColour(member, workItem)}
      style={x === undefined ? undefined : { left: `${x}%`, top: `${y}%` }}
      aria-expanded={isOpen || undefined}
      {...hold}
    />
  );
});
