import { memo } from 'react';
import type { Plane } from '../../content/vocabulary/planes';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { ItemTile } from '../reader/item-tile';

interface EditorTileProps {
  item: ElementTreeItem;
  plane?: Plane;
  selected?: boolean;
  action(item: ElementTreeItem): void;
}

/** A part of a work as a small tile. */
export const EditorTile = memo(function EditorTile({ item, plane, selected, action }: EditorTileProps) {
  return <ItemTile item={item} plane={plane} data-selected={selected} onClick={() => action(item)} />;
});
