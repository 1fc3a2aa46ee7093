import { FIELD_SELECTOR } from '../fields/field-selector';

const BUTTONS = 'a, button, summary, [role="button"]';
const CONTROLS = `${BUTTONS}, ${FIELD_SELECTOR}`;
/** They handle touches themselves: sliders, players, long texts. */
const OWN_GESTURES = 'input, textarea, select, audio, video';

/** Corrects the clicks that browsers make of touches and presses, on the whole page. */
export function correctTouches(): void {
  pressWhatMovesAway();
  pressOnlyWhatIsTouched();
  ignoreSecondPresses();
  pressOnceByKey();
  keepTapsAfterSwipes();
}

/** Listens on the touched element itself, since it may leave the page meanwhile. */
function onTouch(target: Element, type: 'touchmove' | 'touchend', listener: (event: TouchEvent) => void): void {
  const touch = new AbortController();
  const options = { passive: false, signal: touch.signal };
  const element = target as HTMLElement;
  element.addEventListener(type, listener, options);
  for (const end of ['touchend', 'touchcancel'] as const) element.addEventListener(end, () => touch.abort(), options);
}

const cancel = (event: Event): void => {
  if (event.cancelable) event.preventDefault();
};

/**
 * Leaving a field keeps its value, which may move the very button whose press has left the field: a result above it
 * disappears. The browser's click then misses the button.
 */
function pressWhatMovesAway(): void {
  let pressed: { button: HTMLElement; field: Element; box: DOMRect } | undefined;

  const press = ({ target, isPrimary }: PointerEvent) => {
    const field = document.activeElement?.closest(FIELD_SELECTOR);
    const button = target instanceof Element && target.closest<HTMLElement>(BUTTONS);
    pressed = isPrimary && field && button ? { button, field, box: button.getBoundingClientRect() } : undefined;
  };
  const click = (event: PointerEvent) => {
    // Clicks without a count come from keys and scripts.
    if (!pressed || event.detail === 0) return;
    const { button, field, box } = pressed;
    pressed = undefined;
    const isHit = event.target instanceof Node && button.contains(event.target);
    if (isHit || !button.isConnected || field === document.activeElement) return;
    if (!isWithin(box, event) || isWithin(button.getBoundingClientRect(), event)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    button.click();
  };
  window.addEventListener('pointerdown', press, true);
  window.addEventListener('click', click, true);
}

const isWithin = ({ left, right, top, bottom }: DOMRect, { clientX: x, clientY: y }: PointerEvent): boolean =>
  x >= left && x <= right && y >= top && y <= bottom;

/**
 * A touch presses only what it began on, as a mouse does. Its click would go to whatever lies under the finger by then,
 * such as a button of a panel that has just opened there.
 */
function pressOnlyWhatIsTouched(): void {
  let touched: Element | undefined;
  /** Whether something else lies under the finger now. */
  let isCovered = () => false;

  const press = ({ pointerType, target, clientX, clientY }: PointerEvent) => {
    touched = undefined;
    if (pointerType !== 'touch' || !(target instanceof Element)) return;
    const control = controlOf(target);
    touched = control;
    isCovered = () => {
      const under = document.elementFromPoint(clientX, clientY);
      return under !== null && controlOf(under) !== control;
    };
    // Then there is no click, and the focus stays where it is.
    onTouch(target, 'touchend', (event) => isCovered() && cancel(event));
  };
  // The page may also change between the end of the touch and its click. A click that the browser has moved from beside
  // a button onto it is meant.
  const click = (event: PointerEvent) => {
    if (event.pointerType !== 'touch' || !touched || !(event.target instanceof Element)) return;
    if (controlOf(event.target) === touched || !isCovered()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  window.addEventListener('pointerdown', press, true);
  window.addEventListener('click', click, true);
}

/** How far apart the presses of a double click can be, in pixels and milliseconds. */
const FINGER = 40;
const DOUBLE_TAP = 300;

/**
 * The second press of a double click or a double tap is meant for what the first one pressed. When a form has closed or a
 * row has left, something else lies there by then. The same holds for a press that was made before the page could show
 * what the first one has done, as on a slow phone. Buttons that make something new and stay have `data-once`: they take
 * both presses for one. iPhones don't count taps, so the time between them decides as well.
 */
function ignoreSecondPresses(): void {
  let first: { control: Element; x: number; y: number; time: number } | undefined;
  /** When the last presses began that no click has followed yet: a busy page gets both before the first one's click. */
  let presses: readonly number[] = [];
  /** When the page has shown what the first press has done. */
  let shownAt = 0;
  let isByFinger = false;
  const press = ({ timeStamp, pointerType }: PointerEvent) => {
    presses = [...presses.slice(-1), timeStamp];
    isByFinger = pointerType === 'touch';
  };
  const isSoon = (time: number) => isByFinger && first !== undefined && time - first.time < DOUBLE_TAP;
  const click = (event: PointerEvent) => {
    const { target, detail, pointerType, timeStamp, clientX: x, clientY: y } = event;
    const pressedAt = presses.findLast((time) => time <= timeStamp);
    // Clicks without a press come from keys, scripts and assistive tools, or from a label, which passes its own one on.
    // Before version 18.2, Safari names no pointer, but only gives clicks of a press a count.
    if (!(pointerType ?? detail) || pressedAt === undefined || !(target instanceof Element)) return;
    const isSecond = detail > 1 || pressedAt < shownAt || isSoon(pressedAt);
    const before = first;
    first = { control: controlOf(target), x, y, time: timeStamp };
    presses = presses.filter((time) => time > pressedAt);
    shownAt = Number.POSITIVE_INFINITY;
    requestAnimationFrame(() => {
      shownAt = performance.now();
    });
    if (!isSecond || !before || Math.hypot(x - before.x, y - before.y) > FINGER) return;
    const there = document.elementFromPoint(before.x, before.y);
    const isStill = there !== null && controlOf(there) === before.control;
    if (isStill && !(first.control === before.control && first.control.matches('[data-once]'))) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  // Else the second press would select the text that has come under it, or take the focus from a field that has opened.
  const select = (event: MouseEvent) => {
    const { target, detail, timeStamp, clientX: x, clientY: y } = event;
    if (!first || !(target instanceof Element) || controlOf(target) === first.control) return;
    const isNear = Math.hypot(x - first.x, y - first.y) <= FINGER;
    if (detail > 1 || (isNear && isSoon(timeStamp))) cancel(event);
  };
  window.addEventListener('pointerdown', press, true);
  window.addEventListener('mousedown', select, true);
  window.addEventListener('click', click, true);
}

/** The Enter key presses once, however long it is held. Its repetitions would press what the first one has opened. */
function pressOnceByKey(): void {
  const repeat = (event: KeyboardEvent) => {
    const { key, target } = event;
    const isPress = key === 'Enter' && target instanceof Element && target.closest(`${BUTTONS}, input`);
    if (!event.repeat || !isPress) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  window.addEventListener('keydown', repeat, true);
}

const controlOf = (element: Element): Element => element.closest('label') ?? element.closest(CONTROLS) ?? element;

/**
 * A tap also counts right after a quick swipe. Chrome would take it for one that stops a scrolling page, even where
 * `touch-action` keeps the page from scrolling, unless the "touchmove" events were cancelled.
 */
function keepTapsAfterSwipes(): void {
  const press = ({ pointerType, target, clientX, clientY }: PointerEvent) => {
    if (pointerType !== 'touch' || !(target instanceof Element) || target.closest(OWN_GESTURES)) return;
    const action = touchActionOf(target);
    if (!action) return;
    let isStill: boolean | undefined;
    onTouch(target, 'touchmove', (event) => {
      const { clientX: x, clientY: y } = event.touches[0]!;
      // The first movement decides, as it does for the browser.
      isStill ??= action === 'none' || Math.abs(x - clientX) > Math.abs(y - clientY);
      if (isStill) cancel(event);
    });
  };
  window.addEventListener('pointerdown', press, true);
}

const isScrollable = (overflow: string): boolean => overflow === 'auto' || overflow === 'scroll';

/**
 * What keeps the page from scrolling under a finger. An inner scroll area may scroll, whatever surrounds it, unless all of
 * it is in view.
 */
function touchActionOf(touched: Element): 'none' | 'pan-y' | undefined {
  for (let element: Element | null = touched; element; element = element.parentElement) {
    const { touchAction, overflowX, overflowY } = getComputedStyle(element);
    if (touchAction === 'none' || touchAction === 'pan-y') return touchAction;
    const scrollsDown = element.scrollHeight > element.clientHeight && isScrollable(overflowY);
    const scrollsSideways = element.scrollWidth > element.clientWidth && isScrollable(overflowX);
    if (scrollsDown || scrollsSideways) return undefined;
  }
  return undefined;
}
