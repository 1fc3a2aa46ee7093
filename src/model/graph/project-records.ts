/*
 * Describes the records that a project holds and builds a reader for each kind from a table of
 * field rules. A reader looks at one record alone, so it checks types, lengths and choices but not
 * whether a referenced id exists; validateProjectSection does that for the references it needs.
 * Lists of small records inside others, such as metrics and steps, pass through a shared helper
 * that keeps just the known fields.
 */
import {
  anything,
  type FieldRule,
  integerIn,
  listOf,
  oneOf,
  type RulesFor,
  readFields,
  required,
  type Test,
  tableOf,
  text,
} from '../../base/checks';
import { isPlainObject, type PlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { isGraphId } from './graph-id';
import { recordReader } from './record-list';

export interface ProjectSource {
  id: string;
  title: string;
  location: string;
  original: string;
  language: string;
  version: string;
  kind: 'document' | 'observation' | 'calculation';
  /**
   * Any text of up to 40 characters, possibly empty; it isn't parsed as a time. The same holds for
   * the other times in these records.
   */
  at: string;
}

export interface ProjectClaim {
  id: string;
  /**
   * May be empty, and isn't held to the rules for graph ids.
   */
  target: string;
  text: string;
  kind: 'observation' | 'interpretation' | 'assumption' | 'calculation';
  status: 'open' | 'supported' | 'refuted' | 'contested';
  sources: readonly string[];
  /** Claims on which this one depends. */
  depends: readonly string[];
  /** Claims that contradict it. */
  counter: readonly string[];
  reviewedAt: string;
  /**
   * Anything but `true` is read as false, also when the field is missing.
   */
  stale: boolean;
}

export type VariableValue = null | boolean | string | number;

export interface ProjectVariable {
  id: string;
  value: VariableValue;
  unit: string;
  measurement: string;
  source: string;
  origin: 'observed' | 'assumed' | 'calculated';
}

export interface ProjectFrame {
  id: string;
  title: string;
  revision: number;
  goals: string;
  constraints: string;
  metrics: readonly ProjectMetric[];
}

interface ProjectMetric {
  variable: string;
  target: number;
  /**
   * Greater than zero; a scale of 0 is refused.
   */
  scale: number;
  /**
   * Zero is allowed, negative weights aren't.
   */
  weight: number;
}

export interface ProjectDecision {
  id: string;
  title: string;
  alternatives: readonly ProjectAlternative[];
  /**
   * Id of one of the alternatives, or empty while none is chosen.
   */
  selected: string;
  reason: string;
  approvedAt: string;
  reviewAt: string;
  outcome: string;
  observedAt: string;
  claims: readonly string[];
}

interface ProjectAlternative {
  id: string;
  text: string;
  expected: string;
}

export interface ProjectProgram {
  id: string;
  title: string;
  source: string;
}

export interface ProgramRun {
  id: string;
  at: string;
  mode: 'preview' | 'apply';
  source: string;
  steps: readonly ProgramStep[];
  output: readonly VariableValue[];
  variables: Readonly<Record<string, VariableValue>>;
  frame: string;
  /** Fingerprints of the graph before and after. */
  before: string;
  after: string;
}

export interface ProgramStep {
  line: number;
  tick: number;
  action: string;
  /**
   * Values, unlike the `before` and `after` of a run, which are fingerprints of the graph.
   */
  before: VariableValue;
  after: VariableValue;
}

/** How much of each a project may hold. */
export const PROJECT_LIMITS = {
  programs: 100,
  /** Characters of a program. */
  program: 250_000,
  variables: 1000,
  runs: 20,
  /** Steps in the log of a run, and the values that it prints. */
  steps: 5000,
  output: 200,
} as const;

/**
 * The rule for nearly all fields here: the field must be there and pass the test, or the record is
 * refused as "invalid".
 */
const field = (test: Test): FieldRule => required(test, 'invalid');
const isLongText = text(10_000);
const isTime = text(40);
/**
 * Tests the form of the ids only. An id that is well formed but unknown passes.
 */
const isIdList = listOf(isGraphId, 1000);
const isCount = integerIn(0, Number.MAX_SAFE_INTEGER);

/**
 * Number.isFinite is false for anything that isn't a number, so lists and objects fail here
 * together with NaN and the infinities. Texts may have up to 10,000 characters.
 */
const isValue: Test = (value) =>
  value === null || typeof value === 'boolean' || isLongText(value) || Number.isFinite(value);

/** For small records inside others; unknown fields are dropped. */
const readRecords =
  <T>(rules: RulesFor<T>) =>
  (entries: readonly PlainObject[]): T[] =>
    entries.map((entry) => readFields(entry, rules));

export const readSource = recordReader<ProjectSource>({
  id: field(isGraphId),
  title: field(text(500)),
  location: field(text(2000)),
  original: field(text(20_000)),
  language: field(text(40)),
  version: field(text(150)),
  kind: field(oneOf(['document', 'observation', 'calculation'])),
  at: field(isTime),
});

/**
 * `stale` accepts anything and converts it, so that claims stored without the field can still be
 * read.
 */
export const readClaim = recordReader<ProjectClaim>({
  id: field(isGraphId),
  target: field(text(150)),
  text: field(isLongText),
  kind: field(oneOf(['observation', 'interpretation', 'assumption', 'calculation'])),
  status: field(oneOf(['open', 'supported', 'refuted', 'contested'])),
  sources: field(isIdList),
  depends: field(isIdList),
  counter: field(isIdList),
  reviewedAt: field(isTime),
  stale: required(anything, 'invalid', (stale) => stale === true),
});

export const readVariable = recordReader<ProjectVariable>({
  id: field(isGraphId),
  value: field(isValue),
  unit: field(text(120)),
  measurement: field(text(2000)),
  source: field(text(150)),
  origin: field(oneOf(['observed', 'assumed', 'calculated'])),
});

/**
 * `target` may be any finite number, also a negative one. The casts are sound because
 * Number.isFinite has already ruled out other types.
 */
const METRIC_RULES: RulesFor<ProjectMetric> = {
  variable: field(isGraphId),
  target: field(Number.isFinite),
  scale: field((value) => Number.isFinite(value) && (value as number) > 0),
  weight: field((value) => Number.isFinite(value) && (value as number) >= 0),
};

/**
 * Metrics are first tested as a list of at most 100 plain objects and then read one by one, so
 * METRIC_RULES never meets anything but an object.
 */
export const readFrame = recordReader<ProjectFrame>({
  id: field(isGraphId),
  title: field(text(120)),
  revision: field(isCount),
  goals: field(isLongText),
  constraints: field(isLongText),
  metrics: required(listOf(isPlainObject, 100), 'invalid', readRecords(METRIC_RULES)),
});

const ALTERNATIVE_RULES: RulesFor<ProjectAlternative> = {
  id: field(isGraphId),
  text: field(text(2000)),
  expected: field(text(4000)),
};

/**
 * Ids must be unique within one decision, since `selected` refers to an alternative by id. Two
 * alternatives named "a" give a set of size 1 against a list of 2 and are refused. Different
 * decisions may use the same ids.
 */
const readAlternatives = (entries: readonly PlainObject[]): ProjectAlternative[] => {
  const alternatives = readRecords(ALTERNATIVE_RULES)(entries);
  return new Set(alternatives.map(({ id }) => id)).size === alternatives.length ? alternatives : refuse('duplicate');
};

/**
 * `selected` and `claims` are tested for form only; whether they refer to something that exists is
 * decided once the whole section has been read.
 */
export const readDecision = recordReader<ProjectDecision>({
  id: field(isGraphId),
  title: field(text(500)),
  alternatives: required(listOf(isPlainObject, 30), 'invalid', readAlternatives),
  selected: field(text(150)),
  reason: field(isLongText),
  approvedAt: field(isTime),
  reviewAt: field(isTime),
  outcome: field(isLongText),
  observedAt: field(isTime),
  claims: field(isIdList),
});

/**
 * Used for programs and for the source kept in a run, so any program that can be stored also fits
 * into its run.
 */
const isProgramText = text(PROJECT_LIMITS.program);

export const readProgram = recordReader<ProjectProgram>({
  id: field(isGraphId),
  title: field(text(120)),
  source: field(isProgramText),
});

const STEP_RULES: RulesFor<ProgramStep> = {
  line: field(isCount),
  tick: field(isCount),
  action: field(text(500)),
  before: field(isValue),
  after: field(isValue),
};

/**
 * The table of variables needs graph ids as names and plain values as contents. It holds as many
 * entries as a project may have variables. `frame` may be empty and isn't looked up.
 */
export const readProgramRun = recordReader<ProgramRun>({
  id: field(isGraphId),
  at: field(isTime),
  mode: field(oneOf(['preview', 'apply'])),
  source: field(isProgramText),
  steps: required(listOf(isPlainObject, PROJECT_LIMITS.steps), 'invalid', readRecords(STEP_RULES)),
  output: field(listOf(isValue, PROJECT_LIMITS.output)),
  variables: field(tableOf(isGraphId, isValue, PROJECT_LIMITS.variables)),
  frame: field(text(150)),
  before: field(text(100)),
  after: field(text(100)),
});
