// What the oldest browsers lack in which the app works, each as far as the app uses it.

URL.canParse ??= (address, base) => {
  try {
    return Boolean(new URL(address, base));
  } catch {
    return false;
  }
};

AbortSignal.any ??= (signals) => {
  const any = new AbortController();
  for (const signal of signals) {
    const abort = () => any.abort(signal.reason);
    if (signal.aborted) abort();
    else signal.addEventListener('abort', abort, { signal: any.signal });
  }
  return any.signal;
};

Element.prototype.checkVisibility ??= function (this: Element, { visibilityProperty } = {}) {
  return this.getClientRects().length > 0 && !(visibilityProperty && getComputedStyle(this).visibility !== 'visible');
};

// Safari reports the end of scrolling only since version 26.2.
if (!('onscrollend' in window)) {
  const pauses = new WeakMap<EventTarget, ReturnType<typeof setTimeout>>();
  const wait = ({ target }: Event) => {
    clearTimeout(pauses.get(target!));
    pauses.set(
      target!,
      setTimeout(() => target!.dispatchEvent(new Event('scrollend')), 150),
    );
  };
  document.addEventListener('scroll', wait, { capture: true, passive: true });
}
