/** More pairs of words than this take too long to compare: then all that differs counts as one change. */
const MOST_PAIRS = 8_000_000;

/** Where two lists differ: the first different entry, and how many behind it are alike again. */
export function difference(one: ArrayLike<string>, other: ArrayLike<string>): { start: number; rest: number } {
  const shorter = Math.min(one.length, other.length);
  let start = 0;
  while (start < shorter && one[start] === other[start]) start++;
  let rest = 0;
  while (rest < shorter - start && one[one.length - 1 - rest] === other[other.length - 1 - rest]) rest++;
  return { start, rest };
}

/** For each word of a text that another version still has: its place there. */
function placesIn(version: readonly string[], words: readonly string[]): ReadonlyMap<number, number> {
  const { start, rest } = difference(words, version);
  const places = new Map([[words.length, version.length]]);
  for (let at = 0; at < start; at++) places.set(at, at);
  for (let at = 1; at <= rest; at++) places.set(words.length - at, version.length - at);
  const [height, width] = [words.length - rest - start, version.length - rest - start];
  if (height * width > MOST_PAIRS) return places;
  // The longest common sequence: `common` has its length from each pair of words to the end.
  const row = width + 1;
  const common = new Uint16Array((height + 1) * row);
  for (let one = height - 1; one >= 0; one--) {
    for (let other = width - 1; other >= 0; other--) {
      const pair = one * row + other;
      common[pair] =
        words[start + one] === version[start + other]
          ? common[pair + row + 1]! + 1
          : Math.max(common[pair + row]!, common[pair + 1]!);
    }
  }
  for (let [one, other] = [0, 0]; one < height && other < width; ) {
    const pair = one * row + other;
    if (words[start + one] === version[start + other]) places.set(start + one++, start + other++);
    else if (common[pair + row]! >= common[pair + 1]!) one++;
    else other++;
  }
  return places;
}

/** Merges a part of the text, letter by letter, where both may have changed the same words. */
function mergeLetters(versions: readonly [before: string, stored: string, typed: string], keepsBoth: boolean): string {
  if (versions[0] === versions[1]) return versions[2];
  // Not by index: emoji have two.
  const [before, stored, typed] = versions.map((text) => [...text]) as [string[], string[], string[]];
  const mine = difference(before, typed);
  const others = difference(before, stored);
  const isBehind = mine.start >= before.length - others.rest;
  if (isBehind) {
    return [...stored.slice(0, stored.length - before.length + mine.start), ...typed.slice(mine.start)].join('');
  }
  const isAhead = before.length - mine.rest <= others.start;
  if (isAhead)
    return [...typed.slice(0, typed.length - mine.rest), ...stored.slice(before.length - mine.rest)].join('');
  if (!keepsBoth) return versions[2];
  const rest = Math.min(mine.rest, others.rest);
  return [...stored.slice(0, stored.length - rest), ...typed.slice(Math.min(mine.start, others.start))].join('');
}

/** The words of a text, and where they begin. Behind the last one begins the end. */
function wordsOf(text: string) {
  const found = [...text.matchAll(/\S+/g)];
  return { text, words: found.map(([word]) => word), starts: [...found.map(({ index }) => index), text.length] };
}

/**
 * Puts what was typed into a text that has changed elsewhere since. Nothing that was written is lost: where both have
 * changed the same words, both stand there, or without `keepsBoth` only what was typed.
 */
export function mergeTexts(before: string, stored: string, typed: string, keepsBoth = true): string {
  if (stored === before || stored === typed) return typed;
  if (typed === before) return stored;
  const former = wordsOf(before);
  const versions = [former, wordsOf(stored), wordsOf(typed)] as const;
  const places = versions.map(({ words }) => placesIn(words, former.words));
  let merged = '';
  let ends = [0, 0, 0];
  // From one word that all three have to the next.
  for (const [at, word = ''] of [...former.words, undefined].entries()) {
    const starts = versions.map(({ starts }, version) => starts[places[version]!.get(at) ?? -1]);
    if (starts.includes(undefined)) continue;
    const [old = '', theirs = '', own = ''] = versions.map(({ text }, version) =>
      text.slice(ends[version], starts[version]),
    );
    merged += mergeLetters([old, theirs, own], keepsBoth) + word;
    ends = starts.map((start) => start! + word.length);
  }
  return merged;
}
