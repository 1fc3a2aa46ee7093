import { useEffect } from 'react';
import type { ScheduleSource } from '../../../model/time/schedule';
import { useLocale } from '../../../shell/language/locale';
import { showNotice } from '../../../ui/notices/notices';
import type { ProjectAccess } from '../../../ui/project-access';
import { CLOCK_LABELS } from './clock-texts';

/** Also loads the whole catalogue, whose entries can be dragged onto the strip. */
const loadScheduling = () => import('./schedule-dropped');

/** Returns a function that schedules an element. Set `isNear` when the person is about to do so, to load its code. */
export function useSchedule(
  project: ProjectAccess,
  isNear: boolean,
): (source: ScheduleSource, time: number) => Promise<void> {
  const { p } = useLocale();
  useEffect(() => {
    if (isNear) loadScheduling().catch(() => {});
  }, [isNear]);

  return async (source, time) => {
    const onRefused = () => void showNotice({ text: p(CLOCK_LABELS.failed) });
    const scheduling = await loadScheduling().catch(onRefused);
    scheduling?.scheduleDropped(project, source, time, onRefused);
  };
}
