import { type RefObject, useLayoutEffect } from 'react';
import { keyboardHeight } from '../overlay/keyboard-height';

/** Bars and buttons at the bottom of the screen. */
const footElements = new Set<Element>();
let onFootChange = () => {};

/**
 * Pass it as `ref` of bars and buttons at the bottom of a page: notices are placed above them while they are visible.
 * A tool passes it too, since its buttons move with its page.
 */
export function keepClearOfNotices(element: Element | null): (() => void) | undefined {
  if (!element) return undefined;
  footElements.add(element);
  onFootChange();
  return () => {
    footElements.delete(element);
    onFootChange();
  };
}

/** Pixels between a notice and the element below it. */
const GAP = 12;

const SHEET_FOOTERS = '.k-sheet > footer, .k-sheet .k-form > footer';

/** Pixels from the top of the screen to a notice below the clock. */
const CLOCK = 52;

/**
 * The one rule for the position of notices: above the keyboard and the bars and buttons at the bottom of the screen, or
 * below the clock while a sheet or menu covers that place, or a tool has its buttons there. A sheet that reaches up to the
 * clock keeps its header free: there, notices are placed above its footer. Lists reserve space for the notice with the CSS
 * variable `--notice-room`.
 */
export function useNoticePlace(line: RefObject<HTMLElement | null>, notice: unknown, host: unknown): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: another notice may have another width, and in another dialog the line is a new element
  useLayoutEffect(() => {
    if (!notice) return;
    const place = () => line.current && placeLine(line.current);
    const resizes = new ResizeObserver(place);
    const observeFoot = () => {
      resizes.disconnect();
      // Also the page, which always has a size: the observer reports each once, after the browser has laid out the page.
      // Measured here, it would be laid out one more time for each bar that comes or goes.
      const feet = [document.documentElement, ...footElements, ...document.querySelectorAll(SHEET_FOOTERS)];
      for (const element of feet) resizes.observe(element);
    };
    let soon: ReturnType<typeof setTimeout> | undefined;
    const observeSoon = () => {
      clearTimeout(soon);
      soon = setTimeout(observeFoot);
    };
    observeFoot();
    onFootChange = observeFoot;
    window.addEventListener('resize', place);
    window.visualViewport?.addEventListener('resize', place);
    window.visualViewport?.addEventListener('scroll', place);
    // The event is dispatched before the sheet is shown or removed.
    window.addEventListener('korvo-workspace-overlay', observeSoon);
    return () => {
      onFootChange = () => {};
      clearTimeout(soon);
      resizes.disconnect();
      window.removeEventListener('resize', place);
      window.visualViewport?.removeEventListener('resize', place);
      window.visualViewport?.removeEventListener('scroll', place);
      window.removeEventListener('korvo-workspace-overlay', observeSoon);
      leaveRoom(0);
    };
  }, [line, notice, host]);
}

/** Who has enlarged the page with two fingers sees only a part of it: the notice is placed at the foot of that. */
function placeInEnlargedPart(line: HTMLElement): boolean {
  const { clientWidth, clientHeight } = document.documentElement;
  const { scale, offsetLeft, offsetTop, width, height } = window.visualViewport ?? { scale: 1 };
  const isEnlarged = scale > 1.1;
  line.toggleAttribute('data-narrow', isEnlarged);
  line.style.left = isEnlarged ? `${offsetLeft}px` : '';
  line.style.right = isEnlarged ? `${clientWidth - offsetLeft! - width!}px` : '';
  if (!isEnlarged) return false;
  line.dataset.place = 'foot';
  line.style.setProperty('--foot', `${clientHeight - offsetTop! - height! + GAP}px`);
  return true;
}

function placeLine(line: HTMLElement): void {
  if (placeInEnlargedPart(line)) return;
  const notice = line.firstElementChild?.getBoundingClientRect();
  if (!notice) return;
  const screen = line.closest('.k-screen');
  const isInTheWay = (element: Element) => {
    // Such a dialog covers the page with its bars.
    if (screen && !screen.contains(element)) return false;
    const { left, right, width } = element.getBoundingClientRect();
    const isVisible = width > 0 && element.checkVisibility({ visibilityProperty: true });
    return isVisible && left < notice.right && right > notice.left;
  };
  const reachesDown = (menu: Element) => menu.getBoundingClientRect().bottom > innerHeight / 2;
  const menus = [...document.querySelectorAll('.k-menu')].filter(reachesDown);
  const sheets = [...document.querySelectorAll('.k-sheet'), ...menus].filter(isInTheWay);
  const hasRoomAbove = (sheet: Element) => sheet.getBoundingClientRect().top >= CLOCK + notice.height;
  const isAtTop =
    sheets.length > 0 ? sheets.every(hasRoomAbove) : [...document.querySelectorAll('.vx-public-tool')].some(isInTheWay);
  // Some bars are at the top of wide screens.
  const edges = [...footElements, ...document.querySelectorAll(SHEET_FOOTERS)]
    .filter(isInTheWay)
    .map((element) => element.getBoundingClientRect().top)
    .filter((top) => top > innerHeight / 2);
  line.dataset.place = isAtTop ? 'top' : 'foot';
  line.style.setProperty('--foot', `${innerHeight - Math.min(innerHeight - keyboardHeight(), ...edges) + GAP}px`);
  leaveRoom(isAtTop ? 0 : notice.height + 2 * GAP);
}

const LISTS = '.pes-shelf, .korvo-map-page, .kfw-list';
const listStyles = new CSSStyleSheet();
document.adoptedStyleSheets.push(listStyles);
let room = 0;

/** A rule for the lists alone: a variable of the whole document would make the browser style every element again. */
function leaveRoom(height: number): void {
  if (height === room) return;
  room = height;
  listStyles.replaceSync(height === 0 ? '' : `${LISTS} { --notice-room: ${height}px; }`);
}
