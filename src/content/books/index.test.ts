import { expect, test } from 'vitest';
import { BOOK_TEXTS } from '.';
import { BALANCE_BOOK } from './balance-book';
import { COLLECTED_EDITION_DE } from './collected-edition-de';

test('each text is found by its id, as it is and not as a copy', () => {
  expect([...BOOK_TEXTS.keys()]).toEqual([
    'ruv-de',
    'ruv-en',
    'ruv-tr',
    'ruv-ar',
    'ruv-buch-eins-de',
    'ruv-lektueren-de',
    'ruv-review-de',
    'sittra-s01-e01',
    'balance',
  ]);
  expect(BOOK_TEXTS.get('ruv-de')).toBe(COLLECTED_EDITION_DE);
  expect(BOOK_TEXTS.get('balance')).toEqual({ id: 'balance', pages: BALANCE_BOOK.pages, contents: [] });
  expect(BOOK_TEXTS.get('balance')!.pages).toBe(BALANCE_BOOK.pages);
  expect(BOOK_TEXTS.get('ruv-fr')).toBeUndefined();
});
