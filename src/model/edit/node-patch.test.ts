import { expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { createNode } from '../board/create';
import type { BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { functionDefinitions } from '../graph/function-definitions';
import type { Evidence } from '../records/evidence';
import { definitionNodeFields, insertNodeByRole } from './definition-nodes';
import { autoNameFromBody, isNodeActiveOn, patchEdge } from './node-patch';

const evidence: Evidence = { source: 'Buch', location: 'S. 4', confidence: 1, status: 'confirmed' };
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
