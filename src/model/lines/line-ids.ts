const matches =
  (pattern: RegExp) =>
  (value: unknown): value is string =>
    typeof value === 'string' && pattern.test(value);

/** Ids of lines, their blocks and their publications. */
export const isLineId = matches(/^[\w-]{1,80}$/);
export const isConnectionId = matches(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i);
export const isPeerName = matches(/^[a-z\d_]{3,30}$/);
