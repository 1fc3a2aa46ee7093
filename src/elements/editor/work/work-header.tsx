import type { HTMLAttributes } from 'react';
import { customImageOnly, itemImage } from '../../../model/collection/element-art';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { ElementImage } from '../../../ui/tiles/element-image';

/** The cover, title and introduction of a work. Whoever may remove the work holds it here. */
export function WorkHeader({ item, hold }: { item: ElementTreeItem; hold?: HTMLAttributes<HTMLElement> }) {
  const cover = customImageOnly(itemImage(item));
  return (
    <header className="work" {...hold}>
      {cover && <ElementImage source={cover} size="page" />}
      <h1 dir="auto">{item.title}</h1>
      {item.body.trim() && <p dir="auto">{item.body}</p>}
    </header>
  );
}
