/** Lines of at least this share of the longest one are full: their paragraph goes on in the next line. */
const FULL = 0.8;

/** Joins the printed lines of paragraphs, since they break elsewhere on a screen. Short lines, as in verses, remain. */
export function flowingText(text: string): string {
  const lines = text.split('\n').map((line) => line.trim());
  const longest = lines.reduce((most, { length }) => Math.max(most, length), 0);
  return lines.reduce((before, line, at) => {
    const previous = lines[at - 1]!;
    if (!line || previous.length < FULL * longest) return `${before}\n${line}`;
    // "Vor- und Nachteile"
    if (!/\p{L}[-\u00ad]$/u.test(previous) || /^(und|oder|bis|and|or)\b/.test(line)) return `${before} ${line}`;
    return (/^\p{Ll}/u.test(line) ? before.slice(0, -1) : before) + line;
  });
}
