import { expect, test } from 'vitest';
import { clockOfNode, dateOfNode, localTime, utcText } from '../../base/dates';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { createNode } from '../board/create';
import type { BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { functionDefinitions } from '../graph/function-definitions';
import type { Evidence } from '../records/evidence';
import { definitionNodeFields, insertNodeByRole } from './definition-nodes';
import { autoNameFromBody, isNodeActiveOn, type NodePatch, patchEdge, patchNode } from './node-patch';
import { patchForDays } from './patch-for-days';

const evidence: Evidence = { source: 'Buch', location: 'S. 4', confidence: 1, status: 'confirmed' };
const moment = utcText(localTime('2026-05-01', '10:00'));
const dated = { start: '2026-05-01', moment, reminderEnabled: true };
const noteFor = { board: 'x' };

test.each<[Partial<BoardNode>, NodePatch, Partial<BoardNode>]>([
  [
    { functionModelId: 'demut', text: 'Demut' },
    { text: 'x', group: 'g' },
    { text: 'Demut', group: 'g' },
  ],
  [{ noteFor }, { noteFor: { board: 'y' }, text: 'x' }, { noteFor, text: 'x' }],
  [{ autoNamed: true }, { body: '\n Eins\nZwei' }, { autoNamed: true, text: 'Eins' }],
  [{ autoNamed: true }, { body: 'Eins', text: 'Zwei' }, { autoNamed: false, text: 'Zwei' }],
  [dated, { start: '2026-05-02' }, { start: '2026-05-02', moment: '', reminderEnabled: false }],
  [dated, { start: '2026-05-02', moment }, { start: '2026-05-02', moment, reminderEnabled: true }],
  [{ ruvEvidence: evidence }, { x: 4 }, { ruvEvidence: evidence }],
  [
    { ruvEvidence: evidence },
    { body: 'neu', source: 'Heft' },
    { ruvEvidence: { source: 'Heft', location: 'Plexa', confidence: null, status: 'unresolved' } },
  ],
  [{ group: 'g', ruvGroup: 'r' }, { group: '' }, { group: '', ruvGroup: '' }],
])('a node with %j that gets %j', (fields, patch, expected) => {
  expect(patchNode(frozen(element('a', fields)), patch)).toMatchObject(expected);
});

test('a connection needs new evidence only when its statement changes', () => {
  const edge = frozen(connection('a', 'b', { ruvEvidence: evidence }));
  expect(patchEdge(edge, { color: '#ffffff' }).ruvEvidence).toBe(edge.ruvEvidence);
  expect(patchEdge(edge, { label: 'neu' }).ruvEvidence).toMatchObject({ location: 'S. 4', status: 'unresolved' });
});

test.each([
  ['  \n', ''],
  ['a'.repeat(65), 'a'.repeat(65)],
  ['a'.repeat(66), `${'a'.repeat(65)}…`],
  [`${'Wort '.repeat(12)}Wortende ganz`, `${'Wort '.repeat(12).trim()}…`],
])('the body %j gives a note the title %j', (body, name) => {
  expect(autoNameFromBody(body)).toBe(name);
});

test('a node is active from its start to its end', () => {
  const node = element('a', { start: '2026-05-01', end: '2026-05-02' });
  const days = ['2026-04-30', '2026-05-01', '2026-05-02', '2026-05-03', ''];
  expect(days.map((day) => isNodeActiveOn(node, day))).toEqual([false, true, true, false, true]);
});

test('definitions get a free place in the column of their role, and are grouped by role', () => {
  const [first, second] = functionDefinitions().filter(({ role }) => role === 'relation');
  const make = (definition = first!, nodes: readonly BoardNode[] = []) =>
    createNode('note', 0, 0, definitionNodeFields(definition, 'en', boardOf('root', nodes)));
  const relation = make();
  expect([relation.x, relation.y]).toEqual([280, 0]);
  expect(make(second ?? first, [relation]).y).toBe(280);
  const order = make(functionDefinitions().find(({ role }) => role === 'order'));
  const plain = element('plain');
  const nodes = insertNodeByRole([order, plain], relation);
  expect(nodes).toEqual([relation, order, plain]);
  expect(validateBoardTree(boardOf('root', nodes)).nodes).toEqual(nodes);
});

test('an appointment keeps its hour when it gets another first or last day', () => {
  const node = frozen(element('a', { start: '2026-05-01', moment: utcText(localTime('2026-05-01', '09:00')) }));
  const after = (chosen: Parameters<typeof patchForDays>[1]) => patchNode(node, patchForDays(node, chosen));
  const longer = after({ end: '2026-05-03' });
  expect([longer.start, longer.end, clockOfNode(longer)]).toEqual(['2026-05-01', '2026-05-03', '09:00']);
  const later = after({ start: '2026-05-02' });
  expect([dateOfNode(later), clockOfNode(later)]).toEqual(['2026-05-02', '09:00']);
  expect(after({ start: '' })).toMatchObject({ start: '', moment: '' });
});

test('what lasts some days lasts as long on another day', () => {
  const trip = frozen(element('a', { start: '2026-05-15', end: '2026-05-17' }));
  expect(patchNode(trip, { start: '2026-05-08', moment: '' })).toMatchObject({
    start: '2026-05-08',
    end: '2026-05-10',
  });
  expect(patchNode(trip, { start: '2026-05-14' })).toMatchObject({ start: '2026-05-14', end: '2026-05-17' });
});
