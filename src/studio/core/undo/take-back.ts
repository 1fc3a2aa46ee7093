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
import { findElement } from '../../../model/edit/element-index';
import { withoutLostReferences } from '../../../model/edit/removing/lost-references';
import { emptyDeskState } from '../../../model/records/desk-state';
import { type ElementKey, elementKey, parseElementKey } from '../../../model/records/element-ref';
import { functionalWorkspaceOf } from '../../../model/records/functional-workspace';
import { patchMainmap } from '../../../model/records/map/mainmap-document';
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
    const versions = withSamePlaces(withSameRoom(mapVersions(given, tidyProject)));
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
