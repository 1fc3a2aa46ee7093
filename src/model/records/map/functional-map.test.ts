/*
 * Covers functional maps at three levels: a single map and its normal form, the rules that hold
 * between the maps of one table, and the collecting of maps from a tree of boards. A last test
 * follows references through a remapping. The small builders file each map under the key of an
 * element on the board `root`, so that a reference to an id finds the map stored under it.
 */
import { describe, expect, test } from 'vitest';
import { outcome } from '../../../testing/outcome';
import { createBoard } from '../../board/create';
import type { BoardDocument } from '../../board/types';
import { elementKey } from '../element-ref';
import {
  checkFunctionalMaps,
  collectFunctionalMaps,
  type FunctionalMap,
  remapFunctionalMap,
  validateFunctionalMap,
} from './functional-map';

const refOf = (nodeId: string) => ({ boardId: 'root', nodeId });
const keyOf = (nodeId: string) => elementKey(refOf(nodeId));
const map = { version: 1, profile: 'bib' } as const;
/**
 * Each entry needs only the parts that matter to its case; version and profile are filled in.
 */
const records = (maps: Record<string, Partial<FunctionalMap>>) =>
  Object.fromEntries(Object.entries(maps).map(([id, parts]) => [keyOf(id), { functionalMap: { ...map, ...parts } }]));

describe('functional maps', () => {
  // Cases with `members: 1` hold a second fault that must not be the one reported. In the last
  // case, the unknown `title` and `colour` go, and the second `a` falls away because references
  // are compared without their titles.
  test.each<[string, object, unknown]>([
    ['an order is no category', { profile: 'calendar', members: 1 }, 'functional-map'],
    ['the context before the members', { context: 'root', members: 1 }, 'functional-map-reference'],
    ['a member without an id', { members: [{ boardId: 'root' }] }, 'standard-reference'],
    ['no list', { excluded: {} }, 'functional-map-members'],
    ['a view under a plain id', { views: { a: {} } }, 'standard-reference'],
    [
      'a position that only records may hold',
      { views: { [keyOf('a')]: { position: 500_000 } } },
      'functional-map-coordinate',
    ],
    ['a blank group', { groups: ['a', ' '] }, 'functional-map-groups'],
    ['a broken desk', { deskState: {} }, 'desk-state'],
    [
      'doubles are stored once, names trimmed',
      { members: [{ ...refOf('a'), title: 'A' }, refOf('b'), refOf('a')], groups: [' a', 'a '], colour: 1 },
      { ...map, members: [refOf('a'), refOf('b')], groups: ['a'] },
    ],
  ])('%s', (_, parts, result) => {
    expect(outcome(() => validateFunctionalMap({ ...map, ...parts }))).toStrictEqual(result);
  });

  // Each map lies in the next one, and the last context has no record. `chain(10)` gives `m0` to
  // `m9`, so `m0` has the ten contexts `m1` to `m10`; `chain(11)` adds an eleventh.
  const chain = (length: number) =>
    records(
      Object.fromEntries(Array.from({ length }, (_, index) => [`m${index}`, { context: refOf(`m${index + 1}`) }])),
    );

  // Being excluded counts like being a member: a map may be named in neither list. The limit is
  // 256 maps, so 257 is the smallest number to fail.
  test.each<[string, ReturnType<typeof records>, unknown]>([
    ['a map inside another', records({ a: { context: refOf('b'), members: [refOf('x')] }, b: {} }), undefined],
    ['ten contexts above one another', chain(10), undefined],
    ['eleven', chain(11), 'functional-map-cycle'],
    ['a circle', records({ a: { context: refOf('b') }, b: { context: refOf('a') } }), 'functional-map-cycle'],
    ['a map as a member', records({ a: { excluded: [refOf('b')] }, b: {} }), 'functional-map-member'],
    ['too many', records(Object.fromEntries(Array.from({ length: 257 }, (_, id) => [id, {}]))), 'functional-map-limit'],
  ])('together: %s', (_, table, result) => {
    expect(outcome(() => checkFunctionalMaps(table))).toBe(result);
  });

  test('maps of all boards count together, and each element has at most one', () => {
    // Builds a board with the given maps in its own workspace and other boards below it, without
    // running the validators.
    const board = (maps: Record<string, Partial<FunctionalMap>>, below: BoardDocument[] = []): BoardDocument => ({
      ...createBoard(''),
      maps: below,
      mainmap: {
        version: 1,
        theme: 'cream',
        functionalWorkspace: { version: 1, visible: [], assignments: {}, records: records(maps) },
      },
    });
    // Both boards hold a map for `a` with equal profile and context, so it is counted once.
    expect(Object.keys(collectFunctionalMaps(board({ a: {} }, [board({ a: {}, b: {} })])))).toEqual([
      keyOf('a'),
      keyOf('b'),
    ]);
    // Here the two maps of `a` differ in their profile, so neither can stand for the other.
    expect(outcome(() => collectFunctionalMaps(board({ a: {} }, [board({ a: { profile: 'art' } })])))).toBe(
      'functional-map-identity',
    );
    // The same board object hangs in the tree twice, which is refused even though it holds no
    // maps.
    const twice = board({});
    expect(outcome(() => collectFunctionalMaps(board({}, [twice, twice])))).toBe('functional-map-tree');
  });

  test('references follow their elements or are removed with them', () => {
    const full = validateFunctionalMap({
      ...map,
      context: refOf('a'),
      members: [refOf('a'), refOf('b')],
      views: { [keyOf('a')]: { x: 1 }, [keyOf('b')]: { x: 2 } },
    });
    // The map was validated beforehand, so a mapping that moves nothing must give back that very
    // object.
    expect(remapFunctionalMap(full, (ref) => ref)).toBe(full);
    // `a` is gone and `b` moves to another board. The context, a member and a view vanish with
    // `a`, while the view of `b` is filed under its new key.
    const left = remapFunctionalMap(full, ({ nodeId }) => (nodeId === 'a' ? null : { boardId: 'sub', nodeId }));
    const moved = { boardId: 'sub', nodeId: 'b' };
    expect(left).toStrictEqual({ ...map, members: [moved], views: { [elementKey(moved)]: { x: 2 } } });
  });
});
