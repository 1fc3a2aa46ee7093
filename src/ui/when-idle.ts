/** In browsers that can't say when they are idle, work waits this long, in milliseconds. */
const USUAL_PAUSE = 50;

/**
 * Runs an action when the page has painted what it shows and has nothing else to do, or `latest` milliseconds after the
 * next frame. Returns a function to cancel it.
 */
export function whenIdle(action: () => void, latest?: number): () => void {
  let cancel: () => void;
  // Browsers may be idle before the frame in which a new page appears.
  const frame = requestAnimationFrame(() => {
    cancel = whenDone(action, latest);
  });
  cancel = () => cancelAnimationFrame(frame);
  return () => cancel();
}

function whenDone(action: () => void, latest?: number): () => void {
  if ('requestIdleCallback' in window) {
    // The browser takes 0 for no limit.
    const options = latest === undefined ? {} : { timeout: Math.max(1, latest) };
    const request = requestIdleCallback(() => action(), options);
    return () => cancelIdleCallback(request);
  }
  const timer = setTimeout(action, USUAL_PAUSE);
  return () => clearTimeout(timer);
}
