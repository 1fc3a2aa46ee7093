export type Value = string | number | boolean | Uint8Array | null;

/** Runs one statement and returns the number of changed rows. */
export type Run = (sql: string, ...values: Value[]) => number;

/** Returns the rows of a query. Blobs are ArrayBuffers. */
export type Select = <Row>(sql: string, ...values: Value[]) => Row[];
