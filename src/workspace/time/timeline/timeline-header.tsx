import { memo, useSyncExternalStore } from 'react';
import { localDateOf, timeOf } from '../../../base/dates';
import { timeFormats } from '../../../base/time-formats';
import { useLocale } from '../../../shell/language/locale';
import { isInSight } from './time-scale';
import { TIMELINE_LABELS } from './timeline-texts';
import type { SharedTimelineView } from './timeline-view';

interface TimelineHeaderProps {
  shared: SharedTimelineView;
  length: number;
  now: number;
  onCenter(time: number): void;
}

/** The date in the middle, and a button to the present. Re-renders only when one of them changes. */
export const TimelineHeader = memo(function TimelineHeader({ shared, length, now, onCenter }: TimelineHeaderProps) {
  const { locale, p } = useLocale();
  const day = useSyncExternalStore(shared.subscribeCalmly, () => localDateOf(shared.shown().center));
  const showsNow = useSyncExternalStore(shared.subscribeCalmly, () => isInSight(shared.shown(), now, length));
  return (
    <header>
      <h2 dir="auto" aria-live="polite">
        {timeFormats(locale).day.format(timeOf(day))}
      </h2>
      {!showsNow && (
        <button type="button" className="k-chip" onClick={() => onCenter(Date.now())}>
          <i className="k-sun" />
          {p(TIMELINE_LABELS.now)}
        </button>
      )}
    </header>
  );
});
