/** Pieces of lines, as sources for `lineForm`. Each keeps what it matches. */
export const LITERAL = String.raw`("[^"\\]*(?:\\.[^"\\]*)*")`;
export const REST = '(.+)';

const SIGNS: readonly (string | undefined)[] = ['->', '=', ':'];

/** A pattern for whole lines, keywords in any case. Blanks separate the pieces; beside a sign they may be left out. */
export function lineForm(...pieces: readonly string[]): RegExp {
  const joined = pieces.reduce((pattern, piece, index) => {
    const isBesideSign = SIGNS.includes(piece) || SIGNS.includes(pieces[index - 1]);
    return `${pattern}${isBesideSign ? '\\s*' : '\\s+'}${piece}`;
  });
  return new RegExp(`^${joined}$`, 'is');
}

/** A line that says something, trimmed, with its number in the text. */
export interface ContentLine {
  line: number;
  text: string;
}

/** Leaves out blank lines and comments. */
export function contentLines(text: string): ContentLine[] {
  const lines = text.split('\n').map((line, index) => ({ line: index + 1, text: line.trim() }));
  return lines.filter((line) => line.text !== '' && !line.text.startsWith('#'));
}
