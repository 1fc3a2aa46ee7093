import { timeOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { momentFormat } from '../../base/moment-format';
import { cutText } from '../../base/text';
import { plainTitle } from '../board/shown-title';
import type { BoardDocument } from '../board/types';
import { elementEntries } from '../edit/element-index';
import { isPendingIn } from '../element/archived-orders';
import { asPlanned, type DatedEntry, repeatsAfter } from '../element/due';
import { elementId } from '../element/kept-refs';
import { recurrenceOf } from '../element/standard-record';

/** A notification that the device shows even when the app is closed. */
export interface ReminderItem {
  /** The element's id in the project. The device keeps one reminder for each id, so later ones of an element are numbered. */
  id: string;
  /** Milliseconds since 1970. */
  at: number;
  title: string;
  body: string;
}

/** The title of a notification. */
export const reminderTitle = (node: Parameters<typeof plainTitle>[0]): string =>
  cutText(plainTitle(node).trim() || 'Korvo Ruv', 120);

/** In the app's lists, a reminder that was missed silences no other: what repeats reminds again on its next date. */
function nextReminder(entry: DatedEntry, now: number): number {
  const at = timeOf(entry.node.moment);
  return at <= now && recurrenceOf(entry) !== 'none' ? repeatsAfter(entry, now) : at;
}

/**
 * What repeats is planned for several dates, since nobody needs to open the app between two notifications: for so many at
 * most, and fewer when there are many reminders. Android keeps 500 alarms of an app, which may have several projects.
 */
const DATES_AHEAD = { each: 60, all: 150 } as const;

/** The dates after the first one. */
function laterReminders(entry: DatedEntry, first: number, count: number): readonly number[] {
  const times = [first];
  while (times.length <= count) times.push(repeatsAfter(entry, times.at(-1)!));
  return times.slice(1);
}

/** All elements with an active reminder. What repeats has one for each of its next dates. */
export function collectReminderItems(root: BoardDocument, locale: Locale, now = Date.now()): ReminderItem[] {
  const format = momentFormat(locale);
  const reminding = elementEntries(root).flatMap((known) => {
    const entry = asPlanned(known);
    const at = entry.node.reminderEnabled && isPendingIn(root, known) ? nextReminder(entry, now) : Number.NaN;
    return at > now ? [{ entry, at }] : [];
  });
  const repeating = reminding.filter(({ entry }) => recurrenceOf(entry) !== 'none').length;
  const room = Math.max(0, DATES_AHEAD.all - reminding.length);
  const ahead = Math.min(DATES_AHEAD.each, Math.floor(room / repeating));
  return reminding.flatMap(({ entry, at }) => {
    const title = reminderTitle(entry.node);
    const item = (id: string, time: number) => ({ id, at: time, title, body: format.format(time) });
    const later = recurrenceOf(entry) === 'none' ? [] : laterReminders(entry, at, ahead);
    const id = elementId(root, entry.ref);
    return [item(id, at), ...later.map((time, index) => item(`${id}#${index + 1}`, time))];
  });
}
