import { timeOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import type { DatedNode } from '../../model/board/stored-dates';
import type { BoardDocument } from '../../model/board/types';
import { elementId } from '../../model/element/kept-refs';
import type { ElementRef } from '../../model/records/element-ref';
import { collectReminderItems, reminderTitle } from '../../model/standard-orders/reminder-items';
import { readStoredText, writeStoredText } from '../stored';
import { type BridgeResult, requestDevice } from './request-device';

/**
 * Reasons for a failure that screens explain: "permission" (notifications aren't allowed) and "android" (only the app
 * supports reminders).
 */
export type ReminderResult = Pick<BridgeResult, 'ok' | 'reason'>;

const requestReminder = (type: 'reminder-plan' | 'reminder-sync', payload: object): Promise<ReminderResult> =>
  requestDevice(type, payload).catch(() => ({ ok: false }));

/**
 * Schedules a reminder of an element on the device, which knows it as after `syncReminders`. This may ask the person for
 * permission, so it can take two minutes. `channel` is the heading of the notification.
 */
export function planReminder(
  root: BoardDocument,
  ref: ElementRef,
  node: Pick<DatedNode, 'text' | 'moment'>,
  channel: string,
  body: string,
): Promise<ReminderResult> {
  const reminder = { id: elementId(root, ref), at: timeOf(node.moment), title: reminderTitle(node), body };
  return requestReminder('reminder-plan', { scope: root.id, ...reminder, channel });
}

let lastError = '';
let newestSync = 0;

/** The error of the last synchronisation; empty when it succeeded. */
export const lastReminderError = (): string => lastError;

/** Subscribes to changes of the error. Returns a function to unsubscribe. */
export function watchReminderError(listener: () => void): () => void {
  window.addEventListener('plexa-reminder-error', listener);
  return () => window.removeEventListener('plexa-reminder-error', listener);
}

/**
 * A project that comes back from another device as a file, or from a backup, is one more project beside its other version.
 * Both would remind of the same things, also of those that are done by now. So only one of them reminds: the newer one, until
 * the person changes something in the other. Whoever looks something up in a backup hasn't begun to use it. All versions
 * were created at the same moment.
 */
function versionsOf({ id, createdAt, updatedAt }: BoardDocument, isInUse: boolean, changedBefore: string) {
  const key = `korvo_reminding:${createdAt}`;
  const [reminding = id, changedAt = '', ...outdated] = readStoredText(key)?.split(' ') ?? [];
  const isOther = reminding !== id;
  // The app itself changes what one looks at, so a version that was outdated once may seem to be newer.
  const isOutdated = isOther && !isInUse && (changedBefore < changedAt || outdated.includes(id));
  const others = outdated.filter((other) => other !== id);
  return {
    isOutdated,
    async settle(): Promise<void> {
      const isSilent =
        isOutdated || !isOther || (await requestReminder('reminder-sync', { scope: reminding, items: [] })).ok;
      const known = isOutdated ? [reminding, changedAt, ...others, id] : [id, updatedAt, ...others];
      if (isSilent) writeStoredText(key, known.join(' '));
    },
  };
}

/**
 * Replaces the device's reminders by those of the project. `isInUse` when the person has changed it since it opened;
 * `changedBefore` is the time of its last change until then.
 */
export async function syncReminders(
  root: BoardDocument,
  locale: Locale,
  isInUse = false,
  changedBefore = root.updatedAt,
): Promise<ReminderResult> {
  newestSync += 1;
  const sync = newestSync;
  const { isOutdated, settle } = versionsOf(root, isInUse, changedBefore);
  const items = isOutdated ? [] : collectReminderItems(root, locale);
  const result = await requestReminder('reminder-sync', { scope: root.id, items });
  // Ignores late results of earlier synchronisations.
  if (sync === newestSync && result.reason !== 'android') {
    lastError = result.ok ? '' : result.reason || 'schedule';
    window.dispatchEvent(new CustomEvent('plexa-reminder-error', { detail: lastError }));
  }
  if (result.ok) await settle();
  return result;
}
