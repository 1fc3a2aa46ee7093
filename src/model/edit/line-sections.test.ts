/*
 * Checks the arithmetic that lays out the sections of an element's web page, and that a changed
 * page still passes `validateLineWebsite`. Pages come from the testing helpers or from
 * `defaultLineWebsite`, go through one operation, and are compared by the positions that result.
 */
import { expect, test } from 'vitest';
import { many, section, website } from '../../testing/line-website';
import { createNode } from '../board/create';
import { validateLineWebsite } from '../records/line-website';
import {
  addLineSection,
  changeLineSection,
  defaultLineWebsite,
  moveLineSection,
  restackLineSections,
} from './line-sections';

// The title is cut from 1000 to 200 characters, and `transparent` is no hex colour, so the default
// background applies.
test('an element with the longest text has a valid page', () => {
  const page = defaultLineWebsite(createNode('note', 0, 0, { text: 'a'.repeat(1000), fill: 'transparent' }), '');
  expect(validateLineWebsite(page)).toEqual(page);
  expect(page).toMatchObject({ background: '#fffaf3', sections: [{ title: 'a'.repeat(200) }] });
});

// Four sections share 88 units from 4 on, so each starts 22 below the one before.
test('sections are stacked over the height of the page', () => {
  const page = restackLineSections(validateLineWebsite(website(...many(4))));
  expect(page.sections.map(({ y }) => y)).toEqual([4, 26, 48, 70]);
});

// With five sections the step is 88 / 5 = 17.6. The last one has no neighbour below, so the very
// same page comes back.
test('a section that changes places with its neighbour lays the page out anew', () => {
  const page = validateLineWebsite(website(...many(5)));
  const moved = moveLineSection(page, 2, -1);
  expect(moved.sections.map(({ id }) => id)).toEqual(['0', '2', '1', '3', '4']);
  expect(moved.sections.map(({ y }) => y)).toEqual([4, 21.6, 39.2, 56.8, 74.4]);
  expect(moveLineSection(page, 4, 1)).toBe(page);
});

// The width is limited first, then x to what it leaves free: 100 - 86 = 14 in the second case, 100
// - 10 = 90 in the third.
test.each([
  [{ x: 60, width: 30 }, { width: 50 }, { x: 50, width: 50 }],
  [
    { x: 7, width: 86 },
    { x: 99, y: 120 },
    { x: 14, y: 96 },
  ],
  [
    { x: 0, width: 10 },
    { x: 95, width: 4 },
    { x: 90, width: 10 },
  ],
])('a section at %j that becomes %j stays inside the page', (fields, changes, expected) => {
  const page = changeLineSection(validateLineWebsite(website(section('a', fields))), 'a', changes);
  expect(page.sections[0]).toMatchObject(expected);
  expect(validateLineWebsite(page)).toEqual(page);
});

// The 24th section would start at 4 + 23 * 12 = 280, and is held at 90.
test('the last section that fits lies above the end of the page', () => {
  const page = addLineSection(validateLineWebsite(website(...many(23))), 'last', 'link', 'Mehr');
  expect(page.sections.at(-1)).toEqual({ id: 'last', kind: 'link', title: 'Mehr', body: '', x: 7, y: 90, width: 86 });
  expect(validateLineWebsite(page)).toEqual(page);
});
