import { prefersReducedMotion } from '../media-query';

/** Turns of the wheel with shorter pauses belong together, in milliseconds. */
const SAME_TURN = 250;
/** The pause between two pages, in milliseconds: a touchpad sends many small turns. */
const NEXT_PAGE = 400;

/**
 * Lets the mouse wheel scroll whatever scrolls only sideways, on the whole page. A plain mouse has no other way to reach
 * the end of a long row. Beyond it the wheel scrolls the page again.
 */
export function scrollRowsByWheel(): void {
  const known = new WeakSet<Element>();
  /** The row on which the wheel began to turn. Rows that pass under the pointer while the page scrolls don't stop it. */
  let turned: Element | undefined;
  let lastTurn = Number.NEGATIVE_INFINITY;
  let lastPage = Number.NEGATIVE_INFINITY;

  const turn = (event: WheelEvent) => {
    const row = event.currentTarget as HTMLElement;
    const { deltaX, deltaY, deltaMode, ctrlKey, metaKey, shiftKey, timeStamp } = event;
    const isSideways = Math.abs(deltaX) >= Math.abs(deltaY);
    if (row !== turned || isSideways || ctrlKey || metaKey || shiftKey || !isRow(row) || !hasMore(row, deltaY)) return;
    event.preventDefault();
    event.stopPropagation();
    const { direction, scrollSnapType } = getComputedStyle(row);
    const way = direction === 'rtl' ? -1 : 1;
    if (scrollSnapType === 'none') {
      // Some browsers count in lines.
      const step = deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : 16;
      row.scrollBy({ left: way * deltaY * step, behavior: 'instant' });
    } else if (timeStamp >= lastPage + NEXT_PAGE) {
      lastPage = timeStamp;
      const left = way * Math.sign(deltaY) * row.clientWidth;
      row.scrollBy({ left, behavior: prefersReducedMotion() ? 'instant' : 'smooth' });
    }
  };

  // Listening on the rows alone leaves all other scrolling to the browser, which needs no script for it.
  window.addEventListener('pointerover', ({ pointerType, target }) => {
    const row = pointerType === 'mouse' ? rowAround(target) : undefined;
    if (!row || known.has(row)) return;
    known.add(row);
    row.addEventListener('wheel', turn, { passive: false });
  });
  window.addEventListener(
    'wheel',
    ({ target, timeStamp }) => {
      if (timeStamp > lastTurn + SAME_TURN) turned = rowAround(target);
      lastTurn = timeStamp;
    },
    { passive: true, capture: true },
  );
}

/** The innermost row around an element, unless something in it scrolls vertically. */
function rowAround(target: EventTarget | null): HTMLElement | undefined {
  for (let element = target as Element | null; element instanceof Element; element = element.parentElement) {
    if (!(element instanceof HTMLElement)) continue;
    if (isRow(element)) return element;
    if (element.scrollHeight > element.clientHeight + 1 && scrolls(getComputedStyle(element).overflowY))
      return undefined;
  }
  return undefined;
}

const scrolls = (overflow: string): boolean => overflow === 'auto' || overflow === 'scroll';

const isRow = (element: HTMLElement): boolean =>
  element.scrollWidth > element.clientWidth + 1 &&
  scrolls(getComputedStyle(element).overflowX) &&
  (element.scrollHeight <= element.clientHeight + 1 || !scrolls(getComputedStyle(element).overflowY));

/** Whether the row can scroll further, forwards or back. Right to left, positions are negative. */
function hasMore({ scrollLeft, scrollWidth, clientWidth }: HTMLElement, way: number): boolean {
  const place = Math.abs(scrollLeft);
  return way > 0 ? place < scrollWidth - clientWidth - 1 : place > 1;
}
