import type { ComponentProps } from 'react';
import { WORDS } from '../../../content/texts/words';
import { translatedTitle } from '../../../model/board/shown-title';
import { elementMediaKind, fileIcon, itemCover } from '../../../model/collection/element-art';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { folderColour } from '../../../model/collection/folder-colour';
import { useLocale } from '../../../shell/language/locale';
import { elementMarks } from '../../../ui/element-marks';
import { FolderFace } from '../../../ui/tiles/folder-face';
import { folderStyle } from '../../../ui/tiles/folder-style';
import { Tile } from '../../../ui/tiles/tile';
import { TileArt } from '../../../ui/tiles/tile-art';

interface ItemFaceProps {
  item: ElementTreeItem;
  /** The contents, if it is a folder. */
  members?: readonly ElementTreeItem[];
}

interface ItemTileProps extends Omit<ComponentProps<'button'>, 'type' | 'children' | 'name'>, ItemFaceProps {
  /** The folder's colour; defaults to that of all folders. */
  folderColor?: string;
  /** Shown instead of the title. */
  name?: string;
}

/** An element on a table or in an open folder. */
export function ItemTile({ item, members, folderColor, name = item.title, ...attributes }: ItemTileProps) {
  const { p } = useLocale();
  return (
    <Tile
      name={name}
      aria-roledescription={members && p(WORDS.folder)}
      aria-keyshortcuts="Shift+F10"
      folder={members && folderColor}
      data-folder={members ? true : undefined}
      data-order-tile={item.key}
      {...elementMarks(item.ref)}
      {...attributes}
    >
      <ItemFace item={item} members={members} />
    </Tile>
  );
}

/** The picture of an element, or the preview of a folder. */
export function ItemFace({ item, members }: ItemFaceProps) {
  const { locale } = useLocale();
  if (members) {
    const { key, title, cover } = item;
    const label = translatedTitle(title, locale);
    return (
      <FolderFace folderKey={key} members={members} color="transparent" plane="order" label={label} cover={cover} />
    );
  }
  const kind = elementMediaKind(item);
  const isRead = kind === 'document' || kind === 'pdf';
  return (
    <TileArt
      plane="order"
      name={item.isCategory ? 'folder' : (fileIcon(item) ?? kind)}
      source={itemCover(item)}
      data-reading={isRead || undefined}
      lazy
    />
  );
}

interface FolderPictureProps extends Required<ItemFaceProps> {
  /** The work on whose table it lies. */
  work?: ElementTreeItem;
}

/** A folder outside a tile, with its colour and tab. */
export const FolderPicture = ({ work, ...folder }: FolderPictureProps) => (
  <span className="k-art k-folder" style={folderStyle(folderColour(folder.item, work))}>
    <ItemFace {...folder} />
  </span>
);
