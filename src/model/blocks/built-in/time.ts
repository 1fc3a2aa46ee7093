import { DAY_LENGTH, timeOf, utcText } from '../../../base/dates';
import { ownValue } from '../../../base/lookup';
import { refuse } from '../../../base/refuse';
import { storedDates } from '../../board/stored-dates';
import type { BlockOperation } from '../../graph/operation';
import type { BlockBehaviours, BlockContext, BlockResult } from '../block';
import { choiceField, numberField } from '../fields';
import { finiteNumber, textForm } from '../values';

const UNIT_LENGTHS = { minute: 60_000, hour: 3_600_000, day: DAY_LENGTH, week: 7 * DAY_LENGTH };

export const TIME_BLOCKS = {
  done: {
    symbol: '✓',
    fields: [],
    manual: true,
    run: (_, { node }) => {
      const out = node.status !== 'done';
      return { out, state: { done: out }, node: { status: out ? 'done' : 'open' } };
    },
  },
  appointment: {
    symbol: '◷',
    fields: [],
    run: (_, { node }) => {
      const { moment } = storedDates(node);
      return { out: Number.isFinite(timeOf(moment)) ? moment! : refuse('time-required') };
    },
  },
  reminder: {
    symbol: '♧',
    fields: [],
    manual: true,
    run: (_, { node, now }) => {
      const { moment } = storedDates(node);
      if (!(timeOf(moment) > now)) refuse('time-required');
      if (!node.reminderEnabled) refuse('reminder-opt-in');
      return { out: moment!, state: { enabled: true } };
    },
  },
  timer: { symbol: '◴', fields: [], manual: true, run: runTimer },
  repeat: {
    symbol: '↻',
    fields: [
      numberField('interval', 'interval', 1, 1, 1_000_000),
      choiceField('unit', 'unit', 'minute', 'hour', 'day', 'week'),
    ],
    run: ({ params }, { node, now }) => {
      const interval = finiteNumber(params.interval);
      const unitLength = ownValue(UNIT_LENGTHS, textForm(params.unit));
      if (!unitLength || interval < 1) return refuse('interval');
      const intervalMs = interval * unitLength;
      const { moment } = storedDates(node);
      const next = nextTime(moment ? timeOf(moment) : now, intervalMs, now);
      return { out: utcText(next), outputs: { intervalMs }, state: { next, intervalMs } };
    },
  },
} satisfies BlockBehaviours;

/** The first time after now that is a multiple of the period after the base. Days and weeks keep their hour. */
function nextTime(base: number, period: number, now: number): number {
  if (Number.isNaN(base)) return refuse('time-required');
  if (base > now) return base;
  const count = Math.floor((now - base) / period);
  const exact = base + (count + 1) * period;
  const days = period / DAY_LENGTH;
  if (!Number.isInteger(days)) return exact;
  const after = (times: number) => new Date(base).setDate(new Date(base).getDate() + times * days);
  // When the clocks change, one day is an hour shorter or longer.
  return [count, count + 1, count + 2].map(after).find((time) => time > now) ?? exact;
}

/** Stores milliseconds, outputs seconds. */
function runTimer({ state }: BlockOperation, { action, now }: BlockContext): BlockResult {
  // Checked first, so that a timer can be reset after the device's clock was set back.
  if (action === 'reset') return { out: 0, state: { elapsed: 0, started: null } };
  const started = typeof state.started === 'number' ? state.started : now;
  if (started > now) refuse('clock-reversed');
  const elapsed = (typeof state.elapsed === 'number' ? state.elapsed : 0) + now - started;
  return { out: elapsed / 1000, state: { elapsed, started: action === 'pause' ? null : now } };
}
