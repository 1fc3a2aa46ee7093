/** Ends a transaction as the browser does by itself when it has lost a file. */
export const breakOff = (transaction: IDBTransaction): void =>
  (transaction as IDBTransaction & { _abort(error: string): void })._abort('UnknownError');
