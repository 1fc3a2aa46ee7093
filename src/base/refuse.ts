/** A refusal of the model. The message is a short code; whoever knows the place adds it on the way up. */
export class ModelError extends Error {
  override readonly name = 'ModelError';
  boardId?: string;
  nodeId?: string;
}

/** Runs a part of a check. A refusal in it learns where it happened, unless it comes from a place of its own. */
export function checkAt<T>(place: { boardId?: unknown; nodeId?: unknown }, check: () => T): T {
  try {
    return check();
  } catch (error) {
    if (error instanceof ModelError && error.boardId === undefined) Object.assign(error, place);
    throw error;
  }
}

export function refuse(code: string): never {
  throw new ModelError(code);
}

/** The code of a failure, for tables that say in words what happened. */
export function errorCode(error: unknown): string {
  return error instanceof Error ? error.message : '';
}
