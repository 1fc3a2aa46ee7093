import { describe, expect, test } from 'vitest';
import { outcome } from '../../../testing/outcome';
import { remapOrderFolder, remapOrderFolderViews, validateOrderFolder, validateOrderFolderViews } from './order-folder';

const refOf = (nodeId: string) => ({ boardId: 'root', nodeId });
const [a, b, work] = [refOf('a'), refOf('b'), refOf('work')];
const view = { work: null, members: [a, b], excluded: [] };
const point = { member: a, x: 0, y: 1 };

describe('folders on the order tables', () => {
  test.each<[string, unknown, unknown]>([
    ['no list', view, 'order-folder-views'],
    ['no work named', [{ members: [] }], 'order-folder-scope'],
    ['a work by its id', [{ ...view, work: 'work' }], 'order-folder-reference'],
    ['a work without a board', [{ ...view, work: { nodeId: 'a' } }], 'standard-reference'],
    ['two views of one table', [view, view], 'order-folder-scope'],
    ['no excluded ones', [{ work, members: [] }], 'order-folder-members'],
    ['a member twice', [{ ...view, members: [a, a] }], 'order-folder-duplicate'],
    ['more points than members', [{ ...view, members: [a], points: [point, point] }], 'order-folder-points'],
    ['two points for one member', [{ ...view, points: [point, point] }], 'order-folder-point'],
    ['a point of a stranger', [{ ...view, points: [{ ...point, member: work }] }], 'order-folder-point'],
    ['only what belongs to a view', [{ ...view, points: [], open: true }], [view]],
  ])('%s', (_, value, result) => {
    expect(outcome(() => validateOrderFolderViews(value))).toStrictEqual(result);
  });

  test('a folder needs a table', () => {
    expect(outcome(() => validateOrderFolder({}))).toBe('order-folder-scope');
    expect(validateOrderFolder({ work: null, open: true })).toStrictEqual({ work: null });
    expect(remapOrderFolder({ work }, () => null)).toBeUndefined();
    expect(remapOrderFolder({ work: null }, () => null)).toStrictEqual({ work: null });
  });

  test('views lose deleted elements, and are removed with the last one or with their work', () => {
    const views = validateOrderFolderViews([
      { ...view, points: [point] },
      { work, members: [b], excluded: [] },
    ]);
    expect(remapOrderFolderViews(views, (ref) => ref)).toBe(views);
    const without = (...gone: string[]) =>
      remapOrderFolderViews(views, (ref) => (gone.includes(ref.nodeId) ? null : ref));
    expect(without('a')).toStrictEqual([{ ...view, members: [b] }, views[1]]);
    expect(without('work')).toStrictEqual([views[0]]);
    expect(without('a', 'b')).toBeUndefined();
  });
});
