import { expect, test } from 'vitest';
import { ANDROID_ASSET_ORIGIN } from '../../content/settings';
import { createBoard, createNode } from '../board/create';
import { validateBoardTree } from '../board/validate-tree';
import { placeDeviceApp } from './device-app';

const appOf = (name: string, icon = `${ANDROID_ASSET_ORIGIN}/device-icons/org.example.${name}`) => ({
  name,
  package: `org.example.${name}`,
  icon,
});

test('an app gets the first free cell beside the picture, and only one tile', () => {
  const board = { ...createBoard('Wohnung'), nodes: [createNode('note', 0, 0, { reactiveCell: { col: 1, row: 0 } })] };
  const once = placeDeviceApp(board, appOf('karten'));
  const twice = placeDeviceApp(once, appOf('karten'));
  const other = placeDeviceApp({ ...once, nodes: once.nodes.slice(1) }, appOf('uhr'));
  expect(twice).toBe(once);
  expect(other.nodes.at(-1)?.reactiveCell).toEqual({ col: 1, row: 0 });
  const cells = validateBoardTree(once).nodes.map(({ reactiveCell }) => reactiveCell);
  expect(new Set(cells.map((cell) => JSON.stringify(cell))).size).toBe(2);
});

test.each([
  ['device-app', appOf('karten', 'https://other.example/device-icons/org.example.karten'), 0],
  ['device-app', { ...appOf('karten'), package: 'karten' }, 0],
  ['limit', appOf('karten'), 200],
])('refuses with "%s"', (code, app, count) => {
  const nodes = Array.from({ length: count }, () => createNode('note', 0, 0));
  expect(() => placeDeviceApp({ ...createBoard('Voll'), nodes }, app)).toThrow(code);
});
