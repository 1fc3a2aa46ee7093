/*
 * Checks the list of symbols for order, drawings and duplicates, and the defaults for unknown
 * kinds.
 */
import { expect, test } from 'vitest';
import { MOTIF_PATHS } from '../../content/drawings/motif-paths';
import { CARD_PALETTES, kindCardStyle } from '../../content/looks/card-palettes';
import { blockMotif, SYMBOL_KEYS } from '../../content/looks/motif-names';
import { listSymbols } from './symbols';

test('every symbol is listed once, with a drawing and a title of its own', () => {
  const symbols = listSymbols();
  // The count is fixed here and in the slice below, so both change when a key is added.
  expect(SYMBOL_KEYS).toHaveLength(58);
  expect(symbols.slice(0, 58).map(({ key }) => key)).toEqual(SYMBOL_KEYS);
  expect(symbols.filter(({ key }) => !Object.hasOwn(MOTIF_PATHS, key))).toEqual([]);
  for (const part of [symbols.map(({ key }) => key), symbols.map(({ title }) => title[0])]) {
    // Keeps values that appeared earlier in the list, so an empty result means there are no
    // duplicates.
    expect(part.filter((value, index) => part.indexOf(value) !== index)).toEqual([]);
  }
});

test('unknown kinds of blocks and cards get the default style', () => {
  // Plain objects inherit `constructor`, so a lookup that isn't limited to own keys would find a
  // function instead of the default.
  expect(['branch', 'recognize', 'constructor'].map(blockMotif)).toEqual(['split', 'search', 'effect']);
  expect(kindCardStyle('image')).toEqual({ ...CARD_PALETTES.ocean, fontSize: 24 });
  expect(kindCardStyle('constructor')).toEqual({ ...CARD_PALETTES.graphite, fontSize: 24 });
});
