import { clamp } from '../../base/clamp';
import type { TimelineEntry } from '../../model/time/dated-entries';
import { entriesInSight, indexOfEntry } from './in-sight';
import { type TimelineView, timelinePositionOf } from './time-scale';

/** Entries that share a label. */
export interface TimelineLabelGroup {
  /** The pixel at which the label has its middle. */
  x: number;
  /** The side of the axis. */
  lane: 0 | 1;
  /** The one that the label shows comes first, then the others in their order. */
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
  /** Of its entry in the list. */
  index: number;
}

const GAP = 8;

/**
 * Puts the entries that can be seen on two lanes of labels; those without room join another's label. `shown` are the
 * groups of the picture before: while the line moves, a label keeps its side as long as there is room for it.
 */
export function timelineLabelGroups(
  entries: readonly TimelineEntry[],
  view: TimelineView,
  length: number,
  shown: readonly TimelineLabelGroup[] = [],
): TimelineLabels {
  const labelWidth = clamp(length / 4, 76, 134);
  const { first, end } = entriesInSight(entries, view, length);
  const placeOf = (index: number) => timelinePositionOf(view, entries[index]!.at, length);
  const labelPlaceOf = (index: number) => clamp(placeOf(index), labelWidth / 2, length - labelWidth / 2);

  const labels: Label[] = [];
  /** The label before a place on the lane, minus infinity without one; nothing when there is no room at the place. */
  const labelBefore = (x: number, lane: 0 | 1): number | undefined => {
    let before = -Infinity;
    for (const other of labels) {
      if (other.lane !== lane) continue;
      if (Math.abs(other.x - x) < labelWidth + GAP) return undefined;
      if (other.x < x) before = Math.max(before, other.x);
    }
    return before;
  };

  const kept = shown.flatMap(({ lane, events: [entry] }): Label[] => {
    const index = indexOfEntry(entries, entry);
    return index >= first && index < end ? [{ x: labelPlaceOf(index), lane, index }] : [];
  });
  // At an end of the axis a label waits there until its entry has left, but not in the way of the next one.
  const waits = ({ x, index }: Label) => Math.abs(x - placeOf(index));
  for (const label of kept.sort((one, other) => waits(one) - waits(other) || one.index - other.index)) {
    if (labelBefore(label.x, label.lane) !== undefined) labels.push(label);
  }

  const addLabels = (isMeant: (index: number) => boolean): void => {
    for (let index = first; index < end; index++) {
      if (!isMeant(index)) continue;
      const x = labelPlaceOf(index);
      const [above, below] = [labelBefore(x, 0), labelBefore(x, 1)];
      if ((above === undefined && below === undefined) || labels.some((label) => label.index === index)) continue;
      const lane = below === undefined || (above !== undefined && above <= below) ? 0 : 1;
      labels.push({ x, lane, index });
    }
  };
  // New labels come where they can stay, or they would change with every pixel at the ends of a crowded axis.
  if (labels.length > 0) addLabels((index) => labelPlaceOf(index) === placeOf(index));
  addLabels(() => true);

  labels.sort((one, other) => one.index - other.index);
  const groups = labels.map(({ x, lane, index }, at): TimelineLabelGroup => {
    const before = at === 0 ? entries.slice(first, index) : [];
    const behind = entries.slice(index + 1, labels[at + 1]?.index ?? end);
    return { x, lane, events: [entries[index]!, ...before, ...behind] };
  });
  return { groups, labelWidth, previous: entries[first - 1], next: entries[end] };
}
