import { FIELD_SELECTOR } from '../fields/field-selector';
import { DOUBLE_TAP, FINGER_SLIP } from '../gestures/press-limits';

const BUTTONS = 'a, button, summary, [role="button"]';
const CONTROLS = `${BUTTONS}, ${FIELD_SELECTOR}`;
/** They handle touches themselves: sliders, players, long texts. */
const OWN_GESTURES = 'input, textarea, select, audio, video';

/** Corrects the clicks that browsers make of touches and presses, on the whole page. */
export function correctTouches(): void {
  pressWhatMovesAway();
  pressOnlyWhatIsTouched();
  pressWhereFingersSlip();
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

/** Phones make a click of a touch that has moved no further, in pixels. */
const BROWSERS_SLIP = 8;

/** All others, such as text fields, need a press of the browser's own. */
const CAN_BE_PRESSED = `:is(${BUTTONS}, [type="checkbox"], [type="radio"]):not(:disabled)`;

/**
 * People tremble more than browsers allow. Where nothing has scrolled meanwhile, a touch still presses what it began on.
 * Whatever the browser presses itself is left to it: iPhones show their keyboard only after a click of their own.
 */
function pressWhereFingersSlip(): void {
  let touch: { target: Element; x: number; y: number; way: number } | undefined;

  const press = ({ isPrimary, pointerType, target, clientX: x, clientY: y }: PointerEvent) => {
    const isMeant = target instanceof Element && controlOf(target).matches(CAN_BE_PRESSED);
    touch = isPrimary && pointerType === 'touch' && isMeant ? { target, x, y, way: 0 } : undefined;
  };
  const move = ({ touches: [finger] }: TouchEvent) => {
    if (touch && finger)
      touch.way = Math.max(touch.way, Math.hypot(finger.clientX - touch.x, finger.clientY - touch.y));
  };
  const scroll = () => {
    touch = undefined;
  };
  const release = (event: TouchEvent) => {
    const slipped = touch;
    touch = undefined;
    if (!slipped || slipped.way <= BROWSERS_SLIP || slipped.way > FINGER_SLIP) return;
    const { target, x, y } = slipped;
    if (controlOf(document.elementFromPoint(x, y) ?? target) !== controlOf(target)) return;
    cancel(event);
    // All others have heard of the release by then.
    setTimeout(() => pressAt(target, { clientX: x, clientY: y }));
  };
  window.addEventListener('pointerdown', press, true);
  window.addEventListener('touchmove', move, { capture: true, passive: true });
  window.addEventListener('scroll', scroll, true);
  window.addEventListener('touchend', release, { capture: true, passive: false });
}

/** Sends what a browser sends for a tap. */
function pressAt(target: Element, at: MouseEventInit): void {
  const event = { ...at, bubbles: true, cancelable: true, composed: true, detail: 1, view: window };
  if (target.dispatchEvent(new MouseEvent('mousedown', event))) {
    (controlOf(target) as HTMLElement).focus({ preventScroll: true });
  }
  target.dispatchEvent(new MouseEvent('mouseup', event));
  target.dispatchEvent(new PointerEvent('click', { ...event, pointerType: 'touch' }));
}

/**
 * A second press would take back what the first one has done, or make another new thing. The tiles of the order table
 * tell one tap from two themselves.
 */
const TAKES_ONE_PRESS =
  ':is([data-once], [aria-pressed], [aria-expanded], summary, [type="checkbox"]):not([data-order-tile])';

interface FirstPress {
  control: Element;
  name: string | null;
  x: number;
  y: number;
  time: number;
}

/**
 * The second press of a double click or a double tap is meant for what the first one pressed. When a form has closed or a
 * row has left, something else lies there by then. The same holds for a press that was made before the page could show
 * what the first one has done, as on a slow phone. iPhones don't count taps, so the time between them decides as well.
 */
function ignoreSecondPresses(): void {
  let first: FirstPress | undefined;
  /** When the last presses began that no click has followed yet: a busy page gets both before the first one's click. */
  let presses: readonly number[] = [];
  /** When the page has shown what the first press has done. */
  let shownAt = 0;
  /** By a finger or a pen. */
  let isTap = false;
  const press = ({ timeStamp, pointerType }: PointerEvent) => {
    presses = [...presses.slice(-1), timeStamp];
    isTap = pointerType !== 'mouse';
  };
  /** Whether a press repeats the first one, and would do something else. */
  const isRepeated = (control: Element, { detail, clientX: x, clientY: y }: MouseEvent, time: number): boolean => {
    if (!first || Math.hypot(x - first.x, y - first.y) > DOUBLE_TAP.control.distance) return false;
    const isSoon = time - first.time < DOUBLE_TAP.control.interval;
    // Who goes on clicking at an even pace means each further click.
    const isSecond = detail === 2 || time < shownAt || (isSoon && (isTap || detail > 2));
    return isSecond && (!isStillThere(first) || (control === first.control && control.matches(TAKES_ONE_PRESS)));
  };
  const click = (event: PointerEvent) => {
    const { target, detail, pointerType, timeStamp: time, clientX: x, clientY: y } = event;
    const pressedAt = presses.findLast((earlier) => earlier <= time);
    // Clicks without a press come from keys, scripts and assistive tools, or from a label, which passes its own one on.
    // Before version 18.2, Safari names no pointer, but only gives clicks of a press a count.
    if (!(pointerType ?? detail) || pressedAt === undefined || !(target instanceof Element)) return;
    const control = controlOf(target);
    const isIgnored = isRepeated(control, event, pressedAt);
    // A third press repeats the first one, too.
    first = isIgnored ? { ...first!, time } : { control, name: nameOf(control), x, y, time };
    presses = presses.filter((earlier) => earlier > pressedAt);
    shownAt = Number.POSITIVE_INFINITY;
    requestAnimationFrame(() => {
      shownAt = performance.now();
    });
    if (!isIgnored) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  // Else the second press would select the text that has come under it, or take the focus from a field that has opened.
  const select = (event: MouseEvent) => {
    const { target, timeStamp } = event;
    if (target instanceof Element && isRepeated(controlOf(target), event, timeStamp)) cancel(event);
  };
  window.addEventListener('pointerdown', press, true);
  window.addEventListener('mousedown', select, true);
  window.addEventListener('click', click, true);
}

function isStillThere({ control, name, x, y }: FirstPress): boolean {
  const there = document.elementFromPoint(x, y);
  return there !== null && controlOf(there) === control && nameOf(control) === name;
}

/** A button with another name does something else, though React may have kept its element. */
const nameOf = (control: Element): string | null =>
  control.matches(BUTTONS) ? (control.getAttribute('aria-label') ?? control.textContent) : null;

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

const controlOf = (element: Element): Element =>
  element.closest('label')?.control ?? element.closest(CONTROLS) ?? element;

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
