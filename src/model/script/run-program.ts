import { generateId } from '../../base/ids';
import type { ProgramRun } from '../graph/project-records';
import { projectSectionOf } from '../graph/project-section';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { execute } from './execute';
import { graphFingerprint } from './fingerprint';
import { closeDraft } from './graph-draft';
import { parseProgram } from './parse-program';
import { startRun, storeVariables } from './run-state';
import { appendRun, type FullRun } from './stored-runs';

/**
 * Runs a program on a graph. With "apply" it returns the changed graph including the run; otherwise the graph is
 * unchanged.
 */
export function runProgram(
  source: string,
  value: ProjectGraph,
  mode: ProgramRun['mode'] = 'preview',
): { graph: ProjectGraph; run: FullRun } {
  const input = validateGraph(value);
  const state = startRun(input);
  execute(state, parseProgram(source));
  const assigned = new Set(state.steps.map(({ action }) => action));
  storeVariables(state, (id) => (assigned.has(id) ? 'calculated' : undefined));
  const graph = closeDraft(state.draft);
  const run: FullRun = {
    id: generateId(),
    at: new Date().toISOString(),
    mode,
    source,
    input: withoutHistory(input),
    steps: state.steps,
    output: state.output,
    variables: Object.fromEntries(state.variables),
    frame: graph.project?.frames[0]?.id ?? '',
    before: graphFingerprint(input),
    after: graphFingerprint(graph),
  };
  return { graph: mode === 'apply' ? appendRun(graph, run) : input, run };
}

/** The initial graph of a run without boards and previous runs. */
function withoutHistory(graph: ProjectGraph): ProjectGraph {
  const { canvas: _, ...project } = projectSectionOf(graph);
  return { ...graph, project: { ...project, runs: [] } };
}
