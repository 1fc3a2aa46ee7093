import { listBoards } from '../board-path';
import { withoutEnding } from '../shown-title';
import type { BoardDocument } from '../types';

/** The names of files that differ in nothing but their ending, such as "Plan.pdf" and "Plan.jpg". */
export function namesAlike(root: BoardDocument): ReadonlySet<string> {
  const byStem = new Map<string, Set<string>>();
  for (const { assetId, text, elementPresentation } of listBoards(root).flatMap(({ nodes }) => nodes)) {
    const name = elementPresentation?.name || text;
    const stem = assetId ? withoutEnding(name) : name;
    if (stem !== name) byStem.set(stem, (byStem.get(stem) ?? new Set()).add(name));
  }
  return new Set([...byStem.values()].flatMap((names) => (names.size > 1 ? [...names] : [])));
}
