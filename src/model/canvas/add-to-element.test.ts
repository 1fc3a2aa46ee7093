import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { editRoot } from '../edit/edit-root';
import { findElement } from '../edit/element-index';
import { toggleDone } from '../element/done';
import { editStandardElement } from '../element/edit-element';
import { leadToWebsite } from '../removing/lead-to-website';
import { addSubBoard } from './add-sub-board';
import { addToElement } from './add-to-element';
import { setCover } from './insert-media';

const bed = boardOf('bed', [element('rose')]);
const root = frozen(
  boardOf(
    'root',
    [
      element('garden', { submapId: 'bed' }),
      element('shed', { text: 'Schuppen '.repeat(40) }),
      element('fence', { locked: true }),
    ],
    { maps: [bed] },
  ),
);

function add(into: string, kind: 'note' | 'map' = 'note') {
  const { root: next, value } = addToElement(root, { boardId: 'root', nodeId: into }, kind, { text: 'Neu' }, 'de');
  return { next, ...findElement(next, value)! };
}

test('an element goes into the board of the other, which gets one if it has none', () => {
  expect(add('garden').board.nodes.map(({ text }) => text)).toEqual(['rose', 'Neu']);
  const { next, board } = add('shed');
  expect(next.nodes[1]!.submapId).toBe(board.id);
  expect(board.title).toHaveLength(120);
});

test('an order that is created inside another one has a board of its own', () => {
  const { node, board } = add('garden', 'map');
  expect(board.maps?.map(({ id }) => id)).toEqual([node.submapId]);
});

test('a locked element takes nothing', () => {
  expect(outcome(() => add('fence'))).toBe('standard-locked');
});

const fence = { boardId: 'root', nodeId: 'fence' };
const picture = { id: 'photo', name: 'Zaun.png', mime: 'image/png', src: 'data:image/png;base64,AAAA' };

// The notice names it, and can unlock it.
test.each<[string, () => unknown]>([
  ['something in it', () => add('fence')],
  ['a board', () => addSubBoard(root, fence, 'Ohne Titel')],
  ['a picture', () => editRoot(root, (draft) => setCover(draft, fence, picture))],
  ['a web site', () => leadToWebsite(root, fence, 'https://example.org/')],
  ['a text', () => editStandardElement(root, fence, { text: 'Hecke' })],
  ['a tick', () => toggleDone(root, fence)],
])('a locked element that refuses %s is named', (_, change) => {
  expect(change).toThrow(expect.objectContaining(fence));
});
