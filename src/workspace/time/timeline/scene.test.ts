/*
 * Checks that a timeline of 2000 entries seldom needs rendering while it is panned or zoomed, yet
 * shows a change of its entries or its length at once. Each scene goes into the next call of
 * arrangeScene, which reuses its ground and labels where it can, and isAlike compares the two
 * mostly by identity.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { localTime } from '../../../base/dates';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { DAY_MS } from '../../../model/time/time-range';
import { arrangeScene, isAlike, type Scene, settleScene } from './scene';
import { type TimelineView, timelinePositionOf, zoomTimelineView } from './time-scale';

const LENGTH = 412;
const start: TimelineView = { center: Date.UTC(2026, 5, 15), msPerPixel: DAY_MS / 4 };

/**
 * At 4 pixels a day they are 1.48 pixels apart and reach about 1480 pixels to each side, farther
 * than the tests pan.
 */
const entries = Array.from(
  { length: 2000 },
  (_, index): TimelineEntry => ({
    key: `${index}`,
    ref: { boardId: 'root', nodeId: `${index}` },
    title: `${index}`,
    at: start.center + (index - 1000) * 0.37 * DAY_MS,
    date: '',
    allDay: false,
    motif: 'event',
    done: false,
  }),
);

/** Pans step by step and counts how often something has to be rendered. */
function play(
  steps: number,
  move: (view: TimelineView) => TimelineView,
  check: (scene: Scene, view: TimelineView) => void,
) {
  let [view, scene] = [start, arrangeScene(entries, start, LENGTH)];
  let drawings = 0;
  for (let step = 0; step < steps; step++) {
    view = move(view);
    const next = arrangeScene(entries, view, LENGTH, scene);
    if (!isAlike(scene, next)) drawings++;
    scene = next;
    check(scene, view);
  }
  return { drawings, scene, view };
}

/** Checks that ticks and dots cover the whole axis. */
function expectFilled({ ground }: Scene, view: TimelineView): void {
  // A reused ground was laid for an earlier view, so its dots are measured in the current one.
  const places = ground.dots.map(({ at }) => timelinePositionOf(view, at, LENGTH));
  expect(Math.min(...places)).toBeLessThan(8);
  expect(Math.max(...places)).toBeGreaterThan(LENGTH - 8);
}

test('most panning steps render nothing, and both ends stay filled', () => {
  // The ground reaches 100 pixels beyond each end, so at 4 pixels a step one lasts about 25 steps.
  const pushed = play(100, (view) => zoomTimelineView(view, 0, -4, LENGTH), expectFilled);
  expect(pushed.drawings).toBeLessThan(30);
  const zoomed = play(40, (view) => zoomTimelineView(view, 200, 200, LENGTH, 0.97), expectFilled);
  expect(zoomed.drawings).toBeLessThan(30);

  // Zooming stretches reused dots. Settling lays them anew unless the scale is equal, so settling
  // a second time keeps the ground.
  const resting = settleScene(zoomed.scene, zoomed.view);
  expect(resting.ground.view).toBe(zoomed.view);
  expect(settleScene(resting, zoomed.view).ground).toBe(resting.ground);
});

test('changed entries are rendered at once', () => {
  const scene = arrangeScene(entries, start, LENGTH);
  // The last of these lies 741 pixels before the centre, far outside an axis of 412.
  const fewer = arrangeScene(entries.slice(0, 500), start, LENGTH, scene);
  expect(isAlike(scene, fewer)).toBe(false);
  expect(fewer.groups).toEqual([]);
});

test('a deleted entry leaves its group at once, also when the timeline isn’t moving', () => {
  const crowded = { ...start, msPerPixel: start.msPerPixel * 1000 };
  const scene = arrangeScene(entries, crowded, LENGTH);
  // The second of at least three, so its group keeps the first entry and stays a crowd:
  // withOldNumber would then bring the old events back if arrangeScene took the entries for
  // unchanged.
  const [, gone] = scene.groups.find(({ events }) => events.length > 2)!.events;
  const { groups } = arrangeScene(
    entries.filter((entry) => entry !== gone),
    crowded,
    LENGTH,
    scene,
  );
  expect(groups.flatMap(({ events }) => events)).not.toContain(gone);
});

test('a longer axis shows all entries of its groups at once', () => {
  const few = [0, 0.1, 0.15, 1].map((day, index) => ({ ...entries[index]!, at: start.center + day * DAY_MS }));
  // The last entry is 92 pixels past the middle: at 142 and out of sight on an axis of 100, but at
  // 462 on one of 740.
  const view = { center: start.center, msPerPixel: DAY_MS / 92 };
  const short = arrangeScene(few, view, 100);
  const { groups } = arrangeScene(few, view, 740, short);
  expect(groups.flatMap(({ events }) => events)).toHaveLength(few.length);
});

test.each([[false], [true]])(
  'what comes next has a label, whatever the days before it hold (vertical: %s)',
  (vertical) => {
    const now = localTime('2026-12-30', '10:00');
    // The labels for what comes next depend on Date.now().
    vi.setSystemTime(now);
    onTestFinished(() => {
      vi.useRealTimers();
    });
    const hour = DAY_MS / 24;
    const full = Array.from({ length: 40 }, (_, at) => ({
      ...entries[0]!,
      key: `full ${at}`,
      at: now - (40 - at) * hour,
    }));
    const next = { ...entries[0]!, key: 'next', at: now + hour };
    // Comes half an hour before the next one, but nextLabels skips what is done.
    const done = { ...next, key: 'done', at: now + hour / 2, done: true };
    const view = { center: now, msPerPixel: DAY_MS / 92 };
    const { groups } = arrangeScene([...full, done, next], view, 1280, undefined, { letters: 1, vertical });
    expect(groups.map(({ events }) => events[0].key)).toContain('next');
  },
);
