import { memo, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { clamp } from '../../base/clamp';
import type { TimelineEntry } from '../../model/time/dated-entries';
import { useSteady } from '../../ui/use-steady';
import { layGround, placeAlong } from './ground';
import { entriesInSight } from './in-sight';
import { type TimelineLabelGroup, timelineLabelGroups } from './label-lanes';
import { timelineTicks } from './ticks';
import { isInSight, timelinePositionOf } from './time-scale';
import { TimelineDots } from './timeline-dots';
import { Label, Stem, Tick } from './timeline-marks';
import type { SharedTimelineView } from './timeline-view';

/** Pixels by which an upright label may leave the middle of its place. */
const SLACK = 20;

interface TimelineFieldProps {
  shared: SharedTimelineView;
  entries: readonly TimelineEntry[];
  /** Of the axis, in pixels. */
  length: number;
  vertical: boolean;
  now: number;
  /** The time of an entry that is being written. */
  aim: number | undefined;
  /** The entry on the label of the open group. */
  openKey: string | undefined;
  onPress(group: TimelineLabelGroup): void;
}

/** What stands on the line. Nothing around it is drawn again while the line moves. */
export const TimelineField = memo(function TimelineField(props: TimelineFieldProps) {
  const { shared, entries, length, vertical, now, aim, openKey, onPress } = props;
  const view = useSyncExternalStore(shared.subscribe, shared.shown);
  const { placeOf, start } = layGround(view, length);

  const shown = useRef<readonly TimelineLabelGroup[]>([]);
  const { groups, labelWidth } = timelineLabelGroups(entries, view, length, shown.current);
  useLayoutEffect(() => {
    shown.current = groups;
  });
  const { press } = useSteady({
    press: (key: string) => onPress(groups.find(({ events }) => events[0].key === key)!),
  });

  const { first, end } = entriesInSight(entries, view, length);
  const { ticks, unit } = timelineTicks(view, length);
  const marks = Object.entries({ now, aim }).flatMap(([name, at]) =>
    at !== undefined && isInSight(view, at, length) ? { name, at } : [],
  );
  return (
    <>
      <div className="ground" style={placeAlong(start, vertical)}>
        {ticks.map((at) => (
          <Tick key={`${unit} ${at}`} at={at} unit={unit} place={placeOf(at)} vertical={vertical} />
        ))}
        {groups.map(({ lane, events: [{ key, at }] }) => (
          <Stem key={key} lane={lane} place={placeOf(at)} vertical={vertical} />
        ))}
      </div>
      <TimelineDots entries={entries.slice(first, end)} {...{ view, length, vertical }} />
      <div className="ground" style={placeAlong(start, vertical)}>
        {marks.map(({ name, at }) => (
          <i key={name} className={name} style={placeAlong(placeOf(at), vertical)} />
        ))}
        {groups.map(({ x, lane, events }) => {
          const [entry, ...others] = events;
          // Only at the ends of the axis a label stands elsewhere than its dot. Upright it's lower than its place there.
          const away = x - timelinePositionOf(view, entry.at, length);
          return (
            <Label
              key={entry.key}
              entry={entry}
              others={others.length}
              lane={lane}
              place={placeOf(entry.at) + away - (vertical ? clamp(away, -SLACK, SLACK) : 0)}
              width={labelWidth}
              vertical={vertical}
              isOpen={entry.key === openKey}
              onPress={press}
            />
          );
        })}
      </div>
    </>
  );
});
