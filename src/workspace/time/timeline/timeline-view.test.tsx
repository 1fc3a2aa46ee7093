import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { localDateOf, localTime } from '../../../base/dates';
import { sharedTimelineView } from './timeline-view';

const at = (text: string) => Date.parse(text);

beforeEach(() => void vi.useFakeTimers({ now: at('2027-01-10T23:50Z'), toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

test('the present stays in the middle over night, and another time only for a while', () => {
  const view = sharedTimelineView('project');
  const follow = (text: string) => {
    vi.setSystemTime(at(text));
    view.follow(Date.now());
    return new Date(view.newest().center).toISOString().slice(0, 16);
  };
  expect(follow('2027-01-11T08:10Z')).toBe('2027-01-11T08:10');
  view.publish({ ...view.newest(), center: at('2027-03-01T12:00Z') });
  expect(follow('2027-01-11T09:10Z')).toBe('2027-03-01T12:00');
  expect(follow('2027-01-12T07:00Z')).toBe('2027-01-12T07:00');
  // An entry that was begun the evening before is saved, and shown on its day.
  vi.setSystemTime(at('2027-01-13T07:00Z'));
  view.publish({ ...view.newest(), center: at('2027-01-12T07:00Z') });
  expect(follow('2027-01-13T07:01Z')).toBe('2027-01-12T07:00');
  // The clock was wrong.
  expect(follow('2026-01-12T07:00Z')).toBe('2026-01-12T07:00');
  const midnight = localTime('2026-01-13', '00:00');
  view.follow(midnight - 60_000);
  view.follow(midnight);
  expect(localDateOf(view.newest().center)).toBe('2026-01-13');
});
