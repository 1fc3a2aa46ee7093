import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { emptyProjectSection } from './project-section';
import { emptyStructure } from './structure';
import { readHistory, validateGraph } from './validate-graph';

const nodes = [
  { id: 'a', label: 'A' },
  { id: 'b', label: 'B' },
];
const relations = [{ id: 'r', from: 'a', to: 'b' }];
const graph = { nodes, relations };
const node = (fields: object) => ({ nodes: [{ id: 'a', label: 'A', ...fields }], relations: [] });

test('a minimal file gets default values, and keeps unknown fields', () => {
  const file = {
    mood: 'calm',
    nodes: [{ id: 7, label: 'A', kind: 'task', x: 25_000, y: 'far', colour: 'red' }, nodes[1]],
    relations: [{ from: 7, to: 'b', label: '', factors: [1] }],
  };
  const read = validateGraph(file);
  const evidence = { source: 'Import', confidence: null, status: 'unresolved' };
  const common = { notes: '', status: 'offen', date: '', priority: 'normal', group: '' };
  const id = expect.stringMatching(/^[\da-f-]{36}$/);
  expect(read).toEqual({
    version: 1,
    id,
    title: 'Importierte Ordnung',
    mood: 'calm',
    nodes: [
      {
        ...common,
        id: '7',
        label: 'A',
        kind: 'task',
        x: 10_000,
        y: 46,
        colour: 'red',
        evidence: { ...evidence, location: 'Element 1' },
      },
      {
        ...common,
        id: 'b',
        label: 'B',
        kind: 'Element',
        x: 20,
        y: 20,
        evidence: { ...evidence, location: 'Element 2' },
      },
    ],
    relations: [
      {
        id,
        from: '7',
        to: 'b',
        label: 'verbunden mit',
        effect: '',
        factors: [1],
        evidence: { ...evidence, location: 'Beziehung 1' },
      },
    ],
    history: [],
  });
  expect(validateGraph(read)).toBe(read);
  expect(validateGraph(structuredClone(read))).toEqual(read);
  const next = validateGraph({ ...read, title: 'B', nodes: [read.nodes[0], { ...read.nodes[1], notes: 'new' }] });
  expect(next.nodes[0]).toBe(read.nodes[0]);
  expect(next.relations).toBe(read.relations);
});

test('a definition determines the texts of its node', () => {
  const word = { dataset: 'de-0.2', entry: 1, word: 'gehen', form: 'gehen', pos: 'verb', sense: 0, senseLabel: '' };
  const dictra = { ...word, meaning: 'zu Fuß', excerpt: false };
  const read = validateGraph(node({ dictra })).nodes[0];
  expect(read).toMatchObject({ label: 'gehen', notes: 'zu Fuß', kind: 'effect', definitionLocale: 0 });
  expect(read?.evidence.source).toBe('https://de.wiktionary.org/wiki/gehen#Deutsch');
});

const structure = { ...emptyStructure(), orders: [{ id: 'o', parent: '', title: 'O', boundary: '', x: 0, y: 0 }] };
const note = (id: string, annotationOf: string) => ({ id, label: id, annotationOf });
const project = (fields: object) => ({ ...graph, structure, project: { ...emptyProjectSection(), ...fields } });
const dynamics = { version: 1, unit: 's', elapsed: 0, levels: [], effects: [], aggregates: [] };
const level = { id: 'l', order: 'o', title: '', question: '', variables: ['v'], rhythm: null };
const variable = { id: 'v', value: 1, unit: '', measurement: '', source: '', origin: 'observed' };
const effect = {
  ...{ id: 'e', relation: 'r', level: 'l', target: 'v', unit: '', mode: 'rate', amount: 1, interval: 1, delay: 0 },
  ...{ duration: null, enabled: true, source: '', condition: { variable: '', operator: 'always', value: 0 } },
};
const time = (levelChanges: object, effectChanges: object) =>
  project({
    variables: [variable],
    dynamics: { ...dynamics, levels: [{ ...level, ...levelChanges }], effects: [{ ...effect, ...effectChanges }] },
  });
const entry = { id: 'w', kind: 'element', form: 'W', meaning: '', context: 'o', source: '', aliases: [] };
const words = (context: string) => project({ vanta: { version: 1, entries: [{ ...entry, context }], utterances: [] } });

const NO_GRAPH = 'Die Datei enthält keinen RuvLocal-Graphen.';
const TOO_LONG = 'Ein Feld überschreitet seine Zeichenbegrenzung. Es wurden keine Inhalte gekürzt.';
const TOO_LARGE = 'Maximal 4.000 Elemente und 32.000 Beziehungen pro Projekt.';

test.each<[unknown, string]>([
  [null, NO_GRAPH],
  [{ nodes }, NO_GRAPH],
  [{ ...graph, version: 2 }, 'Diese Graph-Version wird nicht unterstützt.'],
  [{ nodes: Array(4001), relations }, TOO_LARGE],
  [{ nodes, relations: Array(32_001) }, TOO_LARGE],
  [{ ...graph, nodes: [nodes[0], { id: 'b', label: '' }] }, 'Element 2: ID oder Name fehlt.'],
  [node({ label: 'x'.repeat(121) }), TOO_LONG],
  [{ ...graph, nodes: [...nodes, nodes[0]] }, 'Doppelte oder reservierte Element-ID: a'],
  [node({ id: 'ORDNUNG' }), 'Doppelte oder reservierte Element-ID: ORDNUNG'],
  [node({ date: '2024-02-30' }), 'Das Datum ist ungültig.'],
  [node({ customElement: 1 }), 'element-schema'],
  [node({ annotationOf: 'b' }), 'note-anchor'],
  [node({ annotationOrder: 'o' }), 'note-anchor'],
  [{ nodes: [...nodes, { ...note('n', 'a'), annotationOrder: '' }], relations }, 'note-anchor'],
  [{ nodes: [...nodes, note('n', 'm'), note('m', 'n')], relations }, 'note-anchor'],
  [{ nodes, relations: [...relations, { from: 'a', to: 'x' }] }, 'Beziehung 2 verweist auf ein unbekanntes Element.'],
  [{ nodes, relations: [{ ...relations[0], flowPort: '1st' }] }, 'block-port'],
  [{ nodes, relations: [{ ...relations[0], id: 'b' }] }, 'Doppelte oder reservierte Beziehungs-ID.'],
  [{ ...graph, history: Array(201) }, 'Maximal 200 Verlaufseinträge.'],
  [time({ order: 'x' }, {}), 'dynamics-order'],
  [time({}, { relation: 'x' }), 'dynamics-relation'],
  [words('x'), 'word-context'],
])('refuses %o', (value, message) => {
  expect(outcome(() => validateGraph(value))).toBe(message);
});

test('references of notes, orders, time effects and words are resolved', () => {
  const notes = [note('n', 'm'), note('m', 'a'), { id: 'k', label: 'k', annotationOrder: '' }];
  for (const value of [{ nodes: [...nodes, ...notes], relations }, time({}, {}), words('o')]) {
    expect(outcome(() => validateGraph(value))).toBeTypeOf('object');
  }
});

test('invalid history entries are dropped', () => {
  const history = readHistory([{ at: '1', text: 'a', by: 'x' }, 'b', null]);
  expect(history).toEqual([{ at: '1', text: 'a' }]);
  expect(readHistory(history)).toBe(history);
  expect(readHistory('none')).toEqual([]);
});
