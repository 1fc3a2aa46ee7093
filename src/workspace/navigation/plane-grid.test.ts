import { expect, test } from 'vitest';
import { isAtlasViewKey, normalizeViewKey, type ViewKey } from '../../model/pages/view-keys';
import { locateView, neighbourView, parentView, verticalNeighbourView } from './plane-grid';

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
