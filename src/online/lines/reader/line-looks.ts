import type { CSSProperties } from 'react';
import { isHexColor } from '../../../base/checks';
import { isDarkPaper, luminance } from '../../../base/colours';
import type { ResolvedMaterial } from '../../../model/lines/line-reference';
import type { PublishedBlock } from '../../../model/lines/published-line';

export const lineColor = (text: string): string | undefined => (isHexColor(text) ? text : undefined);

export const isDarkLineColor = (color: string | undefined): boolean => color !== undefined && isDarkPaper(color);

/** On colours between light and dark only black or white text is readable. */
export function needsFullInk(color: string | undefined): boolean {
  const light = color === undefined ? 1 : luminance(color);
  return light > 0.07 && light < 0.66;
}

const ALIGNMENTS: Readonly<Record<string, CSSProperties['textAlign']>> = {
  left: 'start',
  center: 'center',
  right: 'end',
};

/** Without an alignment of its own a block is aligned as the width of the window suggests. */
export const publishedBlockStyle = ({ width = 100, align = '' }: PublishedBlock): CSSProperties => ({
  width: `${Math.min(100, Math.max(25, width))}%`,
  textAlign: ALIGNMENTS[align],
});

/** Palettes with a dark background, whatever the colour of the line. */
const DARK_PALETTES: readonly (string | undefined)[] = ['moss', 'ember', 'ink'];

export const isDarkBlock = ({ palette }: PublishedBlock): boolean => DARK_PALETTES.includes(palette);

/** The entries that a block names, in its order. */
export const blockMaterials = (
  { materialIds }: PublishedBlock,
  materials: readonly ResolvedMaterial[],
): readonly ResolvedMaterial[] => materialIds.flatMap((id) => materials.find((material) => material.id === id) ?? []);
