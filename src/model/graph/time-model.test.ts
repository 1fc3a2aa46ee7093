/*
 * Tests the rules of validateDynamics and the results of simulateTime on one small tank. Helpers
 * build valid records, and each test changes only the fields it is about. The simulation tests
 * compare final values with the log of the run, while the tables expect an error code for each
 * refused model or run.
 */
import { describe, expect, test } from 'vitest';
import type { ProjectVariable } from './project-records';
import { emptyProjectSection, type ProjectSection } from './project-section';
import { simulateTime } from './simulate-time';
import { emptyDynamics, type TimeAggregate, type TimeEffect, type TimeModel, validateDynamics } from './time-model';

/**
 * The unit matches the one in the effect and aggregate helpers, which validation requires.
 */
const variable = (id: string, value: ProjectVariable['value'] = 0): ProjectVariable => ({
  id,
  value,
  unit: 'l',
  measurement: '',
  source: '',
  origin: 'observed',
});

/**
 * By default, a rate of 2 that starts at 0, never ends and has no condition. `interval` only
 * matters once a test switches the mode to `pulse`.
 */
const effect = (change: Partial<TimeEffect> = {}): TimeEffect => ({
  id: 'e',
  relation: '',
  level: 'tank',
  target: 'water',
  unit: 'l',
  mode: 'rate',
  amount: 2,
  interval: 5,
  delay: 0,
  duration: null,
  enabled: true,
  source: '',
  condition: { variable: '', operator: 'always', value: 0 },
  ...change,
});

const aggregate = (id: string, target: string, inputs: string[]): TimeAggregate => ({
  id,
  level: 'tank',
  target,
  inputs,
  factor: 1,
  unit: 'l',
});

/**
 * `rain` starts unknown, for the tests about missing values. `sum` and `more` serve as targets of
 * aggregates or of a second effect.
 */
const variables = [variable('water'), variable('rain', null), variable('sum'), variable('more')];
const level = {
  id: 'tank',
  order: '',
  title: '',
  question: '',
  variables: ['water', 'rain', 'sum', 'more'],
  rhythm: null,
};
const model = (change: Partial<TimeModel>): TimeModel => ({ ...emptyDynamics(), levels: [level], ...change });
const projectWith = (change: Partial<TimeModel>): ProjectSection => ({
  ...emptyProjectSection(),
  variables,
  dynamics: model(change),
});

// The repeated levels of the 66 case also share an id, but the limit is checked first and decides
// the code.
test.each<[string, Partial<Record<keyof TimeModel, unknown>>, string]>([
  ['another version', { version: 2 }, 'dynamics-version'],
  ['a unit of its own', { unit: 'week' }, 'dynamics-version'],
  ['66 levels', { levels: new Array(66).fill(level) }, 'dynamics-limit'],
  ['an id used twice', { levels: [level, { ...level, variables: [] }] }, 'dynamics-identity'],
  ['a variable of two levels', { levels: [level, { ...level, id: 'pond' }] }, 'dynamics-owner'],
  ['an unknown variable', { levels: [{ ...level, variables: ['wind'] }] }, 'dynamics-owner'],
  ['another unit than the variable', { effects: [effect({ unit: 'kg' })] }, 'dynamics-reference'],
  ['an endless number', { effects: [effect({ amount: Number.POSITIVE_INFINITY })] }, 'dynamics-number'],
  ['no condition', { effects: [{ ...effect(), condition: undefined }] }, 'dynamics-invalid'],
  [
    'an effect on a sum',
    { effects: [effect({ target: 'sum' })], aggregates: [aggregate('a', 'sum', ['water'])] },
    'dynamics-aggregation',
  ],
  ['a sum without parts', { aggregates: [aggregate('a', 'sum', [])] }, 'dynamics-aggregation'],
  [
    'sums of each other',
    { aggregates: [aggregate('a', 'sum', ['more']), aggregate('b', 'more', ['sum'])] },
    'dynamics-cycle',
  ],
])('%s is refused', (_, change, code) => {
  // The change is spread last, so it can replace a valid field with a value of the wrong type.
  expect(() => validateDynamics({ ...model({}), ...change }, variables)).toThrow(code);
});

describe('a simulation', () => {
  const amountOf = (project: ProjectSection, id: string) => project.variables.find((entry) => entry.id === id)?.value;

  test('a rate of 2 adds 20 in ten steps', () => {
    // The run goes from 3 to 13 in steps of 1. Each of the ten intervals adds 2 × 1, and the log
    // holds one record for each.
    const { project, run } = simulateTime(projectWith({ effects: [effect()], elapsed: 3 }), 10);
    expect(run.trace.map((record) => [record.kind, record.after])).toEqual(
      Array.from({ length: 10 }, (_, index) => ['rate', 2 * (index + 1)]),
    );
    expect(project).toMatchObject({ dynamics: { elapsed: 13 }, timeRuns: [{ from: 3, to: 13 }] });
    expect(project.variables[0]).toMatchObject({ value: 20, origin: 'calculated' });
    // A variable that the run didn't change keeps its identity.
    expect(project.variables[1]).toBe(variables[1]);
  });

  test('a rate of 0.1 fills a tank of 0.8 exactly', () => {
    // Added in plain floating point, eight times 0.1 gives 0.7999999999999999, and the condition
    // would fail. The second effect starts at 8, so it has just the interval from 8 to 9 in which
    // to see 0.8 and add its 2.
    const condition = { variable: 'water', operator: 'gte', value: 0.8 } as const;
    const effects = [effect({ amount: 0.1 }), effect({ id: 'full', target: 'more', delay: 8, condition })];
    const { project } = simulateTime(projectWith({ effects }), 9);
    expect([amountOf(project, 'water'), amountOf(project, 'more')]).toEqual([0.9, 2]);
  });

  test('a pulse follows each interval, not the start', () => {
    const { run } = simulateTime(projectWith({ effects: [effect({ mode: 'pulse' })] }), 10);
    // With an interval of 5, nothing happens at 0, and the pulse at the very end of the run is
    // included.
    expect(run.trace.map((record) => record.at)).toEqual([5, 10]);
  });

  test('no pulse is lost between two runs', () => {
    let project = projectWith({ effects: [effect({ mode: 'pulse', amount: 1, interval: 0.1 })] });
    // Each run of 0.1 must contain exactly one pulse, although most of these boundaries have no
    // exact binary form. A pulse counted in two runs or in none would change the total of 30.
    for (let count = 0; count < 30; count += 1) project = simulateTime(project, 0.1).project;
    expect(amountOf(project, 'water')).toBe(30);
    // Of the 30 runs, only the latest ten are kept.
    expect(project.timeRuns).toHaveLength(10);
  });

  test('a rate only applies within its window', () => {
    // The window reaches from 2.5 to 5.5, across the whole steps. Its intervals of 0.5, 1, 1 and
    // 0.5 add 1 + 2 + 2 + 1 = 6.
    const { project } = simulateTime(projectWith({ effects: [effect({ delay: 2.5, duration: 3 })] }), 10);
    expect(amountOf(project, 'water')).toBe(6);
  });

  test('effects at the same time use the same values, sums are computed afterwards', () => {
    const effects = [
      effect({ id: 'in', mode: 'pulse' }),
      effect({ id: 'out', mode: 'pulse', amount: -1, condition: { variable: 'water', operator: 'lte', value: 0 } }),
    ];
    // Listed in the wrong order on purpose: `more` needs `sum`, so `a` must be computed before
    // `b`.
    const aggregates = [aggregate('b', 'more', ['sum']), aggregate('a', 'sum', ['water'])];
    const { project, run } = simulateTime(projectWith({ effects, aggregates }), 5, 5);
    // Both pulses occur at 5 and change water by 2 and −1. Both sums must then follow to 1.
    expect(['water', 'sum', 'more'].map((id) => amountOf(project, id))).toEqual([1, 1, 1]);
    // `out` requires water of at most 0 and still sees the 0 from before `in`. Each record shows
    // its own effect on that 0.
    expect(run.trace.filter(({ kind }) => kind === 'pulse').map(({ after }) => after)).toEqual([2, -1]);
  });

  test('what is unknown stays unknown', () => {
    const condition = { variable: 'rain', operator: 'gte', value: 1 } as const;
    const aggregates = [aggregate('a', 'sum', ['water', 'rain'])];
    const { project, run } = simulateTime(projectWith({ effects: [effect({ condition })], aggregates }), 1);
    // The condition can't be decided without `rain`, so the rate adds nothing. The sum has a known
    // and an unknown part and is therefore unknown.
    expect(amountOf(project, 'water')).toBe(0);
    expect(amountOf(project, 'sum')).toBeNull();
    expect(run.trace.map(({ kind }) => kind)).toContain('unknown');
  });

  // The limits are reached in different ways. An interval of 1e-310 makes the count of pulses
  // infinite, and 1e-12 puts 1e18 pulses before the start, beyond the safe integers. An interval
  // of 0.001 gives 10,000 pulses in one run, and six rates over 1,000 steps give 6,000 records.
  test.each([
    ['more than 1,000 steps', { effects: [] }, 1001, 1, 'dynamics-limit'],
    ['a step of nothing', { effects: [] }, 1, 0, 'dynamics-number'],
    ['endless pulses', { elapsed: 1, effects: [effect({ mode: 'pulse', interval: 1e-310 })] }, 1, 1, 'dynamics-limit'],
    [
      'pulses too small to count',
      { elapsed: 1e6, effects: [effect({ mode: 'pulse', interval: 1e-12 })] },
      1e-9,
      1e-9,
      'dynamics-limit',
    ],
    ['too many pulses', { effects: [effect({ mode: 'pulse', interval: 0.001 })] }, 10, 1, 'dynamics-limit'],
    [
      'too many changes',
      { effects: Array.from({ length: 6 }, (_, i) => effect({ id: `e${i}` })) },
      1000,
      1,
      'dynamics-limit',
    ],
    ['an elapsed time out of range', { elapsed: 2e12 }, 1, 1, 'dynamics-number'],
  ] as const)('%s is refused', (_, change, duration, step, code) => {
    // An elapsed time of 2e12 already fails the validation of the model, hence the code for
    // numbers instead of the one for limits.
    expect(() => simulateTime(projectWith(change), duration, step)).toThrow(code);
  });
});
