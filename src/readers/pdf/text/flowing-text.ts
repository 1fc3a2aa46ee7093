/** Lines of at least this share of the longest one are full: their paragraph goes on in the next line. */
const FULL = 0.8;
/** Lines that are longer by this factor are printed in smaller letters, as footnotes are, or hold a table. */
const OTHER_PRINT = 1.2;

/** Joins the printed lines of paragraphs, since they break elsewhere on a screen. Short lines, as in verses, remain. */
export function flowingText(text: string): string {
  const lines = text.split('\n').map((line) => line.trim());
  const longest = longestAround(lines);
  return lines.reduce((before, line, at) => {
    const previous = lines[at - 1]!;
    const isFull = previous.length >= FULL * longest[at]!.length && longest[at] === longest[at - 1];
    const hasHyphen = /\p{L}[-\u00ad]$/u.test(previous);
    const goesOnSmall = /^\p{Ll}/u.test(line);
    // Headings have short lines, too, and divided words.
    const isSameParagraph = (isFull && !beginsAnew(previous, line)) || (hasHyphen && goesOnSmall);
    if (!line || !isSameParagraph) return `${before}\n${line}`;
    // "Vor- und Nachteile"
    if (!hasHyphen || /^(und|oder|bis|and|or)\b/.test(line)) return `${before} ${line}`;
    return (goesOnSmall ? before.slice(0, -1) : before) + line;
  });
}

/** Points of a list, numbered headings such as "1.2 Anreise", and what follows an entry of a table of contents. */
function beginsAnew(previous: string, line: string): boolean {
  const isHeading = /[.!?:)]$/.test(previous) && /^\d+(\.\d+)+\.? \p{Lu}/u.test(line);
  return isHeading || /^[•◦▪‣●○■]/.test(line) || /(\. ?){5}\S{0,8}$/.test(previous);
}

/** For each line the length of the longest one in the same print. */
function longestAround(lines: readonly string[]): readonly { length: number }[] {
  let part = { length: 0 };
  return lines.map(({ length }) => {
    if (length > OTHER_PRINT * part.length) part = { length };
    part.length = Math.max(part.length, length);
    return part;
  });
}
