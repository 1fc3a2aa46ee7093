import { expect, test } from 'vitest';
import { createNode } from '../board/create';
import type { BoardNode } from '../board/types';
import type { StandardRecord } from '../records/standard-record';
import { standardCategoryOf } from './standard-category';

test.each<[string, StandardRecord, Partial<BoardNode>]>([
  ['contacts', { contact: {}, finance: {} }, {}],
  ['projects', { milestones: [{ id: 'a', title: 'a', done: false }] }, {}],
  ['tasks', { milestones: [] }, { start: '2026-03-29' }],
  ['calendar', { categories: ['projects'] }, { kind: 'note', start: '2026-03-29' }],
  ['projects', { categories: ['projects'] }, { kind: 'note' }],
  ['inbox', {}, { kind: 'note' }],
])('in the inbox an element shows the fields of %s', (category, record, fields) => {
  const entry = { node: createNode('task', 0, 0, fields), record: {}, standard: record };
  expect(standardCategoryOf('inbox', entry)).toBe(category);
  expect(standardCategoryOf('notes', entry)).toBe('notes');
});
