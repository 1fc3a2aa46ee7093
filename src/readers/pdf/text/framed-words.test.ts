import { expect, test } from 'vitest';
import { framedWords } from './framed-words';

const printed = [
  'Die Fähre legt nur bei ruhigem Wet-',
  'ter ab. Wer zu spät kommt, wartet bis',
  'zum nächsten Morgen am Anleger.',
  '',
  'Fahrplan',
];
const lines = printed.map((text, at) => ({ text, left: 0.1, right: 0.9, top: 0.1 * at, bottom: 0.1 * at + 0.05 }));

test.each([
  [
    'lines with a divided word',
    { x: 0, y: 0, w: 1, h: 0.2 },
    'Die Fähre legt nur bei ruhigem Wetter ab. Wer zu spät kommt, wartet bis',
  ],
  ['one line, touched at its end', { x: 0.8, y: 0.2, w: 0.2, h: 0.06 }, 'zum nächsten Morgen am Anleger.'],
  ['a line after an empty one', { x: 0, y: 0.3, w: 1, h: 0.3 }, 'Fahrplan'],
  ['the margin', { x: 0.92, y: 0, w: 0.05, h: 1 }, undefined],
])('a frame holds %s', (_, frame, words) => {
  expect(framedWords(lines, frame)?.words).toBe(words);
});
