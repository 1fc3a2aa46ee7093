import { hasUnsavedTasks } from '../../../ui/pending-changes';
import type { Autosave } from './autosave';

const zoneNow = (): string => new Intl.DateTimeFormat().resolvedOptions().timeZone;

/**
 * Formats of hours and lists by day belong to the time zone in which the page began. After a journey the page begins
 * again, as soon as somebody looks at it and all is saved. What was typed is kept.
 */
export function followTimeZone(autosave: Autosave, signal: AbortSignal): void {
  const zone = zoneNow();
  const follow = async () => {
    if (document.hidden || zoneNow() === zone || hasUnsavedTasks()) return;
    if (await autosave.saveAll()) location.reload();
  };
  document.addEventListener('visibilitychange', () => void follow(), { signal });
}
