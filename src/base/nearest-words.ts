import { foldText } from './text';

/** Longer words are compared by their beginnings, since the time grows with the square of the length. */
const COMPARED = 30;

/**
 * Words in the order of their likeness to what somebody wrote, each once. With a `reach`, only those that are at most so
 * many letters further away than the first.
 */
export function nearestWords(said: string, words: readonly string[], reach = Number.POSITIVE_INFINITY): string[] {
  const wanted = foldText(said.slice(0, COMPARED));
  const distances = new Map(words.map((word) => [word, distance(wanted, foldText(word.slice(0, COMPARED)))]));
  const shortest = Math.min(...distances.values());
  return [...distances]
    .filter(([, value]) => value <= shortest + reach)
    .sort(([, one], [, other]) => one - other)
    .map(([word]) => word);
}

/** How many letters have to be changed, added or removed. A word within the other one is nearer than any change. */
function distance(one: string, other: string): number {
  if (one === other) return 0;
  if (one !== '' && other.includes(one)) return 0.5;
  let row = Array.from({ length: other.length + 1 }, (_, index) => index);
  for (let index = 0; index < one.length; index += 1) {
    const next = [index + 1];
    for (let column = 0; column < other.length; column += 1) {
      const replaced = row[column]! + (one[index] === other[column] ? 0 : 1);
      next.push(Math.min(replaced, row[column + 1]! + 1, next[column]! + 1));
    }
    row = next;
  }
  return row.at(-1)!;
}
