import { onTestFinished, vi } from 'vitest';

/** For changes that are one step of undo when they follow quickly: on a busy machine they don't. Ends with the test. */
export function stopClock(): void {
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
}
