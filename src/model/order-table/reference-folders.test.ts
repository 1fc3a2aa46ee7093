/*
 * Runs `buildReferenceFolders` on a packet taken into a new project and reads the resulting table
 * through the order board. The cases cover the first run with its folder positions, a repeated
 * run, a material that already has a place, and an element that isn't a packet.
 */
import { expect, test } from 'vitest';
import { LIBRARY_PACKETS } from '../../content/library/packets';
import { createBoard } from '../board/create';
import type { BoardDocument } from '../board/types';
import { buildCatalogueHits } from '../catalogue/catalogue-hits';
import { libraryPacketId } from '../catalogue/library';
import { collectAtlasHit } from '../catalogue-import/collect-atlas-hit';
import { buildCollectionTree } from '../collection/element-tree';
import { addElement } from '../edit/create-element';
import type { ElementRef } from '../records/element-ref';
import { folderMembers } from './folders';
import { buildOrderBoard } from './order-board';
import { placeOnOrderTable } from './placements';
import { buildReferenceFolders } from './reference-folders';

/**
 * The expected titles and counts below depend on the content of this packet.
 */
const packet = LIBRARY_PACKETS.find(({ id }) => id === 'stein-und-weg')!;

function takePacket(): { root: BoardDocument; ref: ElementRef } {
  const hit = buildCatalogueHits('de').get(libraryPacketId(packet))!;
  return collectAtlasHit(createBoard('Projekt'), hit, [], 'de');
}

/** All tiles on the work's table with their contents. */
const tableOf = (root: BoardDocument, work: ElementRef): Record<string, string[]> =>
  Object.fromEntries(
    [...buildOrderBoard(root, null, work).nodes.values()].map(({ item }) => [
      item.title,
      folderMembers(root, work, item.ref).map(({ title }) => title),
    ]),
  );

test('the materials of a packet are placed around it once, in folders', () => {
  const { root, ref } = takePacket();
  const laid = buildReferenceFolders(root, ref, 'de');
  // The work's own tile is on its table too and is taken out by title, leaving the folders.
  const { [packet.title]: _, ...folders } = tableOf(laid, ref);
  expect(Object.entries(folders).map(([title, held]) => `${title}: ${held.length}`)).toEqual([
    'SuW-Lesereihe: 8',
    'SITTRA: 1',
    'Filme: 5',
  ]);
  // The first tile is the work itself.
  const points = [...buildOrderBoard(laid, null, ref).nodes.values()].slice(1).map(({ point }) => point);
  // Three folders sit 120 degrees apart, starting at the top.
  expect(points.map(({ x, y }) => [x.toFixed(2), y.toFixed(2)])).toEqual([
    ['0.50', '0.17'],
    ['0.76', '0.62'],
    ['0.24', '0.62'],
  ]);
  // A different locale makes no difference, because the earlier run is recognized by its mark and
  // not by folder titles.
  expect(buildReferenceFolders(laid, ref, 'en')).toBe(laid);
});

test('elements that the person has placed aren’t moved', () => {
  const { root, ref } = takePacket();
  const magazine = buildCollectionTree(root).all.find(({ title }) => title === 'Sittra')!;
  // The magazine takes the top place, which would otherwise go to the first folder.
  const before = placeOnOrderTable(root, magazine.ref, undefined, { x: 0.5, y: 0.17, page: 0 }, ref);
  const laid = buildReferenceFolders(before, ref, 'de');
  expect(Object.keys(tableOf(laid, ref)).sort()).toEqual(['Filme', 'Sittra', packet.title, 'SuW-Lesereihe'].sort());
  // Just the magazine may be near the top, so the `SuW-Lesereihe` folder must have moved aside. No
  // `SITTRA` folder appears, as its only material is already placed.
  expect(buildOrderBoard(laid, null, ref).used.filter(({ y }) => y < 0.2)).toHaveLength(1);
});

test('the table of other elements isn’t changed', () => {
  const { root, ref } = addElement(createBoard('Projekt'), 'notes', { text: 'Notiz' });
  expect(buildReferenceFolders(root, ref, 'de')).toBe(root);
});
