import { expect, test } from 'vitest';
import { isAtlasViewKey, normalizeViewKey, type ViewKey } from '../../model/pages/view-keys';
import { dockPages, locateView, neighbourView, parentView, quickTarget, verticalNeighbourView } from './plane-grid';
import { stepBack } from './step-back';

test.each`
  view                 | place   | left                  | right                 | up                    | down                  | parent
  ${'shared'}          | ${'00'} | ${undefined}          | ${'public-lines'}     | ${undefined}          | ${'upload-documents'} | ${'atlas'}
  ${'public-lines'}    | ${'01'} | ${'shared'}           | ${'atlas'}            | ${undefined}          | ${'collected-lines'}  | ${'atlas'}
  ${'atlas'}           | ${'02'} | ${'public-lines'}     | ${'packages'}         | ${undefined}          | ${'home'}             | ${undefined}
  ${'packages'}        | ${'03'} | ${'atlas'}            | ${'categories'}       | ${undefined}          | ${'elements'}         | ${'atlas'}
  ${'categories'}      | ${'04'} | ${'packages'}         | ${undefined}          | ${undefined}          | ${'elements'}         | ${'atlas'}
  ${'upload-media'}    | ${'10'} | ${undefined}          | ${'upload-documents'} | ${'atlas'}            | ${'order-files'}      | ${'home'}
  ${'collected-lines'} | ${'12'} | ${'upload-documents'} | ${'home'}             | ${'atlas'}            | ${'line-messenger'}   | ${'home'}
  ${'home'}            | ${'13'} | ${'collected-lines'}  | ${'elements'}         | ${'atlas'}            | ${'timeline'}         | ${'atlas'}
  ${'elements'}        | ${'14'} | ${'home'}             | ${'element-map'}      | ${'atlas'}            | ${'order'}            | ${'home'}
  ${'element-map'}     | ${'15'} | ${'elements'}         | ${undefined}          | ${'atlas'}            | ${'work-table'}       | ${'elements'}
  ${'order-files'}     | ${'20'} | ${undefined}          | ${'line-messenger'}   | ${'upload-documents'} | ${undefined}          | ${'order'}
  ${'line-messenger'}  | ${'21'} | ${'order-files'}      | ${'timeline'}         | ${'collected-lines'}  | ${undefined}          | ${'timeline'}
  ${'timeline'}        | ${'22'} | ${'line-messenger'}   | ${'order'}            | ${'home'}             | ${undefined}          | ${'home'}
  ${'order'}           | ${'23'} | ${'timeline'}         | ${'work-table'}       | ${'elements'}         | ${undefined}          | ${'timeline'}
  ${'work-table'}      | ${'24'} | ${'order'}            | ${undefined}          | ${'element-map'}      | ${undefined}          | ${'element-map'}
  ${'search'}          | ${'02'} | ${'public-lines'}     | ${'packages'}         | ${undefined}          | ${'home'}             | ${'atlas'}
  ${'word:Haus'}       | ${'03'} | ${'atlas'}            | ${'categories'}       | ${undefined}          | ${'elements'}         | ${'categories'}
  ${'type:pdf'}        | ${'04'} | ${'packages'}         | ${undefined}          | ${undefined}          | ${'elements'}         | ${'element-types'}
  ${'documents'}       | ${'14'} | ${'home'}             | ${'element-map'}      | ${'atlas'}            | ${'order'}            | ${'home'}
  ${'personal:["a"]'}  | ${'14'} | ${'home'}             | ${'element-map'}      | ${'atlas'}            | ${'order'}            | ${'home'}
  ${'ordered:["a"]'}   | ${'23'} | ${'timeline'}         | ${'work-table'}       | ${'elements'}         | ${undefined}          | ${'timeline'}
  ${'agenda'}          | ${'23'} | ${'timeline'}         | ${'work-table'}       | ${'elements'}         | ${undefined}          | ${'order'}
`('$view has its neighbours', ({ view, place, left, right, up, down, parent }) => {
  const { row, column } = locateView(view);
  expect(`${row}${column}`).toBe(place);
  expect([neighbourView(view, 'X', -1), neighbourView(view, 'X', 1)]).toEqual([left, right]);
  expect([verticalNeighbourView(view, 1), verticalNeighbourView(view, -1)]).toEqual([up, down]);
  expect(parentView(view)).toBe(parent);
});

test('going down from the atlas and up from the order returns to the last page', () => {
  const memory = { elements: 'upload-media', order: 'element-map' } as const;
  const cases: [ViewKey, 1 | -1, ViewKey | undefined][] = [
    ['packages', -1, 'upload-media'],
    ['atlas', -1, 'home'],
    ['order', 1, 'element-map'],
    ['timeline', 1, 'home'],
    ['elements', 1, 'atlas'],
  ];
  for (const [view, step, target] of cases) expect(verticalNeighbourView(view, step, memory), view).toBe(target);
});

test('stored and linked keys open their page, unknown ones the atlas', () => {
  const cases: Record<string, string> = {
    '': 'atlas',
    add: 'order',
    orders: 'categories',
    bib: 'documents',
    'element-types': 'packages',
    'order-home': 'timeline',
    search: 'search',
    'upload-media': 'upload-media',
    'word:Haus': 'word:Haus',
    'word:': 'atlas',
    'type:pdf': 'type:pdf',
    'type:shoe': 'atlas',
    constructor: 'atlas',
    'personal:["b","n"]': 'personal:["b","n"]',
    'ordered:["b","gone"]': 'atlas',
  };
  for (const [stored, view] of Object.entries(cases)) expect(normalizeViewKey(stored, ['["b","n"]'])).toBe(view);
  expect(normalizeViewKey(undefined)).toBe('atlas');
  expect(isAtlasViewKey(`word:${'a'.repeat(1000)}`)).toBe(true);
  expect(isAtlasViewKey(`word:${'a'.repeat(1001)}`)).toBe(false);
});

test('the quick index leads from home to home, and from other pages to those in the same column', () => {
  expect(quickTarget('timeline', 0)).toBe('atlas');
  expect(quickTarget('atlas', 2)).toBe('timeline');
  expect(quickTarget('packages', 2)).toBe('order');
  expect(quickTarget('packages', 1)).toBe('elements');
});

test('back leaves any page', () => {
  const way = (from: ViewKey) => {
    const passed: ViewKey[] = [];
    for (let view = parentView(from); view; view = parentView(view)) passed.push(view);
    return passed.join(' ');
  };
  expect(way('work-table')).toBe('element-map elements home atlas');
  expect(way('agenda')).toBe('order timeline home atlas');
  expect(way('word:Haus')).toBe('categories atlas');
  expect(way('order-files')).toBe('order timeline home atlas');
  expect(way('search')).toBe('atlas');
});

test('a step back closes one thing', () => {
  const at = (view: ViewKey, pagesBelow = 0, isCovered = false) => stepBack({ view, pagesBelow, isCovered });
  expect(at('home', 2, true)).toEqual({ to: 'here' });
  expect(at('atlas', 1)).toEqual({ to: 'page-before' });
  expect(at('upload-media')).toEqual({ to: 'parent', view: 'home' });
  expect(at('atlas')).toEqual({ to: 'outside' });
});

test('the dock shows the main pages of a row, and the one in view', () => {
  const stones = (row: number, view: ViewKey) => dockPages(row, view).join(' ');
  expect(stones(0, 'search')).toBe('public-lines atlas packages');
  expect(stones(0, 'categories')).toBe('public-lines atlas packages');
  expect(stones(1, 'home')).toBe('collected-lines home elements');
  expect(stones(1, 'upload-media')).toBe('upload-media collected-lines home elements');
  expect(stones(2, 'work-table')).toBe('line-messenger timeline order');
});
