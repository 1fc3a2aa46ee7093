import { localDateOf, timeOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { momentFormat } from '../../base/moment-format';
import { cutText } from '../../base/text';
import type { BoardDocument, BoardNode } from '../board/types';
import { elementEntries } from '../edit/element-index';
import { entryOn, isPending } from '../element/due';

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
  const today = localDateOf(now);
  return elementEntries(root).flatMap((entry) => {
    const { node } = entry;
    if (!node.reminderEnabled || !isPending(entry)) return [];
    const at = timeOf(entryOn(today, entry).node.moment);
    return at > now ? { id: node.id, at, title: reminderTitle(node), body: format.format(at) } : [];
  });
}
