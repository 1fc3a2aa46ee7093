import { clockOfNode, type Dated, daysOfNode, localTime, utcText } from '../../base/dates';
import type { NodePatch } from './node-patch';

/** The patch for another first or last day, chosen where no hour is shown: the element keeps its own. */
export function patchForDays(node: Dated, chosen: { start: string } | { end: string }): NodePatch {
  const former = daysOfNode(node);
  const days = { ...former, ...chosen };
  // Both are returned, so the order of the days has to be right already.
  if ('end' in chosen && days.end && days.end < days.start) days.start = days.end;
  const clock = clockOfNode(node);
  if (!days.start || !clock) return days;
  return { ...days, moment: days.start === former.start ? node.moment : utcText(localTime(days.start, clock)) };
}
