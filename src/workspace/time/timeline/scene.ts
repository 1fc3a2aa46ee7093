import { localDateOf, localTime } from '../../../base/dates';
import type { TickUnit } from '../../../base/time-formats';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { type TimelineDot, timelineDots } from './dots';
import { entriesInSight, firstWhere } from './in-sight';
import { type TimelineLabelGroup, timelineLabelGroups } from './label-lanes';
import { tickStepOf, timelineTicks } from './ticks';
import { type TimelineView, timelineTimeAt } from './time-scale';

/** Ticks and dots for a range slightly larger than the view, so that they can be reused during panning. */
export interface Ground {
  view: TimelineView;
  /** The time at position 0 of the ground. */
  origin: number;
  length: number;
  /** The size of the letters, compared with the usual one. */
  letters: number;
  vertical: boolean;
  entries: readonly TimelineEntry[];
  ticks: readonly number[];
  unit: TickUnit;
  dots: readonly TimelineDot[];
}

/** Everything on the timeline. */
export interface Scene {
  ground: Ground;
  groups: readonly TimelineLabelGroup[];
  labelWidth: number;
}

/** How the timeline looks. */
type Look = Pick<Ground, 'letters' | 'vertical'>;

/** The height in pixels of a label with two lines of text beside a vertical axis. */
const LABEL_HEIGHT = 70;
const heightOf = ({ letters, vertical }: Look) => (vertical ? LABEL_HEIGHT * letters : undefined);

/** Pixels beyond each end of the axis. */
const MARGIN = 100;
/** Free pixels needed on both sides of a label that appears during panning. */
const SPARE = 32;
/** The dots may be stretched by this factor while zooming. */
const MOST_STRETCH = 1.5;

/** After this many pixels the origin is reset, since browsers can't position elements millions of pixels away. */
const FARTHEST = 4000;

function layGround(
  entries: readonly TimelineEntry[],
  view: TimelineView,
  length: number,
  look: Look,
  before?: Ground,
): Ground {
  // The origin stays the same during panning.
  const isNear =
    before?.view.msPerPixel === view.msPerPixel && Math.abs(view.center - before.origin) < FARTHEST * view.msPerPixel;
  const origin = isNear ? before.origin : view.center;
  const wide = length + 2 * MARGIN;
  const { first, end } = entriesInSight(entries, view, wide);
  const dots = timelineDots(entries.slice(first, end), view.msPerPixel, wide);
  return { view, origin, length, ...look, entries, dots, ...timelineTicks(view, wide, look.letters) };
}

function isEnough(ground: Ground, entries: readonly TimelineEntry[], view: TimelineView, length: number): boolean {
  const stretch = ground.view.msPerPixel / view.msPerPixel;
  return (
    ground.entries === entries &&
    ground.length === length &&
    stretch <= MOST_STRETCH &&
    stretch >= 1 / MOST_STRETCH &&
    tickStepOf(ground.view, ground.letters) === tickStepOf(view, ground.letters) &&
    timelineTimeAt(ground.view, -MARGIN, length) <= timelineTimeAt(view, 0, length) &&
    timelineTimeAt(ground.view, length + MARGIN, length) >= timelineTimeAt(view, length, length)
  );
}

/** What comes next has its labels before all others: those of a full day before it would take its room. */
function nextLabels(entries: readonly TimelineEntry[], vertical: boolean): readonly TimelineLabelGroup[] {
  const now = Date.now();
  const midnight = localTime(localDateOf(now), '00:00');
  const next = entries
    .slice(firstWhere(entries, ({ at }) => at >= midnight))
    .filter(({ done, allDay, at }) => !done && (allDay || at >= now));
  const lanes = vertical ? ([0] as const) : ([0, 1] as const);
  return lanes.flatMap((lane) => (next[lane] ? { x: 0, lane, events: [next[lane]] as const } : []));
}

/** Updates the previous scene: labels keep their lanes, and the ground is reused if possible. */
export function arrangeScene(
  entries: readonly TimelineEntry[],
  view: TimelineView,
  length: number,
  before?: Scene,
  look: Look = { letters: 1, vertical: false },
): Scene {
  // Labels are placed anew after the entries have changed, since a new one may come before the one that opened a label,
  // and after the axis has changed its length, since the numbers of others then differ at once.
  const isSame = before?.ground.entries === entries && before.ground.length === length;
  const shown = isSame ? before.groups : nextLabels(entries, look.vertical);
  const spare = isSame ? SPARE : 0;
  const { groups, labelWidth } = timelineLabelGroups(entries, view, length, shown, spare, heightOf(look));
  const isGood = before && isEnough(before.ground, entries, view, length);
  return {
    groups: isSame ? groups.map((group) => withOldNumber(group, before)) : groups,
    labelWidth,
    ground: isGood ? before.ground : layGround(entries, view, length, look, before?.ground),
  };
}

/** The number on a label would change with every pixel, so it is only updated when panning stops. */
function withOldNumber(group: TimelineLabelGroup, before: Scene): TimelineLabelGroup {
  const old = before.groups.find(({ events }) => events[0] === group.events[0]);
  const isStillCrowd = old && old.events.length > 1 === group.events.length > 1;
  return isStillCrowd ? { ...group, events: old.events } : group;
}

/** The final scene after panning or zooming: all labels that fit, and undistorted dots. */
export function settleScene({ ground, groups }: Scene, view: TimelineView): Scene {
  const { entries, length, letters, vertical } = ground;
  const look = { letters, vertical };
  return {
    ...timelineLabelGroups(entries, view, length, groups, 0, heightOf(look)),
    ground: ground.view.msPerPixel === view.msPerPixel ? ground : layGround(entries, view, length, look),
  };
}

/** Whether two scenes contain the same items, regardless of position. */
export const isAlike = (one: Scene, other: Scene): boolean =>
  one.ground === other.ground &&
  one.labelWidth === other.labelWidth &&
  one.groups.length === other.groups.length &&
  one.groups.every(({ lane, events }, at) => lane === other.groups[at]!.lane && events === other.groups[at]!.events);
