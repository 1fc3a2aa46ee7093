/**
 * Allows line breaks before the end of an address, after its "@" and after underscores, as in the names that cameras give:
 * otherwise long names break anywhere. It's a character and no `<wbr>`, since the halo of the text behind the break would
 * cover the letter before it.
 */
export const breakableName = (name: string): string =>
  name.replace(/(?=\.[\p{L}\p{N}]{1,12}$)|(?<=[_@])(?![_@]|$)/gu, '\u200b');

/** The length of the longest word: where it wouldn't fit, letters get a little smaller instead of breaking it. */
export const longestWord = (name: string): number => Math.max(...name.split(/[\s-]/).map((word) => word.length));
