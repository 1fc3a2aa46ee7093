import { groupBy } from '../../../base/group-by';
import { patched } from '../../../base/patched';
import { ModelError, refuse } from '../../../base/refuse';
import { mapBoards } from '../../../model/board/all-boards/map-boards';
import { boardsOf } from '../../../model/board/all-boards/same-boards';
import { strandedBoards, tidyProject } from '../../../model/board/all-boards/tidy-project';
import { boardPath, findBoard, listBoards } from '../../../model/board/board-path';
import { type BoardTreeEntry, findTwins, flattenBoardTree } from '../../../model/board/tree';
import type { BoardDocument } from '../../../model/board/types';
import { validateBoardTree } from '../../../model/board/validate-tree';
import { moveNodes } from '../../../model/convert/move-nodes';
import { entryRef } from '../../../model/edit/element-index';
import { withoutLostReferences } from '../../../model/edit/removing/lost-references';
import { mapEntries } from '../../../model/records/map/map-references';
import { changePrograms, storedPrograms } from '../../../model/script/stored-programs';
import { changedElements, changedParts } from './changed-elements';
import { repeatChange } from './repeat-change';
import { countRepeatedEntries } from './repeated-entries';

/** The project as it is shown, as it was after the step, and before. */
type Versions = readonly [now: BoardDocument, after: BoardDocument, before: BoardDocument];

/**
 * Takes a step back in a project that other windows have changed since. Only what the step had changed becomes as it was, and
 * of that only what nobody else has changed. Refuses what would harm the work of another window.
 */
export function takeBack(...given: Versions): BoardDocument {
  try {
    // Other windows tidy a project before they show and save it. They would seem to have removed what is only kept for undo.
    const versions = withSamePlaces(withSameBoards(mapVersions(given, tidyProject)));
    const next = merge(versions);
    if (isHarmful(versions, next)) refuse('changed-elsewhere');
    return next;
  } catch (error) {
    // The versions don't fit together. Somebody may still make room for both.
    if (error instanceof ModelError && error.message !== 'limit') refuse('changed-elsewhere');
    throw error;
  }
}

const mapVersions = ([now, after, before]: Versions, change: (root: BoardDocument) => BoardDocument): Versions => [
  change(now),
  change(after),
  change(before),
];

/** Gives each version the boards that only another one has, still empty: the merged one keeps those that are in use. */
const withSameBoards = (versions: Versions): Versions =>
  mapVersions(versions, (root) => versions.reduce(withBoardsOf, root));

const withBoardsOf = (root: BoardDocument, other: BoardDocument): BoardDocument =>
  listBoards(other).reduce((tree, { maps: _, ...map }) => {
    if (findBoard(tree, map.id)) return tree;
    const host = boardPath(other, map.id)!.at(-2) ?? root.id;
    const empty = { ...map, nodes: [], edges: [], strokes: [], assets: {} };
    return mapBoards(tree, (board) => (board.id === host ? { ...board, maps: [...(board.maps ?? []), empty] } : board));
  }, root);

/**
 * Brings each element to the same board in all versions, so that what was written in it goes with it: where another window has
 * moved it, or else where the step takes it back to.
 */
function withSamePlaces([now, after, before]: Versions): Versions {
  const theirs = movedBetween(after, now);
  const [old, own] = [arrangedAs(now, after, theirs), arrangedAs(now, before, theirs)];
  const ours = movedBetween(old, own);
  return [arrangedAs(own, now, ours), arrangedAs(own, old, ours), own];
}

/** Where an element lies that is there once. Copies of a board have the same ids. */
function placeOf(root: BoardDocument, id: string): BoardTreeEntry | undefined {
  const [place, ...twins] = findTwins(root, id);
  return twins.length === 0 ? place : undefined;
}

const movedBetween = (one: BoardDocument, other: BoardDocument): ReadonlySet<string> =>
  new Set(
    flattenBoardTree(one).flatMap(({ node: { id }, board }) => {
      const place = placeOf(one, id) && placeOf(other, id);
      return place && place.board.id !== board.id ? id : [];
    }),
  );

/** Moves elements to the boards on which they lie in another version. */
function arrangedAs(like: BoardDocument, root: BoardDocument, ids: ReadonlySet<string>): BoardDocument {
  const places = [...ids].flatMap((id) => placeOf(like, id) ?? []);
  return [...groupBy(places, ({ board }) => board.id)].reduce((tree, [boardId, entries]) => {
    const refs = entries.flatMap(({ node }) => {
      const place = placeOf(tree, node.id);
      return place && place.board.id !== boardId ? entryRef(place) : [];
    });
    return refs.length > 0 ? moveNodes(tree, refs, boardId).root : tree;
  }, root);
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
  const isLeftAlone = ({ node }: BoardTreeEntry) =>
    node.noteFor?.element && left.has(node.id) && !left.has(node.noteFor.element);
  const repeated = Math.max(countRepeatedEntries(now), countRepeatedEntries(before));
  return (
    added.length + changed.length > 0 ||
    parts.some(([, part]) => part) ||
    flattenBoardTree(now).some(isLeftAlone) ||
    strandedBoards(next).size > strandedBoards(now).size ||
    countRepeatedEntries(next) > repeated
  );
}

/** What people make besides elements. */
const partsOf = (root: BoardDocument): readonly { id: string }[] => [
  ...storedPrograms(root),
  ...listBoards(root).flatMap(({ edges, strokes }) => [...edges, ...strokes]),
];
