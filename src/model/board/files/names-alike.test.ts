/*
 * Checks which titles keep their ending once the names found on a board are handed to the
 * shown-title module.
 */
import { afterEach, expect, test } from 'vitest';
import { createBoard, createNode } from '../create';
import { keepEndingsOf, shownTitle } from '../shown-title';
import { namesAlike } from './names-alike';

// The kept endings outlive a test, so they are emptied again.
afterEach(() => keepEndingsOf(new Set()));

test('files are shown without their ending, unless that alone tells them apart', () => {
  // Two equal names "Miete.pdf" make one entry under their stem, so the ending stays hidden.
  const names = ['Plan.pdf', 'Plan.jpg', 'Lisa.jpg', 'Miete.pdf', 'Miete.pdf', 'korvo.example'];
  const nodes = names.map((text) => createNode('file', 0, 0, { text, assetId: 'a' }));
  keepEndingsOf(namesAlike({ ...createBoard('Alltag'), nodes }));
  expect(names.map((name) => shownTitle(name, 'de'))).toEqual([
    ...['Plan.pdf', 'Plan.jpg', 'Lisa', 'Miete', 'Miete', 'korvo.example'],
  ]);
  expect(shownTitle('Plan\u200b.pdf', 'de'), 'with a place for a line break').toBe('Plan\u200b.pdf');
});
