import { expect, test } from 'vitest';
import type { BoardDocument } from '../../../model/board/types';
import { STORAGE_FRAME_SOURCE } from '../../../model/edit/storage-boards';
import { setArchived } from '../../../model/element/marks';
import { keepTilesInPlace } from '../../../model/order-table/keep-tiles';
import { elementKey } from '../../../model/records/element-ref';
import { boardOf, element } from '../../../testing/boards';
import { changedElements } from './changed-elements';

const [bed, rake] = [element('bed', { givenPlace: { x: 0, y: 0 } }), element('rake')];
const laidOut = { ...bed, x: 90, givenPlace: { x: 90, y: 0, isLaidOut: true } } as const;
const storage = element('more', { source: STORAGE_FRAME_SOURCE, submapId: 'more-board' }, 'map');
const garden = (top: BoardDocument['nodes'], shed: BoardDocument['nodes']) =>
  boardOf('garden', [...top, element('shed', { submapId: 'shed-board' }, 'map')], {
    maps: [boardOf('shed-board', shed)],
  });
const start = garden([bed], [rake]);

test.each<[what: string, next: BoardDocument, found: object]>([
  ['nothing, also for a copy from the store', structuredClone(start), {}],
  ['one that is new on a lower board', garden([bed], [rake, element('hoe')]), { added: ['hoe'] }],
  ['nothing that the app has made for want of room', garden([bed, storage], [rake]), {}],
  ['one that is gone', garden([], [rake]), { gone: ['bed'] }],
  ['one that lies on another board now', garden([], [bed, rake]), { changed: ['bed'] }],
  ['one with another text', garden([{ ...bed, text: 'Beet' }], [rake]), { changed: ['bed'] }],
  ['nothing when the canvas has laid it out', garden([laidOut], [rake]), {}],
  ['one that was also changed', garden([{ ...laidOut, text: 'Beet' }], [rake]), { changed: ['bed'] }],
  ['one that somebody has moved', garden([{ ...laidOut, x: 50 }], [rake]), { changed: ['bed'] }],
])('finds %s', (_, next, found) => {
  const ids = Object.entries(changedElements(start, next)).map(([kind, nodes]) => [kind, nodes.map(({ id }) => id)]);
  expect(Object.fromEntries(ids)).toEqual({ gone: [], added: [], changed: [], ...found });
});

test('finds only the archived one of several on the table, though the places of all others were stored', () => {
  const names = ['attic', 'cellar', 'yard'];
  const orders = names.map((id) => element(id, { submapId: `in ${id}`, customElement: true }, 'map'));
  const maps = names.map((id) => boardOf(`in ${id}`, [element(`note ${id}`)]));
  // Changing a record sorts its members.
  const records = { [elementKey({ boardId: 'home', nodeId: 'yard' })]: { person: 'Jana', packageParent: null } };
  const functionalWorkspace = { version: 1 as const, visible: [], assignments: {}, records };
  const mainmap = { version: 1 as const, theme: 'cream' as const, functionalWorkspace };
  const home = boardOf('home', orders, { maps, mainmap });
  const archived = keepTilesInPlace(home, setArchived(home, { boardId: 'home', nodeId: 'attic' }, true));
  expect(changedElements(archived, home).changed.map(({ id }) => id)).toEqual(['attic']);
});
