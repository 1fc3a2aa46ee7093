import { listOf, oneOf, required, type Test, text } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import type { ProjectVariable } from './project-records';
import { recordReader } from './record-list';
import { TIME_UNITS, type TimeModel, type TimeUnit, validateDynamics } from './time-model';

/** The log of one simulation: its inputs and all changes. */
export interface TimeRun {
  from: number;
  to: number;
  step: number;
  unit: TimeUnit;
  input: { variables: readonly ProjectVariable[]; dynamics: TimeModel };
  trace: readonly TimeRecord[];
}

export interface TimeRecord {
  at: number;
  /** Id of the effect or aggregate. */
  effect: string;
  target: string;
  before: number | null;
  after: number | null;
  kind: 'pulse' | 'rate' | 'aggregate' | 'unknown' | 'condition';
}

export const TIME_RUN_LIMITS = { runs: 10, trace: 5000 } as const;

const isLevel: Test = (value) => value === null || Number.isFinite(value);
const isAnyText = text(Number.POSITIVE_INFINITY);
const isRecordKind = oneOf(['pulse', 'rate', 'aggregate', 'unknown', 'condition']);

const isTimeRecord: Test = (value) =>
  isPlainObject(value) &&
  Number.isFinite(value.at) &&
  isAnyText(value.effect) &&
  isAnyText(value.target) &&
  isRecordKind(value.kind) &&
  isLevel(value.before) &&
  isLevel(value.after);

const isInput: Test = (value) => isPlainObject(value) && listOf(isPlainObject, 1000)(value.variables);

const field = (test: Test) => required(test, 'time-run');

const readRun = recordReader<TimeRun>(
  {
    from: field(Number.isFinite),
    to: field(Number.isFinite),
    step: field((value) => Number.isFinite(value) && (value as number) > 0),
    unit: field(oneOf(TIME_UNITS)),
    trace: field(listOf(isTimeRecord, TIME_RUN_LIMITS.trace)),
    input: required(isInput, 'time-run', (input: TimeRun['input']) => {
      validateDynamics(input.dynamics, input.variables);
      return input;
    }),
  },
  'time-run',
);

export function validateTimeRun(value: unknown): TimeRun {
  const run = readRun(value);
  return run.to < run.from ? refuse('time-run') : run;
}
