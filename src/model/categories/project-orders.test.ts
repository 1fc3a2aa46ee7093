import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { flattenBoardTree } from '../board/tree';
import { setStandardRecord } from '../element/standard-record';
import {
  addProjectTask,
  addToProjectOrder,
  projectMemberEntries,
  projectOrderOf,
  removeFromProjectOrder,
} from './project-orders';

const project = { boardId: 'root', nodeId: 'plan' };
const note = { boardId: 'root', nodeId: 'note' };
const own = { boardId: 'child', nodeId: 'own' };
const root = frozen(
  boardOf('root', [element('plan', { submapId: 'child' }, 'map'), element('note')], {
    maps: [boardOf('child', [element('own')])],
  }),
);
const membersOf = (board: typeof root) => projectMemberEntries(board, project).map(({ node }) => node.text);

test('what lies in a project and what is linked to it belong to it, each thing once', () => {
  const linked = addToProjectOrder(addToProjectOrder(root, project, own), project, note);
  expect(membersOf(linked)).toEqual(['own', 'note']);
  expect(membersOf(setStandardRecord(linked, own, { archived: true }))).toEqual(['note']);

  const unlinked = removeFromProjectOrder(linked, project, note);
  expect(membersOf(unlinked)).toEqual(['own']);
  expect(flattenBoardTree(unlinked)).toHaveLength(3);
  expect(removeFromProjectOrder(linked, project, own)).toBe(linked);
});

test('a new task is a task of the whole workspace too', () => {
  const next = addProjectTask(root, project, 'Farbe kaufen');
  expect(membersOf(next)).toEqual(['own', 'Farbe kaufen']);
  expect(projectMemberEntries(next, project)[1]).toMatchObject({ node: { kind: 'task' }, board: { id: 'root' } });
});

test.each([
  [() => projectOrderOf(root, note), 'project-order-missing'],
  [() => addToProjectOrder(root, project, project), 'project-self-reference'],
  [() => addToProjectOrder(root, project, { ...note, nodeId: 'gone' }), 'project-element-missing'],
  [() => addProjectTask(root, project, ' '), 'standard-element'],
])('%s is refused as %s', (change, code) => {
  expect(change).toThrow(code);
});
