import type { BoardDocument, BoardEdge } from '../board/types';
import type { FunctionBlockBinding } from './operation';
import type { TimeModel, TimeRun } from './time-model';
import type { WordModel } from './word-model';

/** What a project knows beyond its elements and relations. Fields that no rule names are kept. */
export interface ProjectSection {
  version: 1;
  /** Counts the stored versions. */
  revision: number;
  context: ProjectContext;
  sources: readonly ProjectSource[];
  claims: readonly ProjectClaim[];
  variables: readonly ProjectVariable[];
  frames: readonly ProjectFrame[];
  decisions: readonly ProjectDecision[];
  programs: readonly ProjectProgram[];
  runs: readonly ProgramRun[];
  /** Graph id to the place on the boards. */
  links: Readonly<Record<string, ProjectLink>>;
  dismissed: readonly string[];
  dynamics?: TimeModel;
  vanta?: WordModel;
  functionBlocks?: readonly FunctionBlockBinding[];
  timeRuns?: readonly TimeRun[];
  /** The board tree that the graph was made from; boards in use don't carry it. */
  canvas?: BoardDocument;
  extensions?: { edgePresentation?: Readonly<Record<string, BoardEdge>> };
}

export interface ProjectContext {
  question: string;
  boundary: string;
  period: string;
  observer: string;
}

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
  /** Claims that this one rests on. */
  depends: readonly string[];
  /** Claims that speak against it. */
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
  /** Fingerprints of the graph. */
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

export interface ProjectLink {
  board: string;
  local: string;
}
