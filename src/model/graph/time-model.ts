import type { ProjectVariable } from './project-section';

export const TIME_UNITS = ['s', 'min', 'h', 'day'] as const;

export type TimeUnit = (typeof TIME_UNITS)[number];

/** How the project's variables change by themselves. All times are in `unit`. */
export interface TimeModel {
  version: 1;
  unit: TimeUnit;
  /** Time already simulated. */
  elapsed: number;
  levels: readonly TimeLevel[];
  effects: readonly TimeEffect[];
  aggregates: readonly TimeAggregate[];
}

/** A level owns the variables that it lists; no other level may list them. */
export interface TimeLevel {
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
  amount: number;
  interval: number;
  delay: number;
  /** Null lasts for ever. */
  duration: number | null;
  enabled: boolean;
  source: string;
  condition: TimeCondition;
}

export interface TimeCondition {
  variable: string;
  operator: 'always' | 'gte' | 'lte';
  value: number;
}

/** The target is the sum of the inputs times the factor. */
export interface TimeAggregate {
  id: string;
  level: string;
  target: string;
  inputs: readonly string[];
  factor: number;
  unit: string;
}

/** One simulation: what went in, and every change it made. */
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
