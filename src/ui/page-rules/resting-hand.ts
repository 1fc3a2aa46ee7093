/**
 * The hand that holds a pen rests on the screen. Its touches don't count while the pen is down: together they would be a
 * pinch, which moves the page or closes it instead of writing.
 */
export function ignoreRestingHand(): void {
  let isWriting = false;
  /** What each touch that is down began on. */
  const touched = new Map<number, EventTarget>();
  const resting = new Set<number>();

  const follow = (event: PointerEvent) => {
    const { type, pointerType, pointerId, target, isTrusted } = event;
    const begins = type === 'pointerdown';
    const ends = type === 'pointerup' || type === 'pointercancel';
    if (pointerType === 'pen' && (begins || ends)) isWriting = begins;
    if (pointerType === 'pen' && begins) {
      for (const [id, element] of touched) {
        const letGo = { pointerId: id, pointerType: 'touch', bubbles: true };
        if (!resting.has(id)) element.dispatchEvent(new PointerEvent('pointercancel', letGo));
        resting.add(id);
      }
    }
    if (pointerType !== 'touch' || !isTrusted) return;
    if (begins) touched.set(pointerId, target!);
    if (begins && isWriting) resting.add(pointerId);
    if (resting.has(pointerId)) event.stopImmediatePropagation();
    if (!ends) return;
    touched.delete(pointerId);
    resting.delete(pointerId);
  };
  for (const type of ['pointerdown', 'pointermove', 'pointerup', 'pointercancel'] as const) {
    window.addEventListener(type, follow, true);
  }
  // Some pens make touches, too, and whoever listens to those would count two fingers.
  for (const type of ['touchstart', 'touchmove'] as const) {
    window.addEventListener(type, (event) => resting.size > 0 && event.stopImmediatePropagation(), {
      capture: true,
      passive: true,
    });
  }
}
