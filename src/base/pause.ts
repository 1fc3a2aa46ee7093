/** Lets the page handle input before long work goes on. Call it every few milliseconds. */
export async function pause(): Promise<void> {
  // Older platforms have no scheduler, and their timers wait longer.
  if ('scheduler' in globalThis && 'yield' in scheduler) await scheduler.yield();
  else await new Promise((resolve) => setTimeout(resolve));
}
