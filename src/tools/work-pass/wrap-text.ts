import { refuse } from '../../base/refuse';
import { splitGraphemes } from '../../base/text';

/** The width of a text in the current font. */
export type Measure = (text: string) => number;

/** Breaks a text into lines that fit the width. Only a word that is wider than a line is broken itself. */
export function wrapText(text: string, width: number, measure: Measure): string[] {
  if (!(Number.isFinite(width) && width > 0)) refuse('workpass-pdf-width');
  return text.split('\n').flatMap((paragraph) => wrapParagraph(paragraph, width, measure));
}

function wrapParagraph(paragraph: string, width: number, measure: Measure): string[] {
  const lines: string[] = [];
  let line = '';
  for (const token of paragraph.split(/(\s+)/)) {
    if (!token) continue;
    if (measure(line + token) <= width) {
      line += token;
      continue;
    }
    if (line.trim()) lines.push(line.trimEnd());
    line = '';
    if (!token.trim()) continue;
    for (const character of splitGraphemes(token)) {
      if (measure(character) > width) refuse('workpass-pdf-glyph');
      if (measure(line + character) > width) {
        lines.push(line);
        line = '';
      }
      line += character;
    }
  }
  return [...lines, line.trimEnd()];
}
