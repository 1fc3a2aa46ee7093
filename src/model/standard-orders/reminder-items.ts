import { timeOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { momentFormat } from '../../base/moment-format';
import { cutText } from '../../base/text';
import { findTreeEntry } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { isPending, nextDates, recurrenceOf } from '../element/due';
import { elementRefId } from '../records/element-ref';

/** A notification that the device shows even when the app is closed. */
export interface ReminderItem {
  /** The element's own id, or its `elementRefId` in a copied order: the device keeps one reminder for each id. */
  id: string;
  /** Milliseconds since 1970. */
  at: number;
  title: string;
  body: string;
}

/** The title of a notification. */
export const reminderTitle = ({ text }: Pick<BoardNode, 'text'>): string => cutText(text.trim() || 'Korvo Ruv', 120);

/** A copied order repeats the ids of its elements. */
const reminderId = (root: BoardDocument, { node, board, ref }: ElementEntry): string =>
  findTreeEntry(root, node.id)?.board === board ? node.id : elementRefId(ref);

/** What repeats is planned for so many of its next dates, since the device reminds while nobody opens the app. */
const DATES_AHEAD = 7;

/** What repeats reminds again on its next date, also when nobody has ticked it off: a missed dose silences no other. */
function remindsAt(entry: ElementEntry, now: number): readonly number[] {
  const at = timeOf(entry.node.moment);
  const times = at > now ? [at] : [];
  if (Number.isNaN(at) || recurrenceOf(entry) === 'none') return times;
  while (times.length < DATES_AHEAD) times.push(timeOf(nextDates(entry, times.at(-1) ?? now).moment));
  return times;
}

/** The element's own id for the first date. The device keeps one reminder for each id. */
const idOnDate = (root: BoardDocument, entry: ElementEntry, index: number): string =>
  index === 0 ? reminderId(root, entry) : `${elementRefId(entry.ref)}#${index}`;

/** All elements with an active reminder. */
export function collectReminderItems(root: BoardDocument, locale: Locale, now = Date.now()): ReminderItem[] {
  const format = momentFormat(locale);
  return elementEntries(root).flatMap((entry) => {
    if (!entry.node.reminderEnabled || !isPending(entry)) return [];
    const title = reminderTitle(entry.node);
    return remindsAt(entry, now).map((at, index) => ({
      id: idOnDate(root, entry, index),
      at,
      title,
      body: format.format(at),
    }));
  });
}
