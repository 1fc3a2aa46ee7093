import {
  type FieldRule,
  integerIn,
  listOf,
  oneOf,
  readFields,
  required,
  type Test,
  tableOf,
  text,
} from '../../base/checks';
import { isPlainObject } from '../../base/json';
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
  at: string;
}

export interface ProjectClaim {
  id: string;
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

export interface ProjectMetric {
  variable: string;
  target: number;
  scale: number;
  weight: number;
}

export interface ProjectDecision {
  id: string;
  title: string;
  alternatives: readonly ProjectAlternative[];
  selected: string;
  reason: string;
  approvedAt: string;
  reviewAt: string;
  outcome: string;
  observedAt: string;
  claims: readonly string[];
}

export interface ProjectAlternative {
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
  before: VariableValue;
  after: VariableValue;
}

const field = (name: string, test: Test): FieldRule => required(name, test, 'invalid');
const isLongText = text(10_000);
const isTime = text(40);
const isIdList = listOf(isGraphId, 1000);
const isCount = integerIn(0, Number.MAX_SAFE_INTEGER);

const isValue: Test = (value) =>
  value === null || typeof value === 'boolean' || isLongText(value) || Number.isFinite(value);

/** For small records inside others; unknown fields are dropped. */
const listOfRecords = <T>(name: string, most: number, rules: readonly FieldRule[]): FieldRule =>
  required(name, listOf(isPlainObject, most), 'invalid', (entries: readonly Record<string, unknown>[]) =>
    entries.map((entry) => readFields<T>(entry, rules)),
  );

export const readSource = recordReader<ProjectSource>([
  field('id', isGraphId),
  field('title', text(500)),
  field('location', text(2000)),
  field('original', text(20_000)),
  field('language', text(40)),
  field('version', text(150)),
  field('kind', oneOf(['document', 'observation', 'calculation'])),
  field('at', isTime),
]);

export const readClaim = recordReader<ProjectClaim>([
  field('id', isGraphId),
  field('target', text(150)),
  field('text', isLongText),
  field('kind', oneOf(['observation', 'interpretation', 'assumption', 'calculation'])),
  field('status', oneOf(['open', 'supported', 'refuted', 'contested'])),
  field('sources', isIdList),
  field('depends', isIdList),
  field('counter', isIdList),
  field('reviewedAt', isTime),
  required(
    'stale',
    () => true,
    'invalid',
    (stale) => stale === true,
  ),
]);

export const readVariable = recordReader<ProjectVariable>([
  field('id', isGraphId),
  field('value', isValue),
  field('unit', text(120)),
  field('measurement', text(2000)),
  field('source', text(150)),
  field('origin', oneOf(['observed', 'assumed', 'calculated'])),
]);

export const readFrame = recordReader<ProjectFrame>([
  field('id', isGraphId),
  field('title', text(120)),
  field('revision', isCount),
  field('goals', isLongText),
  field('constraints', isLongText),
  listOfRecords<ProjectMetric>('metrics', 100, [
    field('variable', isGraphId),
    field('target', Number.isFinite),
    field('scale', (value) => Number.isFinite(value) && (value as number) > 0),
    field('weight', (value) => Number.isFinite(value) && (value as number) >= 0),
  ]),
]);

export const readDecision = recordReader<ProjectDecision>([
  field('id', isGraphId),
  field('title', text(500)),
  listOfRecords<ProjectAlternative>('alternatives', 30, [
    field('id', isGraphId),
    field('text', text(2000)),
    field('expected', text(4000)),
  ]),
  required('alternatives', hasOwnIds, 'duplicate'),
  field('selected', text(150)),
  field('reason', isLongText),
  field('approvedAt', isTime),
  field('reviewAt', isTime),
  field('outcome', isLongText),
  field('observedAt', isTime),
  field('claims', isIdList),
]);

function hasOwnIds(alternatives: unknown): boolean {
  const ids = (alternatives as readonly ProjectAlternative[]).map((alternative) => alternative.id);
  return new Set(ids).size === ids.length;
}

const isProgramText = text(250_000);

export const readProgram = recordReader<ProjectProgram>([
  field('id', isGraphId),
  field('title', text(120)),
  field('source', isProgramText),
]);

export const readProgramRun = recordReader<ProgramRun>([
  field('id', isGraphId),
  field('at', isTime),
  field('mode', oneOf(['preview', 'apply'])),
  field('source', isProgramText),
  listOfRecords<ProgramStep>('steps', 5000, [
    field('line', isCount),
    field('tick', isCount),
    field('action', text(500)),
    field('before', isValue),
    field('after', isValue),
  ]),
  field('output', listOf(isValue, 200)),
  field('variables', tableOf(isGraphId, isValue, 1000)),
  field('frame', text(150)),
  field('before', text(100)),
  field('after', text(100)),
]);
