import { MINUTE_MS } from '../../../model/time/time-range';
import { isPageReachable } from '../../../ui/notices/missing-part';
import { hasUnsavedTasks } from '../../../ui/pending-changes';
import type { StudioStore } from '../store';
import type { Autosave } from './autosave';
import { beginAgain } from './begin-again';
import { isCalm } from './follow-newer-version';

/** Zones with the same hours in each month count as one. To name the zone takes slow phones a tenth of a second. */
const zoneNow = (): string => {
  const year = new Date().getFullYear();
  return Array.from({ length: 12 }, (_, month) => new Date(year, month).getTimezoneOffset()).join();
};

/**
 * Formats of hours and lists by day belong to the time zone in which the page began. After a journey the page begins
 * again, as soon as somebody looks at it and all is saved. What was typed is kept.
 */
export function followTimeZone(store: StudioStore, autosave: Autosave, signal: AbortSignal): void {
  const zone = zoneNow();
  const follow = async () => {
    if (document.hidden || zoneNow() === zone || hasUnsavedTasks()) return;
    if ((await isPageReachable()) && (await autosave.saveAll())) beginAgain(store);
  };
  document.addEventListener('visibilitychange', () => void follow(), { signal });
  // Computers often learn of a journey while somebody looks at the page. Then it waits until nobody writes in it.
  const timer = setInterval(() => zoneNow() !== zone && isCalm(autosave) && void follow(), MINUTE_MS);
  signal.addEventListener('abort', () => clearInterval(timer));
}
