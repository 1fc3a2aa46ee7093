/*
 * Tests folders on order tables through the public functions: creating, filling, hiding, renaming,
 * detaching and undoing. Most tests start from the same small frozen project and compare what a
 * person would see, as nested objects built by `sight`, instead of stored records. Where a
 * function should change nothing, toBe checks that the very same project object comes back.
 * Refusals are compared by their code.
 */
import { describe, expect, test } from 'vitest';
import { type ElementRow, frozen, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import { BOARD_LIMITS } from '../records/limits';
import { addToOrderFolder, createOrderFolder, renameOrderFolder } from './fill-folders';
import { detachFromOrderFolder, undoFolderDetach } from './folder-undo';
import { folderMembers, folderPoints } from './folders';
import { buildOrderBoard } from './order-board';
import { hideFromOrderTable, placeOnOrderTable } from './placements';
import type { OrderTableWork } from './table-placement';

/**
 * The fixtures all lie on the root board, so a node id is enough to name them.
 */
const at = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });

/**
 * A tile with a stored place on the main table, whose parent is null.
 */
const tile = (x: number, y: number, record: ElementRow['record'] = {}): ElementRow => ({
  node: { customElement: true },
  record: { ...record, orderPlacements: [{ parent: null, level: 1, x, y }] },
});

/** Three notes and a category with a child, each at its own place. */
const table = () =>
  frozen(
    projectOf({
      apple: tile(0.18, 0.18),
      pear: tile(0.5, 0.18),
      plum: tile(0.82, 0.18),
      garden: tile(0.18, 0.76, { personalCategory: true }),
      seed: { node: { customElement: true }, record: { packageParent: at('garden') } },
    }),
  );

/** The visible tiles of a table with their contents. */
function sight(root: BoardDocument, work: OrderTableWork = null): Record<string, unknown> {
  // Folders become objects and everything without members becomes true, so an emptied garden
  // appears as `garden: true`. The recursion relies on folders never containing each other.
  const show = (ref: ElementRef): unknown => {
    const members = folderMembers(root, work, ref);
    return members.length > 0 ? Object.fromEntries(members.map((item) => [item.title, show(item.ref)])) : true;
  };
  const { nodes } = buildOrderBoard(root, null, work);
  return Object.fromEntries([...nodes.values()].map(({ item }) => [item.title, show(item.ref)]));
}

/**
 * Undefined if the element isn't a tile of this table, for instance because it lies in a folder.
 */
const pointOf = (root: BoardDocument, ref: ElementRef, work: OrderTableWork = null) =>
  buildOrderBoard(root, null, work).nodes.get(elementKey(ref))?.point;

describe('a folder on the table', () => {
  test('contains its tiles until it is removed, and again when it returns', () => {
    const start = table();
    // The folder is created where the pear lies, which shows that a given point is used although a
    // member occupies it.
    const { root, ref: fruit } = createOrderFolder(
      start,
      null,
      [at('apple'), at('pear')],
      'Obst',
      pointOf(start, at('pear')),
    );
    expect(sight(root)).toEqual({ Obst: { apple: true, pear: true }, plum: true, garden: { seed: true } });
    expect(pointOf(root, fruit)).toEqual({ x: 0.5, y: 0.18, page: 0 });

    // The plum moves close to the apple's old place and leaves its own at 0.82 free.
    const moved = placeOnOrderTable(root, at('plum'), undefined, { x: 0.2, y: 0.2, page: 0 });
    // Hiding a folder puts its members back on the table.
    const hidden = hideFromOrderTable(moved, fruit, null);
    expect(sight(hidden)).toEqual({ apple: true, pear: true, plum: true, garden: { seed: true } });
    // Nothing else has taken the pear's place, so it returns there, while the apple has to move to
    // the place the plum left.
    expect(pointOf(hidden, at('pear'))).toEqual({ x: 0.5, y: 0.18, page: 0 });
    expect(pointOf(hidden, at('apple')), 'the plum lies at its old place').toEqual({ x: 0.82, y: 0.18, page: 0 });

    // The hidden folder still knows its members and gathers them again when it is placed.
    expect(sight(placeOnOrderTable(hidden, fruit))).toEqual(sight(root));
  });

  test('loses elements that are placed on the table or in another folder', () => {
    const { root, ref: fruit } = createOrderFolder(table(), null, [at('apple'), at('pear')], 'Obst');
    // Placing a member on the table takes only that member out of the folder.
    const placed = placeOnOrderTable(root, at('apple'), 'documents');
    expect(sight(placed)).toEqual({ apple: true, Obst: { pear: true }, plum: true, garden: { seed: true } });

    // Starts from `root` again, so the apple is still in Obst here and has to leave it.
    const refiled = addToOrderFolder(root, null, at('garden'), at('apple'));
    expect(sight(refiled)).toEqual({ Obst: { pear: true }, plum: true, garden: { seed: true, apple: true } });

    // A folder can itself be a member and keeps its contents.
    const nested = addToOrderFolder(root, null, at('garden'), fruit);
    expect(sight(nested)).toEqual({ plum: true, garden: { seed: true, Obst: { apple: true, pear: true } } });
    // Obst already lies in the garden, so the opposite nesting would close a circle.
    expect(outcome(() => addToOrderFolder(nested, null, fruit, at('garden')))).toBe('order-folder-cycle');
  });

  test('loses a member by rule when that is added to another folder', () => {
    // The seed is the garden's child through packageParent, and is now also added by hand. Moving
    // it to another folder must therefore remove it from the stored members and exclude it, or the
    // garden would still show it.
    const laidIn = addToOrderFolder(table(), null, at('garden'), at('seed'));
    const { root } = createOrderFolder(laidIn, null, [at('seed')], 'Samen');
    expect(sight(root)).toEqual({ apple: true, pear: true, plum: true, garden: true, Samen: { seed: true } });
  });

  test('stores the positions of its members', () => {
    const { root, ref } = createOrderFolder(table(), null, [at('apple')]);
    // Adding a present member without a point changes nothing.
    expect(addToOrderFolder(root, null, ref, at('apple'))).toBe(root);
    const moved = addToOrderFolder(root, null, ref, at('apple'), { x: 0.3, y: 0.4 });
    expect(folderPoints(moved, null, ref).get(elementKey(at('apple')))).toMatchObject({ x: 0.3, y: 0.4 });
    // A position inside the folder has no effect on what the table shows.
    expect(sight(moved)).toEqual(sight(root));
  });

  test('can be created although the root board is full', () => {
    // One less than the limit, since the apple takes the last place on the root board.
    const notes = Array.from({ length: BOARD_LIMITS.nodes - 1 }, (_, count) => [`note-${count}`, {}]);
    const full = projectOf({ apple: tile(0.18, 0.18), ...Object.fromEntries(notes) });
    const { root, ref } = createOrderFolder(full, null, [at('apple')]);
    expect(ref.boardId).not.toBe('root');
    // The notes have no place on the table, so only the folder is visible. It has the default
    // title because none was given.
    expect(sight(root)).toEqual({ Ordner: { apple: true } });
  });

  test('can be renamed, but not with a blank or too long title', () => {
    // A folder may be created empty.
    const { root, ref } = createOrderFolder(table(), null, []);
    expect(sight(renameOrderFolder(root, null, ref, ' Korb '))).toHaveProperty('Korb');
    // The folder already has this title, so the same project comes back.
    expect(renameOrderFolder(root, null, ref, 'Ordner')).toBe(root);
    // A title of 121 characters is the shortest that is too long.
    for (const title of [' ', 'x'.repeat(121)]) {
      expect(outcome(() => renameOrderFolder(root, null, ref, title))).toBe('order-folder-name');
    }
    // The apple is no folder, which gives the same code as a bad title.
    expect(outcome(() => renameOrderFolder(root, null, at('apple'), 'Korb'))).toBe('order-folder-name');
  });

  test('belongs to one table', () => {
    // This folder belongs to the garden's own table, not to the main table.
    const { root: withTable } = createOrderFolder(table(), at('garden'), [at('seed')], 'Beet');
    const { root, ref: main } = createOrderFolder(withTable, null, []);
    // The seed appears twice: the garden has no stored view, so takeFromFolders passes it over and
    // the seed stays its member by rule.
    expect(sight(root, at('garden'))).toEqual({ garden: { seed: true }, Beet: { seed: true } });
    expect(sight(root)).not.toHaveProperty('Beet');
    // The seed may be filed, but the folder belongs to the main table and can't be filled from the
    // garden's.
    expect(outcome(() => addToOrderFolder(root, at('garden'), main, at('seed')))).toBe('order-folder-scope');
    // A table can't be used if its element doesn't exist.
    expect(outcome(() => createOrderFolder(root, at('nobody'), []))).toBe('order-folder-scope');
  });
});

describe('a member removed from its folder', () => {
  const folder = () => createOrderFolder(table(), null, [at('apple'), at('pear')], 'Obst');

  test.each(['detach', 'delete'] as const)('is restored to its place: %s', (mode) => {
    const { root: made, ref } = folder();
    // The apple gets a position first, so that the undo has to restore this as well as its index 0
    // in the folder.
    const before = addToOrderFolder(made, null, ref, at('apple'), { x: 0.3, y: 0.4 });
    const { root, undo } = detachFromOrderFolder(before, null, ref, at('apple'), mode);
    const rest = { Obst: { pear: true }, plum: true, garden: { seed: true } };
    // Both modes empty the folder of the apple, but only 'detach' shows it on the table.
    expect(sight(root)).toEqual(mode === 'detach' ? { apple: true, ...rest } : rest);

    const undone = undoFolderDetach(root, undo!);
    // Compares the full records, so the order of members, the points and the placements must all
    // match.
    expect(functionalRecordOf(undone, ref)).toEqual(functionalRecordOf(before, ref));
    expect(functionalRecordOf(undone, at('apple'))).toEqual(functionalRecordOf(before, at('apple')));
  });

  test('is only shown once if it is a member by rule', () => {
    const before = table();
    const { root, undo } = detachFromOrderFolder(before, null, at('garden'), at('seed'), 'detach');
    // The seed was never in the stored list, which gives index -1. Only the new exclusion keeps it
    // out of the garden.
    expect(undo).toMatchObject({ index: -1, excluded: false, afterExcluded: true });
    expect(sight(root)).toEqual({ apple: true, pear: true, plum: true, garden: true, seed: true });
    expect(sight(undoFolderDetach(root, undo!))).toEqual(sight(before));
  });

  test('isn’t restored if the table has changed since', () => {
    const { root: made, ref } = folder();
    const { root, undo } = detachFromOrderFolder(made, null, ref, at('apple'), 'detach');
    // Each of these differs from the state that the removal left: another placement, another
    // folder holding the apple, the apple back in Obst, or a different project id.
    const later = {
      moved: placeOnOrderTable(root, at('apple'), undefined, { x: 0.5, y: 0.76, page: 1 }),
      filed: addToOrderFolder(root, null, at('garden'), at('apple')),
      'back already': undoFolderDetach(root, undo!),
      'another project': { ...root, id: 'other' },
    };
    for (const [name, changed] of Object.entries(later)) expect(undoFolderDetach(changed, undo!), name).toBe(changed);
    // The apple is no longer in the folder, so there is nothing to remove and nothing to undo.
    expect(detachFromOrderFolder(root, null, ref, at('apple'), 'detach')).toEqual({ root, undo: null });
  });
});
