/*
 * Advances a project's time model by a duration and logs what each effect and aggregate did. The
 * validated model yields a timetable of steps, window edges and pulses in order of time. The
 * values are then walked from moment to moment in one shared map, which effects and aggregates
 * read and update. Finally the changed values, the new elapsed time and the run are written into a
 * copy of the project.
 */
import { compareNumbers, exactProduct, exactSum } from '../../base/numbers/decimal';
import { refuse } from '../../base/refuse';
import type { ProjectSection } from './project-section';
import { emptyDynamics, inOrder, type TimeEffect, type TimeModel, validateDynamics } from './time-model';
import { TIME_RUN_LIMITS, type TimeRecord, type TimeRun } from './time-run';

const MOST_TIME = 1e12;
const MOST_STEPS = 1000;
const MOST_POINTS = 5001;

/** Runs the project's time model. The returned section holds the new values and the log of the run. */
export function simulateTime(
  project: ProjectSection,
  duration: number,
  step = 1,
): { project: ProjectSection; run: TimeRun } {
  // A project without dynamics runs with the empty model, so its elapsed time still advances.
  const model = validateDynamics(project.dynamics ?? emptyDynamics(), project.variables);
  if (!(Number.isFinite(duration) && duration > 0 && Number.isFinite(step) && step > 0)) refuse('dynamics-number');
  const start = model.elapsed;
  const end = exactSum(start, duration);
  if (duration / step > MOST_STEPS || end > MOST_TIME) refuse('dynamics-limit');

  const { values, trace } = runModel(project, model, timetable(model.effects, start, end, step));

  // Records of kind `unknown` or `condition` left their target alone. Variables with no other
  // record keep their object and their origin.
  const changed = new Set(trace.filter(({ kind }) => kind !== 'unknown' && kind !== 'condition').map((r) => r.target));
  const variables = project.variables.map((variable) =>
    changed.has(variable.id)
      ? { ...variable, value: values.get(variable.id) ?? null, origin: 'calculated' as const }
      : variable,
  );
  // The variables as they were before the run, so that the log can be read against its starting
  // point.
  const input = { variables: project.variables, dynamics: model };
  const run: TimeRun = { from: start, to: end, step, unit: model.unit, input, trace };
  // The newest run is last, so the negative slice drops the oldest ones.
  const timeRuns = [...(project.timeRuns ?? []), run].slice(-TIME_RUN_LIMITS.runs);
  return { project: { ...project, variables, dynamics: { ...model, elapsed: end }, timeRuns }, run };
}

/** All moments at which something can change, with their pulses. */
type Timetable = readonly (readonly [time: number, pulses: readonly TimeEffect[]])[];

function timetable(effects: readonly TimeEffect[], start: number, end: number, step: number): Timetable {
  // Keyed by time, so a step, a window edge and a pulse that coincide share one moment.
  const moments = new Map<number, TimeEffect[]>([
    [start, []],
    [end, []],
  ]);
  const at = (time: number): TimeEffect[] => {
    let pulses = moments.get(time);
    if (!pulses) {
      if (moments.size >= MOST_POINTS) refuse('dynamics-limit');
      pulses = [];
      moments.set(time, pulses);
    }
    return pulses;
  };

  // Each step is computed from the start, not from the step before, so rounding can't pile up over
  // many steps.
  const stepTime = (count: number) => exactSum(start, exactProduct(count, step));
  for (let count = 1; stepTime(count) < end; count += 1) at(stepTime(count));
  const enabled = effects.filter((effect) => effect.enabled);
  for (const effect of enabled) {
    // Window edges become moments of their own, so no interval lies partly inside a window. With a
    // delay of 2.5 and a duration of 3, these are 2.5 and 5.5. An endless window has no end to
    // add.
    for (const time of [effect.delay, windowEnd(effect)]) if (time > start && time < end) at(time);
  }
  for (const effect of enabled) {
    if (effect.mode !== 'pulse') continue;
    for (const time of pulseTimes(effect, start, end)) at(time).push(effect);
  }
  // The map holds moments in order of insertion, but runModel needs each one to follow its
  // predecessor in time.
  return [...moments].sort(([a], [b]) => a - b);
}

const windowEnd = ({ delay, duration }: TimeEffect): number =>
  duration === null ? Number.POSITIVE_INFINITY : delay + duration;

/** Pulse k occurs at delay + k × interval, for k from 1, after the start and up to the end. */
function pulseTimes(effect: TimeEffect, start: number, end: number): number[] {
  const { delay, interval } = effect;
  const last = Math.min(end, windowEnd(effect));
  if (last <= start) return [];
  // Rounded up slightly, so that 0.3 / 0.1 counts as 3.
  const countUntil = (time: number) => Math.floor((time - delay) / interval + 1e-10);
  // Pulses up to the start belong to earlier runs. With delay 0, interval 5 and a run from 3 to
  // 13, `before` is 0 and two pulses remain, at 5 and 10.
  const before = Math.max(0, countUntil(start));
  const pulses = countUntil(last) - before;
  if (pulses <= 0) return [];
  // Beyond the safe integers, adding 1 changes nothing.
  if (!Number.isSafeInteger(before + pulses) || pulses > MOST_POINTS) return refuse('dynamics-limit');
  return Array.from({ length: pulses }, (_, index) => {
    // Rounding to 14 digits removes noise: 3 × 0.1 gives 0.30000000000000004 and becomes 0.3,
    // which then meets the step at the same time.
    const time = Number((delay + (before + index + 1) * interval).toPrecision(14));
    // 0.7 + 0.1 is slightly less than 0.8: the pulse belongs to this run, since the next one won't include it.
    return Math.min(time, end);
  }).filter((time) => time > start);
}

type Values = Map<string, number | null>;

function runModel(
  project: ProjectSection,
  model: TimeModel,
  moments: Timetable,
): { values: Values; trace: TimeRecord[] } {
  // A value that isn't a number counts as unknown and is held as null.
  const values: Values = new Map(
    project.variables.map(({ id, value }) => [id, typeof value === 'number' ? value : null]),
  );
  const trace: TimeRecord[] = [];
  const record = (entry: TimeRecord): void => {
    if (trace.length >= TIME_RUN_LIMITS.trace) refuse('dynamics-limit');
    if (entry.after !== null && !Number.isFinite(entry.after)) refuse('dynamics-number');
    trace.push(entry);
  };
  const aggregates = inOrder(model.aggregates);
  const rates = model.effects.filter((effect) => effect.enabled && effect.mode === 'rate');

  const aggregate = (at: number): void => {
    for (const { id, target, inputs, factor } of aggregates) {
      // One unknown input makes the whole sum unknown, instead of counting as zero.
      const parts = inputs.map((input) => values.get(input) ?? null);
      const after = parts.includes(null) ? null : exactProduct(exactSum(...parts.map(Number)), factor);
      record({ at, effect: id, target, before: values.get(target) ?? null, after, kind: 'aggregate' });
      values.set(target, after);
    }
  };

  /** All effects of a step use the values before it; their changes are applied together. */
  const apply = (effects: readonly TimeEffect[], at: number, share: number): void => {
    const sums = new Map<string, number>();
    for (const effect of effects) {
      const { id, target, mode, amount } = effect;
      // Read from `values`, which stays untouched until the loop is over. The logged `after`
      // therefore shows this effect alone, not the total of the step.
      const before = values.get(target) ?? null;
      const state = conditionState(effect, values);
      if (before === null || state !== 'met') {
        record({
          at,
          effect: id,
          target,
          before,
          after: before,
          kind: before === null || state === 'unknown' ? 'unknown' : 'condition',
        });
        continue;
      }
      const increment = exactProduct(amount, share);
      record({ at, effect: id, target, before, after: exactSum(before, increment), kind: mode });
      sums.set(target, exactSum(sums.get(target) ?? 0, increment));
    }
    // Only targets with a known value got into `sums`, so the lookup can't yield null here.
    for (const [target, sum] of sums) {
      const after = exactSum(values.get(target)!, sum);
      if (!Number.isFinite(after)) refuse('dynamics-number');
      values.set(target, after);
    }
  };

  // Sums are brought up to date before the first interval, since its conditions may depend on
  // them.
  aggregate(moments[0]![0]);
  for (const [index, [at, pulses]] of moments.entries()) {
    if (index === 0) continue;
    const from = moments[index - 1]![0];
    // A rate runs from its delay up to, but not including, the end of its window. Testing the
    // start of the interval is enough, because window edges are moments themselves.
    const running = rates.filter((effect) => from >= effect.delay && from < windowEnd(effect));
    // Rates cover the time before this moment and pulses happen at it, so rates come first. Sums
    // are renewed in between, so that conditions of pulses see them current. A rate of 2 over an
    // interval of 0.5 adds 1, while a pulse adds its full amount.
    apply(running, at, exactSum(at, -from));
    aggregate(at);
    apply(pulses, at, 1);
    aggregate(at);
  }
  return { values, trace };
}

function conditionState({ condition }: TimeEffect, values: Values): 'met' | 'unmet' | 'unknown' {
  const { variable, operator, value: bound } = condition;
  if (operator === 'always') return 'met';
  const value = values.get(variable) ?? null;
  // Kept apart from `unmet`, so that the log shows a missing value as the reason why nothing
  // happened.
  if (value === null) return 'unknown';
  const distance = compareNumbers(value, bound);
  return (operator === 'gte' ? distance >= 0 : distance <= 0) ? 'met' : 'unmet';
}
