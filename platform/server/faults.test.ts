import { expect, it, vi } from 'vitest';
import { logFault } from './faults';

it('writes a fault once for as long as it goes on, and again when it has come back', () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const written = vi.spyOn(console, 'error').mockImplementation(() => {});
  const fault = Object.assign(new Error('disk full'), { code: 'SQLITE_FULL' });
  const countAfter = (seconds: number) => {
    vi.setSystemTime(Date.now() + seconds * 1000);
    logFault(fault);
    return written.mock.calls.length;
  };
  expect([countAfter(0), countAfter(50), countAfter(50), countAfter(3600), countAfter(1)]).toEqual([1, 1, 1, 2, 2]);
  vi.useRealTimers();
});
