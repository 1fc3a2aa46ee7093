/** Where two texts differ: their first different letter, and how many letters behind it are alike again. */
function difference(before: string, after: string): { start: number; rest: number } {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let rest = 0;
  while (rest < shorter - start && before.at(-1 - rest) === after.at(-1 - rest)) rest++;
  return { start, rest };
}

/**
 * Puts what was typed into a text that has changed elsewhere since. Nothing that was written is lost: where both have
 * changed the same words, the typed ones stand behind the others.
 */
export function mergeTexts(before: string, stored: string, typed: string): string {
  if (stored === before || stored === typed) return typed;
  const mine = difference(before, typed);
  const others = difference(before, stored);
  const isBehind = mine.start >= before.length - others.rest;
  if (isBehind) return stored.slice(0, stored.length - (before.length - mine.start)) + typed.slice(mine.start);
  const isAhead = before.length - mine.rest <= others.start;
  if (isAhead) return typed.slice(0, typed.length - mine.rest) + stored.slice(before.length - mine.rest);
  const start = Math.min(mine.start, others.start);
  const rest = Math.min(mine.rest, others.rest);
  return stored.slice(0, stored.length - rest) + typed.slice(start);
}
