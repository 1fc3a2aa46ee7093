/*
 * Checks how search terms are formed, first on a made-up topic and then on the real topics.
 */
import { expect, test } from 'vitest';
import { localizedText } from '../../base/languages';
import { CUE_CATEGORY_TERMS } from './cue-catalogue';
import { cueTerms } from './cue-terms';

test('a topic is found by its cues and its one-word names, folded and without repeats', () => {
  // "La maison" has two words and is dropped. "Häuser" folds to the cue `hauser`, so it appears
  // once, and the common words "und" and "für" are removed.
  const label = localizedText('Häuser', 'House', 'La maison', 'بيت', 'Ev', 'Casa');
  expect(cueTerms({ label, cues: 'und Garten, für Hauser; garten' })).toEqual([
    'garten',
    'hauser',
    'house',
    'بيت',
    'ev',
    'casa',
  ]);
});

test('the topics of the catalogue are found by their keywords in every language', () => {
  const language = CUE_CATEGORY_TERMS()
    .get('topics')!
    .find(({ category }) => category.id === 'sprache')!;
  expect(language.terms).toEqual(expect.arrayContaining(['worterbuch', 'langue', 'dil']));
});
