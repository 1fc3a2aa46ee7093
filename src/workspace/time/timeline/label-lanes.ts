import { clamp } from '../../../base/clamp';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { entriesInSight, firstWhere, indexOfEntry } from './in-sight';
import { type TimelineView, timelinePositionOf, timelineTimeAt } from './time-scale';

/** Entries that share a label. */
export interface TimelineLabelGroup {
  /** The centre of the label in pixels. */
  x: number;
  /** The side of the axis. */
  lane: 0 | 1;
  /** The entry on the label first, followed by the others in order. */
  events: readonly [TimelineEntry, ...TimelineEntry[]];
}

interface TimelineLabels {
  groups: readonly TimelineLabelGroup[];
  labelWidth: number;
  /** The nearest entries beyond both ends of the axis. */
  previous: TimelineEntry | undefined;
  next: TimelineEntry | undefined;
}

interface Label extends Pick<TimelineLabelGroup, 'x' | 'lane'> {
  /** The index of its entry. */
  index: number;
}

const GAP = 8;

/**
 * Places labels for the visible entries on two lanes; entries without space share another one's label. `shown` are the
 * previous groups: during panning a label keeps its lane while there is space. New labels then need `spare` pixels on
 * both sides, since they would otherwise disappear in the next frame. Labels of a vertical axis have a `height`, and all
 * stand on its first lane: on a phone there is no room on both sides.
 */
export function timelineLabelGroups(
  entries: readonly TimelineEntry[],
  view: TimelineView,
  length: number,
  shown: readonly TimelineLabelGroup[] = [],
  spare = 0,
  height?: number,
): TimelineLabels {
  const labelWidth = height ?? clamp(length / 4, 76, 134);
  const [leftmost, rightmost] = [labelWidth / 2, length - labelWidth / 2];
  const { first, end } = entriesInSight(entries, view, length);
  const placeOf = (index: number) => timelinePositionOf(view, entries[index]!.at, length);
  const labelPlaceOf = (index: number) => clamp(placeOf(index), leftmost, rightmost);

  const labels: Label[] = [];
  let apart = labelWidth + GAP;
  /** The first free position on the lane from a position on. */
  const roomFrom = (x: number, lane: 0 | 1): number => {
    const blocking = labels.find((other) => other.lane === lane && x > other.x - apart && x < other.x + apart);
    return blocking ? roomFrom(blocking.x + apart, lane) : x;
  };
  const lastBefore = (x: number, lane: 0 | 1): number =>
    Math.max(-Infinity, ...labels.flatMap((other) => (other.lane === lane && other.x < x ? other.x : [])));

  const kept = shown.flatMap(({ lane, events: [entry] }): Label[] => {
    const index = indexOfEntry(entries, entry);
    return index >= first && index < end ? [{ x: labelPlaceOf(index), lane, index }] : [];
  });
  // At an end of the axis a label stays until its entry has left, unless it blocks the next one.
  const waits = ({ x, index }: Label) => Math.abs(x - placeOf(index));
  for (const label of kept.sort((one, other) => waits(one) - waits(other) || one.index - other.index)) {
    if (roomFrom(label.x, label.lane) === label.x) labels.push(label);
  }

  /** Skips entries that can't have space anyway. */
  const addLabels = (from: number, to: number): void => {
    let index = from;
    while (index < to) {
      const x = labelPlaceOf(index);
      const [above, below] = [roomFrom(x, 0), height ? Infinity : roomFrom(x, 1)];
      const next = Math.min(above, below);
      if (next > rightmost) return;
      if (next === x && !labels.some((label) => label.index === index)) {
        const isAbove = below > x || (above === x && lastBefore(x, 0) <= lastBefore(x, 1));
        labels.push({ x, lane: isAbove ? 0 : 1, index });
      }
      const time = timelineTimeAt(view, next, length);
      index =
        next > x
          ? Math.max(
              index + 1,
              firstWhere(entries, ({ at }) => at >= time),
            )
          : index + 1;
    }
  };
  // New labels are placed where they can stay; otherwise they would change with every pixel at the ends of a crowded
  // axis.
  if (labels.length > 0) {
    apart += spare;
    const [from, to] = [timelineTimeAt(view, leftmost, length), timelineTimeAt(view, rightmost, length)];
    addLabels(
      firstWhere(entries, ({ at }) => at >= from),
      firstWhere(entries, ({ at }) => at > to),
    );
  }
  addLabels(first, end);

  labels.sort((one, other) => one.index - other.index);
  const groups = labels.map(({ x, lane, index }, at): TimelineLabelGroup => {
    const before = at === 0 ? entries.slice(first, index) : [];
    const behind = entries.slice(index + 1, labels[at + 1]?.index ?? end);
    return { x, lane, events: [entries[index]!, ...before, ...behind] };
  });
  return { groups, labelWidth, previous: entries[first - 1], next: entries[end] };
}
