import type { ComponentProps, CSSProperties } from 'react';
import { shownTitle } from '../../model/board/shown-title';
import { useLocale } from '../../shell/language/locale';
import { breakableName, longestWord } from './breakable-name';
import { folderStyle } from './folder-style';

interface TileProps extends Omit<ComponentProps<'button'>, 'type'> {
  name: string;
  /** Its colour, when the tile is a folder. */
  folder?: string;
}

/**
 * An element on a board or table; `children` are its picture. CSS uses these attributes for states: `data-selected`,
 * `data-lifted`, `data-active` (drop target), `data-becomes="folder"`, `data-away`, `data-done`.
 */
export function Tile({ name, folder, style, children, ...attributes }: TileProps) {
  const { locale } = useLocale();
  const shown = shownTitle(name, locale);
  return (
    <button
      type="button"
      className="k-tile"
      style={{ '--longest': longestWord(shown), ...folderStyle(folder), ...style } as CSSProperties}
      data-folder={folder ? true : undefined}
      {...attributes}
    >
      <span className="face">{children}</span>
      <span className="name" dir="auto">
        {breakableName(shown)}
      </span>
    </button>
  );
}
