import { ModelError } from '../base/refuse';

/** The result of a call, or the code of its error, for tables of cases. */
export function outcome(run: () => unknown): unknown {
  try {
    return run();
  } catch (error) {
    if (error instanceof ModelError) return error.message;
    throw error;
  }
}
