import type { CSSProperties } from 'react';
import { DARK_INK, readableTextColor } from '../../base/colours';

/** The colour of a folder, and that of what is written on it. Without one, it looks like all folders. */
export const folderStyle = (color: string | undefined): CSSProperties | undefined =>
  color === undefined
    ? undefined
    : ({ '--folder': color, '--folder-ink': readableTextColor(color, DARK_INK) } as CSSProperties);
