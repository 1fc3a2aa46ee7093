/** A refusal of the model. The message is a short code; whoever knows the place adds it on the way up. */
export class ModelError extends Error {
  override readonly name = 'ModelError';
  boardId?: string;
  nodeId?: string;
}

export function refuse(code: string): never {
  throw new ModelError(code);
}

/** The code of a failure, for tables that say in words what happened. */
export function errorCode(error: unknown): string {
  return error instanceof Error ? error.message : '';
}
