/*
 * Checks the guard for category names, the computed surface colours and the way specs are put
 * together from profiles.
 */
import { expect, test } from 'vitest';
import { categorySurfaceColor, functionalCategoryDefinition } from './category-definitions';
import { FUNCTIONAL_CATEGORY_PROFILES, FUNCTIONAL_CATEGORY_SPECS, functionalCategorySpec } from './category-profiles';
import { FUNCTIONAL_CATEGORIES, isFunctionalCategory } from './functional-categories';

test('only the names of categories are categories', () => {
  // Case counts, and a value that is not a string is answered with false, not an error.
  expect(['law', 'Law', '__proto__', 1].map(isFunctionalCategory)).toEqual([true, false, false, false]);
  expect(functionalCategoryDefinition('law', 'en').title).toBe('Law');
  // Plain objects inherit 'toString', so this fails if the key is looked up unchecked.
  expect(() => functionalCategoryDefinition('toString')).toThrow('functional-category');
});

test('surfaces are nearly white', () => {
  // Black and white mark the two ends of the range, f0 and ff.
  expect(['#596574', '#000000', '#ffffff'].map(categorySurfaceColor)).toEqual(['#f5f6f7', '#f0f0f0', '#ffffff']);
});

test('a category has the common functions, then its own', () => {
  const { tasks } = FUNCTIONAL_CATEGORY_PROFILES;
  // 'source.open' is also a common function, which makes it a duplicate.
  const spec = functionalCategorySpec('tasks', { ...tasks, functions: ['task.board', 'source.open'] });
  expect(spec).toMatchObject({ primary: false, roles: ['task', 'milestone'] });
  expect(spec.functions).toEqual([...new Set(spec.functions)]);
  expect([spec.functions[0], spec.functions.at(-1)]).toEqual(['source.open', 'task.board']);
  expect(Object.isFrozen(spec)).toBe(true);
  // A category lost while joining primary and other specs would lower the count.
  expect(new Set(FUNCTIONAL_CATEGORY_SPECS.map(({ key }) => key)).size).toBe(FUNCTIONAL_CATEGORIES.length);
});
