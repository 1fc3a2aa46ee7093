import { expect, test } from 'vitest';
import { flowingText } from './flowing-text';

test.each([
  [
    'paragraphs flow, with divided words whole',
    'Manche kommen an. Manche kommen wo-\nanders an. Eine steigt zu früh aus, und\neiner geht.\nDas Werk schließt daraus, Gewohnheit',
    'Manche kommen an. Manche kommen woanders an. Eine steigt zu früh aus, und einer geht.\nDas Werk schließt daraus, Gewohnheit',
  ],
  [
    'verses keep their lines',
    'Wer geht, ist nirgends ganz.\n\nEr hat\nden Fuß\nschon dort',
    'Wer geht, ist nirgends ganz.\n\nEr hat\nden Fuß\nschon dort',
  ],
  [
    'compounds keep their hyphens',
    'Der Band der Ruv-\nReihe hat ihre Vor-\nund Nachteile',
    'Der Band der Ruv-Reihe hat ihre Vor- und Nachteile',
  ],
  [
    'small print below them changes nothing',
    'Die Stadt liegt am Fluss, und im\nHerbst stehen die Boote im Nebel.\n1 Vgl. Müller, der die Quellen des Stadtarchivs zum\nersten Mal ausgewertet hat.',
    'Die Stadt liegt am Fluss, und im Herbst stehen die Boote im Nebel.\n1 Vgl. Müller, der die Quellen des Stadtarchivs zum ersten Mal ausgewertet hat.',
  ],
  ['no text', '', ''],
])('%s', (_, printed, expected) => {
  expect(flowingText(printed)).toBe(expected);
});
