/*
 * Tests that a graph survives being written as order lines and read back, that lines applied to an
 * open draft give the same graph as reading the whole text, and that errors carry a code and a
 * line. A draft goes through openDraft, applyOrderLines and closeDraft in that order. Some faults
 * show only at closing, and the premises that applyOrderLines returned then tell which line caused
 * them.
 */
import { describe, expect, test } from 'vitest';
import { randomProject } from '../../testing/random-project';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { createGraph } from '../graph/create-graph';
import { validateGraph } from '../graph/validate-graph';
import { closeDraft, openDraft } from './graph-draft';
import { contentLines } from './line-form';
import { applyOrderLines, GraphTextError, readGraphText } from './read-order-text';
import { writeGraphText } from './write-order-text';

/**
 * Collects what could break the line format: quotes, `->`, `:` and line breaks inside texts, an id
 * with a dot and a space, an id that every plain object inherits (`toString`), and members called
 * `own` at each level that must come back unchanged.
 */
const withExtras = validateGraph({
  ...createGraph('Zwei "Dinge"\u2028'),
  own: { of: 'graph' },
  nodes: [
    { id: 'a.b c', label: 'A -> B : "C"', own: [1, null] },
    { id: 'toString', label: 'Zeile\nzwei', notes: '#', from: 'nowhere' },
  ],
  relations: [{ id: 'r', from: 'a.b c', to: 'toString', label: '=', own: true, flowPort: 'out' }],
  structure: {
    version: 1,
    own: 'structure',
    orders: [{ id: 'o', parent: '', title: 'O', boundary: '', x: 1, y: 2, own: 0.1 }],
    memberships: { 'a.b c': 'o', toString: '' },
    conditions: [],
    events: [],
    perspectives: [],
  },
});

describe('a written graph is read as the same graph', () => {
  test.each([
    ['with members that no line names', withExtras],
    ['made from boards', boardTreeToGraph(randomProject(7, 60))],
  ])('%s', (_, graph) => {
    expect(readGraphText(writeGraphText(graph))).toEqual(graph);
    // Here the text is written with `false` and read with the graph itself as the previous one,
    // and nothing may be lost either.
    expect(readGraphText(writeGraphText(graph, false), graph)).toEqual(graph);
    // JSON is accepted in place of lines, and nothing of the empty previous graph may leak into
    // the result.
    expect(readGraphText(JSON.stringify(graph), createGraph())).toEqual(graph);
  });
});

const HEAD = 'ORDNUNG Neu\nELEMENT a "A"\nELEMENT b "B"\n';

test('lines can continue a graph as well as its text', () => {
  const more = `element c "C"
    BINDUNG a->c:"to"
    FELD a.date = "2026-01-02"
    TEILORDNUNG o {"parent":"","title":"O","boundary":"","x":0,"y":0}
    ZUORDNUNG a->o
    ERWEITERUNG b {"own":[1]}`;
  const graph = readGraphText(`${HEAD}BINDUNG a -> b : ""`);
  const draft = openDraft(graph);
  // The premises hold before the draft is closed, because `c`, the relation's target, is added by
  // the same lines.
  expect(applyOrderLines(draft, contentLines(more)).some((premise) => premise.fault())).toBe(false);
  const result = closeDraft(draft);
  expect(result).toEqual(readGraphText(`${writeGraphText(graph)}\n${more}`));
  // Node `b` got a new member, so it must be a new object, with the graph that the draft was
  // opened from left alone. The untouched first relation must stay the same object.
  expect(result.nodes[1]).not.toBe(graph.nodes[1]);
  expect(result.relations.map(({ id }) => id)).toEqual(['relation-0', 'relation-1']);
  expect(result.relations[0]).toBe(graph.relations[0]);
});

test('a new order keeps the project’s id, unless it sets another one', () => {
  const previous = boardTreeToGraph(randomProject(3, 10));
  const { canvas, ...section } = previous.project!;
  expect(readGraphText('ORDNUNG Neu', previous)).toMatchObject({ id: previous.id, title: 'Neu', nodes: [] });
  // The canvas is left out of the PROJEKT line, so it can only come from the previous graph, and
  // as the same object.
  expect(readGraphText(`PROJEKT ${JSON.stringify(section)}\nORDNUNG Neu`, previous).project!.canvas).toBe(canvas);
  expect(readGraphText('ORDNUNG Neu\nFELD ORDNUNG.id = "x"', previous).id).toBe('x');
});

describe('an error contains the line and the reason', () => {
  test.each([
    ['# one\n\nGRUPPE "a" "A"', 'instruction', 3],
    ['ORDNUNG', 'instruction', 1],
    ['ELEMENT a "A"', 'title', 0],
    ['ORDNUNG "offen', 'value', 1],
    ['MASKE andere', 'instruction', 1],
    ['STRUKTUR 2', 'instruction', 1],
    ['PROJEKT {"version":1}', 'value', 1],
    [`${HEAD}ELEMENT a "A"`, 'duplicate', 4],
    [`${HEAD}ELEMENT ORDNUNG "A"`, 'duplicate', 4],
    [`${HEAD}BINDUNG a a -> b : "x"`, 'duplicate', 4],
    [`${HEAD}ELEMENT c C`, 'instruction', 4],
    [`${HEAD}FELD c.kind = "x"`, 'unknown', 4],
    [`${HEAD}FELD constructor.kind = "x"`, 'unknown', 4],
    [`${HEAD}FELD a.Kind = "x"`, 'field', 4],
    [`${HEAD}FELD a.label = "x"`, 'field', 4],
    [`${HEAD}FELD a.kind "x"`, 'field', 4],
    [`${HEAD}FELD a.kind = x`, 'value', 4],
    [`${HEAD}ERWEITERUNG a {"label":"x"}`, 'field', 4],
    [`${HEAD}ERWEITERUNG ORDNUNG {"constructor":"x"}`, 'value', 4],
    [`${HEAD}TEILORDNUNG o {"id":"o"}`, 'value', 4],
    [`${HEAD}TEILORDNUNG o []`, 'value', 4],
    [`${HEAD}ZUORDNUNG a -> ""\nSTRUKTUR 1`, 'duplicate', 5],
    [`${HEAD}ZUORDNUNG a -> ""\nZUORDNUNG a -> ""`, 'duplicate', 5],
    [`${HEAD}ZUORDNUNG __proto__ -> ""`, 'duplicate', 4],
  ])('%s', (text, code, line) => {
    let error: unknown;
    try {
      readGraphText(text);
    } catch (thrown) {
      error = thrown;
    }
    // If nothing was thrown, `error` is still undefined and this fails.
    expect(error).toBeInstanceOf(GraphTextError);
    expect(error).toMatchObject({ code, line });
  });
});

test.each([
  ['BINDUNG a -> c : "x"', 'unknown'],
  ['ZUORDNUNG a -> o', 'unknown'],
  ['FELD a.date = "2026-02-30"', 'value'],
])('%s is only detected at the end', (text, code) => {
  const draft = openDraft(readGraphText(HEAD));
  // The second line is valid and follows the faulty one, which shows that applying goes on after a
  // reference to a missing element or order, or a day that February doesn't have.
  const premises = applyOrderLines(draft, contentLines(`${text}\nFELD a.kind = "x"`));
  expect(() => closeDraft(draft)).toThrow();
  expect(premises.find((premise) => premise.fault())).toMatchObject({ line: 1, code });
});
