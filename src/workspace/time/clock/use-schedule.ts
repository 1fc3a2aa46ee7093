import { useEffect } from 'react';
import { timeFormats } from '../../../base/time-formats';
import { EARLIER_DATES } from '../../../content/texts/earlier-dates';
import type { BoardDocument } from '../../../model/board/types';
import type { ScheduleSource } from '../../../model/time/schedule';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { confirmStored } from '../../../ui/notices/confirm-stored';
import { showNotice } from '../../../ui/notices/notices';
import type { ProjectAccessWithUndo } from '../../../ui/project-access';
import { CLOCK_LABELS } from './clock-texts';

/** Also loads the whole catalogue, whose entries can be dragged onto the strip. */
const loadOperations = () => import('../../../model/time/schedule-source');

/** Returns a function that schedules an element. Set `isNear` when the person is about to do so, to load its code. */
export function useSchedule(
  project: ProjectAccessWithUndo,
  isNear: boolean,
): (source: ScheduleSource, time: number) => Promise<void> {
  const { locale, p } = useLocale();
  useEffect(() => {
    if (isNear) loadOperations().catch(() => {});
  }, [isNear]);

  return async (source, time) => {
    const onRefused = () => void showNotice({ text: p(CLOCK_LABELS.failed) });
    const operations = await loadOperations().catch(onRefused);
    if (!operations) return;
    const text = `${p(CLOCK_LABELS.scheduled)} · ${timeFormats(locale).moment.format(time)}`;
    const isLoss = operations.losesEarlierDays(project.getRoot(), source, time);
    changeProject(project, (newest: BoardDocument) => operations.scheduleSource(newest, source, time, locale), {
      onSaving: confirmStored(text, project, isLoss ? p(EARLIER_DATES.haveGone) : undefined),
      onRefused,
    });
  };
}
