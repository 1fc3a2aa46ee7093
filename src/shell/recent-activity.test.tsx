import { beforeEach, expect, test } from 'vitest';
import { readRecentActivity, recordRecentActivity } from './recent-activity';

const KEY = 'korvo-recent-activity-v1';
beforeEach(() => localStorage.removeItem(KEY));

const ids = () => readRecentActivity().map(({ id }) => id);

test('keeps the last twelve items, newest first and without repeats', () => {
  for (let index = 0; index < 14; index += 1) recordRecentActivity('board', `b${index}`, 'x'.repeat(200));
  recordRecentActivity('board', 'b9', 'Garten', 3);
  recordRecentActivity('board', 'not.an.id');
  expect(ids()).toEqual(['b9', 'b13', 'b12', 'b11', 'b10', 'b8', 'b7', 'b6', 'b5', 'b4', 'b3', 'b2']);
  expect(readRecentActivity()[0]).toMatchObject({ kind: 'board', title: 'Garten', position: 3 });
});

test('ignores damaged entries', () => {
  localStorage.setItem(KEY, '{broken');
  expect(ids()).toEqual([]);
  const at = '2026-05-01T10:00:00.000Z';
  const sound = { kind: 'plan', id: 'p', title: '', at };
  localStorage.setItem(KEY, JSON.stringify([null, { ...sound, kind: 'other' }, { ...sound, at: 'soon' }, sound]));
  expect(ids()).toEqual(['p']);
  recordRecentActivity('guide', 'g');
  expect(ids()).toEqual(['g', 'p']);
});
