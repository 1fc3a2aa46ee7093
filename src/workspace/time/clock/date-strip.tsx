/*
 * Renders the timeline together with a hidden mark and a hidden picture for the drag. The timeline
 * gives out its `line` handle, with which useScheduling turns pointer positions into times. The
 * hook moves the mark and the picture directly in the DOM and passes a drop on to onSchedule, so
 * following the pointer needs no render here.
 */
import { type RefObject, useRef } from 'react';
import { timeFormats } from '../../../base/time-formats';
import type { ScheduleSource } from '../../../model/time/schedule';
import { useLocale } from '../../../shell/language/locale';
import type { WorkspacePageProps } from '../../page-props';
import { PersonalTimeline, type TimelineDrop } from '../timeline/personal-timeline';
import { sharedTimelineView } from '../timeline/timeline-view';
import { useScheduling } from './use-scheduling';

interface DateStripProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onOpen'> {
  /** The surrounding strip. */
  strip: RefObject<HTMLElement | null>;
  onSchedule(source: ScheduleSource, time: number): void;
}

/** A vertical timeline beside the page: elements dropped on it are scheduled at the time under the pointer. */
export function DateStrip({ strip, root, getRoot, onOpen, onSchedule }: DateStripProps) {
  const { locale } = useLocale();
  const mark = useRef<HTMLDivElement>(null);
  const cover = useRef<HTMLImageElement>(null);
  const line = useRef<TimelineDrop>(null);
  // The hook's effect reads these refs once and keeps the elements. Both parts are therefore
  // rendered from the start and only hidden.
  useScheduling({
    strip,
    mark,
    cover,
    line,
    shared: sharedTimelineView(root.id),
    format: (time) => timeFormats(locale).moment.format(time),
    onDrop: onSchedule,
  });
  return (
    <>
      <PersonalTimeline root={root} getRoot={getRoot} onOpen={onOpen} dropHandle={line} vertical />
      <div ref={mark} className="mark" hidden>
        <output className="k-drop" dir="auto" />
        <i />
      </div>
      <img ref={cover} className="drag-image" alt="" hidden />
    </>
  );
}
