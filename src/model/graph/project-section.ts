/*
 * Validates everything that a project stores beside its elements and relations. Lists are read
 * first and indexed by id, then come the optional models, some of which need the variables, and
 * after that the links. Only then are references between the records compared, as this needs the
 * complete indexes. The result is memoized, and unchanged parts keep their identity, so validating
 * a section again after a small edit costs little.
 */
import { integerIn, listOf, required, text } from '../../base/checks';
import { isPlainObject, type PlainObject, withChecked } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';
import type { BoardDocument, BoardEdge } from '../board/types';
import { type FunctionBlockBinding, validateFunctionBlocks } from './function-blocks';
import { isGraphId } from './graph-id';
import {
  PROJECT_LIMITS,
  type ProgramRun,
  type ProjectClaim,
  type ProjectDecision,
  type ProjectFrame,
  type ProjectProgram,
  type ProjectSource,
  type ProjectVariable,
  readClaim,
  readDecision,
  readFrame,
  readProgram,
  readProgramRun,
  readSource,
  readVariable,
} from './project-records';
import { indexById, readList, recordReader } from './record-list';
import { type TimeModel, validateDynamics } from './time-model';
import { TIME_RUN_LIMITS, type TimeRun, validateTimeRun } from './time-run';
import { validateWordModel, type WordModel } from './word-model';

/** The parts of a project beyond its elements and relations. Unknown fields are kept. */
export interface ProjectSection {
  version: 1;
  /** Number of the stored version. */
  revision: number;
  /**
   * Each of the four texts must be present but may be empty.
   */
  context: ProjectContext;
  sources: readonly ProjectSource[];
  claims: readonly ProjectClaim[];
  variables: readonly ProjectVariable[];
  frames: readonly ProjectFrame[];
  decisions: readonly ProjectDecision[];
  programs: readonly ProjectProgram[];
  runs: readonly ProgramRun[];
  /** Maps graph ids to places on the boards. */
  links: Readonly<Record<string, ProjectLink>>;
  /**
   * At most 1000 graph ids.
   */
  dismissed: readonly string[];
  dynamics?: TimeModel;
  vanta?: WordModel;
  functionBlocks?: readonly FunctionBlockBinding[];
  timeRuns?: readonly TimeRun[];
  /** The board tree from which the graph was made; missing while the boards are in use. */
  canvas?: BoardDocument;
  /**
   * validateProjectSection doesn't look into this; it is carried over like an unknown field.
   */
  extensions?: { edgePresentation?: Readonly<Record<string, BoardEdge>> };
}

interface ProjectContext {
  question: string;
  boundary: string;
  period: string;
  observer: string;
}

export interface ProjectLink {
  /**
   * Both names have 1 to 150 characters. They need not be valid graph ids: `local` may be
   * "ORDNUNG", which is reserved among those.
   */
  board: string;
  local: string;
}

/**
 * Makes new lists and objects on each call, so two empty sections share nothing.
 */
export function emptyProjectSection(): ProjectSection {
  return {
    version: 1,
    revision: 0,
    context: { question: '', boundary: '', period: '', observer: '' },
    sources: [],
    claims: [],
    variables: [],
    frames: [],
    decisions: [],
    programs: [],
    runs: [],
    links: {},
    dismissed: [],
  };
}

/**
 * The empty section isn't stored in the graph. Without a project, two calls return different
 * objects, so the result can't be compared by identity.
 */
export function projectSectionOf(graph: { project?: ProjectSection }): ProjectSection {
  return graph.project ?? emptyProjectSection();
}

const readContext = recordReader<ProjectContext>({
  question: required(text(10_000), 'invalid'),
  boundary: required(text(10_000), 'invalid'),
  period: required(text(500), 'invalid'),
  observer: required(text(500), 'invalid'),
});

/** The board tree in `canvas` isn't checked here: it has a validator of its own, and may be very large. */
export const validateProjectSection: (value: unknown) => ProjectSection = memoizeValidator((value) => {
  // Only these members lead to "project-version". Lists that are missing are refused further down
  // with codes of their own.
  if (!isPlainObject(value) || value.version !== 1 || !isPlainObject(value.context) || !isPlainObject(value.links)) {
    return refuse('project-version');
  }
  const sources = readList(value.sources, 1000, readSource);
  // Building an index also refuses duplicate ids, which is why the lists whose index isn't used
  // later are indexed too.
  const sourceById = indexById(sources);
  const claims = readList(value.claims, 1000, readClaim);
  const claimById = indexById(claims);
  // Must be read before `dynamics` and `functionBlocks`, whose validators receive the checked
  // variables.
  const variables = readList(value.variables, PROJECT_LIMITS.variables, readVariable);
  const variableById = indexById(variables);
  const frames = readList(value.frames, 100, readFrame);
  indexById(frames);
  const decisions = readList(value.decisions, 1000, readDecision);
  indexById(decisions);
  const programs = readList(value.programs, PROJECT_LIMITS.programs, readProgram);
  indexById(programs);
  const runs = readList(value.runs, PROJECT_LIMITS.runs, readProgramRun);
  indexById(runs);

  const { dynamics, vanta, functionBlocks, timeRuns, canvas } = value;
  // Filled only with members that exist, so that the result has no keys with the value undefined.
  const present: Partial<ProjectSection> = {};
  if (dynamics !== undefined) present.dynamics = validateDynamics(dynamics, variables);
  if (vanta !== undefined) present.vanta = validateWordModel(vanta);
  if (functionBlocks !== undefined) present.functionBlocks = validateFunctionBlocks(functionBlocks, variables);
  if (timeRuns !== undefined) present.timeRuns = readList(timeRuns, TIME_RUN_LIMITS.runs, validateTimeRun, 'time-run');
  if (canvas !== undefined) present.canvas = canvas as BoardDocument;
  const links = readLinks(value.links);

  const isSource = (id: string) => sourceById.has(id);
  const isClaim = (id: string) => claimById.has(id);
  // Empty lists pass, and an empty `source` or `selected` means that there is no reference. With
  // the claims "a" and "b", a claim that lists "c" under `counter` makes the whole section fail.
  const isSound =
    claims.every((claim) => claim.sources.every(isSource) && [...claim.depends, ...claim.counter].every(isClaim)) &&
    variables.every(({ source }) => source === '' || isSource(source)) &&
    frames.every((frame) => frame.metrics.every(({ variable }) => variableById.has(variable))) &&
    decisions.every(({ selected, alternatives, claims: reasons }) => {
      return (selected === '' || alternatives.some(({ id }) => id === selected)) && reasons.every(isClaim);
    });
  if (!isSound) refuse('reference');

  // Stays behind the check of references: if both fail, "reference" is reported, and a test relies
  // on this.
  if (!integerIn(0, Number.MAX_SAFE_INTEGER)(value.revision) || !listOf(isGraphId, 1000)(value.dismissed)) {
    refuse('invalid');
  }
  // The checked members replace those of the input, whose other fields and order of members are
  // kept.
  return withChecked<ProjectSection>(value, {
    ...present,
    version: 1,
    revision: value.revision as number,
    context: readContext(value.context),
    sources,
    claims,
    variables,
    frames,
    decisions,
    programs,
    runs,
    links,
    dismissed: value.dismissed as readonly string[],
  });
});

const isPlaceId = text(150, 1);

/** There are thousands of small links: valid ones are kept as they are, and only the table is cached. */
const readLinks = memoizeValidator((value): Readonly<Record<string, ProjectLink>> => {
  // The cast holds because validateProjectSection has already made sure that this is a plain
  // object.
  const links = value as PlainObject;
  // Starts as the input itself and is copied only when a link has to change, so a table without
  // extra fields is returned as it is.
  let result = links as Record<string, ProjectLink>;
  for (const id of Object.keys(links)) {
    const link = links[id];
    if (!isPlainObject(link) || !isGraphId(id) || !isPlaceId(link.board) || !isPlaceId(link.local)) {
      return refuse('invalid');
    }
    // Both names were found valid above, so two keys mean that there is nothing else. A link with
    // a `note` has three and is rebuilt without it.
    if (Object.keys(link).length === 2) continue;
    // Copies the table before the first change, and just once, since `result` differs from `links`
    // afterwards. The input is never written to.
    if (result === links) result = { ...result };
    result[id] = { board: link.board as string, local: link.local as string };
  }
  return result;
});
