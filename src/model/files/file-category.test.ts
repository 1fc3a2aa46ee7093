import { expect, test } from 'vitest';
import { PRIMARY_FUNCTIONAL_CATEGORIES } from '../../content/categories/functional-categories';
import { FILE_ROUTING_KEYWORDS } from '../../content/files/file-routing-keywords';
import type { ElementFact } from '../records/element-fact';
import { type DescribedContent, foldForMatching, routeFile } from './file-category';

const fact = (property: ElementFact['property'], value: string | number, confirmed = false): ElementFact => ({
  property,
  value,
  origin: confirmed ? 'user' : 'inferred',
  confirmed,
});
const money = [fact('amount', 5), fact('currency', 'EUR')];

test.each<[name: string, mime: string, content: DescribedContent, categories: string[], topics: string[]]>([
  ['Kontoauszug_März.pdf', 'application/pdf', {}, ['finance', 'bib'], ['finance']],
  ['SAĞLIK raporu.txt', 'text/plain', {}, ['health', 'notes'], ['health']],
  ['كتاب.pdf', 'application/pdf', {}, ['bib'], ['bib']],
  // With two topics, the type decides.
  ['Foto der Rechnung.png', 'image/png', {}, ['images', 'finance'], ['finance', 'images']],
  ['Rechnungen2026.pdf', 'application/pdf', {}, ['bib'], []],
  ['a.pdf', 'application/pdf', { contentType: 'receipt', facts: money }, ['finance', 'bib'], ['finance']],
  ['a.pdf', 'application/pdf', { contentType: 'receipt' }, ['bib'], []],
  ['Rechnung.csv', 'text/csv', { contentType: 'table' }, ['kalkora', 'finance'], ['kalkora', 'finance']],
  [
    'Rechnung.txt',
    'text/plain',
    { facts: [fact('topic', 'korvo:mapline:art', true), fact('topic', 'contacts', true), fact('topic', 'games')] },
    ['art', 'notes', 'finance'],
    ['art', 'finance'],
  ],
  ['a.bin', 'application/zip', {}, ['files'], []],
])('%s (%s) with %o belongs to %s', (name, mime, content, categories, topics) => {
  expect(routeFile({ id: 'a', name, mime, src: '' }, content)).toEqual({ primary: categories[0], categories, topics });
});

test('each keyword has one category, and each category has keywords', () => {
  const words = FILE_ROUTING_KEYWORDS.flatMap(([, list]) => list.split(' ').map(foldForMatching));
  expect(words.filter((word, at) => words.indexOf(word) !== at)).toEqual([]);
  expect(words.filter((word) => /^$| /.test(word))).toEqual([]);
  expect(FILE_ROUTING_KEYWORDS.map(([category]) => category)).toEqual(PRIMARY_FUNCTIONAL_CATEGORIES);
});
