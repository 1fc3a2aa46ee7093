/*
 * Defines the time model and checks it before it is stored or run. Readers check the fields of
 * single levels, effects and aggregates. validateDynamics then checks how they refer to each other
 * and to the project's variables, and relies on inOrder to refuse sums that depend on each other.
 * The simulation uses the same inOrder to compute its aggregates.
 */
import { also, anything, isBoolean, listOf, numberIn, oneOf, required, type Test, text } from '../../base/checks';
import { isPlainObject, RESERVED_KEYS, withChecked } from '../../base/json';
import { refuse } from '../../base/refuse';
import type { ProjectVariable } from './project-records';
import { indexById, readList, recordReader } from './record-list';

export const TIME_UNITS = ['s', 'min', 'h', 'day'] as const;

export type TimeUnit = (typeof TIME_UNITS)[number];

/** Rules by which the project's variables change over time. All times are in `unit`. */
export interface TimeModel {
  version: 1;
  unit: TimeUnit;
  /** Time already simulated. */
  elapsed: number;
  levels: readonly TimeLevel[];
  effects: readonly TimeEffect[];
  aggregates: readonly TimeAggregate[];
}

/** A group of variables. Each variable belongs to one level. */
interface TimeLevel {
  id: string;
  order: string;
  title: string;
  question: string;
  variables: readonly string[];
  rhythm: number | null;
}

export interface TimeEffect {
  id: string;
  relation: string;
  level: string;
  target: string;
  unit: string;
  mode: 'pulse' | 'rate';
  /**
   * A rate adds this per unit of time, a pulse adds all of it each time. It may be negative.
   */
  amount: number;
  /**
   * Time between pulses. It must be positive for rates too, though they don't use it.
   */
  interval: number;
  /**
   * Counted from time 0 of the model, not from the start of a run.
   */
  delay: number;
  /** Null means without end. */
  duration: number | null;
  enabled: boolean;
  source: string;
  condition: TimeCondition;
}

interface TimeCondition {
  /**
   * Not looked up if the operator is `always`, so it may then be empty.
   */
  variable: string;
  operator: 'always' | 'gte' | 'lte';
  value: number;
}

/** Sets the target to the sum of the inputs times the factor. */
export interface TimeAggregate {
  id: string;
  level: string;
  target: string;
  inputs: readonly string[];
  factor: number;
  unit: string;
}

const MOST = 1e12;

export function emptyDynamics(): TimeModel {
  return { version: 1, unit: 's', elapsed: 0, levels: [], effects: [], aggregates: [] };
}

/**
 * Reserved keys are refused in every text of the model, not just in ids.
 */
const isModelText =
  (max: number): Test =>
  (value) =>
    text(max)(value) && !RESERVED_KEYS.has(value as string);

const isName = isModelText(150);
const isNumber = numberIn(-MOST, MOST);
const isPositive: Test = (value) => isNumber(value) && (value as number) > 0;
const isNotNegative = numberIn(0, MOST);

const orNull =
  (test: Test): Test =>
  (value) =>
    value === null || test(value);

const INVALID = 'dynamics-invalid';
const NUMBER = 'dynamics-number';

/**
 * An empty id passes the first test and is refused by the second, so it gets a code of its own.
 */
const identity = required(isName, INVALID, also(text(150, 1), 'dynamics-identity'));

/**
 * The length is tested before the entries, so a list that is too long is reported as a limit and a
 * bad name as invalid.
 */
const names = (most: number) => required(listOf(anything, most), 'dynamics-limit', also(listOf(isName, most), INVALID));

const readLevel = recordReader<TimeLevel>(
  {
    id: identity,
    order: required(isName, INVALID),
    title: required(isModelText(120), INVALID),
    question: required(isModelText(10_000), INVALID),
    variables: names(1000),
    rhythm: required(orNull(isPositive), NUMBER),
  },
  INVALID,
);

const readCondition = recordReader<TimeCondition>(
  {
    variable: required(isName, INVALID),
    operator: required(oneOf(['always', 'gte', 'lte']), INVALID),
    value: required(isNumber, NUMBER),
  },
  INVALID,
);

const readEffect = recordReader<TimeEffect>(
  {
    id: identity,
    condition: required(isPlainObject, INVALID, readCondition),
    mode: required(oneOf(['pulse', 'rate']), INVALID),
    enabled: required(isBoolean, INVALID),
    relation: required(isName, INVALID),
    level: required(isName, INVALID),
    target: required(isName, INVALID),
    unit: required(isModelText(120), INVALID),
    source: required(isModelText(2000), INVALID),
    amount: required(isNumber, NUMBER),
    interval: required(isPositive, NUMBER),
    delay: required(isNotNegative, NUMBER),
    duration: required(orNull(isNotNegative), NUMBER),
  },
  INVALID,
);

const readAggregate = recordReader<TimeAggregate>(
  {
    id: identity,
    level: required(isName, INVALID),
    target: required(isName, INVALID),
    inputs: names(100),
    factor: required(isNumber, NUMBER),
    unit: required(isModelText(120), INVALID),
  },
  INVALID,
);

/** Each variable belongs to one level, and is changed either by effects or by one aggregate. */
export function validateDynamics(value: unknown, variables: readonly ProjectVariable[]): TimeModel {
  if (!isPlainObject(value) || value.version !== 1 || !oneOf(TIME_UNITS)(value.unit)) return refuse('dynamics-version');
  // Checks the limit, then the records, then their ids. Ids must be unique within one list, but a
  // level and an effect may share one.
  const read = <T extends { id: string }>(list: unknown, most: number, reader: (entry: unknown) => T) => {
    const records = readList(list, most, reader, 'dynamics-limit');
    indexById(records, 'dynamics-identity');
    return records;
  };
  const levels = read(value.levels, 65, readLevel);
  const effects = read(value.effects, 200, readEffect);
  const aggregates = read(value.aggregates, 200, readAggregate);
  if (!isNotNegative(value.elapsed)) refuse(NUMBER);

  // Holds every variable of the project, while `ownerOf` holds only those that belong to a level.
  const unitOf = new Map(variables.map(({ id, unit }) => [id, unit]));
  const ownerOf = new Map<string, string>();
  for (const level of levels) {
    for (const variable of level.variables) {
      // This also refuses a variable that is listed twice in the same level.
      if (!unitOf.has(variable) || ownerOf.has(variable)) refuse('dynamics-owner');
      ownerOf.set(variable, level.id);
    }
  }

  for (const { target, level, unit, condition } of effects) {
    // A target without a level has no owner, so it is refused as well.
    const isOwned = ownerOf.get(target) === level && unitOf.get(target) === unit;
    // The variable of a condition must exist, but it needs no level and may have any unit.
    const isConditionKnown = condition.operator === 'always' || unitOf.has(condition.variable);
    if (!isOwned || !isConditionKnown) refuse('dynamics-reference');
  }

  // Effects that are switched off count too, so enabling one later can't clash with an aggregate.
  const targets = new Set(effects.map((effect) => effect.target));
  for (const { target, level, unit, inputs } of aggregates) {
    // Inputs must belong to a level and share the unit of the target, since they are added up.
    // They may be changed by effects or be the targets of other aggregates.
    const isSound =
      ownerOf.get(target) === level &&
      unitOf.get(target) === unit &&
      !targets.has(target) &&
      inputs.length > 0 &&
      new Set(inputs).size === inputs.length &&
      inputs.every((input) => input !== target && ownerOf.has(input) && unitOf.get(input) === unit);
    if (!isSound) refuse('dynamics-aggregation');
    // Makes a second aggregate with the same target fail the test above.
    targets.add(target);
  }
  // Called only because it refuses cycles; the sorted list is dropped and the given order is kept.
  inOrder(aggregates);

  return withChecked<TimeModel>(value, {
    version: 1,
    unit: value.unit as TimeUnit,
    elapsed: value.elapsed as number,
    levels,
    effects,
    aggregates,
  });
}

/** Sorts aggregates so that the inputs of each are computed before it. */
export function inOrder(aggregates: readonly TimeAggregate[]): readonly TimeAggregate[] {
  const waiting = [...aggregates];
  // Targets that are still to be computed. Inputs that no aggregate sets are never in here, so
  // they don't hold anything back. Each target must occur once, which validateDynamics ensures.
  const missing = new Set(aggregates.map((aggregate) => aggregate.target));
  const ordered: TimeAggregate[] = [];
  while (waiting.length) {
    // Takes the first aggregate whose inputs are all ready. If `b` adds up `sum` and `a` sets
    // `sum`, then `b` has to wait and the result is `a`, `b`.
    const next = waiting.findIndex(({ inputs }) => !inputs.some((input) => missing.has(input)));
    // If some are waiting and none is ready, they need each other: `sum` from `more` and `more`
    // from `sum`.
    if (next < 0) refuse('dynamics-cycle');
    const [aggregate] = waiting.splice(next, 1);
    missing.delete(aggregate!.target);
    ordered.push(aggregate!);
  }
  return ordered;
}
