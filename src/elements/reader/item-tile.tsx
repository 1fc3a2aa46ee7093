import type { ComponentProps } from 'react';
import type { Plane } from '../../content/vocabulary/planes';
import { shownTitle } from '../../model/board/shown-title';
import { fileIcon, itemCover } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { useLocale } from '../../shell/language/locale';
import { elementMarks } from '../../ui/element-marks';
import { breakableName } from '../../ui/tiles/breakable-name';
import { TileArt, type TileArtProps } from '../../ui/tiles/tile-art';

interface ItemTileProps extends ComponentProps<'button'> {
  item: ElementTreeItem;
  plane?: Plane;
  /** Its picture, where it isn't the usual one. */
  art?: Partial<TileArtProps> & { [attribute: `data-${string}`]: string | true | undefined };
  /** Below the picture, in place of the title. */
  label?: string;
}

/** An element as a small tile. It can also be dragged onto the clock. */
export function ItemTile({ item, plane = 'elements', art, label = item.title, ...button }: ItemTileProps) {
  const { locale } = useLocale();
  const { key, ref, kind, isCategory } = item;
  return (
    <button type="button" className="k-tile" data-personal-child={key} {...elementMarks(ref)} {...button}>
      <span className="face">
        <TileArt
          plane={plane}
          name={isCategory ? 'folder' : (fileIcon(item) ?? kind)}
          source={itemCover(item)}
          folder={isCategory}
          lazy
          {...art}
        />
      </span>
      <bdi className="name">{breakableName(shownTitle(label, locale))}</bdi>
    </button>
  );
}
