import { expect, test, vi } from 'vitest';
import { MAGAZINE_PAGE_EVENT, readMagazinePage, storeMagazinePage } from './magazine-page';

test('the magazine opens at the last page read', () => {
  const listener = vi.fn();
  window.addEventListener(MAGAZINE_PAGE_EVENT, listener);
  localStorage.clear();
  expect(readMagazinePage()).toBe(1);
  for (const page of [7, 0, 81, 2.5]) storeMagazinePage(page);
  expect([readMagazinePage(), listener.mock.calls.length]).toEqual([7, 1]);
  window.removeEventListener(MAGAZINE_PAGE_EVENT, listener);

  for (const [stored, page] of [
    ['0', 1],
    ['95', 80],
    ['7.5', 1],
    ['x', 1],
  ] as const) {
    localStorage.setItem('korvo_sittra_read_page', stored);
    expect(readMagazinePage()).toBe(page);
  }
});
