/*
 * Renders the dial, the notices and the strip through a portal into the container that
 * useClockHost picks, while the empty home element stays where the component was placed. useStrip
 * holds the open state and its history entry, and the button toggles it. Notices and strip share
 * one callback for opening an element, which closes the strip first. Dropped or scheduled elements
 * take another path, through the callback from useSchedule.
 */
import { useRef } from 'react';
import { createPortal } from 'react-dom';
import { utcText } from '../../../base/dates';
import type { ElementRef } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { lazyScreen } from '../../../ui/lazy-screen';
import { InsideOverlay } from '../../../ui/overlay/use-overlay';
import { useMinute } from '../../../ui/use-minute';
import { useStableCallbacks } from '../../../ui/use-stable-callbacks';
import type { WorkspacePageProps } from '../../page-props';
import './clock.css';
import { clockText } from '../../../base/time-formats';
import { useClockHost } from './clock-host';
import { CLOCK_LABELS } from './clock-texts';
import { DueNotices } from './due-notices';
import { useSchedule } from './use-schedule';
import { useStrip } from './use-strip';

const DateStrip = lazyScreen(() => import('./date-strip').then((module) => module.DateStrip));

interface WorkspaceClockProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange' | 'onOpen'> {
  /** The page doesn't use dates: the clock only shows the time. */
  timelineSuppressed?: boolean;
}

/** The clock above every page, notices for due entries, and the date strip for scheduling. */
export function WorkspaceClock({ timelineSuppressed = false, ...props }: WorkspaceClockProps) {
  const { root, getRoot, onDocumentChange, onOpen } = props;
  const { locale, p } = useLocale();
  const home = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  const ground = useRef<HTMLElement>(null);
  const { container, front } = useClockHost(home);
  const { isOpen, isCovered, ...strip } = useStrip({ front, button, disabled: timelineSuppressed });
  // A covered strip stays mounted but counts as closed for the button and the notices. Example:
  // opened on the page of a phone, it is covered once a dialog comes to the front, so the button
  // reports collapsed. The next press then calls open, which ties the strip to the dialog and
  // uncovers it, instead of closing it.
  const isShown = isOpen && !isCovered;
  const schedule = useSchedule({ getRoot, onDocumentChange }, isOpen);
  const { show } = useStableCallbacks({
    show(ref: ElementRef) {
      // Also moves the focus to the clock, since the pressed notice disappears.
      strip.close();
      // Comes after closing, so that a focus set while opening the element isn't taken back by the
      // clock's button.
      onOpen(ref);
    },
  });

  const now = useMinute();
  const time = clockText(locale, now);
  const label = p(CLOCK_LABELS.clock);
  // Used only while the timeline is available. Otherwise the button is merely disabled and gets
  // its name from the time inside it, with no reference to a strip that can't open.
  const names = {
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
              className="dial"
              onClick={() => (isShown ? strip.close() : strip.open())}
              {...(timelineSuppressed ? { disabled: true } : names)}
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
              ref={ground}
              id="korvo-date-strip"
              aria-label={label}
              data-covered={isCovered}
              data-timeline-drop-target
              data-kfw-no-gesture
            >
              <InsideOverlay layer={strip.layer}>
                <DateStrip strip={ground} {...{ root, getRoot }} onOpen={show} onSchedule={schedule} />
              </InsideOverlay>
            </aside>
          )}
        </>,
        container,
      )}
    </>
  );
}
