import { useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { utcText } from '../../base/dates';
import { DESIGN_LABELS } from '../../content/design-labels';
import type { BoardDocument } from '../../model/board/types';
import type { ElementRef } from '../../model/records/element-ref';
import type { ScheduleSource } from '../../model/time/schedule';
import { useLocale } from '../../shell/locale';
import { changeProject } from '../../ui/change-project';
import { later } from '../../ui/later';
import { NOTICE_TIME } from '../../ui/notices';
import { InsideOverlay } from '../../ui/overlay/use-overlay';
import { useMinute } from '../../ui/use-minute';
import { useSteady } from '../../ui/use-steady';
import type { WorkspacePageProps } from '../page-props';
import './clock.css';
import { useClockHost } from './clock-host';
import { CLOCK_LABELS } from './clock-texts';
import { DueNotices } from './due-notices';
import { timeFormats } from './time-formats';
import { useStrip } from './use-strip';

const DateStrip = later(() => import('./date-strip').then((module) => module.DateStrip));
/** Brings the whole catalogue, from which things can be dragged too. */
const loadOperations = () => import('../../model/time/schedule-source');

interface WorkspaceClockProps
  extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange' | 'onUndo' | 'onOpen'> {
  /** What is on the page has no use for dates: the clock only tells the time. */
  timelineSuppressed?: boolean;
}

/** The time above every page, what falls due now, and a strip of dates onto which one can drag things. */
export function WorkspaceClock({ timelineSuppressed = false, ...props }: WorkspaceClockProps) {
  const { root, getRoot, onOpen } = props;
  const { locale, p } = useLocale();
  const home = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  const place = useRef<HTMLElement>(null);
  const { container, host } = useClockHost(home);
  const now = useMinute();
  const { isOpen, isCovered, ...strip } = useStrip({ host, button, disabled: timelineSuppressed });
  const isShown = isOpen && !isCovered;
  const { message, schedule, clear } = useSchedule(props);
  useEffect(() => {
    if (isOpen) loadOperations().catch(() => {});
  }, [isOpen]);
  const { show } = useSteady({
    show(ref: ElementRef) {
      if (isOpen) strip.close();
      onOpen(ref);
    },
  });

  const label = p(CLOCK_LABELS.clock);
  const time = timeFormats(locale).clock.format(now);
  const names = timelineSuppressed
    ? { disabled: true }
    : {
        title: label,
        'aria-label': `${label} · ${time}`,
        'aria-expanded': isShown,
        'aria-controls': 'korvo-date-strip',
      };
  return (
    <>
      <div ref={home} className="kfw-clock-home" />
      {createPortal(
        <>
          <div className="k-clock" data-kfw-no-gesture>
            <button
              ref={button}
              type="button"
              onClick={() => {
                clear();
                if (isShown) strip.close();
                else strip.open();
              }}
              {...names}
            >
              <i className="k-sun" />
              <time dir="auto" dateTime={utcText(now)}>
                {time}
              </time>
            </button>
            <DueNotices root={root} hidden={isShown || timelineSuppressed} onOpen={show} />
          </div>
          {isOpen && (
            <aside
              ref={place}
              id="korvo-date-strip"
              aria-label={label}
              data-covered={isCovered}
              data-timeline-drop-target
              data-kfw-no-gesture
            >
              <InsideOverlay layer={strip.layer}>
                <DateStrip strip={place} {...{ root, getRoot }} onOpen={show} onSchedule={schedule} />
              </InsideOverlay>
            </aside>
          )}
          <div className="message" aria-live="polite">
            {!timelineSuppressed && message}
          </div>
        </>,
        container,
      )}
    </>
  );
}

/** Milliseconds in which a sentence is read. */
const READING_TIME = 3500;

interface Message {
  text: string;
  /** The project right after it. When it has changed again, taking back would mean something else. */
  after?: BoardDocument;
}

/** Gives things a time, and says so. The clock's own line can be seen wherever the clock is. */
function useSchedule({ root, onUndo, ...project }: Omit<WorkspaceClockProps, 'timelineSuppressed'>) {
  const { locale, p } = useLocale();
  const [message, setMessage] = useState<Message>();
  useEffect(() => {
    if (!message) return;
    const timer = setTimeout(() => setMessage(undefined), message.after ? NOTICE_TIME : READING_TIME);
    return () => clearTimeout(timer);
  }, [message]);
  const clear = () => setMessage(undefined);

  const schedule = async (source: ScheduleSource, time: number) => {
    const fail = () => setMessage({ text: p(CLOCK_LABELS.failed) });
    const operations = await loadOperations().catch(fail);
    if (!operations) return;
    const change = (newest: BoardDocument) => operations.scheduleSource(newest, source, time, locale);
    if (!changeProject(project, change, { mode: 'immediate', onRefused: fail })) return;
    const text = `${p(CLOCK_LABELS.scheduled)} · ${timeFormats(locale).moment.format(time)}`;
    setMessage({ text, after: project.getRoot() });
  };

  const line = message && (
    <div className="k-toast">
      {message.text}
      {message.after === root && (
        <button
          type="button"
          onClick={() => {
            clear();
            onUndo();
          }}
        >
          {p(DESIGN_LABELS.undo)}
        </button>
      )}
    </div>
  );
  return { message: line, schedule, clear };
}
