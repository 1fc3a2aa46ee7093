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
  [
    'points of a list and numbered headings begin a line, however full the one before is',
    'Zum Hafen führen zwei Wege:\n• der kürzere am Fluss entlang,\n• der schönere über den Damm.\n1.2 Was man dafür braucht',
    'Zum Hafen führen zwei Wege:\n• der kürzere am Fluss entlang,\n• der schönere über den Damm.\n1.2 Was man dafür braucht',
  ],
  [
    'so does each entry of a table of contents',
    '1 Anreise . . . . . . . . . . . . 3\n2 Unterkunft . . . . . . . . . . 12',
    '1 Anreise . . . . . . . . . . . . 3\n2 Unterkunft . . . . . . . . . . 12',
  ],
  [
    'a divided word is whole in short lines, too',
    'Wie die Fähre an-\nlegt\nBei ruhigem Wetter kommt sie von Norden, sonst um die Insel herum.',
    'Wie die Fähre anlegt\nBei ruhigem Wetter kommt sie von Norden, sonst um die Insel herum.',
  ],
  ['no text', '', ''],
])('%s', (_, printed, expected) => {
  expect(flowingText(printed)).toBe(expected);
});
