import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { elementDisplayName, elementTitle, portalNodeOfPath, renameBoardOwner, setMainmapLabel } from './naming';

const portal = element('portal', { submapId: 'map' });
const root = frozen(boardOf('root', [portal, element('locked', { locked: true })], { maps: [boardOf('map', [])] }));
const nodeOf = (board: BoardDocument, id: string) => board.nodes.find((node) => node.id === id)!;

test('a board is renamed in its portal, too, unless the name is blank or the portal locked', () => {
  const inside = { ...root, maps: root.maps!.map((map) => renameBoardOwner(map, portal, 'Garten')) };
  expect(inside.maps[0]!.title).toBe('Garten');
  expect(elementDisplayName(nodeOf(inside, 'portal'), inside)).toBe('Garten');
  expect(renameBoardOwner(root, portal, '\t\n')).toBe(root);
  expect(renameBoardOwner(root, nodeOf(root, 'locked'), 'Neu')).toBe(root);
});

test('system items can have up to 64 names', () => {
  const labels = Object.fromEntries(Array.from({ length: 64 }, (_, at) => [`@item-${at}`, 'x']));
  const full = frozen({ ...root, mainmap: { version: 1, theme: 'cream', labels } } as const);
  expect(setMainmapLabel(full, '@one-more', 'Neu')).toBe(full);
  expect(setMainmapLabel(full, '@item-1', 'Neu').mainmap!.labels!['@item-1']).toBe('Neu');
  expect(setMainmapLabel(root, '@profile', 'Ich').mainmap).toMatchObject({
    labels: { '@profile': 'Ich' },
    profileName: 'Ich',
  });
  expect(setMainmapLabel(root, 'a b', 'Neu')).toBe(root);
});

test('a path leads to the portal of its board', () => {
  expect(portalNodeOfPath(root, ['map'])).toEqual(portal);
  expect(portalNodeOfPath(root, [])).toBeUndefined();
  expect(outcome(() => portalNodeOfPath(root, ['gone', 'x']))).toBe('invalid');
});

test.each([
  ['Notiz', 'Tomaten gießen\nund Gurken', 'Tomaten gießen'],
  ['Task', '[ ] Milch', 'Milch'],
  ['', '\n Brot', 'Brot'],
  ['Notiz', '', 'Notiz'],
  ['Notizen', 'Tomaten', 'Notizen'],
])('an element named "%s" with the text %j is called "%s"', (text, body, title) => {
  expect(elementTitle({ text, body })).toBe(title);
});
