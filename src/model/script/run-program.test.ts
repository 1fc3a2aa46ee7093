import { describe, expect, test } from 'vitest';
import { METAMODEL_CONCEPTS } from '../../content/concepts/metamodel-concepts';
import { processorTime } from '../../testing/processor-time';
import { emptyProjectSection, type ProjectSection } from '../graph/project-section';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { EXAMPLE_PROGRAM } from './example-program';
import { graphFingerprint } from './fingerprint';
import { ProgramError } from './program';
import { runProgram } from './run-program';

const node = (id: string, fields: object = {}) => ({ id, label: id, ...fields });

const variable = (id: string, value: number | null) =>
  ({ id, value, unit: '', measurement: '', source: '', origin: 'observed' }) as const;

function project(changes: Partial<ProjectSection> = {}): ProjectGraph {
  return validateGraph({
    id: 'p',
    title: 'P',
    nodes: [node('a', { date: '2026-01-01' }), node('word', { officialDefinitionId: METAMODEL_CONCEPTS[0]!.id })],
    relations: [],
    structure: {
      version: 1,
      orders: [{ id: 'o', parent: '', title: 'O', boundary: '', x: 0, y: 0 }],
      memberships: { a: 'o' },
      conditions: [],
      events: [],
      perspectives: [],
    },
    project: { ...emptyProjectSection(), variables: [variable('n', null), variable('v', 7)], ...changes },
  });
}

const programs = (...sources: string[]) =>
  sources.map((source, index) => ({ id: `p${index}`, title: 'P', source: source.replaceAll('; ', '\n') }));

const run = (source: string, graph = project()) => runProgram(source.replaceAll('; ', '\n'), graph, 'apply');

const value = (op: string, ...args: unknown[]) => JSON.stringify({ op, args });
const of = (name: string) => ({ var: name });

test('the example creates its elements, handles unknown values, and changes nothing as a preview', () => {
  const graph = project();
  const preview = runProgram(EXAMPLE_PROGRAM, graph);
  expect(preview.graph).toBe(graph);
  expect(preview.run).toMatchObject({ mode: 'preview', output: ['offen'], variables: { received: null, v: 7 } });
  expect(preview.run.steps.map(({ line, action }) => [line, action])).toEqual([
    [7, 'STRUCTURE'],
    [8, 'received'],
    [9, 'UNKNOWN'],
  ]);
  expect(preview.run.after).not.toBe(preview.run.before);

  const applied = run(EXAMPLE_PROGRAM, graph);
  expect(applied.run.after).toBe(preview.run.after);
  expect(applied.graph.relations).toMatchObject([{ id: 'handover', from: 'input', to: 'review', label: 'requires' }]);
  expect(applied.graph.structure!.memberships.review).toBe('details');
  expect(applied.graph.project!.runs).toHaveLength(1);
});

test('the fingerprint is the hash of the parts that equal runs share', () => {
  const graph = validateGraph({ title: 'P', nodes: [node('a'), node('b')], relations: [] });
  const hash = [...JSON.stringify({ nodes: graph.nodes, relations: [] })].reduce(
    (sum, letter) => Math.imul(sum ^ letter.charCodeAt(0), 16777619),
    2166136261,
  );
  expect(graphFingerprint(graph)).toBe((hash >>> 0).toString(16));
  const done = 'SET "a".status = "erledigt"';
  expect(run(done).run.after).toBe(run(done).run.after);
});

describe('results of expressions', () => {
  test.each([
    [value('+', of('v'), 1), 8],
    [value('<', of('n'), 1), null],
    [value('==', of('v'), '7'), false],
    [value('==', 3.3000000000000003, 3.3), true],
    [value('>=', 0.7999999999999999, 0.8), true],
    [value('and', of('n'), false), false],
    [value('and', of('n'), true), null],
    [value('or', of('n'), true), true],
    [value('and'), true],
    [value('or'), false],
    [value('not', null), null],
    [value('known', of('n')), false],
    ['{"field":["a","date"]}', '2026-01-01'],
    ['{"field":["a","personalNotes"]}', null],
    ['{"call":"twice","args":[{"var":"v"}]}', 14],
  ])('%s', (expression, result) => {
    const twice = `FUNCTION "twice" {"params":["x"],"body":${value('*', of('x'), 2)}}`;
    expect(run(`${twice}; PRINT ${expression}`).run.output).toEqual([result]);
  });
});

const sets = (target: string, from: unknown, id: string) =>
  `RULE "${id}" ${JSON.stringify({ when: true, set: { target, field: '', value: from } })}`;

describe('an error contains its line and code', () => {
  test.each([
    ['PRINT 1; PRINT {"var":"toString"}', 'unknown', 2],
    ['PRINT {"field":["a","group"]}', 'unknown', 1],
    ['PRINT [1]', 'expression', 1],
    ['PRINT {"op":1,"args":[]}', 'expression', 1],
    [`PRINT ${value('+', 1)}`, 'arity', 1],
    [`PRINT ${value('+', 1, '1')}`, 'type', 1],
    [`PRINT ${value('and', 1)}`, 'type', 1],
    [`PRINT ${value('/', 1, 0)}`, 'division', 1],
    [`PRINT ${value('*', 1e200, 1e200)}`, 'number', 1],
    [`PRINT ${value('constructor', 1, 1)}`, 'operator', 1],
    ['PRINT {"call":"f","args":[]}', 'function', 1],
    ['FUNCTION "f" {"params":[],"body":{"call":"f","args":[]}}; PRINT {"call":"f","args":[]}', 'limit', 2],
    ['LET "__proto__" = 1', 'variable', 1],
    ['SET "new" = 1', 'unknown', 1],
    ['SET "a".group = ""', 'field', 1],
    ['SET "gone".label = "x"', 'field', 1],
    ['SET "a".status = "open"', 'type', 1],
    ['SET "a".date = "2026-02-30"', 'type', 1],
    ['SET "a".label = " "', 'type', 1],
    ['SET "word".label = "x"', 'definition', 1],
    ['WHEN 1 THEN SET "v" = 1', 'type', 1],
    [`${sets('v', 1, 'r')}; ${sets('v', 1, 'r')}`, 'rule', 2],
    [`${sets('v', 1, 'r')}; ${sets('v', 2, 's')}; STEP 1`, 'conflicting-rules', 2],
    ['STEP 60; STEP 41', 'limit', 2],
    ['ASSERT {"var":"n"}', 'assertion', 1],
    ['IMPORT "gone"', 'import', 1],
    ['FLOW {"duration":0,"step":1}', 'time-model', 1],
    ['MOVE "a" -> "gone"', 'structure', 1],
  ])('%s', (source, code, line) => {
    expect(failureOf(source)).toMatchObject({ code, line, imported: undefined });
  });

  test('an impossible date is refused with the message of the graph', () => {
    expect(failureOf('SET "a".date = "2026-02-30"').message).toBe('Das Datum ist ungültig.');
  });

  test('for parts that are nested too deeply', () => {
    const deep = (levels: number): unknown => (levels === 0 ? 1 : { op: 'known', args: [deep(levels - 1)] });
    expect(failureOf(`PRINT ${JSON.stringify(deep(32))}; PRINT ${JSON.stringify(deep(33))}`)).toMatchObject({
      code: 'limit',
      line: 2,
    });
  });

  test('in an imported program, and in a rule from there', () => {
    const graph = project({ programs: programs('# one; PRINT 1 1', 'IMPORT "p0"', sets('v', of('gone'), 'r')) });
    expect(failureOf('PRINT 1; IMPORT "p1"', graph)).toMatchObject({
      code: 'json',
      line: 2,
      imported: { program: 'p0', at: 2 },
    });
    expect(failureOf('IMPORT "p2"; STEP 1', graph)).toMatchObject({
      code: 'unknown',
      line: 1,
      imported: { program: 'p2', at: 1 },
    });
    expect(failureOf('IMPORT "p0"', project({ programs: programs('IMPORT "p0"') })).code).toBe('import');
  });

  test.each([
    ['ELEMENT b "B"; ELEMENT a "A"; FELD b.kind = "x"', 3, 'duplicate', 2],
    ['BINDUNG a -> gone : "x"; # what; ELEMENT b "B"', 3, 'unknown', 1],
  ])('order lines fail together, with the faulty one as cause: %s', (source, line, code, wrong) => {
    const { cause, ...error } = failureOf(source);
    expect(error).toMatchObject({ code: 'structure', line });
    expect(cause).toMatchObject({ code, line: wrong });
  });
});

function failureOf(source: string, graph?: ProjectGraph): ProgramError {
  try {
    run(source, graph);
  } catch (error) {
    if (error instanceof ProgramError) return error;
    throw error;
  }
  throw new Error('It should have failed.');
}

test('a program that is imported thousands of times is parsed once', () => {
  const long = `LET "v" = ${JSON.stringify({ var: 'v', others: Array(40_000).fill(1) })}`;
  const graph = project({ programs: programs(long, 'IMPORT "p0"; '.repeat(900)) });
  const start = processorTime();
  expect(failureOf('IMPORT "p1"; '.repeat(900), graph).code).toBe('limit');
  expect(processorTime() - start).toBeLessThan(5000);
});

test('rules use the values at the beginning of a tick', () => {
  const swap = `LET "x" = 1; LET "y" = 2; ${sets('x', of('y'), 'r')}; ${sets('y', of('x'), 's')}`;
  expect(run(`${swap}; STEP 1`).run.variables).toMatchObject({ x: 2, y: 1 });
  const { steps, variables } = run(`${swap}; STEP 3`).run;
  expect(variables).toMatchObject({ x: 2, y: 1 });
  expect(steps.at(-1)).toEqual({ line: 4, tick: 3, action: 'y', before: 2, after: 1 });
});

test('a changed status becomes an event, and the newest thousand are kept', () => {
  const events = Array.from({ length: 1000 }, (_, index) => ({
    ...{ id: `e${index}`, node: 'a', order: '', perspective: '', note: '' },
    ...{ at: '2026-01-01T00:00:00.000Z', status: 'offen' },
  }));
  const { structure, ...graph } = project();
  const full = validateGraph({ ...graph, structure: { ...structure, events } });
  const after = run('SET "a".status = "offen"; SET "a".status = "erledigt"', full).graph.structure!.events;
  expect(after).toHaveLength(1000);
  expect(after[0]!.id).toBe('e1');
  expect(after.at(-1)).toMatchObject({ node: 'a', order: 'o', status: 'erledigt', note: 'RUV/1', perspective: '' });
});

describe('variables', () => {
  test('are stored with their origin', () => {
    const { variables } = run('SET "v" = 8; LET "w" = 1').graph.project!;
    expect(variables.map(({ id, value, origin }) => [id, value, origin])).toEqual([
      ['n', null, 'observed'],
      ['v', 8, 'calculated'],
      ['w', 1, 'calculated'],
    ]);
  });

  test('survive order lines, but not a new order', () => {
    expect(run('LET "w" = 1; ELEMENT b "B"; PRINT {"var":"w"}').run.output).toEqual([1]);
    expect(run('LET "w" = 1; ordnung Neu; PRINT {"var":"v"}').run.variables).toEqual({ n: null, v: 7 });
  });
});

test('a new order replaces everything, including all records', () => {
  const slots = { window: 's0', condition: 's1', state: 's2', value: 's3', elapsed: 's4' };
  const variables = Object.values(slots).map((id) => variable(id, null));
  const block = {
    version: 1,
    id: 'a',
    template: 'geduld',
    slots,
    timeOrigin: 0,
    clockUnit: 's',
    order: 'x',
    edge: 'y',
  };
  const vanta = {
    version: 1,
    entries: [{ id: 'w', kind: 'element', form: 'W', meaning: '', context: 'o', source: '', aliases: [] }],
    utterances: [],
  };
  const graph = project({ vanta, variables, functionBlocks: [block] } as object);
  const { nodes, structure, project: after } = run('ORDNUNG "Neu"; ELEMENT "b" "B"', graph).graph;
  expect(nodes.map(({ id }) => id)).toEqual(['b']);
  expect(structure).toBeUndefined();
  expect(after!.functionBlocks).toEqual([]);
  expect(after!.vanta!.entries[0]!.context).toBe('');
});
