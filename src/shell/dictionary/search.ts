import { searchedPhrase, withTypedUmlauts } from '../../base/search-text';
import { foldText } from '../../base/text';
import { type DictionarySearchRow, searchFile } from './data-set';
import { isInsult } from './insults';
import { loadDictionaryFile, loadDictionaryIndex } from './load-file';

const LONGEST_QUERY = 1000;
const MOST_HITS = 48;
/** Longer lists are sorted by key. */
const LONGEST_UNSORTED_LIST = 32;

const inGerman = new Intl.Collator('de');

/**
 * Finds the written forms that begin with a text, or else those without the end of a dictated sentence, or with umlauts in
 * place of ae, oe and ue.
 */
export async function searchDictionary(query: string, limit = 32): Promise<DictionarySearchRow[]> {
  const typed = query.trim();
  const said = searchedPhrase(typed);
  for (const text of new Set([typed, said, withTypedUmlauts(foldText(said))])) {
    const found = await findForms(text, limit);
    if (found.length > 0) return found;
  }
  return [];
}

/** Loads at most one file besides the index. */
async function findForms(typed: string, limit: number): Promise<DictionarySearchRow[]> {
  const folded = foldText(typed);
  if (!folded || folded.length > LONGEST_QUERY) return [];
  const { branches, leaves } = await loadDictionaryIndex();
  const signs = Array.from(folded);
  let length = Math.min(2, signs.length);
  let prefix = signs.slice(0, length).join('');
  while (Object.hasOwn(branches, prefix)) {
    if (prefix === folded) return rankDictionaryRows(branches[prefix]!, typed, limit);
    prefix += signs[length++];
  }
  if (!leaves.includes(prefix)) return [];
  return rankDictionaryRows(await loadDictionaryFile(searchFile(prefix)), typed, limit);
}

/** The rows that match a query, best first, each entry once. Insults are found when they are typed in full. */
export function rankDictionaryRows(
  rows: readonly DictionarySearchRow[],
  query: string,
  limit = 32,
): DictionarySearchRow[] {
  const key = foldText(query);
  const exactly = query.trim();
  const isSorted = rows.length > LONGEST_UNSORTED_LIST;
  const byEntry = new Map<number, DictionarySearchRow>();
  for (let at = isSorted ? firstFrom(rows, key) : 0; at < rows.length; at++) {
    const row = rows[at]!;
    if (row[0].startsWith(key)) {
      if (!byEntry.has(row[2]) && (row[1] === exactly || !isInsult(row[1]))) byEntry.set(row[2], row);
    } else if (isSorted && row[0] > key) break;
  }
  return [...byEntry.values()]
    .sort(
      (a, b) =>
        Number(b[0] === key) - Number(a[0] === key) ||
        b[3] - a[3] ||
        Number(b[1] === exactly) - Number(a[1] === exactly) ||
        a[0].length - b[0].length ||
        inGerman.compare(a[1], b[1]),
    )
    .slice(0, Math.max(1, Math.min(limit, MOST_HITS)));
}

/** Position of the first row whose key isn't less than the given one. */
function firstFrom(rows: readonly DictionarySearchRow[], key: string): number {
  let low = 0;
  let high = rows.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (rows[middle]![0] < key) low = middle + 1;
    else high = middle;
  }
  return low;
}
