import { isHexColor, tableKey } from '../../base/checks';
import { clamp } from '../../base/clamp';
import { asRecord, isPlainObject } from '../../base/json';

/** The person's settings for the pages of one map view. */
export interface PageLayout {
  order: readonly string[];
  hidden: readonly string[];
  /** Background colours by page id, "#rrggbb" in lower case. */
  colors: Readonly<Record<string, string>>;
  /** How much of its cell a tile fills, as a share. */
  tileScale: number;
  coverSize: CoverSize;
}

const COVER_SIZES = ['small', 'normal', 'large'] as const;
type CoverSize = (typeof COVER_SIZES)[number];

const MOST_PAGES = 1024;

export const isPageId = tableKey(240) as (value: unknown) => value is string;

/** Extracts valid page ids from any value, without repeats. */
export function sanitizePageIds(value: unknown): string[] {
  return Array.isArray(value) ? [...new Set(value.filter(isPageId))].slice(0, MOST_PAGES) : [];
}

/** Reads a stored layout of any version. Never fails: invalid parts get default values. */
export function normalizePageLayout(value: unknown): PageLayout {
  const { order, hidden, colors, tileScale, coverSize } = asRecord(value);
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
  const valid = entries.filter(([id, colour]) => isPageId(id) && isHexColor(colour));
  return Object.fromEntries(valid.map(([id, colour]) => [id, (colour as string).toLowerCase()]));
}

interface Page {
  id: string;
}

/** Sorts pages by the person's order. New ones come last. */
export function orderPages<T extends Page>(pages: readonly T[], { order }: PageLayout): T[] {
  const places = new Map(order.map((id, at) => [id, at]));
  const ranks = new Map(pages.map((page, at) => [page, places.get(page.id) ?? order.length + at]));
  return pages.toSorted((one, other) => ranks.get(one)! - ranks.get(other)!);
}

/** Visible pages: at least one, if there are any. */
export function visiblePages<T extends Page>(pages: readonly T[], layout: PageLayout): T[] {
  const ordered = orderPages(pages, layout);
  const visible = ordered.filter(({ id }) => !layout.hidden.includes(id));
  return visible.length > 0 ? visible : ordered.slice(0, 1);
}

/** Moves a page to the position of another one. */
export function movePage(layout: PageLayout, pageIds: readonly string[], id: string, targetId: string): PageLayout {
  const ids = orderPages(
    sanitizePageIds(pageIds).map((pageId) => ({ id: pageId })),
    layout,
  ).map((page) => page.id);
  const [from, to] = [ids.indexOf(id), ids.indexOf(targetId)];
  if (from < 0 || to < 0 || from === to) return layout;
  ids.splice(from, 1);
  ids.splice(to, 0, id);
  // Pages that aren't available now keep their order.
  return { ...layout, order: [...ids, ...layout.order.filter((other) => !ids.includes(other))] };
}

/** Hides or shows a page. The last visible one can't be hidden. */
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
  if (!isPageId(id) || !isHexColor(colour)) return layout;
  return { ...layout, colors: { ...layout.colors, [id]: colour.toLowerCase() } };
}
