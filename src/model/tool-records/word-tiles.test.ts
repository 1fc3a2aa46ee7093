import { expect, it } from 'vitest';
import type { LexicalSnapshot } from '../graph/word-model';
import { dictionaryWordFields, meaningOrigin, ownWordFields } from './word-tiles';

const SNAPSHOT: LexicalSnapshot = {
  dataset: 'de-0.2',
  entry: 9,
  word: 'Haus',
  form: 'Häuser',
  pos: 'noun',
  sense: 0,
  meaning: 'Ein Gebäude.',
  senseLabel: 'Korvo-Grundwortschatz',
  excerpt: false,
};

it('makes a tile of a dictionary word', () => {
  const source = 'https://de.wiktionary.org/wiki/Haus#Deutsch';
  const tile = dictionaryWordFields(SNAPSHOT);
  expect(tile).toMatchObject({ dictra: SNAPSHOT, text: 'Häuser', body: 'Ein Gebäude.', source, personalNotes: '' });
  expect(tile.word).toMatchObject({ form: 'Häuser', meaning: 'Ein Gebäude.', kind: 'element', source });
  expect(tile).not.toHaveProperty('customElement');
  expect(() => dictionaryWordFields({ ...SNAPSHOT, pos: 'word' })).toThrow('invalid-dictra');
  expect(['Korvo-Grundwortschatz', 'Musik', ''].map(meaningOrigin)).toEqual([
    'Korvo-Grundwortschatz',
    'Wiktionary',
    'Wiktionary',
  ]);
});

it('makes a tile of the user’s own text and cuts it to what elements hold', () => {
  const tile = ownWordFields(`  ${'x'.repeat(1500)} `);
  expect(tile).toMatchObject({ customElement: true, body: '', source: 'Plexa · eigene Eingabe' });
  expect([tile.text!.length, tile.word!.form.length]).toEqual([1000, 120]);
  expect(tile).not.toHaveProperty('dictra');
});
