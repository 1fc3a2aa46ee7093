import { expect, test } from 'vitest';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { timelineDots } from './dots';
import { type TimelineLabelGroup, timelineLabelGroups } from './label-lanes';

/** One pixel is one millisecond, and labels are 96 pixels wide. */
const LENGTH = 384;
const viewFrom = (start: number) => ({ center: start + LENGTH / 2, msPerPixel: 1 });

const entriesAt = (...times: number[]): TimelineEntry[] =>
  times.map((at, index) => ({
    key: `${index}@${at}`,
    ref: { boardId: 'root', nodeId: `${index}` },
    title: `${index}`,
    at,
    date: '',
    allDay: false,
    motif: 'event',
    done: false,
  }));

/** Entry, number of entries, lane and position of each label. */
const read = (groups: readonly TimelineLabelGroup[]) =>
  groups.map(({ x, lane, events }) => [events[0].title, events.length, lane, x]);

test('labels are placed on two lanes, and those without space join the last one', () => {
  const { groups, labelWidth, previous, next } = timelineLabelGroups(
    entriesAt(-50, 100, 110, 120, 210, 900),
    viewFrom(0),
    LENGTH,
  );
  expect(labelWidth).toBe(96);
  expect(read(groups)).toEqual([
    ['1', 1, 0, 100],
    ['2', 2, 1, 110],
    ['4', 1, 0, 210],
  ]);
  expect([previous?.title, next?.title]).toEqual(['0', '5']);
  expect(timelineLabelGroups([], viewFrom(0), LENGTH).groups).toEqual([]);
});

test('labels beside a vertical axis all stand on one side, clear of each other', () => {
  const { groups } = timelineLabelGroups(entriesAt(100, 110, 150, 190, 380), viewFrom(0), LENGTH, [], 0, 70);
  expect(read(groups)).toEqual([
    ['0', 3, 0, 100],
    ['3', 1, 0, 190],
    ['4', 1, 0, 349],
  ]);
});

/** Pans pixel by pixel and returns every visible label that changed its lane. */
function changesOfSide(entries: TimelineEntry[], from: number, to: number): string[] {
  const step = Math.sign(to - from);
  const changes: string[] = [];
  let shown: readonly TimelineLabelGroup[] = [];
  for (let start = from; start !== to; start += step) {
    const { groups } = timelineLabelGroups(entries, viewFrom(start), LENGTH, shown);
    for (const { lane, events } of groups) {
      const before = shown.find((group) => group.events[0].key === events[0].key);
      if (before && before.lane !== lane) changes.push(`${events[0].title} at ${start}`);
    }
    expect(groups.flatMap((group) => group.events)).toHaveLength(
      entries.filter(({ at }) => at >= start && at <= start + LENGTH).length,
    );
    for (const lane of [0, 1]) {
      const places = groups.filter((group) => group.lane === lane).map(({ x }) => x);
      for (const [at, place] of places.slice(1).entries()) expect(place - places[at]!).toBeGreaterThanOrEqual(104);
    }
    shown = groups;
  }
  return changes;
}

test.each<[string, number[]]>([
  ['evenly', Array.from({ length: 20 }, (_, at) => at * 70)],
  ['unevenly', Array.from({ length: 40 }, (_, at) => at * 35 + ((at * 37) % 30))],
  ['crowded', Array.from({ length: 600 }, (_, at) => at * 2)],
])('during panning no label changes its lane: %s', (_, times) => {
  const entries = entriesAt(...times);
  expect(changesOfSide(entries, -100, 900)).toEqual([]);
  expect(changesOfSide(entries, 900, -100)).toEqual([]);
});

test('a leaving label makes space for the next one, and is never cut off', () => {
  const entries = entriesAt(0, 104, 208);
  const { groups: first } = timelineLabelGroups(entries, viewFrom(-48), LENGTH);
  const { groups } = timelineLabelGroups(entries, viewFrom(-30), LENGTH, first);
  for (const { x } of groups) expect(x).toBeGreaterThanOrEqual(48);
  expect(groups.map(({ events }) => events[0].title)).toContain('1');
});

test('beyond 200 dots, close ones are merged, and keep their positions during panning', () => {
  const entries = entriesAt(...Array.from({ length: 1000 }, (_, at) => at));
  expect(timelineDots(entries.slice(0, 200), 1, LENGTH)).toHaveLength(200);
  const dots = timelineDots(entries, 1, 1000);
  expect(dots).toHaveLength(250);
  expect(timelineDots(entries.slice(40, 800), 1, 1000).every(({ at }) => dots.some((dot) => dot.at === at))).toBe(true);
});
