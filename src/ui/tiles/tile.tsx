import type { ComponentProps } from 'react';
import { folderStyle } from './folder-style';

interface TileProps extends Omit<ComponentProps<'button'>, 'type'> {
  name: string;
  /** Its colour, when the tile is a folder. */
  folder?: string;
}

/**
 * A thing on the ground; its children are its face. States are attributes, on which the style hangs:
 * `data-selected`, `data-lifted`, `data-active` (a drop would land here), `data-becomes="folder"`, `data-away`, `data-done`.
 */
export function Tile({ name, folder, style, children, ...attributes }: TileProps) {
  return (
    <button
      type="button"
      className="k-tile"
      style={{ ...folderStyle(folder), ...style }}
      data-folder={folder ? true : undefined}
      {...attributes}
    >
      <span className="face">{children}</span>
      <span className="name" dir="auto">
        {name}
      </span>
    </button>
  );
}
