import { useEffect, useState } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import type { ScheduleSource } from '../../../model/time/schedule';
import { useLocale } from '../../../shell/locale';
import { changeProject } from '../../../ui/change-project';
import { NOTICE_TIME } from '../../../ui/notices';
import type { TilesViewProps } from '../../../ui/tiles-view-props';
import { timeFormats } from '../timeline/time-formats';
import { CLOCK_LABELS } from './clock-texts';

export interface ClockMessage {
  text: string;
  /** The project right after it. When it has changed again, taking back would mean something else. */
  after?: BoardDocument;
}

/** Milliseconds in which a sentence is read. */
const READING_TIME = 3500;

/** Brings the whole catalogue, from which things can be dragged too. */
const loadOperations = () => import('../../../model/time/schedule-source');

/** Gives things a time, and says for a while what came of it. `isNear`: somebody is about to. */
export function useSchedule(project: Pick<TilesViewProps, 'getRoot' | 'onDocumentChange'>, isNear: boolean) {
  const { locale, p } = useLocale();
  useEffect(() => {
    if (isNear) loadOperations().catch(() => {});
  }, [isNear]);

  const [message, setMessage] = useState<ClockMessage>();
  useEffect(() => {
    if (!message) return;
    const timer = setTimeout(() => setMessage(undefined), message.after ? NOTICE_TIME : READING_TIME);
    return () => clearTimeout(timer);
  }, [message]);

  const schedule = async (source: ScheduleSource, time: number) => {
    const fail = () => setMessage({ text: p(CLOCK_LABELS.failed) });
    const operations = await loadOperations().catch(fail);
    if (!operations) return;
    const change = (newest: BoardDocument) => operations.scheduleSource(newest, source, time, locale);
    if (!changeProject(project, change, { mode: 'immediate', onRefused: fail })) return;
    const text = `${p(CLOCK_LABELS.scheduled)} · ${timeFormats(locale).moment.format(time)}`;
    setMessage({ text, after: project.getRoot() });
  };
  return { message, schedule, clear: () => setMessage(undefined) };
}
