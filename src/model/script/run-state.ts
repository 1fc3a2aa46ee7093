import { isIsoDateOrEmpty } from '../../base/dates';
import { patched } from '../../base/patched';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { FIELD_TOO_LONG } from '../../base/text';
import { flattenBoardTree } from '../board/tree';
import { linkedIds } from '../convert/project-ids';
import { INVALID_DATE } from '../graph/graph-records';
import { PROJECT_LIMITS, type ProgramStep, type ProjectVariable, type VariableValue } from '../graph/project-records';
import { projectSectionOf } from '../graph/project-section';
import type { ProjectGraph } from '../graph/types';
import { type Correction, fieldCorrection, nameCorrection, valueCorrection } from './corrections';
import { fieldRule, isDefinedField, isElementField, readElementField } from './element-fields';
import { evaluateExpression, TRUTH } from './expression';
import { type GraphDraft, openDraft } from './graph-draft';
import { setNodeStatus } from './graph-edits';
import {
  type Assignment,
  fail,
  PROGRAM_LIMITS,
  type ProgramErrorCode,
  type ProgramFunction,
  type ProgramInstruction,
  type ProgramPlace,
} from './program';

/** The state of a running program. */
export interface RunState {
  draft: GraphDraft;
  /** Ids of the elements that nobody may change. */
  locked: ReadonlySet<string>;
  variables: Map<string, VariableValue>;
  rules: Map<string, Rule>;
  functions: Map<string, ProgramFunction>;
  steps: ProgramStep[];
  output: VariableValue[];
  tick: number;
  operations: number;
  /** Ids of the programs that are being imported, outermost first. */
  importing: readonly string[];
  /** Parsed programs by their text, since one may be imported thousands of times. */
  parsed: Map<string, readonly ProgramInstruction[]>;
}

export interface Rule {
  place: ProgramPlace;
  when: unknown;
  assignment: Assignment;
}

export function startRun(graph: ProjectGraph): RunState {
  return {
    draft: openDraft(graph),
    locked: lockedIds(graph),
    variables: variablesOf(graph),
    rules: new Map(),
    functions: new Map(),
    steps: [],
    output: [],
    tick: 0,
    operations: 0,
    importing: [],
    parsed: new Map(),
  };
}

function lockedIds(graph: ProjectGraph): ReadonlySet<string> {
  const { canvas } = projectSectionOf(graph);
  if (!canvas) return new Set();
  const { nodes } = linkedIds(graph);
  const locked = flattenBoardTree(canvas).filter(({ node }) => node.locked);
  return new Set(locked.flatMap(({ node, board }) => nodes.get(board.id)?.get(node.id) ?? []));
}

/** The stored variables of a graph. */
export function variablesOf({ project }: ProjectGraph): Map<string, VariableValue> {
  return new Map(project?.variables.map(({ id, value }) => [id, value]));
}

/** Stores the variables in the graph. */
export function storeVariables(
  { draft: { graph }, variables }: RunState,
  originOf: (id: string) => ProjectVariable['origin'] | undefined = () => undefined,
): void {
  const project = projectSectionOf(graph);
  const stored = new Map(project.variables.map((variable) => [variable.id, variable]));
  const next = Array.from(variables, ([id, value]): ProjectVariable => {
    const usual: ProjectVariable = { id, value, unit: '', measurement: '', source: '', origin: 'assumed' };
    const variable = stored.get(id) ?? usual;
    return patched(variable, { value, origin: originOf(id) ?? variable.origin });
  });
  graph.project = patched(project, { variables: reuseIfEqual(project.variables, next) });
}

export function count(run: RunState, place: ProgramPlace): void {
  run.operations += 1;
  if (run.operations > PROGRAM_LIMITS.operations || run.steps.length >= PROJECT_LIMITS.steps) fail('limit', place);
}

export function log(
  run: RunState,
  { line }: ProgramPlace,
  action: string,
  before: VariableValue,
  after: VariableValue,
): void {
  run.steps.push({ line, tick: run.tick, action, before, after });
}

export function evaluate(run: RunState, place: ProgramPlace, expression: unknown): VariableValue {
  const { draft, variables, functions } = run;
  const found = <T>(value: T | undefined, code: ProgramErrorCode, correct: () => Correction): T =>
    value === undefined ? fail(code, place, { correction: correct() }) : value;
  return evaluateExpression(expression, {
    place,
    variable: (name) => found(variables.get(name), 'unknown', () => nameCorrection(variables, name)),
    field: (element, field) =>
      found(readElementField(draft.nodes.get(element), field), 'unknown', () => fieldCorrection(draft, element, field)),
    function: (name) => found(functions.get(name), 'function', () => nameCorrection(functions, name)),
    count: () => count(run, place),
  });
}

/** Evaluates a condition; null when the result is unknown. */
export function decide(run: RunState, place: ProgramPlace, condition: unknown): boolean | null {
  const answer = evaluate(run, place, condition);
  if (answer === null) log(run, place, 'UNKNOWN', null, null);
  return answer === null || typeof answer === 'boolean' ? answer : fail('type', place, { correction: TRUTH });
}

export function assign(
  run: RunState,
  place: ProgramPlace,
  { target, field }: Omit<Assignment, 'value'>,
  value: VariableValue,
): void {
  count(run, place);
  if (field !== '') {
    const before = setElementField(run, place, target, field, value);
    log(run, place, `${target}.${field}`, before, value);
    return;
  }
  const before = run.variables.get(target);
  if (before === undefined) fail('unknown', place, { correction: nameCorrection(run.variables, target) });
  run.variables.set(target, value);
  log(run, place, target, before, value);
}

/** Returns the previous value. */
function setElementField(
  { draft, locked }: RunState,
  place: ProgramPlace,
  id: string,
  field: string,
  value: VariableValue,
): VariableValue {
  const node = draft.nodes.get(id);
  if (!node || !isElementField(field)) return fail('field', place, { correction: fieldCorrection(draft, id, field) });
  if (isDefinedField(node, field)) fail('definition', place);
  if (locked.has(id)) fail('locked', place);
  const { fits, longest = Number.POSITIVE_INFINITY } = fieldRule(field);
  if (typeof value === 'string' && value.length > longest) fail('type', place, { message: FIELD_TOO_LONG });
  if (!fits(value)) fail('type', place, { correction: valueCorrection(field, value) });
  if (field === 'date' && !isIsoDateOrEmpty(value)) {
    fail('type', place, { message: INVALID_DATE, correction: valueCorrection(field, value) });
  }
  const before = node[field] ?? null;
  if (field === 'status') setNodeStatus(draft, id, value as typeof node.status, '', 'RUV/1');
  else draft.nodes.set(id, { ...node, [field]: value });
  return before;
}
