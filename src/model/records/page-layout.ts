import { isHexColour, tableKey } from '../../base/checks';
import { isPlainObject } from '../../base/json';

/** How a person arranged the pages of one view of the map. */
export interface PageLayout {
  order: readonly string[];
  hidden: readonly string[];
  /** Paper colour by page id, "#rrggbb" in lower case. */
  colors: Readonly<Record<string, string>>;
  /** Share of its cell that a tile fills. */
  tileScale: number;
  coverSize: CoverSize;
}

const COVER_SIZES = ['small', 'normal', 'large'] as const;
type CoverSize = (typeof COVER_SIZES)[number];

const MOST_PAGES = 1024;

export const isPageId = tableKey(240) as (value: unknown) => value is string;

/** The page ids in a value from outside, each once. */
export function sanitizePageIds(value: unknown): string[] {
  return Array.isArray(value) ? [...new Set(value.filter(isPageId))].slice(0, MOST_PAGES) : [];
}

/** Reads a layout of any release. It never fails: what can't be read gets the usual look. */
export function normalizePageLayout(value: unknown): PageLayout {
  const { order, hidden, colors, tileScale, coverSize } = isPlainObject(value) ? value : {};
  return {
    order: sanitizePageIds(order),
    hidden: sanitizePageIds(hidden),
    colors: isPlainObject(colors) ? pageColours(colors) : {},
    tileScale: Number.isFinite(tileScale) ? Math.min(0.9, Math.max(0.55, tileScale as number)) : 0.72,
    coverSize: COVER_SIZES.includes(coverSize as CoverSize) ? (coverSize as CoverSize) : 'normal',
  };
}

function pageColours(colors: Readonly<Record<string, unknown>>): Record<string, string> {
  const entries = Object.entries(colors).slice(0, MOST_PAGES);
  const valid = entries.filter(([id, colour]) => isPageId(id) && isHexColour(colour));
  return Object.fromEntries(valid.map(([id, colour]) => [id, (colour as string).toLowerCase()]));
}
