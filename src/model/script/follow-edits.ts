import { ownValue } from '../../base/lookup';
import { mapBoards } from '../board/all-boards/map-boards';
import { findBoard } from '../board/board-path';
import { carryInk } from '../board/ink-on-cards';
import { isDefinitionBound } from '../board/node-definition';
import type { BoardDocument } from '../board/types';
import { bringInk } from '../convert/move-nodes';
import { linkedIds } from '../convert/project-ids';
import { timesMade } from '../edit/creation-times';
import { type Draft, editRoot } from '../edit/edit-root';
import { type ElementEntry, elementEntries, findElement } from '../edit/element-index';
import type { NodePatch } from '../edit/node-patch';
import { followStatus } from '../element/done';
import { editElement } from '../element/edit-element';
import { makeTask } from '../element/make-task';
import type { ProjectGraph } from '../graph/types';
import { type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import { isStandardDate } from '../records/standard-record';
import { putIntoItsList } from '../standard-orders/put-into-its-list';

/** An element before the run, and where it lies now. */
interface Followed {
  former: ElementEntry;
  ref: ElementRef;
}

/**
 * Programs only write texts, days and places. Here all that follows from such a change happens as if it had been made by
 * hand. `graph` is that of the boards `before` the run.
 */
export function followEdits(root: BoardDocument, before: BoardDocument, graph: ProjectGraph): BoardDocument {
  const ids = linkedIds(graph).nodes;
  const links = root.ruvCore?.project?.links ?? {};
  const elements = elementEntries(before).flatMap((former): Followed | [] => {
    const link = ownValue(links, ids.get(former.ref.boardId)?.get(former.ref.nodeId) ?? '');
    return link ? { former, ref: { boardId: link.board, nodeId: link.local } } : [];
  });
  const moved = elements.filter(({ former, ref }) => !sameElementRef(former.ref, ref));
  const madeAt = timesMade(before);
  return editRoot(withInk(root, before, moved), (draft) => {
    for (const { former, ref } of moved) keepAge(draft, ref, madeAt(former));
    for (const element of elements) repeatEdit(draft, element);
    // What the program has noted itself
    const known = new Set(elements.map(({ ref }) => elementKey(ref)));
    for (const { key, ref } of elementEntries(root)) if (!known.has(key)) putIntoItsList(draft, ref);
    followStatus(
      draft,
      elements.map(({ former: { node }, ref }) => ({ ref, node })),
    );
  }).root;
}

function withInk(root: BoardDocument, before: BoardDocument, moved: readonly Followed[]): BoardDocument {
  const carried = mapBoards(root, (board) => carryInk(findBoard(before, board.id) ?? board, board));
  return moved.reduce((tree, { former, ref }) => {
    const { x, y } = findElement(tree, ref)!.node;
    return bringInk(tree, former.ref, ref, { x: x - former.node.x, y: y - former.node.y });
  }, carried);
}

/** The place of an element on its new board doesn't tell when it was made. */
function keepAge(draft: Draft, ref: ElementRef, createdAt: string): void {
  const record = draft.standardRecords.get(ref);
  if (!record?.createdAt && isStandardDate(createdAt, true)) draft.standardRecords.set(ref, { ...record, createdAt });
}

function repeatEdit(draft: Draft, { former: { node }, ref }: Followed): void {
  const { text, body, start, end, moment = '' } = node;
  const after = draft.find(ref)!.node;
  const { ruvKind } = after;
  if (ruvKind !== node.ruvKind && (ruvKind === 'task' || ruvKind === 'note')) makeTask(draft, ref, ruvKind === 'task');
  // The texts of a word or a concept come from its definition.
  const isWritten = !isDefinitionBound(after);
  const patch: NodePatch = {
    ...(isWritten && after.text !== text && { text: after.text }),
    ...(isWritten && after.body !== body && { body: after.body }),
    // With a moment, what lasts some days moves as a whole.
    ...(after.start !== start && { start: after.start, moment: '', ...(!after.start && { end: '' }) }),
  };
  if (Object.keys(patch).length === 0) return;
  draft.adjustNode(ref, { ...(isWritten && { text, body }), start, end, moment });
  editElement(draft, ref, patch);
}
