import { clamp } from '../../base/clamp';
import { followBox } from '../follow-box';
import { pageInView } from './page-in-view';

interface FollowerEvents {
  /** Reports the current page. */
  onPage(page: number): void;
  /** Reports the visible pages and their neighbours. */
  onNear(pages: readonly number[]): void;
}

/** Tracks the current page of a scroll box and scrolls to other pages. */
export interface PageFollower {
  goTo(page: number): void;
  /** Restores the reading position after pages were resized, for example by `change`. */
  keepPlace(change?: () => void): void;
  end(): void;
}

/**
 * Tracks a vertical column. After `goTo`, that page stays the current one until the user scrolls, even if it can't reach
 * the top of the box or if several pages are visible.
 */
export function followColumn(
  box: HTMLElement,
  pages: readonly HTMLElement[],
  start: number,
  { onPage, onNear }: FollowerEvents,
): PageFollower {
  /** The page at the top edge, the share of it above the edge, and the horizontal centre as a share of the width. */
  let place = { page: start, above: 0, middle: 0.5 };
  /** The last known scroll position; any other one comes from the user. */
  let known = { top: 0, left: 0 };
  const rectOf = (page: number) => pages[page - 1]!.getBoundingClientRect();
  /** Relative to the scrolled content. */
  const topOf = (page: number) => rectOf(page).top - box.getBoundingClientRect().top + box.scrollTop;
  const heightOf = (page: number) => rectOf(page).height;

  const seenPages = (): number[] => {
    const [top, bottom] = [box.scrollTop, box.scrollTop + box.clientHeight];
    let [first, last] = [1, pages.length];
    while (first < last) {
      const middle = (first + last) >> 1;
      if (topOf(middle) + heightOf(middle) > top) last = middle;
      else first = middle + 1;
    }
    while (last < pages.length && topOf(last + 1) < bottom) last += 1;
    return numbersBetween(first, last);
  };

  const currentPage = (): number => {
    const { scrollTop: top, clientHeight: height, scrollHeight } = box;
    if (top + height > scrollHeight - 1) return pages.length;
    const seen = seenPages();
    const spans = seen.map((page) => ({ top: topOf(page), height: heightOf(page) }));
    return seen[pageInView(spans, { top, height })]!;
  };

  const look = createLook(box, () => {
    const seen = seenPages();
    onNear(numbersBetween(Math.max(1, seen[0]! - 1), Math.min(pages.length, seen.at(-1)! + 1)));
  });

  const follow = () => {
    const { scrollTop: top, scrollLeft: left, clientWidth, scrollWidth } = box;
    if (left !== known.left) place = { ...place, middle: (left + clientWidth / 2) / scrollWidth };
    const hasMoved = top !== known.top;
    known = { top, left };
    if (!hasMoved) return;
    const page = seenPages()[0]!;
    place = { ...place, page, above: (top - topOf(page)) / heightOf(page) };
    onPage(currentPage());
    look.soon();
  };

  const keepPlace = (change?: () => void) => {
    if (change) {
      follow();
      change();
    }
    const { page, above, middle } = place;
    // Includes the padding above the first page.
    const top = page === 1 && above <= 0 ? 0 : topOf(page) + above * heightOf(page);
    const left = middle * box.scrollWidth - box.clientWidth / 2;
    // The browser may be on its way after a key was pressed: a scroll position that is set ends that, even the same one.
    if (Math.abs(top - box.scrollTop) >= 1) box.scrollTop = top;
    if (Math.abs(left - box.scrollLeft) >= 1) box.scrollLeft = left;
    known = { top: box.scrollTop, left: box.scrollLeft };
    look.soon();
  };

  const goTo = (page: number) => {
    place = { ...place, page, above: 0 };
    keepPlace();
    onPage(page);
  };

  // The browser would scroll there by and by, and stop where a page gets its size on the way.
  const jump = (event: KeyboardEvent) => {
    const { key, ctrlKey, metaKey, altKey, shiftKey, target } = event;
    const isEnd = key === 'End';
    if (target !== box || !(isEnd || key === 'Home') || ctrlKey || metaKey || altKey || shiftKey) return;
    event.preventDefault();
    box.scrollTop = isEnd ? box.scrollHeight : 0;
    // The browser tells it later, and a page that gets its size by then would bring back the former place.
    follow();
  };
  box.addEventListener('keydown', jump);
  const follower = startFollower({ box, look, follow, goTo, keepPlace }, start);
  return {
    ...follower,
    end() {
      box.removeEventListener('keydown', jump);
      follower.end();
    },
  };
}

/** Tracks a horizontal pager whose pages are as wide as the box. */
export function followRow(
  box: HTMLElement,
  { length: pageCount }: readonly HTMLElement[],
  start: number,
  { onPage, onNear }: FollowerEvents,
): PageFollower {
  let current = start;
  const look = createLook(box, () =>
    onNear(numbersBetween(Math.max(1, current - 1), Math.min(pageCount, current + 1))),
  );

  /** Widths in pixels are rounded, which would add up to whole pages. */
  const pageWidth = () => box.scrollWidth / pageCount;
  const follow = () => {
    if (box.clientWidth === 0) return;
    current = clamp(Math.round(box.scrollLeft / pageWidth()) + 1, 1, pageCount);
    onPage(current);
    look.soon();
  };
  const keepPlace = (change?: () => void) => {
    change?.();
    box.scrollLeft = (current - 1) * pageWidth();
  };
  const goTo = (page: number) => {
    current = page;
    keepPlace();
    follow();
  };

  return startFollower({ box, look, follow, goTo, keepPlace }, start);
}

const numbersBetween = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, at) => first + at);

interface FollowerParts extends Omit<PageFollower, 'end'> {
  box: HTMLElement;
  look: ReturnType<typeof createLook>;
  /** Called when the box was scrolled. */
  follow(): void;
}

/** Goes to the first page, and tracks the box from there on. */
function startFollower({ box, look, follow, goTo, keepPlace }: FollowerParts, start: number): PageFollower {
  const endFollowing = followBox(box, { scroll: follow, resize: () => keepPlace() });
  goTo(start);
  look.now();
  return {
    goTo,
    keepPlace,
    end() {
      endFollowing();
      look.end();
    },
  };
}

const LOOK_INTERVAL = 80;

/** Calls `report` only while the box scrolls slowly, so that skipped pages aren't drawn. */
function createLook(box: HTMLElement, report: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let before = { top: 0, left: 0 };
  const look = () => {
    timer = undefined;
    const { scrollTop: top, scrollLeft: left, clientWidth, clientHeight } = box;
    const isFast =
      Math.abs(top - before.top) > clientHeight / 2 || Math.abs(left - before.left) > Math.max(1, clientWidth / 2);
    before = { top, left };
    if (isFast) soon();
    else report();
  };
  const soon = () => {
    timer ??= setTimeout(look, LOOK_INTERVAL);
  };
  const end = () => {
    clearTimeout(timer);
    timer = undefined;
  };
  return {
    soon,
    now() {
      end();
      before = { top: box.scrollTop, left: box.scrollLeft };
      report();
    },
    end,
  };
}
