import { whenIdle } from './when-idle';

/** On a busy device, code that loads ahead still has to come before somebody needs it. In milliseconds. */
const LATEST = 200;

/**
 * Loads code that will probably be needed soon. All that loads ahead comes this way, so that it never competes with what
 * the page is about to show.
 */
export async function loadAhead<T>(load: () => Promise<T>): Promise<T> {
  await new Promise<void>((resolve) => {
    whenIdle(resolve, LATEST);
  });
  return load();
}
