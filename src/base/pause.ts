/** Goes on when the hand has been answered. For long work in steps of a few milliseconds. */
export async function pause(): Promise<void> {
  // Older platforms have no scheduler, and their timers wait longer.
  if ('scheduler' in globalThis && 'yield' in scheduler) await scheduler.yield();
  else await new Promise((resolve) => setTimeout(resolve));
}
