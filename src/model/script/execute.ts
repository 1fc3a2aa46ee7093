import { sameJson } from '../../base/reuse-if-equal';
import { isGraphId } from '../graph/graph-id';
import { PROJECT_LIMITS, type VariableValue } from '../graph/project-records';
import { projectSectionOf } from '../graph/project-section';
import { simulateTime } from '../graph/simulate-time';
import type { GraphNode, ProjectGraph } from '../graph/types';
import { GRAPH_LIMITS } from '../graph/validate-graph';
import { placeCorrection } from './corrections';
import { isEqualValue } from './expression';
import { graphFingerprint } from './fingerprint';
import { closeDraft, type GraphDraft, openDraft } from './graph-draft';
import { moveNodeToOrder, orderOf } from './graph-edits';
import type { ContentLine } from './line-form';
import { parseProgram } from './parse-program';
import {
  type Assignment,
  fail,
  PROGRAM_LIMITS,
  ProgramError,
  type ProgramInstruction,
  type ProgramPlace,
} from './program';
import { applyOrderLines, GraphTextError, isTitleLine, newOrder, type Premise } from './read-order-text';
import { assign, count, decide, evaluate, log, type RunState, storeVariables, variablesOf } from './run-state';

const LIMITS = { rules: 100, functions: 100, imports: 8 } as const;

/** Runs the instructions of a text. Consecutive order lines are applied together. */
export function execute(
  run: RunState,
  instructions: readonly ProgramInstruction[],
  imported?: ProgramPlace['imported'],
): void {
  if (run.importing.length > LIMITS.imports) fail('limit', { line: 0, imported });
  let block: ContentLine[] = [];
  const finishBlock = () => {
    if (block.length > 0) applyBlock(run, block, imported);
    block = [];
  };
  for (const instruction of instructions) {
    const place = { line: instruction.line, imported };
    count(run, place);
    if (instruction.kind === 'structural') {
      block.push(instruction);
      continue;
    }
    finishBlock();
    perform(run, place, instruction);
  }
  finishBlock();
}

function applyBlock(run: RunState, lines: readonly ContentLine[], imported: ProgramPlace['imported']): void {
  const place = { line: lines.at(-1)!.line, imported };
  const { source } = run.draft;
  const before = graphFingerprint(closeDraft(run.draft));
  if (lines.some(isTitleLine)) run.draft = newOrder(run.draft.graph);
  else storeVariables(run);
  let premises: readonly Premise[] = [];
  let graph: ProjectGraph;
  try {
    premises = applyOrderLines(run.draft, lines);
    graph = closeDraft(run.draft);
  } catch (cause) {
    if (isTooLarge(run.draft)) fail('structure', place, { cause: new GraphTextError(place.line, 'limit', { cause }) });
    fail('structure', place, { cause: firstFault(premises) ?? cause });
  }
  if (changesLocked(run.locked, source, graph)) fail('locked', place);
  log(run, place, 'STRUCTURE', before, graphFingerprint(graph));
  run.draft = openDraft(graph);
  run.variables = variablesOf(graph);
}

function firstFault(premises: readonly Premise[]): GraphTextError | undefined {
  for (const { line, code, fault } of premises) {
    const details = fault();
    if (details) return new GraphTextError(line, code, details);
  }
  return undefined;
}

function changesLocked(locked: ReadonlySet<string>, before: ProjectGraph, after: ProjectGraph): boolean {
  if (locked.size === 0) return false;
  const nodes = new Map(after.nodes.map((node) => [node.id, node]));
  const isChanged = (node: GraphNode) =>
    !sameJson(nodes.get(node.id), node) || orderOf(after, node.id) !== orderOf(before, node.id);
  return before.nodes.some((node) => locked.has(node.id) && isChanged(node));
}

function isTooLarge({ nodes, relations }: GraphDraft): boolean {
  return nodes.size > GRAPH_LIMITS.nodes || relations.size > GRAPH_LIMITS.relations;
}

type Performed = Exclude<ProgramInstruction, { kind: 'structural' }>;

function perform(run: RunState, place: ProgramPlace, instruction: Performed): void {
  switch (instruction.kind) {
    case 'let':
      declare(run, place, instruction);
      break;
    case 'set':
      assign(run, place, instruction, evaluate(run, place, instruction.value));
      break;
    case 'when':
      if (decide(run, place, instruction.when)) {
        assign(run, place, instruction.assignment, evaluate(run, place, instruction.assignment.value));
      }
      break;
    case 'rule':
      if (run.rules.has(instruction.id) || run.rules.size === LIMITS.rules) fail('rule', place);
      run.rules.set(instruction.id, { place, when: instruction.when, assignment: instruction.assignment });
      break;
    case 'function':
      if (run.functions.has(instruction.id) || run.functions.size === LIMITS.functions) fail('function', place);
      run.functions.set(instruction.id, instruction);
      break;
    case 'flow':
      letTimePass(run, place, instruction.duration, instruction.step);
      break;
    case 'step':
      if (run.tick + instruction.count > PROGRAM_LIMITS.ticks) fail('limit', place);
      for (let tick = 0; tick < instruction.count; tick += 1) applyRules(run);
      break;
    case 'print':
      if (run.output.length === PROJECT_LIMITS.output) fail('limit', place);
      run.output.push(evaluate(run, place, instruction.value));
      break;
    case 'assert':
      if (evaluate(run, place, instruction.value) !== true) fail('assertion', place);
      break;
    case 'import':
      importProgram(run, place, instruction.id);
      break;
    case 'move':
      move(run, place, instruction.target, instruction.order);
      break;
  }
}

function declare(run: RunState, place: ProgramPlace, { target, value }: Assignment): void {
  if (!isGraphId(target)) fail('variable', place);
  const before = run.variables.get(target);
  if (before === undefined && run.variables.size === PROJECT_LIMITS.variables) fail('limit', place);
  const result = evaluate(run, place, value);
  run.variables.set(target, result);
  log(run, place, target, before ?? null, result);
}

/** All rules use the values at the beginning of the tick. */
function applyRules(run: RunState): void {
  run.tick += 1;
  const proposals = new Map<string, VariableValue>();
  const assignments: (() => void)[] = [];
  for (const { place, when, assignment } of run.rules.values()) {
    if (!decide(run, place, when)) continue;
    const value = evaluate(run, place, assignment.value);
    const target = JSON.stringify([assignment.target, assignment.field]);
    const other = proposals.get(target);
    if (other !== undefined && !isEqualValue(other, value)) fail('conflicting-rules', place);
    proposals.set(target, value);
    assignments.push(() => assign(run, place, assignment, value));
  }
  for (const apply of assignments) apply();
}

function letTimePass(run: RunState, place: ProgramPlace, duration: number, step: number): void {
  try {
    storeVariables(run);
    const { project, run: result } = simulateTime(run.draft.graph.project!, duration, step);
    run.draft.graph.project = project;
    run.variables = variablesOf(run.draft.graph);
    for (const { at, target, before, after } of result.trace) {
      count(run, place);
      log(run, place, `TIME ${at} ${target}`, before, after);
    }
  } catch (cause) {
    fail('time-model', place, { cause });
  }
}

function importProgram(run: RunState, place: ProgramPlace, id: string): void {
  const { programs } = projectSectionOf(run.draft.graph);
  const program =
    programs.find((candidate) => candidate.id === id) ??
    fail('import', place, {
      correction: { said: id, right: programs.map(({ title }) => title), isFromList: true },
    });
  if (run.importing.includes(id)) fail('import', place);
  const imported = { program: id, at: place.imported?.at ?? place.line };
  const instructions = run.parsed.get(program.source) ?? parseImported(program.source, imported);
  run.parsed.set(program.source, instructions);
  const { importing } = run;
  run.importing = [...importing, id];
  execute(run, instructions, imported);
  run.importing = importing;
}

function parseImported(source: string, imported: ProgramPlace['imported']): ProgramInstruction[] {
  try {
    return parseProgram(source);
  } catch (error) {
    throw error instanceof ProgramError ? new ProgramError(error.code, { line: error.line, imported }) : error;
  }
}

function move(run: RunState, place: ProgramPlace, element: string, order: string): void {
  const { draft, locked } = run;
  if (locked.has(element)) fail('locked', place);
  const before = orderOf(draft.graph, element);
  try {
    moveNodeToOrder(draft, element, order);
  } catch (cause) {
    fail('structure', place, { cause, correction: placeCorrection(draft, element, order) });
  }
  log(run, place, `${element}.order`, before, order);
}
