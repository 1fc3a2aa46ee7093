import { expect, test } from 'vitest';
import { localizedText } from '../../base/languages';
import { cueTerms } from './cue-terms';

test('a topic is found by its cues and its one-word names, folded and without repeats', () => {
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
