/**
 * Wraps a validator so that it caches its results by identity: a record that it has returned before is returned at
 * once. Only for rules that depend on the record alone, and for records that never change in place; further arguments
 * may only supply defaults for missing fields.
 */
export function memoizeValidator<T extends object, Rest extends unknown[] = []>(
  validate: (value: unknown, ...rest: Rest) => T,
): (value: unknown, ...rest: Rest) => T {
  const known = new WeakSet<object>();
  return (value, ...rest) => {
    const isObject = typeof value === 'object' && value !== null;
    if (isObject && known.has(value)) return value as T;
    const read = validate(value, ...rest);
    const result = isObject && hasSameMembers(value, read) ? (value as T) : read;
    known.add(result);
    return result;
  };
}

function hasSameMembers(one: object, other: object): boolean {
  if (one === other) return true;
  let count = 0;
  for (const name in one) {
    if (!Object.is(one[name as keyof object], other[name as keyof object])) return false;
    count += 1;
  }
  return count === Object.keys(other).length;
}
