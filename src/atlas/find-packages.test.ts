/*
 * Runs the package search against the German catalogue itself, so the expected titles change with
 * its content.
 */
import { expect, test } from 'vitest';
import { catalogueIndex } from '../model/catalogue/catalogue-index';
import { findPackages, hitsOfKind, hitsOfWord } from './find-packages';

const index = catalogueIndex('de');
const titles = (hits: readonly { title: string }[]) => hits.map(({ title }) => title);

// The hash sign narrows the search: #Ordnung leaves out Juvra, which the plain query finds. The
// word constructor would match an inherited property if words were looked up in a plain object.
test.each([
  ['', []],
  ['Kaufvertrag', ['Juvra']],
  ['Mauer', []],
  ['#Ordnung', ['Ruv', 'Stein und Weg']],
  ['ordnung', ['Ruv', 'Stein und Weg', 'Juvra']],
  ['constructor', []],
])('a search for "%s" finds the packages %s', (query, found) => {
  expect(titles(findPackages(index, query))).toEqual(found);
});

test('packages are listed by word and by what they contain', () => {
  expect(titles(hitsOfWord(index, 'ORDNUNG'))).toEqual(['Ruv', 'Stein und Weg']);
  expect(titles(hitsOfKind(index, 'pdf'))).toEqual(['Ruv', 'Stein und Weg']);
});
