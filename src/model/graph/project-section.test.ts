/*
 * Builds one small section in which the records refer to each other, and checks that it survives
 * validation with its order and unknown fields intact. The refusal cases then replace single
 * members of that section and expect a certain code. The fixtures depend on each other by id, so
 * renaming one means changing those that point to it.
 */
import { expect, test } from 'vitest';
import { emptyProjectSection, validateProjectSection } from './project-section';

const source = { id: 's', title: '', location: '', original: '', language: '', version: '', kind: 'document', at: '' };
/**
 * Leaves out `stale`, which the reader adds as false.
 */
const claim = {
  id: 'c',
  target: '',
  text: '',
  kind: 'observation',
  status: 'open',
  sources: ['s'],
  depends: [],
  counter: [],
  reviewedAt: '',
};
const variable = { id: 'v', value: 1, unit: '', measurement: '', source: 's', origin: 'observed' };
const metric = { variable: 'v', target: 0, scale: 1, weight: 0 };
const frame = { id: 'f', title: '', revision: 0, goals: '', constraints: '', metrics: [metric] };
const alternative = { id: 'a', text: '', expected: '' };
const decision = {
  id: 'd',
  title: '',
  alternatives: [alternative],
  selected: 'a',
  reason: '',
  approvedAt: '',
  reviewAt: '',
  outcome: '',
  observedAt: '',
  claims: ['c'],
};
/**
 * `input` is no known field of a run. It shows that unknown fields of whole records are kept.
 */
const run = {
  id: 'r',
  at: '',
  mode: 'apply',
  source: '',
  steps: [],
  output: [1],
  variables: { v: 1 },
  frame: '',
  before: '',
  after: '',
  input: { kept: true },
};
const timeRun = {
  from: 0,
  to: 1,
  step: 1,
  unit: 's',
  trace: [],
  input: { variables: [], dynamics: { version: 1, unit: 's', elapsed: 0, levels: [], effects: [], aggregates: [] } },
};
const canvas = { nodes: [] };
/**
 * `extensions` stands first so that the test notices if validation reorders members. The notes
 * marked "dropped" sit in metrics and links, which keep only known fields.
 */
const section = {
  extensions: { edgePresentation: {}, mood: 'kept' },
  ...emptyProjectSection(),
  sources: [source],
  claims: [claim],
  variables: [variable],
  frames: [{ ...frame, metrics: [{ ...metric, note: 'dropped' }] }],
  decisions: [decision],
  runs: [run],
  links: { n: { board: 'b', local: 'ORDNUNG', note: 'dropped' } },
  timeRuns: [timeRun],
  canvas,
};

test('a valid section keeps its members, their order and unknown fields', () => {
  const checked = validateProjectSection(section);
  // Comparing JSON text also compares the order of the members, which toEqual would ignore.
  expect(JSON.stringify(checked)).toBe(
    JSON.stringify({
      ...section,
      claims: [{ ...claim, stale: false }],
      frames: [frame],
      links: { n: { board: 'b', local: 'ORDNUNG' } },
    }),
  );
  // The board tree is handed through as the same object, neither checked nor copied.
  expect(checked.canvas).toBe(canvas);
  expect(validateProjectSection(checked)).toBe(checked);
  // A new revision makes a new section, but parts that didn't change must stay identical, so that
  // they aren't read again.
  const next = validateProjectSection({ ...checked, revision: 1 });
  expect(next.runs).toBe(checked.runs);
  expect(next.extensions).toBe(checked.extensions);
});

// Each change replaces whole members of the section. The 21 runs share one id and are still
// refused with "limit", because the length of a list is checked before its ids. The last row has
// two faults: references are checked before the revision.
test.each([
  ['no links', { links: undefined }, 'project-version'],
  ['no list of what was dismissed', { dismissed: undefined }, 'invalid'],
  ['half a revision', { revision: 1.5 }, 'invalid'],
  ['an unknown source', { claims: [{ ...claim, sources: ['x'] }] }, 'reference'],
  ['an unknown choice', { decisions: [{ ...decision, selected: 'x' }] }, 'reference'],
  [
    'an alternative named twice',
    { decisions: [{ ...decision, alternatives: [alternative, alternative] }] },
    'duplicate',
  ],
  ['a scale of nothing', { frames: [{ ...frame, metrics: [{ ...metric, scale: 0 }] }] }, 'invalid'],
  ['a list as value', { variables: [{ ...variable, value: [] }] }, 'invalid'],
  ['a source named twice', { sources: [source, source] }, 'duplicate'],
  ['21 runs', { runs: new Array(21).fill(run) }, 'limit'],
  ['a simulation without steps', { timeRuns: [{ ...timeRun, step: 0 }] }, 'time-run'],
  ['a simulation that runs back', { timeRuns: [{ ...timeRun, from: 2 }] }, 'time-run'],
  ['a link to nowhere', { links: { n: { board: '', local: 'x' } } }, 'invalid'],
  ['a word model of another version', { vanta: { version: 2 } }, 'word-model'],
  ['a missing source before a faulty revision', { claims: [{ ...claim, sources: ['x'] }], revision: -1 }, 'reference'],
])('%s is refused', (_, change, code) => {
  expect(() => validateProjectSection({ ...section, ...change })).toThrow(code);
});
