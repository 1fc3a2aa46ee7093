import type { ReactNode } from 'react';
import { elementMediaKind, fileIcon, itemCover } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { folderColour } from '../../model/collection/folder-colour';
import { useLocale } from '../../shell/language/locale';
import { elementMarks } from '../element-marks';
import { Notes } from '../pieces/notes';
import { Row } from '../pieces/row';
import { folderStyle } from '../tiles/folder-style';
import { TileArt } from '../tiles/tile-art';
import { useToday } from '../use-minute';
import { elementNotes } from './element-notes';

interface ElementRowProps {
  item: ElementTreeItem;
  /** The folder that contains it. */
  folder?: string;
  onOpen(): void;
  /** At most one tool. */
  end?: ReactNode;
}

/** The kind of an element and one distinguishing detail. */
export function ElementNotes({ item, folder }: Pick<ElementRowProps, 'item' | 'folder'>) {
  const { locale } = useLocale();
  return <Notes notes={elementNotes(item, folder, locale, useToday())} />;
}

/** A list row for one of the person's elements. */
export function ElementRow({ item, folder, onOpen, end }: ElementRowProps) {
  const isFolder = elementMediaKind(item) === 'collection';
  const name = isFolder ? 'folder' : (fileIcon(item) ?? item.kind);
  const color = folderStyle(folderColour(item));
  const art = { plane: 'elements', name, source: itemCover(item), lazy: true };
  return (
    <Row
      title={item.title}
      note={<ElementNotes item={item} folder={folder} />}
      start={isFolder ? <TileArt {...art} className="k-folder" style={color} /> : <TileArt {...art} />}
      onClick={onOpen}
      end={end}
      {...elementMarks(item.ref)}
    />
  );
}
