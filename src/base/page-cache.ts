/**
 * Browsers keep a page that is left, and show it again when a step back leads to it. Until then it stands still and hears
 * nothing. What it has locked would stay locked for all other pages: so it may hold no lock, no transaction that waits for
 * its next request, and no worker in the midst of one.
 */
const listen = (type: 'pagehide' | 'pageshow', listener: () => void, signal?: AbortSignal): void =>
  globalThis.window?.addEventListener(type, ({ persisted }) => persisted && listener(), { signal });

/** Calls back when the browser may keep the page. */
export const onPageKept = (listener: () => void, signal?: AbortSignal): void => listen('pagehide', listener, signal);

/** Calls back when a kept page is shown again. Others may have changed all that is stored meanwhile. */
export const onPageRestored = (listener: () => void, signal?: AbortSignal): void =>
  listen('pageshow', listener, signal);
