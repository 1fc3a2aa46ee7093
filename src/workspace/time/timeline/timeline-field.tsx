import { memo, useRef } from 'react';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { useStableCallbacks } from '../../../ui/use-stable-callbacks';
import type { TimelineLabelGroup } from './label-lanes';
import { placeScene } from './place-scene';
import { Dots, Label, Ticks } from './timeline-marks';
import type { SharedTimelineView } from './timeline-view';
import { useScene } from './use-scene';

interface TimelineFieldProps {
  shared: SharedTimelineView;
  entries: readonly TimelineEntry[];
  /** The length of the axis in pixels. */
  length: number;
  vertical: boolean;
  now: number;
  /** The time in the open entry form. */
  aim: number | undefined;
  /** The entry on the label of the open group. */
  openKey: string | undefined;
  onPress(group: TimelineLabelGroup): void;
}

/** Labels, dots and ticks. Re-renders only when one appears or disappears. */
export const TimelineField = memo(function TimelineField(props: TimelineFieldProps) {
  const { shared, entries, length, vertical, now, aim, openKey, onPress } = props;
  const ground = useRef<HTMLDivElement>(null);
  const signs = aim === undefined ? [now] : [now, aim];
  const scene = useScene(shared, entries, length, vertical, (newest) => {
    if (ground.current) placeScene(ground.current, newest, signs, shared.shown(), { length, vertical });
  });
  const { groups, labelWidth } = scene;
  const { press } = useStableCallbacks({
    press: (key: string) => onPress(groups.find(({ events }) => events[0].key === key)!),
  });
  return (
    <div ref={ground} className="ground">
      {/* Lines between labels and their dots. They lead behind the dates. */}
      <div>
        {groups.map(({ lane, events: [{ key }] }) => (
          <i key={key} className="stem" data-lane={lane} />
        ))}
      </div>
      <Ticks ground={scene.ground} />
      <Dots ground={scene.ground} vertical={vertical} />
      <div>
        {signs.map((_, at) => (
          <i key={at} className={at === 0 ? 'now' : 'aim'} />
        ))}
      </div>
      <div>
        {groups.map(({ lane, events: [entry, ...others] }) => (
          <Label
            key={entry.key}
            entry={entry}
            others={others.length}
            lane={lane}
            width={vertical ? undefined : labelWidth}
            isOpen={entry.key === openKey}
            onPress={press}
          />
        ))}
      </div>
    </div>
  );
});
