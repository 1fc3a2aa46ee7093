/** The notes that refer to themselves through a cycle. `anchors` maps each note to its subject. */
export function notesInCircles(anchors: ReadonlyMap<string, string>): ReadonlySet<string> {
  const circles = new Set<string>();
  const walkOf = new Map<string, string>();
  for (const start of anchors.keys()) {
    let note: string | undefined = start;
    while (note !== undefined && !walkOf.has(note)) {
      walkOf.set(note, start);
      note = anchors.get(note);
    }
    if (note === undefined || walkOf.get(note) !== start) continue;
    while (!circles.has(note)) {
      circles.add(note);
      note = anchors.get(note)!;
    }
  }
  return circles;
}
