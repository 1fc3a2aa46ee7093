import { checkAt } from '../../base/refuse';
import { type ElementKey, parseElementKey } from './element-ref';

type Table<T> = Readonly<Record<ElementKey, T>>;

/**
 * Reads a table of records by element. Building a table of thousands is much slower than checking it, so an unchanged
 * table is returned itself.
 */
export function readElementTable<T>(
  table: Table<unknown>,
  readEntry: (entry: unknown, key: ElementKey) => T,
): Table<T> {
  let result = table as Record<ElementKey, T>;
  for (const key of Object.keys(table)) {
    const entry = table[key];
    const read = checkAt(parseElementKey(key), () => readEntry(entry, key));
    if (read === entry) continue;
    if (result === table) result = { ...result };
    result[key] = read;
  }
  return result;
}
