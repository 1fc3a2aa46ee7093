import { groupBy } from '../../../base/group-by';
import { ownValue } from '../../../base/lookup';
import { patched } from '../../../base/patched';
import { mapBoards } from '../../board/all-boards/map-boards';
import { mapElementRefs } from '../../board/all-boards/map-element-refs';
import { resolveNoteAnchor } from '../../board/all-boards/note-anchor';
import { findBoard, nodesById } from '../../board/board-path';
import { elementFiles, neededFiles } from '../../board/files/element-files';
import { cardsOfOrder } from '../../board/order-cards';
import { flattenBoardTree } from '../../board/tree';
import type { BoardDocument, BoardNode } from '../../board/types';
import { elementPresentationOf } from '../../records/element-presentation';
import { type ElementRef, elementKey, parseElementKey, uniqueRefs } from '../../records/element-ref';
import { hasDueDate, isRecognizedRecord } from '../../records/functional-record';
import { functionalWorkspaceOf } from '../../records/functional-workspace';
import { mapEntries, mapTable } from '../../records/map/map-references';
import { findElement } from '../element-index';
import { withdrawItems } from './withdraw-items';

/** Maps board ids to node ids. */
type Chosen = ReadonlyMap<string, Set<string>>;

/**
 * The only function that deletes elements, all references to them and their files: in a full project that makes room.
 * Elements excluded by `removableElements` stay, and so do the sub-boards of deleted ones until the project is tidied:
 * `removeElements` also settles what lies on those.
 */
export function removeNodesEverywhere(root: BoardDocument, chosen: readonly ElementRef[]): BoardDocument {
  const refs = uniqueRefs([...chosen, ...dueDatesOf(root, chosen)]);
  const removed = chosenNodes(root, refs);
  const isGone = ({ boardId, nodeId }: ElementRef) => removed.get(boardId)?.has(nodeId) ?? false;
  const gone = refs.filter(isGone);
  if (gone.length === 0) return root;
  const followed = mapElementRefs(withdrawItems(root, gone), (ref) => (isGone(ref) ? null : ref));
  const after = mapBoards(followed, (board) => {
    const ids = removed.get(board.id);
    return ids?.size ? withoutNodes(board, ids) : board;
  });
  return withoutFilesOf(root, gone, after);
}

/** Nobody wants to be reminded of a bill that is gone. What it cost stays, and so does a due date that was ticked off. */
export function dueDatesOf(root: BoardDocument, removed: readonly ElementRef[]): readonly ElementRef[] {
  const { records } = functionalWorkspaceOf(root);
  const isBill = (ref: ElementRef) => ownValue(records, elementKey(ref))?.element?.contentType === 'invoice';
  if (!removed.some(isBill)) return [];
  const bills = new Set(removableElements(root, removed).filter(isBill).map(elementKey));
  return Object.keys(records).flatMap((key) => {
    const record = records[key]!;
    if (!isRecognizedRecord(record) || !hasDueDate(record) || !bills.has(elementKey(record.element!.sourceRef!)))
      return [];
    const ref = parseElementKey(key);
    return findElement(root, ref)?.node.status === 'done' ? [] : ref;
  });
}

/** Filters elements that can be deleted: not locked ones, nor the subjects of remaining thoughts. */
export function removableElements(root: BoardDocument, refs: readonly ElementRef[]): ElementRef[] {
  const chosen = chosenNodes(root, refs);
  return refs.filter(({ boardId, nodeId }) => chosen.get(boardId)?.has(nodeId));
}

function chosenNodes(root: BoardDocument, refs: readonly ElementRef[]): Chosen {
  const chosen = new Map<string, Set<string>>();
  for (const { boardId, nodeId } of refs) {
    const node = nodesById(findBoard(root, boardId)?.nodes ?? []).get(nodeId);
    if (!node || node.locked) continue;
    const ids = chosen.get(boardId) ?? new Set();
    chosen.set(boardId, ids.add(nodeId));
  }
  keepWhatThoughtsAreAbout(root, chosen);
  return chosen;
}

/** A kept thought may be the subject of another thought, so this repeats until nothing changes. */
function keepWhatThoughtsAreAbout(root: BoardDocument, chosen: Chosen): void {
  const notes = flattenBoardTree(root).filter(({ node }) => node.noteFor?.element !== undefined);
  let isSettled = false;
  while (!isSettled) {
    isSettled = true;
    for (const { node, board } of notes) {
      if (chosen.get(board.id)?.has(node.id)) continue;
      const anchor = resolveNoteAnchor(root, node.noteFor!);
      if (anchor?.node && chosen.get(anchor.board.id)?.delete(anchor.node.id)) isSettled = false;
    }
  }
}

/** A board without some of its nodes. What is known to be drawn on them goes too. What is in a frame keeps its place. */
export function withoutNodes(board: BoardDocument, ids: ReadonlySet<string>): BoardDocument {
  const cards = new Set(board.nodes.flatMap(({ id, kind }) => (ids.has(id) && kind !== 'frame' ? id : [])));
  const ungrouped = (node: BoardNode) => (ids.has(node.group) ? { ...node, group: '' } : node);
  return patched(board, {
    nodes: mapEntries(board.nodes, (node) => (ids.has(node.id) ? null : ungrouped(withFrame(board, ids, node)))),
    edges: mapEntries(board.edges, (edge) => (ids.has(edge.from) || ids.has(edge.to) ? null : edge)),
    strokes: mapEntries(board.strokes, (stroke) => (stroke.card && cards.has(stroke.card) ? null : stroke)),
  });
}

/** An order's frame lies on the map where its first card says. When that one goes, the other cards say the same. */
function withFrame({ nodes }: BoardDocument, removed: ReadonlySet<string>, card: BoardNode): BoardNode {
  const first = card.submapId && cardsOfOrder(nodes, card)[0]!;
  const frameOrigin = first && removed.has(first.id) && first.elementPresentation?.frameOrigin;
  return frameOrigin ? { ...card, elementPresentation: { ...elementPresentationOf(card), frameOrigin } } : card;
}

/** Removes the files of deleted elements that nothing else uses. Other unused files are kept. */
function withoutFilesOf(before: BoardDocument, removed: readonly ElementRef[], after: BoardDocument): BoardDocument {
  const filesOf = (ref: ElementRef) => elementFiles(before, ref.boardId, findElement(before, ref)!.node);
  const lost = new Map(
    [...groupBy(removed, ({ boardId }) => boardId)].map(([id, refs]) => [id, refs.flatMap(filesOf)]),
  );
  if ([...lost.values()].every((files) => files.length === 0)) return after;
  const needed = neededFiles(after);
  return mapBoards(after, (board) => {
    const files = new Set(lost.get(board.id)?.filter((id) => !needed.get(board.id)!.has(id)));
    return files.size === 0
      ? board
      : patched(board, { assets: mapTable(board.assets, (id, asset) => [files.has(id) ? null : id, asset]) });
  });
}
