/** A pattern that matches any of these words. Longer ones come first: "due" would match the beginning of "due date". */
export const anyOf = (words: readonly string[]): string => {
  const longestFirst = [...words].sort((a, b) => b.length - a.length).map(wordPattern);
  return `(?:${longestFirst.join('|')})(?![\\p{L}\\p{M}])`;
};

/** Turkish has an i with and without a dot in both cases; blanks and apostrophes vary too. */
const wordPattern = (word: string): string =>
  word.replaceAll(' ', '\\s+').replaceAll("'", "['’]").replace(/[iı]/g, '[iıİ]');

/** Before a word that may stand anywhere in a line. */
export const WORD_START = '(?<![\\p{L}\\p{M}])';
