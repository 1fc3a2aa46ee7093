/** In browsers that can't say when they are idle, work waits this long, in milliseconds. */
const USUAL_PAUSE = 50;

/** Runs an action when the page has nothing else to do, or after `latest` milliseconds. Returns a function to cancel it. */
export function whenIdle(action: () => void, latest?: number): () => void {
  if ('requestIdleCallback' in window) {
    // The browser takes 0 for no limit.
    const options = latest === undefined ? {} : { timeout: Math.max(1, latest) };
    const request = requestIdleCallback(() => action(), options);
    return () => cancelIdleCallback(request);
  }
  const timer = setTimeout(action, USUAL_PAUSE);
  return () => clearTimeout(timer);
}
