/**
 * Makes a validator that knows its own results: what it once returned is returned again at once, by identity.
 * Only for rules that depend on the record alone, and records that never change in place.
 */
export function remembered<T extends object>(validate: (value: unknown) => T): (value: unknown) => T {
  const known = new WeakSet<object>();
  return (value) => {
    if (typeof value === 'object' && value !== null && known.has(value)) return value as T;
    const result = validate(value);
    known.add(result);
    return result;
  };
}
