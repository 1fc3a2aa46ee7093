import { onPageKept, onPageRestored } from '../base/page-cache';

/** Tells a restored page what others have stored on the device meanwhile, as the browser would have done. */
export function tellMissedChanges(signal: AbortSignal): void {
  let known: Record<string, string> = {};
  onPageKept(() => {
    known = { ...localStorage };
  }, signal);
  onPageRestored(() => {
    const stored: Record<string, string> = { ...localStorage };
    for (const key of Object.keys({ ...known, ...stored })) {
      const [oldValue = null, newValue = null] = [known[key], stored[key]];
      if (newValue === oldValue) continue;
      window.dispatchEvent(new StorageEvent('storage', { key, oldValue, newValue, storageArea: localStorage }));
    }
  }, signal);
}
