import { documentTitle } from '../document-title';
import { setPrinted } from '../use-printed';
import './print-whole.css';

/** Pages of books and of the magazine. */
const PAGES = '[data-pdf-page], .vx-sittra-reader .leaf';
/** A PDF that unfolds in a text is only a part of what one reads. */
const FOLDS = 'details';
const SCREENS = 'dialog, .k-cover, .ked, .k-unfold, .korvo-map-page, .vx-mm-line, main, .k-place';
/** Have a name of their own: a book lies in a packet, a line among others. */
const NAMED = `.vx-pdf-scroll, .line-reader, ${SCREENS}`;

/**
 * A screen is as high as the window, and its content scrolls. On paper, what is in front gets as many pages as it needs,
 * and everything around it is left out. Of a book that's the page in sight: the others aren't drawn.
 */
export function printWhole(signal: AbortSignal): void {
  let usualTitle: string | undefined;
  const start = () => {
    clearMarks();
    const middle = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
    const read = middle?.closest(FOLDS) ?? middle;
    const page = read?.closest(PAGES);
    const screen = page ?? read?.closest(SCREENS);
    if (page) mark(page, page);
    else if (screen) markPrinted(screen);
    setPrinted(screen ?? document.body);
    // Files are called after it.
    const name = nameOf(read?.closest(NAMED));
    usualTitle ??= document.title;
    if (name) document.title = documentTitle(name);
  };
  const end = () => {
    clearMarks();
    if (usualTitle !== undefined) document.title = usualTitle;
    usualTitle = undefined;
    setPrinted(undefined);
  };
  addEventListener('beforeprint', start, { signal });
  addEventListener('afterprint', end, { signal });
}

/** What a book or a dialog is called. Pages have given their name to the window already. */
function nameOf(screen: Element | null | undefined): string | undefined {
  const heading = document.getElementById(screen?.getAttribute('aria-labelledby') ?? '');
  const name = screen?.getAttribute('aria-label') ?? heading?.textContent;
  return name?.replaceAll('\u200b', '').trim();
}

function markPrinted(screen: Element): void {
  const areas = [screen, ...screen.querySelectorAll('*')].filter(scrollsText);
  for (const area of areas) mark(area, screen);
}

/** Marks an area with all that is around it. */
function mark(area: Element, screen: Element): void {
  for (let part: Element | null = area; part && part !== document.body; part = part.parentElement) {
    part.setAttribute('data-print', screen.contains(part) ? 'whole' : 'way');
  }
}

/** Things that lie freely on a surface keep it as it is, and pages of a PDF are drawn for the size that they have. */
function scrollsText(element: Element): boolean {
  const { overflowX, overflowY } = getComputedStyle(element);
  // Rows that scroll sideways have both.
  const isRow = /auto|scroll/.test(overflowX) && element.scrollWidth > element.clientWidth;
  if (!/auto|scroll/.test(overflowY) || isRow || element.matches('textarea, .vx-pdf-scroll')) return false;
  return [...element.children].some(
    (child) => child.clientHeight > 0 && !/absolute|fixed/.test(getComputedStyle(child).position),
  );
}

function clearMarks(): void {
  for (const element of document.querySelectorAll('[data-print]')) element.removeAttribute('data-print');
}
