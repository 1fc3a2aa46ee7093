/*
 * Checks the category settings and the clean start that embeds them in `previousCategories`. The
 * tables run a validator through `outcome`, so an expected string is the code of a refusal and an
 * expected object is the value returned. The last test then follows ids and references through a
 * remapping.
 */
import { expect, test } from 'vitest';
import { outcome } from '../../../testing/outcome';
import { remapCleanStart, validateCleanStart } from '../clean-start';
import { pairedCategoriesOrEmpty, validatePairedCategories } from './paired-categories';

const EMPTY = { order: [], hidden: [], titles: {}, colors: {}, motifs: {} };
/**
 * The limit is 256 entries, so `ids(257)` is the shortest list refused for its length.
 */
const ids = (count: number) => Array.from({ length: count }, (_, i) => `c${i}`);

// Where a row has two faults, the expected code shows which check comes first: `visibility` is
// refused before `order` is looked at.
test.each<[unknown, string | object]>([
  [[], 'paired-categories'],
  [{ visibility: { a: 1 }, order: 5 }, 'paired-categories-visibility'],
  [{ order: ids(257) }, 'paired-categories-order'],
  [{ order: ['a\u0000'] }, 'paired-categories-order'],
  [{ hidden: ['constructor'] }, 'paired-categories-hidden'],
  [{ titles: { a: '   ' } }, 'paired-categories-titles'],
  [{ titles: JSON.parse('{"__proto__": "a"}') }, 'paired-categories-titles'],
  [{ colors: { a: '#fff' } }, 'paired-categories-colors'],
  [{ motifs: { a: 'note1' } }, 'paired-categories-motifs'],
  [{ more: 1 }, EMPTY],
  [
    { order: ['b', 'a', 'b'], colors: { a: '#ABCDEF' } },
    { ...EMPTY, order: ['b', 'a'], colors: { a: '#ABCDEF' } },
  ],
  [{ visibility: { a: false } }, { ...EMPTY, visibility: { a: false } }],
])('%j is accepted or refused', (value, expected) => {
  expect(outcome(() => validatePairedCategories(value))).toEqual(expected);
});

test('an invalid arrangement counts as empty', () => {
  for (const value of [undefined, null, 5, { order: 5 }]) expect(pairedCategoriesOrEmpty(value)).toEqual(EMPTY);
});

const hidden = { boardId: 'b', nodeId: 'n' };
const gone = { boardId: 'b', nodeId: 'gone' };
const cleanStart = (fields: object = {}) => ({
  version: 1,
  bibCategoryId: 'bib',
  hiddenRefs: [hidden, gone],
  previousCategories: {},
  ...fields,
});

// Version 2 together with unreadable categories gives 'clean-start', so the version is checked
// before the categories.
test.each<[object, string | object]>([
  [{ version: 2, previousCategories: 5 }, 'clean-start'],
  [{ active: 'no' }, 'clean-start'],
  [{ hiddenRefs: [{ boardId: 'b' }] }, 'clean-start'],
  [{ previousCategories: undefined }, 'paired-categories'],
  [{ active: false }, { ...cleanStart(), active: false, previousCategories: EMPTY }],
])('a clean start with %j is accepted or refused', (fields, expected) => {
  expect(outcome(() => validateCleanStart(cleanStart(fields)))).toEqual(expected);
});

test('a clean start follows its elements and, in a copy, its categories', () => {
  const state = validateCleanStart(
    cleanStart({ previousCategories: { order: ['bib', 'a'], titles: { bib: 'Regal' } } }),
  );
  // The mapping returns equal but new references, and the very same state must still come back.
  expect(remapCleanStart(state, (ref) => ({ ...ref }))).toBe(state);
  const moved = { boardId: 'c', nodeId: 'n' };
  // The third argument renames 'bib' in `bibCategoryId`, in the order and as a title key, while
  // the reference that maps to null leaves the list.
  const copy = remapCleanStart(
    state,
    ({ nodeId }) => (nodeId === 'n' ? moved : null),
    (id) => (id === 'bib' ? 'copy' : id),
  );
  expect(copy).toEqual({
    ...state,
    bibCategoryId: 'copy',
    hiddenRefs: [moved],
    previousCategories: { ...EMPTY, order: ['copy', 'a'], titles: { copy: 'Regal' } },
  });
});
