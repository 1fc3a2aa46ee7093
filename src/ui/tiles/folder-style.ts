import type { CSSProperties } from 'react';
import { DARK_INK, readableTextColor } from '../../base/colours';

/** CSS variables for the colour of a folder and its text. Without a colour, the default is used. */
export const folderStyle = (color: string | undefined): CSSProperties | undefined =>
  color === undefined
    ? undefined
    : ({ '--folder': color, '--folder-ink': readableTextColor(color, DARK_INK) } as CSSProperties);
