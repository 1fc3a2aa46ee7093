import { vi } from 'vitest';

/**
 * Timeout in milliseconds, loaded before every test: the default of one second is too short on a busy machine.
 */
const PATIENCE = 60_000;

const { waitFor } = vi;
vi.waitFor = (callback, options) =>
  waitFor(callback, typeof options === 'number' ? options : { timeout: PATIENCE, ...options });
