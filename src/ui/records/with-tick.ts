import type { StandardRecord } from '../../model/records/standard-record';

type Ticks = { place: 'visited'; message: 'read' };

/**
 * The change of a record that ticks what one has visited or read, or takes the tick away. A part that had nothing else goes
 * with it: it would keep the element out of the notes.
 */
export function withTick<Part extends keyof Ticks>(
  record: StandardRecord,
  part: Part,
  fact: Ticks[Part],
  isTicked: boolean,
): Partial<StandardRecord> {
  const changed = { ...record[part], [fact]: isTicked };
  return { [part]: isTicked || Object.keys(changed).length > 1 ? changed : undefined };
}
