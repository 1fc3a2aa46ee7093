/** A record with some fields changed; undefined removes a field. Without a difference it stays the same record. */
export function patched<T extends object>(record: T, changes: { [K in keyof T]?: T[K] | undefined }): T {
  const fields = Object.keys(changes) as (keyof T)[];
  if (fields.every((field) => record[field] === changes[field])) return record;
  const result = { ...record, ...changes };
  if (fields.every((field) => changes[field] !== undefined)) return result;
  // Copied instead of deleting members, since that makes objects slow.
  const kept = {} as T;
  for (const field in result)
    if (result[field] !== undefined || !Object.hasOwn(changes, field)) kept[field] = result[field];
  return kept;
}

/** The fields that differ between two versions of a record, without those that the person has edited in the shown one. */
export function changesFor<T extends object>(shown: T, before: T, next: T): Partial<T> {
  const fields = Object.keys({ ...before, ...next }) as (keyof T)[];
  const changed = fields.filter((field) => shown[field] === before[field] && before[field] !== next[field]);
  return Object.fromEntries(changed.map((field) => [field, next[field]])) as Partial<T>;
}
