import { patched } from '../../../base/patched';
import { ModelError, refuse } from '../../../base/refuse';
import { mapBoards } from '../../../model/board/all-boards/map-boards';
import { boardsOf } from '../../../model/board/all-boards/same-boards';
import { strandedBoards, tidyProject } from '../../../model/board/all-boards/tidy-project';
import { listBoards } from '../../../model/board/board-path';
import { type BoardTreeEntry, flattenBoardTree } from '../../../model/board/tree';
import type { BoardDocument } from '../../../model/board/types';
import { validateBoardTree } from '../../../model/board/validate-tree';
import { withoutLostReferences } from '../../../model/edit/removing/lost-references';
import { mapEntries } from '../../../model/records/map/map-references';
import { changePrograms, storedPrograms } from '../../../model/script/stored-programs';
import { alignVersions, type Versions } from './align-versions';
import { changedElements, changedParts } from './changed-elements';
import { repeatChange } from './repeat-change';
import { countRepeatedEntries } from './repeated-entries';

/**
 * Takes a step back in a project that other windows have changed since. Only what the step had changed becomes as it was, and
 * of that only what nobody else has changed. Refuses what would harm the work of another window.
 */
export function takeBack(now: BoardDocument, after: BoardDocument, before: BoardDocument): BoardDocument {
  try {
    const versions = alignVersions([now, after, before]);
    const next = merge(versions);
    if (isHarmful(versions, next)) refuse('changed-elsewhere');
    return next;
  } catch (error) {
    // The versions don't fit together. Somebody may still make room for both.
    if (error instanceof ModelError && error.message !== 'limit') refuse('changed-elsewhere');
    throw error;
  }
}

function merge([now, after, before]: Versions): BoardDocument {
  const boards = repeatChange(boardsOf(now), [boardsOf(after), boardsOf(before)]) as BoardDocument;
  const merged = changePrograms(
    { ...boards, ruvCore: now.ruvCore! },
    (programs) => repeatChange(programs, [storedPrograms(after), storedPrograms(before)]) as typeof programs,
  );
  return validateBoardTree(withoutLostReferences(tidyProject(withSoundParts(now, merged))));
}

/** Both windows may have chosen the same picture, and nothing is drawn on a card that is gone, or connected with it. */
function withSoundParts(now: BoardDocument, root: BoardDocument): BoardDocument {
  const shown = new Map(listBoards(now).map((board) => [board.id, board]));
  return mapBoards(root, (board) => {
    const { nodes, assets } = shown.get(board.id)!;
    const ids = new Set(board.nodes.map(({ id }) => id));
    const gone = new Set(nodes.flatMap(({ id }) => (ids.has(id) ? [] : id)));
    return patched(board, {
      edges: mapEntries(board.edges, (edge) => (ids.has(edge.from) && ids.has(edge.to) ? edge : null)),
      strokes: mapEntries(board.strokes, (stroke) => (stroke.card && gone.has(stroke.card) ? null : stroke)),
      assets: board.assets === assets ? assets : { ...assets, ...board.assets },
    });
  });
}

/** Whether the work of another window would be gone, out of reach or about nothing, or something would be there twice. */
function isHarmful([now, after, before]: Versions, next: BoardDocument): boolean {
  const left = new Set([...flattenBoardTree(next).map(({ node }) => node), ...partsOf(next)].map(({ id }) => id));
  const isGone = ({ id }: { id: string }) => !left.has(id);
  const { added, changed } = changedElements(after, now, isGone);
  const parts = changedParts(partsOf(after).filter(isGone), partsOf(now).filter(isGone));
  const isAboutNothing = ({ node }: BoardTreeEntry) =>
    node.noteFor?.element && left.has(node.id) && !left.has(node.noteFor.element);
  const repeated = Math.max(countRepeatedEntries(now), countRepeatedEntries(before));
  return (
    added.length + changed.length > 0 ||
    parts.some(([, part]) => part) ||
    flattenBoardTree(now).some(isAboutNothing) ||
    strandedBoards(next).size > strandedBoards(now).size ||
    countRepeatedEntries(next) > repeated
  );
}

/** What people make besides elements. */
const partsOf = (root: BoardDocument): readonly { id: string }[] => [
  ...storedPrograms(root),
  ...listBoards(root).flatMap(({ edges, strokes }) => [...edges, ...strokes]),
];
