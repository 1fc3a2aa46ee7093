import { describe, expect, test } from 'vitest';
import type { ViewKey } from '../../model/pages/view-keys';
import { dockPages, nextPage, parentPage, planeEntry, quickTarget, rowsWithPages } from './existing-pages';
import { stepBack } from './step-back';

const only =
  (...pages: ViewKey[]) =>
  (view: ViewKey) =>
    pages.includes(view);
const few = only('atlas', 'search', 'home', 'upload-documents', 'upload-media');
const withOrder = only('atlas', 'home', 'elements', 'upload-documents', 'order', 'order-files', 'agenda');
const all = () => true;

describe('skips missing pages', () => {
  test.each([
    [few, 'home', 'X', -1, 'upload-documents'],
    [few, 'home', 'X', 1, undefined],
    [few, 'atlas', 'X', 1, undefined],
    [few, 'atlas', 'Y', -1, 'home'],
    [few, 'home', 'Y', -1, undefined],
    [few, 'upload-media', 'Y', -1, undefined],
    [withOrder, 'home', 'Y', -1, 'order'],
    [withOrder, 'upload-documents', 'Y', -1, 'order-files'],
    [withOrder, 'order-files', 'X', 1, 'order'],
    [all, 'home', 'X', -1, 'collected-lines'],
  ] as const)('%# %s %s %i', (pages, view, axis, step, target) => {
    expect(nextPage(view, axis, step, pages)).toBe(target);
  });

  test('a plane opens with its home, or a replacement for it', () => {
    expect(rowsWithPages(few)).toEqual([0, 1]);
    expect([0, 1, 2].map((row) => planeEntry(row, withOrder))).toEqual(['atlas', 'home', 'order']);
  });

  test('the quick index leads from home to home, and from other pages to those in the same column', () => {
    expect(quickTarget('timeline', 0, all)).toBe('atlas');
    expect(quickTarget('atlas', 2, all)).toBe('timeline');
    expect(quickTarget('packages', 2, all)).toBe('order');
    expect(quickTarget('packages', 1, all)).toBe('elements');
    expect(quickTarget('atlas', 2, withOrder)).toBe('order');
  });
});

test('back leaves any page, by the shortest existing way', () => {
  const way = (from: ViewKey, pages: (view: ViewKey) => boolean) => {
    const passed: ViewKey[] = [];
    for (let view = parentPage(from, pages); view; view = parentPage(view, pages)) passed.push(view);
    return passed.join(' ');
  };
  expect(way('work-table', all)).toBe('element-map elements home atlas');
  expect(way('agenda', all)).toBe('order timeline home atlas');
  expect(way('word:Haus', all)).toBe('categories atlas');
  expect(way('agenda', withOrder)).toBe('order home atlas');
  expect(way('order-files', only('atlas', 'order-files'))).toBe('atlas');
  expect(way('search', few)).toBe('atlas');
});

test('a step back closes one thing', () => {
  const at = (view: ViewKey, pagesBelow = 0, isCovered = false) => stepBack({ view, pagesBelow, isCovered }, few);
  expect(at('home', 2, true)).toEqual({ to: 'here' });
  expect(at('atlas', 1)).toEqual({ to: 'page-before' });
  expect(at('upload-media')).toEqual({ to: 'parent', view: 'home' });
  expect(at('atlas')).toEqual({ to: 'outside' });
});

test('the dock shows the pages of a row, and others while there is space', () => {
  const stones = (row: number, view: ViewKey, pages: (view: ViewKey) => boolean) =>
    dockPages(row, view, pages).join(' ');
  expect(stones(1, 'home', few)).toBe('upload-media upload-documents home');
  expect(stones(0, 'search', few)).toBe('atlas');
  expect(stones(1, 'home', all)).toBe('collected-lines home elements');
  expect(stones(1, 'upload-media', all)).toBe('upload-media collected-lines home elements');
  expect(stones(2, 'work-table', all)).toBe('line-messenger timeline order');
  expect(stones(0, 'categories', all)).toBe('public-lines atlas packages');
});
