/**
 * The hand that holds a pen rests on the screen. Its touches don't count while the pen is down: together they would be a
 * pinch, which moves the page or closes it instead of writing, and a button below the hand would be pressed.
 */
export function ignoreRestingHand(): void {
  let isWriting = false;
  /** What each touch that is down began on. */
  const touched = new Map<number, EventTarget>();
  /** The touches of the hand, until they end. */
  const resting = new Set<number>();
  /** Whether the last pointer event was one of the hand. Its touch event and its click come next. */
  let isByHand = false;

  /** Ends the gesture that the page has already begun with this touch. */
  const letGo = (pointerId: number, element: EventTarget) => {
    element.dispatchEvent(new PointerEvent('pointercancel', { pointerId, pointerType: 'touch', bubbles: true }));
    element.dispatchEvent(new TouchEvent('touchcancel', { bubbles: true }));
  };

  const follow = (event: PointerEvent) => {
    const { type, pointerType, pointerId, isPrimary, buttons, target, isTrusted } = event;
    if (!isTrusted) return;
    const begins = type === 'pointerdown';
    const ends = type === 'pointerup' || type === 'pointercancel';
    if (pointerType === 'pen') isWriting = buttons > 0 && !ends;
    if (pointerType === 'touch' && begins) {
      // The first finger: all others have left the screen, even if the browser hasn't said so.
      if (isPrimary) {
        touched.clear();
        resting.clear();
      }
      touched.set(pointerId, target!);
    }
    // Between two strokes, the hand stays on the screen and touches it in further places.
    if (begins && (isWriting || resting.size > 0)) {
      for (const [id, element] of touched) {
        if (id !== pointerId && !resting.has(id)) letGo(id, element);
        resting.add(id);
      }
    }
    isByHand = resting.has(pointerId);
    if (isByHand) event.stopImmediatePropagation();
    if (!ends) return;
    touched.delete(pointerId);
    resting.delete(pointerId);
  };
  for (const type of ['pointerdown', 'pointermove', 'pointerup', 'pointercancel'] as const) {
    window.addEventListener(type, follow, true);
  }

  // Nobody says whether the pen has been lifted meanwhile.
  window.addEventListener('blur', () => {
    isWriting = false;
  });

  // Some pens make touches, too, and whoever listens to those would count two fingers.
  const followTouch = (event: TouchEvent) => {
    if (!event.isTrusted || !(isByHand || resting.size > 0)) return;
    event.stopImmediatePropagation();
    // The hand takes the focus from nothing, and opens no keyboard.
    if (event.type === 'touchend' && isByHand && event.cancelable) event.preventDefault();
  };
  for (const type of ['touchstart', 'touchmove', 'touchend', 'touchcancel'] as const) {
    window.addEventListener(type, followTouch, { capture: true, passive: type !== 'touchend' });
  }
  // A click still comes when the pen has closed what the hand lay on, and a long press opens a menu on Android.
  const ignorePress = (event: PointerEvent) => {
    if (event.pointerType !== 'touch' || !(isByHand || resting.size > 0)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  window.addEventListener('click', ignorePress, true);
  window.addEventListener('contextmenu', ignorePress, true);
}
