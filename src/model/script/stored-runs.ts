import { jsonSize } from '../../base/files/json-size';
import { patched } from '../../base/patched';
import { PROJECT_LIMITS, type ProgramRun } from '../graph/project-records';
import { projectSectionOf } from '../graph/project-section';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { mapEntries } from '../records/map/map-references';

/** A run with its initial graph. */
export type FullRun = ProgramRun & { input?: ProjectGraph };

/** The size of all runs of a project as JSON text, in bytes. */
const LARGEST_LOG = 2 * 1024 * 1024;

/** Adds a run, and removes old ones if there is no space. */
export function appendRun(graph: ProjectGraph, run: FullRun): ProjectGraph {
  const project = projectSectionOf(graph);
  const runs = boundRuns([...project.runs, run].slice(-PROJECT_LIMITS.runs));
  return validateGraph({ ...graph, project: { ...project, runs } });
}

/** Removes the initial graphs, which nothing reads, then the oldest runs, and finally the end of the newest log. */
export function boundRuns(runs: readonly FullRun[]): readonly FullRun[] {
  let kept = mapEntries(runs, (run) => patched(run, { input: undefined }));
  const excess = () => kept.reduce((sum, run) => sum + jsonSize(run), 0) - LARGEST_LOG;
  while (kept.length > 1 && excess() > 0) kept = kept.slice(1);
  return excess() > 0 ? kept.flatMap((run) => shortenLog(run, excess())) : kept;
}

/** A run whose results alone exceed the limit isn't stored. */
function shortenLog(run: FullRun, excess: number): FullRun[] {
  let [length, left] = [run.steps.length, excess];
  for (; length > 0 && left > 0; length -= 1) left -= jsonSize(run.steps[length - 1]) + 1;
  return left > 0 ? [] : [{ ...run, steps: run.steps.slice(0, length) }];
}
