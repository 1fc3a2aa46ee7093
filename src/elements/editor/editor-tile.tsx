import { memo } from 'react';
import type { Plane } from '../../content/vocabulary/planes';
import { itemImage } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { TileArt } from '../../ui/tiles/tile-art';

interface EditorTileProps {
  item: ElementTreeItem;
  plane?: Plane;
  selected?: boolean;
  action(item: ElementTreeItem): void;
}

/** An element of a work as a small tile. */
export const EditorTile = memo(function EditorTile({ item, plane = 'elements', selected, action }: EditorTileProps) {
  return (
    <button type="button" className="k-tile" data-selected={selected} onClick={() => action(item)}>
      <span className="face">
        <TileArt
          plane={plane}
          name={item.isCategory ? 'folder' : item.kind}
          source={itemImage(item)}
          folder={item.isCategory}
          lazy
        />
      </span>
      <bdi className="name">{item.title}</bdi>
    </button>
  );
});
