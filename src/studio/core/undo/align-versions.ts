import { groupBy } from '../../../base/group-by';
import { patched } from '../../../base/patched';
import { mapBoards } from '../../../model/board/all-boards/map-boards';
import { tidyProject } from '../../../model/board/all-boards/tidy-project';
import { boardPath, findBoard, listBoards } from '../../../model/board/board-path';
import { findTwins, flattenBoardTree } from '../../../model/board/tree';
import type { BoardDocument } from '../../../model/board/types';
import { moveNodes } from '../../../model/convert/move-nodes';
import { findElement } from '../../../model/edit/element-index';
import { emptyDeskState } from '../../../model/records/desk-state';
import { type ElementKey, elementKey, parseElementKey } from '../../../model/records/element-ref';
import { functionalWorkspaceOf } from '../../../model/records/functional-workspace';
import { patchMainmap } from '../../../model/records/map/mainmap-document';

/** The project as it is shown, as it was after a step, and before. */
export type Versions = readonly [now: BoardDocument, after: BoardDocument, before: BoardDocument];

/**
 * Brings three versions into one form, in which they differ only in what people have changed: everything lies on the same board
 * in all of them, so that they can be compared part by part.
 */
export const alignVersions = (versions: Versions): Versions =>
  // Other windows tidy a project before they show and save it. They would seem to have removed what is only kept for undo.
  withSamePlaces(withSameRoom(mapVersions(versions, tidyProject)));

const mapVersions = ([now, after, before]: Versions, change: (root: BoardDocument) => BoardDocument): Versions => [
  change(now),
  change(after),
  change(before),
];

/**
 * Gives each version the boards and tables that only another one has, still empty. What a step has put into a new one would
 * otherwise be taken back only together with it, and thus not at all when another window has used it since.
 */
const withSameRoom = (versions: Versions): Versions =>
  mapVersions(versions, (root) => withTablesOf(versions.reduce(withBoardsOf, root), versions[0]));

const withBoardsOf = (root: BoardDocument, other: BoardDocument): BoardDocument =>
  listBoards(other).reduce((tree, { maps: _, ...map }) => {
    if (findBoard(tree, map.id)) return tree;
    const host = boardPath(other, map.id)!.at(-2) ?? root.id;
    const empty = { ...map, nodes: [], edges: [], strokes: [], assets: {} };
    return mapBoards(tree, (board) => (board.id === host ? { ...board, maps: [...(board.maps ?? []), empty] } : board));
  }, root);

function withTablesOf(root: BoardDocument, { mainmap }: BoardDocument): BoardDocument {
  if (!mainmap) return root;
  const { standardOrders = mainmap.standardOrders && NO_RECORDS } = root.mainmap ?? {};
  const workspace = functionalWorkspaceOf(root);
  const { deskState = mainmap.functionalWorkspace?.deskState && emptyDeskState() } = workspace;
  const functionalWorkspace = mainmap.functionalWorkspace && patched(workspace, { deskState });
  return patched(root, { mainmap: patchMainmap(root.mainmap, { functionalWorkspace, standardOrders }, mainmap.theme) });
}

const NO_RECORDS = { version: 1, records: {} } as const;

/** Elements by their places after the step, with the boards on which they lie in another version. */
type Moves = ReadonlyMap<ElementKey, string>;

/**
 * Brings each element to the same board in all versions, so that what was written in it goes with it: where another window has
 * moved it, or else where the step takes it back to.
 */
function withSamePlaces([now, after, before]: Versions): Versions {
  const [theirs, ours] = [movesTo(now, after), movesTo(before, after)];
  const wanted = new Map([...ours, ...theirs]);
  return [arranged(now, theirs, wanted), arranged(after, new Map(), wanted), arranged(before, ours, wanted)];
}

/** Copies of a board have the same ids: which of them has moved is clear as long as the others have stayed. */
function movesTo(other: BoardDocument, after: BoardDocument): Moves {
  const boardsWith = (root: BoardDocument, id: string) => findTwins(root, id).map(({ board }) => board.id);
  return new Map(
    flattenBoardTree(after).flatMap(({ node: { id }, board }) => {
      const [here, there] = [boardsWith(after, id), boardsWith(other, id)];
      const [left, arrived] = [here.filter((one) => !there.includes(one)), there.filter((one) => !here.includes(one))];
      const isMoved = left.length === 1 && arrived.length === 1 && left[0] === board.id;
      return isMoved ? [[elementKey({ boardId: board.id, nodeId: id }), arrived[0]!] as const] : [];
    }),
  );
}

/** A version in which some elements, wherever they have moved to, lie on the wanted boards. */
function arranged(root: BoardDocument, moves: Moves, wanted: Moves): BoardDocument {
  return [...groupBy(wanted, ([, boardId]) => boardId)].reduce((tree, [target, elements]) => {
    const refs = elements.flatMap(([key]) => {
      const { boardId, nodeId } = parseElementKey(key);
      const ref = { boardId: moves.get(key) ?? boardId, nodeId };
      return ref.boardId !== target && findElement(tree, ref) ? ref : [];
    });
    return refs.length > 0 ? moveNodes(tree, refs, target).root : tree;
  }, root);
}
