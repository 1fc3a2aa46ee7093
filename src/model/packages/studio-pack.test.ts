import { expect, test } from 'vitest';
import { dateOfNode } from '../../base/dates';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import { listBoards } from '../board/board-path';
import { storedDates } from '../board/stored-dates';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { listTopLevelElements } from '../collection/top-level-elements';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { copyProject } from '../convert/copy-project';
import { contentsOf } from '../order-table/folder-contents';
import { boardFromElementPack } from './studio-pack';

const PNG = 'data:image/png;base64,iVBORw0KGgo=';
const pack = (elements: readonly object[], fields: object = {}) => ({
  schemaVersion: 2,
  name: 'Garten',
  elements,
  ...fields,
});
const note = (id: string, fields: object = {}) => ({ id, name: id, type: 'note', ...fields });

test('opens a pack with its maps, dates, pictures and relations', () => {
  const root = boardFromElementPack(
    pack([
      note('Gießen', { type: 'task', due: '2026-05-01', relations: [{ target: 'Tomate', label: 'gilt' }] }),
      note('Beet', {
        type: 'map',
        children: [note('Tomate', { iconUrl: PNG }), note('Foto', { type: 'image', url: PNG })],
      }),
      note('Bild im Netz', { type: 'image', url: 'https://example.org/a.png' }),
    ]),
  );
  const [bed] = root.maps!;
  expect(root.title).toBe('Garten');
  expect(
    listBoards(root).map(({ title, nodes }) => [title, nodes.map(({ text, kind }) => `${text}: ${kind}`)]),
  ).toEqual([
    ['Garten', ['Gießen: task', 'Beet: map', 'Bild im Netz: link']],
    ['Beet', ['Tomate: note', 'Foto: image']],
  ]);
  expect(root.nodes[2]).toMatchObject({ url: 'https://example.org/a.png', assetId: '' });
  const [tomato, photo] = bed!.nodes;
  expect(bed!.assets[tomato!.elementPresentation!.cover!.assetId]).toMatchObject({ name: 'Tomate icon', src: PNG });
  expect(bed!.assets[photo!.assetId]).toMatchObject({ name: 'Foto', mime: 'image/png' });

  const relationsOf = (project: typeof root) =>
    boardTreeToGraph(project).relations.map(({ label, evidence }) => [label, evidence.source, evidence.status]);
  expect(relationsOf(root)).toEqual([['gilt', 'Element Foundry', 'proposed']]);
  expect(relationsOf(copyProject(root))).toEqual(relationsOf(root));
});

describeInZones('what is due', () => {
  test.each(['2026-05-01', '2026-05-01T23:30', '2026-05-01T12:00:00Z'])('%s is due on that day', (due) => {
    const [node] = boardFromElementPack(pack([note('Gießen', { due })])).nodes;
    const { start, moment } = storedDates(node!);
    expect([start, dateOfNode({ moment }) || start]).toEqual(['2026-05-01', '2026-05-01']);
  });
});

test('shows its elements on the shelf, with maps as folders', () => {
  const plot = note('Beet', {
    type: 'map',
    children: [note('Tomate'), note('Wege', { type: 'map', children: [note('Kies')] })],
  });
  const root = copyProject(boardFromElementPack(pack([plot, note('Gießen')])));
  const titles = (items: readonly ElementTreeItem[]): unknown[] =>
    items.map((item) => (item.isCategory ? [item.title, titles(contentsOf(root)(item))] : item.title));
  expect(titles(listTopLevelElements(root))).toEqual([['Beet', ['Tomate', ['Wege', ['Kies']]]], 'Gießen']);
});

test('arranges elements in rows of three', () => {
  const { nodes } = boardFromElementPack(pack(Array.from({ length: 7 }, (_, index) => note(`n${index}`))));
  expect(nodes[6]).toMatchObject({ x: 0, y: 560, reactiveCell: { col: 1, row: 2 } });
});

test.each<[string, unknown, string]>([
  ['a day that doesn’t exist', pack([note('a', { due: 'gestern' })]), 'pack-date'],
  ['more elements than a board holds', pack(Array.from({ length: 201 }, (_, index) => note(`n${index}`))), 'limit'],
  ['a map within itself', pack([note('a', { type: 'map', parentId: 'a' })]), 'Kreis in der Map-Struktur.'],
])('refuses %s', (_, value, code) => {
  expect(outcome(() => boardFromElementPack(value))).toBe(code);
});
