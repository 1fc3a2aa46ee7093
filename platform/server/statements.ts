export type Value = string | number | boolean | Uint8Array | null;

/** Runs one statement and returns the number of changed rows. */
export type Run = (sql: string, ...values: Value[]) => number;
