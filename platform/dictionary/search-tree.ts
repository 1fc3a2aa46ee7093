import type { DictionarySearchRow } from '../../src/shell/dictionary/data-set';
import type { LookupRow } from './lookup-rows';

const ROWS_PER_BRANCH = 32;

interface SearchTree {
  branches: Record<string, readonly DictionarySearchRow[]>;
  leaves: string[];
}

/**
 * Divides the lookup rows into search files: a prefix with few rows is a leaf with a file of its own, one with many is a
 * branch, which keeps its best rows and continues with one more character.
 */
export function buildSearchTree(
  lists: Iterable<[prefix: string, rows: LookupRow[]]>,
  leafSize: number,
  writeLeaf: (prefix: string, rows: readonly DictionarySearchRow[]) => void,
): SearchTree {
  const branches = new Map<string, readonly DictionarySearchRow[]>();
  const leaves: string[] = [];
  const byFirstSign = new Map<string, LookupRow[]>();

  for (const [prefix, rows] of lists) {
    const [first, second] = Array.from(prefix) as [string, string?];
    const candidates = byFirstSign.get(first) ?? [];
    byFirstSign.set(first, candidates.concat(bestRows(rows, first)));
    // Rows with a single character are found in its branch.
    if (second !== undefined) place(prefix, rows);
  }
  for (const [first, rows] of byFirstSign) branches.set(first, bestRows(rows, first).map(searchRow));
  // Unlike assignments, this keeps a prefix such as "__proto__".
  return { branches: Object.fromEntries(branches), leaves: leaves.sort() };

  function place(prefix: string, rows: LookupRow[]): void {
    if (rows.length <= leafSize || rows.at(-1)!.key === prefix) {
      leaves.push(prefix);
      writeLeaf(prefix, rows.map(searchRow));
      return;
    }
    branches.set(prefix, bestRows(rows, prefix).map(searchRow));
    let from = rows.findIndex(({ key }) => key !== prefix);
    while (from < rows.length) {
      const longer = prefix + String.fromCodePoint(rows[from]!.key.codePointAt(prefix.length)!);
      let to = from + 1;
      while (to < rows.length && rows[to]!.key.startsWith(longer)) to++;
      place(longer, rows.slice(from, to));
      from = to;
    }
  }
}

const searchRow = ({ key, form, entry, isHeadword }: LookupRow): DictionarySearchRow => [
  key,
  form,
  entry,
  isHeadword ? 1 : 0,
];

/** The rows that answer a query for the prefix itself, each entry once. */
function bestRows(rows: readonly LookupRow[], prefix: string): LookupRow[] {
  const best: LookupRow[] = [];
  for (const row of rows) {
    if (best.length === ROWS_PER_BRANCH && !isBetter(row, best.at(-1)!, prefix)) continue;
    const same = best.findIndex(({ entry }) => entry === row.entry);
    if (same >= 0) {
      if (!isBetter(row, best[same]!, prefix)) continue;
      best.splice(same, 1);
    }
    const place = best.findIndex((other) => isBetter(row, other, prefix));
    best.splice(place < 0 ? best.length : place, 0, row);
    best.length = Math.min(best.length, ROWS_PER_BRANCH);
  }
  return best;
}

/** The whole word first, else "ab" could not be found; then headwords, those with a meaning and short ones. */
function isBetter(a: LookupRow, b: LookupRow, prefix: string): boolean {
  const difference =
    Number(b.key === prefix) - Number(a.key === prefix) ||
    Number(b.isHeadword) - Number(a.isHeadword) ||
    Number(b.hasMeaning) - Number(a.hasMeaning) ||
    a.form.length - b.form.length;
  return difference < 0;
}
