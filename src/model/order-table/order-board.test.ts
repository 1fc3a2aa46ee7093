/*
 * Checks which tiles, places, lines and drawers buildOrderBoard derives from a document, on the
 * main table and on that of a work. Most tests build a small project, change it with the functions
 * for placing, hiding, connecting or archiving, and compare what pointsOn and linesOn read from
 * the board before and after. Several use toBe to require that a change without effect returns the
 * very same document, not merely an equal one.
 */
import { describe, expect, test } from 'vitest';
import { type ElementRow, frozen, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { ensureOwnMap } from '../categories/own-map';
import { elementEntries } from '../edit/element-index';
import { updateFunctionalRecord } from '../edit/update-record';
import { setArchived } from '../element/marks';
import { type ElementRef, elementKey } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { functionalRecordOf } from '../records/functional-workspace';
import { connectOnOrderTable, disconnectOnOrderTable } from './connections';
import { keepTilesInPlace } from './keep-tiles';
import { buildOrderBoard } from './order-board';
import { hideFromOrderTable, placeOnOrderTable } from './placements';
import { freeSlotCursor, type SlotPoint } from './slots';
import type { OrderTableWork } from './table-placement';

const at = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const own = { customElement: true };
const category: ElementRow = { node: own, record: { personalCategory: true } };

const relation = (type: ElementRelation['type'], target: string): ElementRelation => ({
  type,
  target: at(target),
  origin: 'user',
  confirmed: true,
});

/**
 * Keyed by title, so titles within a project must differ, or one tile would overwrite another
 * here.
 */
const pointsOn = (root: BoardDocument, work: OrderTableWork = null): Record<string, SlotPoint> =>
  Object.fromEntries(
    [...buildOrderBoard(root, null, work).nodes.values()].map(({ item, point }) => [item.title, point]),
  );

/**
 * Writes a membership as 'film > work' and a connection as 'film - text'. Both ends of a line must
 * be tiles of the table, as their titles are looked up among its nodes.
 */
const linesOn = (root: BoardDocument, work: OrderTableWork = null): string[] => {
  const { links, nodes } = buildOrderBoard(root, null, work);
  const titleOf = (key: string) => nodes.get(key)!.item.title;
  return links.map(({ from, to, member }) => `${titleOf(from)} ${member ? '>' : '-'} ${titleOf(to)}`);
};

test('free slots fill page after page, and a tile between slots covers up to four', () => {
  // The cursor is created once and then called for each entry, so every call gives the next free
  // slot.
  const firstSlots = (used: SlotPoint[], count: number) => Array.from({ length: count }, freeSlotCursor(used));
  // A page has nine slots, filled row by row, so the tenth is the first slot of the second page,
  // which has the index 1.
  expect(firstSlots([], 10).at(-1)).toEqual({ x: 0.18, y: 0.18, page: 1 });
  // The tile lies between the columns 0.18 and 0.5 and the rows 0.18 and 0.47, at most 0.16 across
  // and 0.15 down from each of the four slots. Only the right column stays free in these two rows.
  expect(firstSlots([{ x: 0.34, y: 0.32, page: 0 }], 2)).toEqual([
    { x: 0.82, y: 0.18, page: 0 },
    { x: 0.82, y: 0.47, page: 0 },
  ]);
  // Slightly higher up, the tile is 0.17 away from the row at 0.47 and no longer covers it, so the
  // second free slot is the first one in that row.
  expect(firstSlots([{ x: 0.34, y: 0.3, page: 0 }], 2)[1]).toEqual({ x: 0.18, y: 0.47, page: 0 });
});

describe('the main table', () => {
  // Categories without a stored place: they are shown because they can hold others, and all wait
  // for free slots.
  const twelve = () =>
    frozen(projectOf(Object.fromEntries(Array.from({ length: 12 }, (_, count) => [`order ${count}`, category]))));

  test('has one page when it is empty, and as many as its tiles need', () => {
    expect(buildOrderBoard(projectOf({ note: { node: own } }))).toMatchObject({ pages: 1, used: [] });
    expect(buildOrderBoard(twelve()).pages).toBe(2);
  });

  test('keeps all tiles at their visible places when one is moved', () => {
    const before = twelve();
    // The expected places of the other eleven are those they had before the move.
    const { 'order 0': _, ...others } = pointsOn(before);
    const target = { x: 0.5, y: 0.6, page: 3 };
    // Moving this tile away frees its slot, and waiting tiles behind it would each move up by one.
    // keepTilesInPlace prevents that by storing the places they had in the earlier document.
    const after = keepTilesInPlace(before, placeOnOrderTable(before, at('order 0'), undefined, target));
    expect(pointsOn(after)).toEqual({ 'order 0': target, ...others });
    // Every tile now has a stored place, so a later change can't shift any of them.
    expect(buildOrderBoard(after).waiting.size).toBe(0);
    expect(keepTilesInPlace(after, after)).toBe(after);
  });

  test('stores no places when all tiles stay where they are', () => {
    const before = frozen(projectOf({ garden: category, balcony: category, note: { node: own } }));
    // The note was not on the table, so archiving it frees no slot and the archived document comes
    // back untouched.
    const archived = setArchived(before, at('note'), true);
    expect(keepTilesInPlace(before, archived)).toBe(archived);
    const { garden: _, ...others } = pointsOn(before);
    // Here a tile does leave the table. The other one must keep its place even if it was waiting
    // behind the one that left.
    expect(pointsOn(keepTilesInPlace(before, setArchived(before, at('garden'), true)))).toEqual(others);
  });

  test('shows the person’s own map, which the app has made, only when it was laid there', () => {
    const { root } = ensureOwnMap(frozen(projectOf({ note: { node: own } })), 'Meine Karte');
    expect(pointsOn(root)).toEqual({});
    const map = elementEntries(root).find(({ node }) => node.text === 'Meine Karte')!.ref;
    expect(Object.keys(pointsOn(placeOnOrderTable(root, map)))).toEqual(['Meine Karte']);
    // Earlier versions showed it by themselves, and some people have filled it.
    const filled = updateFunctionalRecord(root, map, {
      orderFolderViews: [{ work: null, members: [at('note')], excluded: [] }],
    });
    expect(Object.keys(pointsOn(filled))).toEqual(['Meine Karte']);
  });

  test('shows elements that were placed on it, have contents, are pinned or related', () => {
    // Each element tests one reason to be shown: a placement, one for the media desk, a planned
    // day, or a relation, which brings in both of its ends. The note has no reason, and a hidden
    // placement keeps its tile off despite its stored coordinates.
    const root = projectOf({
      note: { node: own },
      placed: { record: { orderPlacements: [{ parent: null, level: 2, x: 0.2, y: 0.3, page: 1 }] } },
      'in the media': { record: { orderPlacements: [{ desk: 'media', parent: null, level: 1, x: 0.4, y: 0.4 }] } },
      'taken off': { record: { orderPlacements: [{ parent: null, level: 1, hidden: true, x: 0.2, y: 0.3 }] } },
      planned: { record: { orderTable: { day: '2026-03-04' } } },
      one: {
        node: own,
        record: {
          element: { version: 1, kind: 'text', visibility: 'personal', relations: [relation('related', 'other')] },
        },
      },
      other: { node: own },
    });
    // Sorted because the order of nodes isn't that of the project: tiles with a stored place are
    // entered first, waiting ones after them.
    expect(Object.keys(pointsOn(root)).sort()).toEqual(['in the media', 'one', 'other', 'placed', 'planned']);
    expect(buildOrderBoard(root).nodes.get(elementKey(at('placed')))).toMatchObject({ level: 2, point: { page: 1 } });
  });

  test('restores the place and the line of a removed tile', () => {
    const laid = [at('order 1'), at('order 2')].reduce((root, ref) => placeOnOrderTable(root, ref), twelve());
    const before = connectOnOrderTable(laid, at('order 1'), at('order 2'));
    expect(linesOn(before)).toEqual(['order 1 - order 2']);
    // A connection has no direction: making it again from either end changes nothing.
    expect(connectOnOrderTable(before, at('order 2'), at('order 1'))).toBe(before);
    expect(connectOnOrderTable(before, at('order 1'), at('order 2'))).toBe(before);
    expect(outcome(() => connectOnOrderTable(before, at('order 1'), at('order 1')))).toBe('mapline-relation-self');

    const parted = disconnectOnOrderTable(before, at('order 2'), at('order 1'));
    expect(linesOn(parted)).toEqual([]);
    // Connected from the other end, the line still reads as it did before it was removed.
    expect(linesOn(connectOnOrderTable(parted, at('order 2'), at('order 1')))).toEqual(linesOn(before));
    const hidden = hideFromOrderTable(before, at('order 2'), null);
    expect(pointsOn(hidden)).not.toHaveProperty('order 2');
    expect(linesOn(hidden)).toEqual([]);
    expect(hideFromOrderTable(hidden, at('order 2'), null)).toBe(hidden);
    const back = placeOnOrderTable(hidden, at('order 2'));
    // Hiding must keep what the record stored, since placing the tile again without a target has
    // to bring back the whole record, not just the tile.
    expect(functionalRecordOf(back, at('order 2'))).toEqual(functionalRecordOf(before, at('order 2')));
    expect(linesOn(back)).toEqual(linesOn(before));
    expect(placeOnOrderTable(back, at('order 2'))).toBe(back);
  });
});

describe('the table of a work', () => {
  // The film is related to the work as material, the text is not related to anything. That
  // separates lines that follow from the content from those a person draws.
  const start = () =>
    frozen(
      projectOf({
        work: {
          node: own,
          record: {
            element: {
              version: 1,
              kind: 'collection',
              visibility: 'personal',
              relations: [relation('material', 'film')],
            },
          },
        },
        film: { node: own },
        text: { node: own },
      }),
    );

  test('shows only the work until something is added', () => {
    const work = at('work');
    const before = start();
    // The work has no placement on its own table and gets a fixed point there. The film stays off
    // although it is related, because on such a table relations alone don't show a tile.
    expect(pointsOn(before, work)).toEqual({ work: { x: 0.5, y: 0.47, page: 0 } });
    const laid = [at('film'), at('text')].reduce(
      (root, ref) => placeOnOrderTable(root, ref, undefined, undefined, work),
      before,
    );
    // These are the first two slots of the page; the work at (0.5, 0.47) lies a row lower and
    // covers neither.
    expect(pointsOn(laid, work)).toMatchObject({ film: { x: 0.18, y: 0.18 }, text: { x: 0.5, y: 0.18 } });
    // Placements belong to one table, so the main table is unaffected.
    expect(pointsOn(laid)).toEqual(pointsOn(before));
    expect(linesOn(laid, work)).toEqual(['film > work']);

    const linked = connectOnOrderTable(laid, at('text'), at('film'), work);
    // Memberships are collected before connections, which gives this order. The connection was
    // made from text to film, yet the line starts with the film.
    expect(linesOn(linked, work)).toEqual(['film > work', 'film - text']);
    expect(linesOn(linked)).toEqual(linesOn(laid));
    const parted = disconnectOnOrderTable(linked, at('film'), at('text'), work);
    // Removing the connection from its other end must leave nothing behind in the record.
    expect(functionalRecordOf(parted, at('text'))).toEqual(functionalRecordOf(laid, at('text')));
    // Both directions are already connected. The last pair joins an element to itself, which
    // leaves the document as it is on a work's table, while the main table refuses it with an
    // error.
    for (const [from, to] of [
      ['text', 'film'],
      ['film', 'text'],
      ['text', 'text'],
    ] as const) {
      expect(connectOnOrderTable(linked, at(from), at(to), work)).toBe(linked);
    }
  });
});

test('the drawers of the library contain files with their folders, and sources', () => {
  const paper = {
    id: 'paper',
    name: 'paper.pdf',
    mime: 'application/pdf',
    src: 'data:application/pdf;base64,JVBERi0=',
  };
  // The paper lies two folders deep, so both folders must follow it into the documents. The post
  // is a link like the page, but its role keeps it out of the sources. The film counts as media
  // and is also a source through its material. The note fits no drawer.
  const root = projectOf(
    {
      archive: category,
      shelf: { node: own, record: { personalCategory: true, packageParent: at('archive') } },
      paper: { node: { ...own, assetId: 'paper' }, record: { packageParent: at('shelf') } },
      page: { node: { ...own, url: 'https://example.org' } },
      post: { node: { ...own, url: 'https://example.org/post' }, record: { mapline: { role: 'post' } } },
      film: { node: { ...own, url: 'https://example.org/film.mp4' }, record: { orderMaterial: 'sources' } },
      note: { node: own },
    },
    { assets: { paper } },
  );
  const titles = Object.entries(buildOrderBoard(root).inlets).map(([name, items]) => [
    name,
    items.map(({ title }) => title),
  ]);
  expect(Object.fromEntries(titles)).toEqual({
    documents: ['paper', 'shelf', 'archive'],
    media: ['film'],
    sources: ['page', 'film'],
  });
});
