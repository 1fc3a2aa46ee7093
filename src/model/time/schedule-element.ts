import { localDateOf, readMoment, utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { replaceSubBoard } from '../board/replace-sub-board';
import { findTwins } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { patchElement } from '../edit/patch-element';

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
  if (!entry || entry.node.locked || Number.isNaN(time)) return refuse('schedule-element');
  const { board, path } = entry;
  const schedule = { moment: utcText(time), start: localDateOf(time), reminderEnabled };
  return replaceSubBoard(root, path, patchElement(board, nodeId, schedule));
}
