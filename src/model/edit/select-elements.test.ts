import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument, BoardNode } from '../board/types';
import type { MainmapDocument } from '../records/map/mainmap-document';
import { addToPriorityScope, noteLikeElements, selectElements } from './select-elements';

const refOf = (nodeId: string) => ({ boardId: 'root', nodeId });
const presentation = { axis: 'vertical', steps: 4, surface: 'inner' } as const;

const rootOf = (nodes: BoardNode[], mainmap?: MainmapDocument): BoardDocument => ({
  ...createBoard('Test'),
  id: 'root',
  nodes,
  ...(mainmap && { mainmap }),
});

const root = rootOf([
  createNode('note', 0, 0, { id: 'a' }),
  createNode('note', 0, 0, { id: 'b' }),
  createNode('link', 0, 0, { id: 'app', elementPresentation: { ...presentation, devicePackage: 'org.example' } }),
]);

describe('selecting elements', () => {
  test('accepts existing elements of the project, without repeats and in order', () => {
    const chosen = selectElements(root, [refOf('b'), refOf('app'), refOf('gone')], []);
    expect(chosen.mainmap).toEqual({ version: 1, theme: 'cream', elementRefs: [refOf('b')], elementIds: [] });
    const again = selectElements(chosen, [refOf('a'), refOf('b')], []);
    expect(again.mainmap?.elementRefs).toEqual([refOf('b'), refOf('a')]);
  });

  test('accepts only items that a map can show', () => {
    const ids = [
      '@folder:apps',
      '@folder:Planner',
      '@folder:planner',
      '@design',
      '@home',
      `@public:${'a'.repeat(150)}`,
    ];
    expect(selectElements(root, [], ids).mainmap?.elementIds).toEqual(['@folder:planner', '@design']);
  });

  test('adds to one scope and doesn’t affect others', () => {
    const first = addToPriorityScope(root, 'one', [refOf('a')], ['@folder:apps', '@design']);
    const second = addToPriorityScope(first, 'two', [refOf('b')]);
    const third = addToPriorityScope(second, 'one', [], ['@folder:apps']);
    expect(third.mainmap?.priorityScopes).toEqual({
      one: { refs: [refOf('a')], ids: ['@design', '@folder:apps'] },
      two: { refs: [refOf('b')], ids: [] },
    });
  });

  test('refuses scopes that could not be saved', () => {
    const empty = { refs: [], ids: [] };
    const priorityScopes = Object.fromEntries(Array.from({ length: 500 }, (_, index) => [`scope-${index}`, empty]));
    const full = rootOf([], { version: 1, theme: 'white', priorityScopes });
    expect(outcome(() => addToPriorityScope(root, 'constructor', []))).toBe('priority-scope');
    expect(outcome(() => addToPriorityScope(root, '', []))).toBe('priority-scope');
    expect(outcome(() => addToPriorityScope(full, 'one-more', []))).toBe('priority-scope');
    expect(addToPriorityScope(full, 'scope-7', []).mainmap?.theme).toBe('white');
  });
});

test('notes are reminders, goals and plain texts', () => {
  const operation = { version: 1, params: {}, state: {}, outputs: {} } as const;
  const nodes = [
    createNode('note', 0, 0, { id: 'centre' }),
    createNode('note', 0, 0, { id: 'note' }),
    createNode('shape', 0, 0, { id: 'shape' }),
    createNode('shape', 0, 0, { id: 'thought', ruvKind: 'thought' }),
    createNode('shape', 0, 0, { id: 'reminding', reminderEnabled: true }),
    createNode('note', 0, 0, { id: 'counter', operation: { ...operation, type: 'counter' } }),
    createNode('shape', 0, 0, { id: 'goal', operation: { ...operation, type: 'goal' } }),
    createNode('note', 0, 0, { id: 'defined', officialDefinitionId: 'grenze' }),
  ];
  const listed = noteLikeElements(rootOf(nodes, { version: 1, theme: 'cream', centerId: 'centre' }));
  expect(listed.map(({ node }) => node.id)).toEqual(['note', 'thought', 'reminding', 'goal']);
});
