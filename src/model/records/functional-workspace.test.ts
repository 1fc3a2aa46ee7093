/*
 * Pins down two sides of the workspace validator: the code it refuses a faulty value with, and the
 * normal form it gives a valid one. `outcome` turns a call into its result or its refusal code, so
 * each case compares one plain value. Where a case holds two faults, the expected code also fixes
 * which check runs first.
 */
import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { createBoard } from '../board/create';
import { functionalWorkspaceOf, validateFunctionalWorkspace } from './functional-workspace';

const workspace = { version: 1, visible: ['bib'], assignments: {}, records: {} };
/**
 * The key names the same element as the member inside `map`, so filing `map` under it makes a map
 * that is its own member.
 */
const key = '["b","n"]';
const map = { functionalMap: { version: 1, profile: 'bib', members: [{ boardId: 'b', nodeId: 'n' }] } };

describe('the functional workspace', () => {
  // The fields replace those of a valid workspace. The 29 categories are refused although they are
  // repeats of one, because length is checked before repeats are removed.
  test.each<[string, object, string]>([
    ['29 visible categories', { visible: Array(29).fill('bib') }, 'functional-workspace'],
    ['records in a list, before a bad assignment', { assignments: { a: 1 }, records: [] }, 'functional-workspace'],
    ['an assignment of a reserved name', { assignments: JSON.parse('{"__proto__":["bib"]}') }, 'standard-reference'],
    ['an assignment to a standard order', { assignments: { [key]: ['calendar'] } }, 'functional-assignment'],
    ['a faulty record', { records: { [key]: { count: -1 } } }, 'functional-count'],
    ['a map that holds itself, before bad groups', { records: { [key]: map }, groups: 1 }, 'functional-map-member'],
    ['groups in a list', { groups: [] }, 'functional-groups'],
    ['a blank group', { groups: { bib: [' '] } }, 'functional-group'],
    ['a faulty desk', { deskState: {} }, 'desk-state'],
  ])('refuses %s', (_, fields, code) => {
    expect(outcome(() => validateFunctionalWorkspace({ ...workspace, ...fields }))).toBe(code);
  });

  test('normalizes everything once, and keeps valid parts', () => {
    const value = { ...workspace, visible: ['bib', 'bib'], assignments: { [key]: ['bib', 'bib', 'law'] } };
    const result = validateFunctionalWorkspace({ ...value, records: { [key]: {} }, groups: { bib: [' a', 'a'] } });
    expect(result).toStrictEqual({
      ...workspace,
      assignments: { [key]: ['bib', 'law'] },
      records: { [key]: {} },
      groups: { bib: ['a'] },
    });
    // Adding a record makes a new `records` table, yet the untouched record and the assignments
    // must come back as the same objects.
    const next = validateFunctionalWorkspace({ ...result, records: { ...result.records, '["b","m"]': { count: 1 } } });
    expect(next.assignments).toBe(result.assignments);
    expect(next.records[key]).toBe(result.records[key]);
  });

  test('shows the library by default', () => {
    expect(functionalWorkspaceOf(createBoard('Neu'))).toEqual(workspace);
  });
});
