/** Reads an own member of a table, so that names from outside such as "constructor" don't reach the prototype. */
export function ownValue<T>(table: Readonly<Record<string, T>>, key: string): T | undefined {
  return Object.hasOwn(table, key) ? table[key] : undefined;
}
