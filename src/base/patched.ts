/** A record with some fields changed; undefined removes a field. Without a difference it stays the same record. */
export function patched<T extends object>(record: T, changes: { [K in keyof T]?: T[K] | undefined }): T {
  const fields = Object.keys(changes) as (keyof T)[];
  if (fields.every((field) => record[field] === changes[field])) return record;
  const result = { ...record, ...changes };
  for (const field of fields) if (result[field] === undefined) delete result[field];
  return result;
}
