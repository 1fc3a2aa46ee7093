/**
 * An error thrown when the model refuses a value. Its message is a short code; callers add the board and node on the
 * way up.
 */
export class ModelError extends Error {
  override readonly name = 'ModelError';
  boardId?: string;
  nodeId?: string;
  /** The name of the refused file, where somebody has sent several. */
  file?: string;
}

/** Runs a check and adds the place to any refusal that has none yet. */
export function checkAt<T>(place: { boardId?: unknown; nodeId?: unknown }, check: () => T): T {
  try {
    return check();
  } catch (error) {
    if (error instanceof ModelError && error.boardId === undefined) Object.assign(error, place);
    throw error;
  }
}

/** With the place, the notice names the element, and can unlock it. */
export function refuse(code: string, place: Pick<ModelError, 'boardId' | 'nodeId'> = {}): never {
  throw Object.assign(new ModelError(code), place);
}

/** The code of an error, for tables of messages. */
export function errorCode(error: unknown): string {
  return error instanceof Error ? error.message : '';
}
