/*
 * Writes the time of a dropped element into the project. The confirmation and the warning about
 * lost earlier days are prepared first, then changeProject applies scheduleSource and gets both as
 * callbacks for saving and refusal.
 */
import { textForLocale } from '../../../base/languages';
import { timeFormats } from '../../../base/time-formats';
import { EARLIER_DATES } from '../../../content/texts/earlier-dates';
import type { ScheduleSource } from '../../../model/time/schedule';
import { losesEarlierDays, scheduleSource } from '../../../model/time/schedule-source';
import { pageLocale } from '../../../shell/language/page-locale';
import { changeProject } from '../../../ui/change-project';
import { confirmStored } from '../../../ui/notices/confirm-stored';
import type { ProjectAccess } from '../../../ui/project-access';
import { CLOCK_LABELS } from './clock-texts';

/** Schedules what was dropped onto the strip, and says so. */
export function scheduleDropped(
  project: ProjectAccess,
  source: ScheduleSource,
  time: number,
  onRefused: () => void,
): void {
  const locale = pageLocale();
  const text = `${textForLocale(CLOCK_LABELS.scheduled, locale)} · ${timeFormats(locale).moment.format(time)}`;
  // Asked before the change, while the board still has its earlier days.
  const isLoss = losesEarlierDays(project.getRoot(), source, time);
  // The change is computed from the board that changeProject passes in, not from the one read
  // above.
  changeProject(project, (newest) => scheduleSource(newest, source, time, locale), {
    onSaving: confirmStored(text, project, isLoss ? textForLocale(EARLIER_DATES.haveGone, locale) : undefined),
    onRefused,
  });
}
