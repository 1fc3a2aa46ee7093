import { timeOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { momentFormat } from '../../base/moment-format';
import { cutText } from '../../base/text';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { standardRecordOf } from './standard-orders';

/** A notification that the device shows even when the app is closed. */
export interface ReminderItem {
  /** Id of the element. */
  id: string;
  /** Milliseconds since 1970. */
  at: number;
  title: string;
  body: string;
}

/** The title of a notification. */
export const reminderTitle = ({ text }: Pick<BoardNode, 'text'>): string => cutText(text.trim() || 'Korvo Ruv', 120);

/** All elements with an active reminder. */
export function collectReminderItems(root: BoardDocument, locale: Locale, now = Date.now()): ReminderItem[] {
  const format = momentFormat(locale);
  return flattenBoardTree(root).flatMap(({ node, board }) => {
    const at = timeOf(node.moment);
    if (!node.reminderEnabled || node.status === 'done' || !(at > now)) return [];
    if (standardRecordOf(root, { boardId: board.id, nodeId: node.id }).archived) return [];
    return { id: node.id, at, title: reminderTitle(node), body: format.format(at) };
  });
}
