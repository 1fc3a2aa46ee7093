import { isHexColor } from './checks';

/** Relative luminance as WCAG defines it: 0 for black, 1 for white. */
export function luminance(colour: string): number {
  const [red, green, blue] = [1, 3, 5].map((at) => {
    const share = Number.parseInt(colour.slice(at, at + 2), 16) / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
}

/** Whether a background of this colour needs light text. */
export function isDarkPaper(colour: string): boolean {
  return luminance(colour) < 0.18;
}

export const DARK_INK = '#203f35';
export const LIGHT_INK = '#fffaf3';
/** For lines that cross light and dark grounds: it can be seen on both. */
export const LINE_INK = '#52796a';

/** The preferred colour if it is readable on the background, else our own dark or light text colour. */
export function readableTextColor(background: string, preferred: string): string {
  if (!isHexColor(background)) return LIGHT_INK;
  const ground = luminance(background);
  const ink = isHexColor(preferred) ? luminance(preferred) : ground;
  const contrast = (Math.max(ground, ink) + 0.05) / (Math.min(ground, ink) + 0.05);
  if (contrast >= 4.5) return preferred;
  return ground > 0.4 ? DARK_INK : LIGHT_INK;
}
