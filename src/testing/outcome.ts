import { ModelError } from '../base/refuse';

/** What a call gives, or the code with which it refuses: one column in a table of cases. */
export function outcome(run: () => unknown): unknown {
  try {
    return run();
  } catch (error) {
    if (error instanceof ModelError) return error.message;
    throw error;
  }
}
