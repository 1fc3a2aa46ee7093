import { timeOf } from '../base/dates';
import type { Locale } from '../base/languages';
import type { BoardDocument, BoardNode } from '../model/board/types';
import { collectReminderItems, reminderTitle } from '../model/standard-orders/reminder-items';
import { type BridgeResult, requestNative } from './native/router';

/** Reasons for people: "permission" (notifications aren't allowed) and "android" (only the app can remind). */
export type ReminderResult = Pick<BridgeResult, 'ok' | 'reason'>;

const requestReminder = (type: 'reminder-plan' | 'reminder-sync', payload: object): Promise<ReminderResult> =>
  requestNative(type, payload).catch(() => ({ ok: false }));

/**
 * Asks the device to remind of one element, and the person for the permission if need be: the answer may take two
 * minutes. `scope` is the id of the project, `channel` heads the notification.
 */
export function planReminder(
  scope: string,
  node: Pick<BoardNode, 'id' | 'text' | 'moment'>,
  channel: string,
  body: string,
): Promise<ReminderResult> {
  const reminder = { id: node.id, at: timeOf(node.moment), title: reminderTitle(node), body };
  return requestReminder('reminder-plan', { scope, ...reminder, channel });
}

let lastError = '';
let newestSync = 0;

/** Why the device doesn't know the reminders of the project; empty when it does. */
export const lastReminderError = (): string => lastError;

/** Calls back after every exchange with the device. The answer ends that. */
export function watchReminderError(listener: () => void): () => void {
  window.addEventListener('plexa-reminder-error', listener);
  return () => window.removeEventListener('plexa-reminder-error', listener);
}

/** Hands the device all reminders of the project, which take the place of those that it had. */
export async function syncReminders(root: BoardDocument, locale: Locale): Promise<ReminderResult> {
  newestSync += 1;
  const sync = newestSync;
  const items = collectReminderItems(root, locale);
  const result = await requestReminder('reminder-sync', { scope: root.id, items });
  // An answer that comes late says nothing about the list that has been sent since.
  if (sync === newestSync && result.reason !== 'android') {
    lastError = result.ok ? '' : result.reason || 'schedule';
    window.dispatchEvent(new CustomEvent('plexa-reminder-error', { detail: lastError }));
  }
  return result;
}
