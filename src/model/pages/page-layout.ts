import { isHexColour, tableKey } from '../../base/checks';
import { clamp } from '../../base/clamp';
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
    tileScale: Number.isFinite(tileScale) ? clamp(tileScale as number, 0.55, 0.9) : 0.72,
    coverSize: COVER_SIZES.includes(coverSize as CoverSize) ? (coverSize as CoverSize) : 'normal',
  };
}

function pageColours(colors: Readonly<Record<string, unknown>>): Record<string, string> {
  const entries = Object.entries(colors).slice(0, MOST_PAGES);
  const valid = entries.filter(([id, colour]) => isPageId(id) && isHexColour(colour));
  return Object.fromEntries(valid.map(([id, colour]) => [id, (colour as string).toLowerCase()]));
}

interface Page {
  id: string;
}

/** The pages as the person arranged them. New ones follow the others. */
export function orderPages<T extends Page>(pages: readonly T[], { order }: PageLayout): T[] {
  const places = new Map(order.map((id, at) => [id, at]));
  const ranks = new Map(pages.map((page, at) => [page, places.get(page.id) ?? order.length + at]));
  return pages.toSorted((one, other) => ranks.get(one)! - ranks.get(other)!);
}

/** The pages to show: never none, as long as there are any. */
export function visiblePages<T extends Page>(pages: readonly T[], layout: PageLayout): T[] {
  const ordered = orderPages(pages, layout);
  const visible = ordered.filter(({ id }) => !layout.hidden.includes(id));
  return visible.length > 0 ? visible : ordered.slice(0, 1);
}

/** Puts a page where another one is, which makes room towards the place that became free. */
export function movePage(layout: PageLayout, pageIds: readonly string[], id: string, targetId: string): PageLayout {
  const ids = orderPages(
    sanitizePageIds(pageIds).map((pageId) => ({ id: pageId })),
    layout,
  ).map((page) => page.id);
  const [from, to] = [ids.indexOf(id), ids.indexOf(targetId)];
  if (from < 0 || to < 0 || from === to) return layout;
  ids.splice(from, 1);
  ids.splice(to, 0, id);
  // Pages that are not shown now keep their order for later.
  return { ...layout, order: [...ids, ...layout.order.filter((other) => !ids.includes(other))] };
}

/** Hides a page or shows it again. The last one stays. */
export function setPageHidden(
  layout: PageLayout,
  id: string,
  isHidden: boolean,
  pageIds: readonly string[],
): PageLayout {
  const ids = sanitizePageIds(pageIds);
  if (!ids.includes(id)) return layout;
  const others = layout.hidden.filter((other) => other !== id);
  const hidden = isHidden ? [...others, id] : others;
  return ids.every((pageId) => hidden.includes(pageId)) ? layout : { ...layout, hidden };
}

export function setPageColor(layout: PageLayout, id: string, colour: string): PageLayout {
  if (!isPageId(id) || !isHexColour(colour)) return layout;
  return { ...layout, colors: { ...layout.colors, [id]: colour.toLowerCase() } };
}
