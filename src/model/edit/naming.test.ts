import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { replaceSubBoard } from '../board/replace-sub-board';
import type { BoardDocument } from '../board/types';
import {
  elementDisplayName,
  elementTitle,
  portalNodeOfPath,
  renameBoardOwner,
  renameNode,
  setMainmapLabel,
} from './naming';
import { patchElement } from './patch-element';

const portal = element('portal', { submapId: 'map' });
const bound = element('bound', { functionModelId: 'demut', submapId: 'map' });
const root = frozen(
  boardOf('root', [portal, bound, element('locked', { locked: true })], { maps: [boardOf('map', [])] }),
);
const nodeOf = (board: BoardDocument, id: string) => board.nodes.find((node) => node.id === id)!;

test('an element and its sub-board are renamed together', () => {
  const renamed = renameNode(root, 'portal', ' Haus\nund Hof ');
  expect(nodeOf(renamed, 'portal').text).toBe('Haus und Hof');
  expect(renamed.maps![0]!.title).toBe('Haus und Hof');
  const inside = { ...renamed, maps: renamed.maps!.map((map) => renameBoardOwner(map, portal, 'Garten')) };
  expect(inside.maps[0]!.title).toBe('Garten');
  expect(elementDisplayName(nodeOf(inside, 'portal'), inside)).toBe('Garten');
});

test('a title typed elsewhere later is shown in the map too', () => {
  for (const board of [root, renameNode(root, 'portal', 'Haus')]) {
    const retitled = patchElement(board, 'portal', { text: 'Garten' });
    expect(elementDisplayName(nodeOf(retitled, 'portal'), retitled)).toBe('Garten');
    expect(retitled.maps![0]!.title).toBe('Garten');
  }
  const inside = renameNode(root, 'portal', 'Haus');
  const fromInside = replaceSubBoard(inside, ['map'], { ...inside.maps![0]!, title: 'Garten' });
  expect(elementDisplayName(nodeOf(fromInside, 'portal'), fromInside)).toBe('Garten');
  const plain = frozen(boardOf('plain', [element('note')]));
  const retitled = patchElement(renameNode(plain, 'note', 'Beet'), 'note', { text: 'Hochbeet' });
  expect(elementDisplayName(nodeOf(retitled, 'note'), retitled)).toBe('Hochbeet');
  // Other edits keep a display name.
  const named = renameNode(root, 'bound', 'Bescheidenheit');
  const edited = patchElement(named, 'bound', { text: 'x', fill: '#ffffff' });
  expect(elementDisplayName(nodeOf(edited, 'bound'), edited)).toBe('Bescheidenheit');
});

test('a defined element keeps its texts, and only gets another display name', () => {
  const renamed = renameNode(root, 'bound', 'Bescheidenheit');
  expect(nodeOf(renamed, 'bound').text).toBe('bound');
  expect(renamed.maps![0]!.title).toBe('map');
  expect(elementDisplayName(nodeOf(renamed, 'bound'), renamed)).toBe('Bescheidenheit');
});

test('a card of the free canvas keeps its lines and its length when its name is corrected on the map', () => {
  const list = `Milch\n${'Brot und Salz\n'.repeat(20)}Eier`;
  const board = frozen(boardOf('shop', [element('card', { text: list })]));
  expect(nodeOf(renameNode(board, 'card', `${list}!`), 'card').text).toBe(`${list}!`);
  expect(nodeOf(renameNode(board, 'card', 'Einkauf'), 'card').text).toBe('Einkauf');
});

test('blank names and locked elements change nothing', () => {
  expect(renameNode(root, 'portal', '\t\n')).toBe(root);
  expect(renameNode(root, 'locked', 'Neu')).toBe(root);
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
