/** They handle touches themselves: sliders, players, long texts. */
const OWN_GESTURES = 'input, textarea, select, audio, video';

/**
 * Chrome takes a tap that soon follows a quick swipe for one that stops a scrolling page, and sends no click. It does so
 * even where `touch-action: none` keeps the page from scrolling, unless the "touchmove" events were cancelled.
 */
export function keepTapsAfterSwipes(): void {
  window.addEventListener(
    'pointerdown',
    ({ pointerType, isPrimary, target }) => {
      if (pointerType !== 'touch' || !isPrimary || !(target instanceof Element)) return;
      if (target.closest(OWN_GESTURES) || canScroll(target)) return;
      const touch = new AbortController();
      const options = { capture: true, signal: touch.signal };
      const end = ({ touches }: TouchEvent) => touches.length === 0 && touch.abort();
      window.addEventListener('touchmove', (event) => event.cancelable && event.preventDefault(), {
        ...options,
        passive: false,
      });
      window.addEventListener('touchend', end, options);
      window.addEventListener('touchcancel', end, options);
    },
    true,
  );
}

/** Whether the browser may scroll when a finger moves on the element. An inner scroll area may, whatever surrounds it. */
function canScroll(touched: Element): boolean {
  for (let element: Element | null = touched; element; element = element.parentElement) {
    const { touchAction, overflowY } = getComputedStyle(element);
    if (touchAction === 'none') return false;
    if (overflowY === 'auto' || overflowY === 'scroll') return true;
  }
  return true;
}
