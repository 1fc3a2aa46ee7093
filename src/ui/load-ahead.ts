import { whenIdle } from './when-idle';

/** On a busy device, code that loads ahead still has to come before somebody needs it. In milliseconds. */
const LATEST = 200;

/** The connection may have been gone for a moment only. In milliseconds. */
const UNTIL_SECOND_TRY = 5000;

/**
 * Loads code that will probably be needed soon. All that loads ahead comes this way, so that it never competes with what
 * the page is about to show.
 */
export async function loadAhead<T>(load: () => Promise<T>): Promise<T> {
  await new Promise<void>((resolve) => {
    whenIdle(resolve, LATEST);
  });
  return load().catch(async () => {
    await new Promise((resolve) => setTimeout(resolve, UNTIL_SECOND_TRY));
    return load();
  });
}
