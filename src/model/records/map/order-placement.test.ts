import { describe, expect, test } from 'vitest';
import { outcome } from '../../../testing/outcome';
import { remapOrderPlacements, validateOrderPlacements } from './order-placement';

const refOf = (nodeId: string) => ({ boardId: 'root', nodeId });
const work = refOf('work');
const place = { parent: null, level: 1 };
const onWork = { ...place, table: 'work', parent: work };

describe('places on the order tables', () => {
  test.each<[string, unknown, unknown]>([
    ['no list', {}, 'order-placements'],
    ['no parent at all', [{ level: 1 }], 'standard-reference'],
    ['an unknown intake order before a wrong rank', [{ ...place, desk: 'notes', rank: -1 }], 'order-desk'],
    ['a work table without a work', [{ ...place, table: 'work' }], 'order-work-table'],
    ['a work table on an intake order', [{ ...onWork, desk: 'media' }], 'order-work-table'],
    ['links without a work table', [{ ...place, links: [] }], 'order-work-links'],
    ['two places on one table, the second beyond the page', [onWork, { ...onWork, x: 2, y: 0 }], 'order-placement'],
    ['half a position', [{ ...place, x: 0.5 }], 'order-position'],
    ['level 4', [{ ...place, level: 4 }], 'order-placement'],
    ['a parent and a work are two tables', [onWork, { ...place, parent: work }], [onWork, { ...place, parent: work }]],
    [
      'what says nothing is not stored',
      [
        { ...onWork, page: 0, hidden: false, links: [refOf('a'), refOf('a')], colour: 'red' },
        { ...place, x: 0, y: 1 },
      ],
      [
        { ...onWork, links: [refOf('a')] },
        { ...place, x: 0, y: 1 },
      ],
    ],
  ])('%s', (_, value, result) => {
    expect(outcome(() => validateOrderPlacements(value))).toStrictEqual(result);
  });

  test('a place is removed with its parent, a link with its target', () => {
    const places = validateOrderPlacements([place, { ...onWork, links: [refOf('a')] }]);
    expect(remapOrderPlacements(places, (ref) => ref)).toBe(places);
    const without = (gone: string) =>
      remapOrderPlacements(places, (ref) => (ref.nodeId === gone ? null : { boardId: 'sub', nodeId: ref.nodeId }));
    expect(without('a')).toStrictEqual([place, { ...onWork, parent: { boardId: 'sub', nodeId: 'work' } }]);
    expect(without('work')).toStrictEqual([place]);
    expect(remapOrderPlacements(places.slice(1), () => null)).toBeUndefined();
  });
});
