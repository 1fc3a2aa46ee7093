import { errorCode } from '../../base/refuse';
import { runInWorker } from './run-in-worker';

/** A record is updated when its project hasn't changed for this many times as long as that takes. */
const PAUSE = 20;

/** How long reading or updating each project's record took, in milliseconds. */
const durations = new Map<string, number>();
const timers = new Map<string, ReturnType<typeof setTimeout>>();

export const noteDuration = (id: string, duration: number): unknown => durations.set(id, duration);

/**
 * Moves a project's changes from the journal to its record soon: at once in small projects, while a large one costs a
 * twentieth of the time at most. Not when the page is hidden, as before a reload: the next page would wait for it.
 * `rewrite` is for a record that the browser has lost while its project is open.
 */
export function updateLater(id: string, rewrite?: () => Promise<unknown>): void {
  clearTimeout(timers.get(id));
  timers.set(
    id,
    setTimeout(() => update(id, rewrite).catch(() => {}), PAUSE * (durations.get(id) ?? 0)),
  );
}

/** If it fails, as on a full device, the changes are safe in the journal. The next change tries it again. */
async function update(id: string, rewrite?: () => Promise<unknown>): Promise<void> {
  try {
    const duration = await runInWorker('updateProjectRecord', id);
    if (duration) noteDuration(id, duration);
  } catch (error) {
    if (errorCode(error) === 'lost') await rewrite?.();
  }
}
