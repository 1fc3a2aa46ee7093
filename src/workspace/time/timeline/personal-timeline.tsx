import {
  type CSSProperties,
  type KeyboardEvent,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { datedTimelineEntries } from '../../../model/time/dated-entries';
import { clampTimelineTime, HOUR_MS } from '../../../model/time/time-range';
import { useLocale } from '../../../shell/language/locale';
import { useBackAction } from '../../../ui/overlay/back-action';
import type { ProjectAccess } from '../../../ui/project-access';
import { useMinute } from '../../../ui/use-minute';
import { useStableCallbacks } from '../../../ui/use-stable-callbacks';
import type { WorkspacePageProps } from '../../page-props';
import { EdgeButton } from './edge-button';
import { GroupPanel } from './group-panel';
import { TimelineQuickEntry } from './quick-entry';
import { isAt, snappedTimelineTime } from './time-scale';
import './timeline.css';
import { TimelineField } from './timeline-field';
import { timelineAfterKey } from './timeline-gesture';
import { TimelineHeader } from './timeline-header';
import { TIMELINE_LABELS } from './timeline-texts';
import { type SharedTimelineView, useSharedView } from './timeline-view';
import { useOpenGroup } from './use-open-group';
import { useTimelineGesture } from './use-timeline-gesture';

/** Converts pointer positions on the timeline to times, rounded to minutes. */
export interface TimelineDrop {
  /** Measures the timeline. Call it when a drag begins; the result is used until the next call. */
  measure(): void;
  at(clientX: number, clientY: number): number | undefined;
  /** The time in the middle, for the keyboard. */
  middle(): number;
}

interface PersonalTimelineProps
  extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onOpen' | 'backActionRef'>,
    Partial<Pick<ProjectAccess, 'onDocumentChange'>> {
  /** Rendered as a neighbour during a swipe. */
  preview?: boolean;
  /** Vertical, with earlier times at the top. */
  vertical?: boolean;
  dropHandle?: RefObject<TimelineDrop | null>;
}

/** The person's dates on a timeline that can be panned and zoomed. All timelines of a project show the same range. */
export function PersonalTimeline(props: PersonalTimelineProps) {
  const { root, getRoot, onDocumentChange, onOpen, preview = false, vertical = false } = props;
  const { p } = useLocale();
  const region = useRef<HTMLElement>(null);
  const field = useRef<HTMLDivElement>(null);
  const panel = useRef<HTMLElement>(null);

  const shared = useSharedView(root.id, preview);
  const entries = datedTimelineEntries(root);
  const length = useLength(field, vertical);
  const now = useMinute();
  const [aim, setAim] = useState<number>();
  // What is noted for another time stays in the middle, however long its form is open.
  const isFree = aim === undefined || Math.abs(aim - now) <= HOUR_MS;
  useEffect(() => {
    if (!preview && isFree) shared.follow(now);
  }, [shared, preview, isFree, now]);

  const group = useOpenGroup(root, vertical, entries, panel, preview);
  useBackAction(props.backActionRef, group.entries.length > 0, group.close);
  useTimelineGesture({ region, field, shared, vertical, disabled: preview, onMove: group.close });
  useViewMarks(region, shared);
  useDropHandle(props.dropHandle, { field, shared, vertical });

  const center = (time: number) =>
    shared.publish({ ...shared.newest(), center: clampTimelineTime(time), isLeap: true });
  const { goTo, press } = useStableCallbacks({
    goTo(time: number) {
      center(time);
      group.close();
    },
    press(pressed: Parameters<typeof group.toggle>[0]) {
      if (pressed.events.length === 1) onOpen(pressed.events[0].ref);
      else group.toggle(pressed);
    },
  });
  const goByKey = (event: KeyboardEvent) => {
    if (event.target !== event.currentTarget || preview) return;
    const view = timelineAfterKey(shared.newest(), length, event.key, Date.now());
    if (!view) return;
    event.preventDefault();
    shared.publish(view);
    group.close();
  };

  const line = { shared, entries, length };
  return (
    <section
      ref={region}
      className="kfw-time k-stands"
      aria-label={p(TIMELINE_LABELS.name)}
      aria-hidden={preview || undefined}
      tabIndex={preview ? undefined : 0}
      onKeyDown={goByKey}
      data-order-home-timeline
      data-axis={vertical ? 'vertical' : 'horizontal'}
      data-covered={aim !== undefined || group.entries.length > 0}
      data-kfw-no-gesture
    >
      <TimelineHeader shared={shared} length={length} now={now} onCenter={goTo} />
      <div ref={field} className="field" style={{ '--length': `${length}px` } as CSSProperties}>
        <i className="axis" />
        <TimelineField {...line} vertical={vertical} now={now} aim={aim} openKey={group.key} onPress={press} />
      </div>
      {entries.length === 0 && (
        <p className="k-hidden" role="status">
          {p(TIMELINE_LABELS.empty)}
        </p>
      )}
      <EdgeButton {...line} side="previous" onCenter={goTo} />
      <EdgeButton {...line} side="next" onCenter={goTo} />
      {onDocumentChange && !vertical && !preview && (
        <TimelineQuickEntry
          {...{ root, getRoot, onDocumentChange }}
          at={() => {
            const view = shared.newest();
            return isAt(view, Date.now()) ? undefined : view.center;
          }}
          onAim={setAim}
          onShow={center}
        />
      )}
      {group.entries.length > 0 && (
        <GroupPanel
          surface={panel}
          entries={group.entries}
          onClose={group.close}
          onOpen={(ref) => {
            // The clock closes its strip in the same history step.
            if (vertical) group.close();
            onOpen(ref);
          }}
        />
      )}
    </section>
  );
}

/** Used until the timeline is measured. */
const TYPICAL_LENGTH = 360;

function useLength(field: RefObject<HTMLElement | null>, vertical: boolean): number {
  const [length, setLength] = useState(TYPICAL_LENGTH);
  useLayoutEffect(() => {
    const element = field.current!;
    const measure = () => setLength((vertical ? element.offsetHeight : element.offsetWidth) || TYPICAL_LENGTH);
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [field, vertical]);
  return length;
}

/** Writes the visible range to data attributes, without re-rendering. */
function useViewMarks(region: RefObject<HTMLElement | null>, shared: SharedTimelineView): void {
  useLayoutEffect(() => {
    const mark = () => {
      const { center, msPerPixel } = shared.shown();
      Object.assign(region.current!.dataset, { centerTime: Math.round(center), msPerPixel });
    };
    mark();
    return shared.subscribe(mark);
  }, [region, shared]);
}

interface Line {
  field: RefObject<HTMLElement | null>;
  shared: SharedTimelineView;
  vertical: boolean;
}

function useDropHandle(handle: RefObject<TimelineDrop | null> | undefined, { field, shared, vertical }: Line): void {
  useImperativeHandle(handle, () => {
    let box: DOMRect | undefined;
    const measure = () => {
      box = field.current!.getBoundingClientRect();
      return box;
    };
    return {
      measure,
      at(clientX, clientY) {
        const { left, right, top, bottom, width, height } = box ?? measure();
        const length = vertical ? height : width;
        const isOutside = clientX < left || clientX > right || clientY < top || clientY > bottom;
        if (isOutside || length === 0) return undefined;
        return snappedTimelineTime(shared.newest(), vertical ? clientY - top : clientX - left, length);
      },
      middle: () => snappedTimelineTime(shared.newest(), 0, 0),
    };
  }, [field, shared, vertical]);
}
