import { vi } from 'vitest';

/** Milliseconds. Loaded before every browser test: one second, the usual limit, is too short on a busy machine. */
const PATIENCE = 10_000;

const { waitFor } = vi;
vi.waitFor = (callback, options) =>
  waitFor(callback, typeof options === 'number' ? options : { timeout: PATIENCE, ...options });
