import { timeOf } from '../base/dates';
import { momentFormat } from '../base/moment-format';
import { REMINDER_TEXTS } from '../content/texts/reminder-texts';
import { entryToday } from '../model/element/due';
import { editStandardElement } from '../model/element/edit-element';
import { followRefs, keepRefs } from '../model/element/kept-refs';
import type { ElementRef } from '../model/records/element-ref';
import { useLocale } from '../shell/language/locale';
import { planReminder } from '../shell/native/reminders';
import { changeProject, noStep } from './change-project';
import type { ProjectAccess } from './project-access';

/**
 * Schedules the reminder of an element that was saved with it. May take two minutes. If that fails, the reminder is
 * switched off in the element and the message for the person is returned.
 */
export function useReminder(project: ProjectAccess) {
  const { p, locale } = useLocale();
  return async (ref: ElementRef, body = ''): Promise<string | undefined> => {
    const root = project.getRoot();
    const asked = keepRefs(root, ref);
    const planned = entryToday(root, ref)?.node;
    if (!planned) return undefined;
    const text = body || momentFormat(locale).format(timeOf(planned.moment));
    const { ok, reason } = await planReminder(root, ref, planned, p(REMINDER_TEXTS.reminder), text);
    if (ok) return undefined;

    const newest = project.getRoot();
    const place = followRefs(newest, asked);
    const node = newest.id === root.id ? entryToday(newest, place)?.node : undefined;
    const isAsPlanned = node?.reminderEnabled && node.moment === planned.moment && node.text === planned.text;
    if (!isAsPlanned) return undefined;
    changeProject(project, (now) => editStandardElement(now, place, { reminderEnabled: false }), { undoKey: noStep() });
    return p(reason === 'permission' ? REMINDER_TEXTS.reminderDenied : REMINDER_TEXTS.reminderFailed);
  };
}
