/** Patterns for parts of a line, to be used with `lineForm`. Each captures its match. */
export const LITERAL = String.raw`("[^"\\]*(?:\\.[^"\\]*)*")`;
export const REST = '(.+)';

const SIGNS: readonly (string | undefined)[] = ['->', '=', ':'];

/**
 * A pattern for whole lines with case-insensitive keywords. Parts are separated by blanks, which are optional beside
 * symbols.
 */
export function lineForm(...pieces: readonly string[]): RegExp {
  const joined = pieces.reduce((pattern, piece, index) => {
    const isBesideSign = SIGNS.includes(piece) || SIGNS.includes(pieces[index - 1]);
    return `${pattern}${isBesideSign ? '\\s*' : '\\s+'}${piece}`;
  });
  return new RegExp(`^${joined}$`, 'is');
}

/** A trimmed non-blank line with its number in the text. */
export interface ContentLine {
  line: number;
  text: string;
}

/** Omits blank lines and comments. */
export function contentLines(text: string): ContentLine[] {
  const lines = text.split('\n').map((line, index) => ({ line: index + 1, text: line.trim() }));
  return lines.filter((line) => line.text !== '' && !line.text.startsWith('#'));
}
