import { localDateOf, readMoment, utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { findTwins } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { entryRef } from '../edit/element-index';
import { editElement } from '../element/edit-element';

/**
 * Sets the moment of an element. Copied boards contain elements with the same id; without a board the first one is
 * used.
 */
export function scheduleElement(
  root: BoardDocument,
  nodeId: string,
  moment: string,
  reminderEnabled: boolean,
  boardId?: string,
): BoardDocument {
  const entry = findTwins(root, nodeId).find(({ board }) => boardId === undefined || board.id === boardId);
  const time = readMoment(moment, 'input');
  if (!entry || entry.node.locked || Number.isNaN(time)) return refuse('schedule-element', entry && entryRef(entry));
  const schedule = { moment: utcText(time), start: localDateOf(time), reminderEnabled };
  return editRoot(root, (draft) => editElement(draft, entryRef(entry), schedule)).root;
}
