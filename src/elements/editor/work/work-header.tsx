import type { CSSProperties, HTMLAttributes, ReactNode } from 'react';
import { customImageOnly, itemImage } from '../../../model/collection/element-art';
import { type ElementTreeItem, itemText } from '../../../model/collection/element-tree-item';
import { pictureSize } from '../../../model/files/picture-size';
import { useLocale } from '../../../shell/language/locale';
import { ElementImage } from '../../../ui/tiles/element-image';

interface WorkHeaderProps {
  item: ElementTreeItem;
  hold?: HTMLAttributes<HTMLElement>;
  children?: ReactNode;
}

/** The cover, title and introduction of a work. A long press on it offers to remove the work. */
export function WorkHeader({ item, hold, children }: WorkHeaderProps) {
  const { locale } = useLocale();
  const cover = customImageOnly(itemImage(item));
  const text = itemText(item, locale);
  return (
    <header className="work" {...hold}>
      {cover && <ElementImage source={cover} size="page" style={shapeOf(cover)} />}
      <h1 dir="auto">{item.title}</h1>
      {text.trim() && <p dir="auto">{text}</p>}
      {children}
    </header>
  );
}

/** Reserves the cover's place, so that the text below doesn't move when it has loaded. */
function shapeOf(cover: string): CSSProperties | undefined {
  const size = pictureSize(cover);
  return size && ({ '--ratio': size.width / size.height, maxWidth: size.width } as CSSProperties);
}
