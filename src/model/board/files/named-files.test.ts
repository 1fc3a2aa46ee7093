/*
 * Checks that a title gets the former file's ending, unless it has it already.
 */
import { expect, test } from 'vitest';
import { savedName } from './named-files';

// In "Stand 12.2027", "2027" is no known extension, so ".csv" is still added.
test.each([
  ['Ausgaben', 'export-7.csv', 'Ausgaben.csv'],
  ['Ausgaben.CSV', 'export-7.csv', 'Ausgaben.CSV'],
  ['Stand 12.2027', 'export-7.csv', 'Stand 12.2027.csv'],
  [' ', 'export-7.csv', 'export-7.csv'],
])('the file of "%s" is saved with its title and its ending: %s', (title, former, name) => {
  expect(savedName(title, former)).toBe(name);
});
