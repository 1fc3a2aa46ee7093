const COLUMNS = 2;

/**
 * As many of the entries as fit into columns of this height, one column after the other. Each entry is
 * { height, before, lines }; `step` is the way from one column to the next in points.
 */
function take(entries, height, step) {
  const lines = [];
  let deepest = 0;
  let taken = 0;
  for (let column = 0; column < COLUMNS; column++) {
    let filled = 0;
    for (; taken < entries.length; taken++) {
      const entry = entries[taken];
      const top = filled && filled + entry.before;
      // The first entry after some room doesn't stand alone below it.
      const least = entry.height + (entry.before && entries[taken + 1] ? entries[taken + 1].height : 0);
      if (top + least > height + 0.01) break;
      lines.push(...entry.lines.map((line) => ({ ...line, x: line.x + column * step, depth: top + line.depth })));
      filled = top + entry.height;
    }
    deepest = Math.max(deepest, filled);
  }
  return { lines, taken, height: deepest };
}

/** What stands in the columns of a page with so much room. The last entries are shared out evenly. */
export function fillColumns(entries, room, step) {
  let filled = take(entries, room, step);
  while (filled.taken === entries.length) {
    const lower = take(entries, filled.height - 0.1, step);
    if (lower.taken < entries.length) break;
    filled = lower;
  }
  return filled;
}
