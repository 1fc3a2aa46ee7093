import type { ComponentProps, ReactNode } from 'react';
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
        {breakBeforeEnding(name)}
      </span>
    </button>
  );
}

/** "Umzugsfirma.txt" has no room in one line, and would break anywhere. */
function breakBeforeEnding(name: string): ReactNode {
  const ending = /\.[\p{L}\p{N}]{1,5}$/u.exec(name)?.[0];
  return ending ? [name.slice(0, -ending.length), <wbr key="break" />, ending] : name;
}
