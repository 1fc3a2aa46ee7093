import { FIELD_SELECTOR } from '../fields/field-selector';

const CONTROLS = `a, button, summary, [role="button"], ${FIELD_SELECTOR}`;
/** They handle touches themselves: sliders, players, long texts. */
const OWN_GESTURES = 'input, textarea, select, audio, video';

/** Corrects the clicks that browsers make of touches, on the whole page. */
export function correctTouches(): void {
  window.addEventListener(
    'pointerdown',
    ({ pointerType, target }) => {
      if (pointerType !== 'touch' || !(target instanceof Element)) return;
      const touch = new AbortController();
      const listen = (type: 'touchmove' | 'touchend' | 'touchcancel', listener: (event: TouchEvent) => void) =>
        // On the target itself, since it may leave the page meanwhile.
        (target as HTMLElement).addEventListener(type, listener, { passive: false, signal: touch.signal });

      // Chrome takes a tap that soon follows a quick swipe for one that stops a scrolling page, and sends no click. It
      // does so even where `touch-action: none` keeps the page from scrolling, unless the movements were cancelled.
      if (!target.closest(OWN_GESTURES) && !canScroll(target)) listen('touchmove', cancel);

      // A touch presses only what it began on, as a mouse does. Its click would go to whatever lies under the finger by
      // then, such as a button of a panel that has just opened there.
      const touched = controlOf(target);
      listen('touchend', (event) => {
        touch.abort();
        const { clientX, clientY } = event.changedTouches[0]!;
        const under = document.elementFromPoint(clientX, clientY);
        if (under && controlOf(under) !== touched) cancel(event);
      });
      listen('touchcancel', () => touch.abort());
    },
    true,
  );
}

const cancel = (event: Event): void => {
  if (event.cancelable) event.preventDefault();
};

const controlOf = (element: Element): Element => element.closest('label') ?? element.closest(CONTROLS) ?? element;

/** Whether the browser may scroll when a finger moves on the element. An inner scroll area may, whatever surrounds it. */
function canScroll(touched: Element): boolean {
  for (let element: Element | null = touched; element; element = element.parentElement) {
    const { touchAction, overflowY } = getComputedStyle(element);
    if (touchAction === 'none') return false;
    if (overflowY === 'auto' || overflowY === 'scroll') return true;
  }
  return true;
}
