import { queryWords, readPhrase, searchForm } from './search-text';

interface Passage {
  start: number;
  end: number;
  /** How many of the typed words it contains. */
  count: number;
}

/** The typed words belong together if no more than this many words lie between the first and the last of them. */
const REACH = 20;

/** Finds where a text contains most of the typed words, and there the shortest passage with them. */
export function findPassage(text: string, query: string): Passage | undefined {
  const tests = queryWords(query).map(readPhrase);
  const words = [...text.matchAll(/\S+/g)].map(({ 0: word, index }) => {
    const form = searchForm(word);
    return { start: index, end: index + word.length, found: tests.filter((isIn) => isIn(form)) };
  });
  let best: Passage | undefined;
  for (const [at, { start, found }] of words.entries()) {
    if (found.length === 0) continue;
    const all = new Set<unknown>();
    let end = start;
    for (const word of words.slice(at, at + REACH)) {
      if (word.found.every((test) => all.has(test))) continue;
      for (const test of word.found) all.add(test);
      end = word.end;
    }
    const isBetter = !best || all.size > best.count || (all.size === best.count && end - start < best.end - best.start);
    if (isBetter) best = { start, end, count: all.size };
  }
  return best;
}
