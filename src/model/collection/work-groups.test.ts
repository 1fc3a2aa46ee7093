import { expect, test } from 'vitest';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { treeItem } from '../../testing/tree-item';
import { JUVRA_ENTRY_ID, JUVRA_INTRO_ENTRY_ID } from '../catalogue/juvra';
import { atlasVolumeId } from '../catalogue/library';
import type { ElementTreeItem } from './element-tree-item';
import { groupWorkItems } from './work-groups';

const folder = (title: string) => `folder:${treeItem(title).key}`;
const pdf = (title: string) => treeItem(title, { url: `https://example.org/${title}.pdf` });
const volume = (key: string) => {
  const found = ATLAS_VOLUMES.find((entry) => entry.key === key)!;
  return treeItem(key, { sourceId: atlasVolumeId(found) });
};

const groupsOf = (work: ElementTreeItem, items: ElementTreeItem[]) =>
  groupWorkItems(work, items, 'de').map(({ key, title, kind, items: held }) => [
    key,
    title,
    kind,
    held.map((it) => it.title).join(),
  ]);

test('folders come first, and their contents aren’t repeated', () => {
  const [one, two] = [pdf('one'), pdf('two')];
  const film = treeItem('film', { kind: 'video' });
  const items = [
    film,
    one,
    treeItem('mixed', { kind: 'collection', children: [one, film] }),
    treeItem('papers', { isCategory: true, children: [one, two] }),
    treeItem('empty', { isCategory: true }),
    treeItem('note'),
    treeItem('note'),
  ];
  expect(groupsOf(treeItem('work'), items)).toEqual([
    [folder('mixed'), 'mixed', 'collection', 'one,film'],
    [folder('papers'), 'papers', 'pdf', 'one,two'],
    [folder('empty'), 'empty', 'collection', ''],
    ['direct', '', 'text', 'note'],
  ]);
});

test('reading editions of the book series are grouped by type, others by shelf', () => {
  const volumes = ['sittra', 'ruv-lektueren', 'tamiren'].map(volume);
  expect(
    groupsOf(treeItem('series', { sourceId: 'bib-packet:stein-und-weg' }), volumes).map(([key, title]) => [key, title]),
  ).toEqual([
    ['pdf:Magazin', 'SITTRA'],
    ['pdf:Lektüre', 'SuW-Lesereihe'],
  ]);
  expect(groupsOf(treeItem('work'), volumes).map(([key]) => key)).toEqual([
    'pdf:Magazin',
    'pdf:Lektüren',
    'pdf:Werkreihe',
  ]);
  const introduction = treeItem('intro', { sourceId: JUVRA_INTRO_ENTRY_ID });
  expect(groupsOf(treeItem('law', { sourceId: JUVRA_ENTRY_ID }), [introduction])).toEqual([
    ['juvra-intro', 'Einführung', 'text', 'intro'],
  ]);
});

test('a work without materials lists itself if it can be read', () => {
  expect(groupsOf(pdf('paper'), [])).toEqual([['direct', '', 'pdf', 'paper']]);
  expect(groupsOf(treeItem('note'), [])).toEqual([]);
});
