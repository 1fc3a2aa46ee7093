interface BoxEvents {
  /** The person has scrolled. */
  scroll(): void;
  /** The box has another size, so that its contents lie elsewhere. Also called at first. */
  resize(): void;
}

/**
 * Follows a box that scrolls. When it gets another size, as on a turned phone, the browser may scroll it before it reports
 * that size: that isn't the person's scrolling. Returns a function that ends it.
 */
export function followBox(box: HTMLElement, events: BoxEvents): () => void {
  const readSize = () => `${box.clientWidth} ${box.clientHeight}`;
  let size = readSize();
  const resize = () => {
    size = readSize();
    events.resize();
  };
  const scroll = () => (size === readSize() ? events.scroll() : resize());
  box.addEventListener('scroll', scroll, { passive: true });
  const observer = new ResizeObserver(resize);
  observer.observe(box);
  return () => {
    box.removeEventListener('scroll', scroll);
    observer.disconnect();
  };
}
