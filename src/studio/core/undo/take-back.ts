import { groupBy } from '../../../base/group-by';
import { refuse } from '../../../base/refuse';
import { mapBoards } from '../../../model/board/all-boards/map-boards';
import { boardsOf } from '../../../model/board/all-boards/same-boards';
import { strandedBoards, tidyProject } from '../../../model/board/all-boards/tidy-project';
import { type BoardPath, findBoard, listBoards } from '../../../model/board/board-path';
import { type BoardTreeEntry, findTwins, flattenBoardTree } from '../../../model/board/tree';
import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { validateBoardTree } from '../../../model/board/validate-tree';
import { moveNodes } from '../../../model/convert/move-nodes';
import { entryRef } from '../../../model/edit/element-index';
import { withoutLostReferences } from '../../../model/edit/removing/lost-references';
import { changePrograms, storedPrograms } from '../../../model/script/stored-programs';
import { changedElements, changedParts } from './changed-elements';
import { repeatChange } from './repeat-change';

/**
 * Takes a step back in a project that other windows have changed since. Only what the step had changed becomes as it was, and
 * of that only what nobody else has changed. Refuses when something would be lost that another window has written.
 */
export function takeBack(shown: BoardDocument, after: BoardDocument, before: BoardDocument): BoardDocument {
  // Other windows tidy a project before they show and save it. They would seem to have removed what is only kept for undo.
  const [now, from, to] = alike(tidyProject(shown), tidyProject(after), tidyProject(before));
  const boards = repeatChange(boardsOf(now), [boardsOf(from), boardsOf(to)]) as BoardDocument;
  const [written, old, own] = [now, from, to].map(storedPrograms) as [Programs, Programs, Programs];
  const programs = repeatChange(written, [old, own]) as Programs;
  const changed = changePrograms({ ...boards, ruvCore: now.ruvCore! }, () => programs);
  const next = validateBoardTree(withoutLostReferences(tidyProject(withSoundParts(now, changed))));

  const isGone = ({ id }: BoardNode) => findTwins(next, id).length === 0;
  const gone = flattenBoardTree(now).flatMap(({ node }) => (isGone(node) ? node : []));
  const isLost =
    gone.some(({ id }) => findTwins(to, id).length > 0) || (gone.length > 0 && isWritten(from, now, isGone));
  const isProgramLost = changedParts(old, written).some(
    ([, program]) => program && !programs.some(({ id }) => id === program.id),
  );
  if (isLost || isProgramLost || strandedBoards(next).size > strandedBoards(now).size) refuse('changed-elsewhere');
  return next;
}

/** Whether another window has added or changed one of these elements. */
function isWritten(from: BoardDocument, now: BoardDocument, isMeant: (node: BoardNode) => boolean): boolean {
  const { added, changed } = changedElements(from, now);
  return [...added, ...changed].some(isMeant);
}

type Programs = ReturnType<typeof storedPrograms>;

/** Both windows may have chosen the same picture, and a connection may come back to a card that was removed there. */
function withSoundParts(now: BoardDocument, root: BoardDocument): BoardDocument {
  const files = new Map(listBoards(now).map(({ id, assets }) => [id, assets]));
  return mapBoards(root, (board) => {
    const ids = new Set(board.nodes.map(({ id }) => id));
    const edges = board.edges.filter(({ from, to }) => ids.has(from) && ids.has(to));
    return { ...board, edges, assets: { ...files.get(board.id), ...board.assets } };
  });
}

type Versions = [now: BoardDocument, from: BoardDocument, to: BoardDocument];

/**
 * Brings each element to one board in all versions, so that what was written in it goes with it: where another window has moved
 * it, or else where the step takes it back to.
 */
function alike(now: BoardDocument, from: BoardDocument, to: BoardDocument): Versions {
  const theirs = movedBetween(from, now);
  const [old, own] = [arrangedAs(now, from, theirs), arrangedAs(now, to, theirs)];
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
  return [...groupBy(places, ({ board }) => board)].reduce((tree, [board, entries]) => {
    const refs = entries.flatMap(({ node }) => {
      const place = placeOf(tree, node.id);
      return place && place.board.id !== board.id ? entryRef(place) : [];
    });
    return refs.length > 0 ? moveNodes(withBoards(tree, like, entries[0]!.path), refs, board.id).root : tree;
  }, root);
}

/** Adds the boards of a path that are missing, still empty. */
const withBoards = (root: BoardDocument, like: BoardDocument, path: BoardPath): BoardDocument =>
  path.reduce((tree, id, at) => {
    if (findBoard(tree, id)) return tree;
    const { maps: _, ...map } = findBoard(like, id)!;
    const empty = { ...map, nodes: [], edges: [], strokes: [], assets: {} };
    const host = path[at - 1] ?? root.id;
    return mapBoards(tree, (board) => (board.id === host ? { ...board, maps: [...(board.maps ?? []), empty] } : board));
  }, root);
