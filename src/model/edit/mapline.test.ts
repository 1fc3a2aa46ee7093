/*
 * Checks how changes to the role and fields of one element are merged, cleared and refused.
 * `change` runs an update and yields either the stored data or the code of the refusal.
 */
import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { maplineOf } from './element-index';
import { type MaplineChange, updateMapline } from './mapline';

const ref = { boardId: 'root', nodeId: 'a' };
const root = boardOf('root', [element('a', { start: '2026-05-02' })]);
const change = (changes: MaplineChange, project = root) =>
  outcome(() => maplineOf(updateMapline(project, ref, changes), ref));

// The end date equals the start, which is still allowed. An empty role keeps `event`, while null
// and a blank text remove their fields.
test('an element gets a role and fields, and loses those that are cleared', () => {
  const fields = { location: ' Wien ', endDate: '2026-05-02', season: 2 };
  const event = updateMapline(root, ref, { role: 'event', fields });
  expect(maplineOf(event, ref)).toEqual({ role: 'event', fields: { ...fields, location: 'Wien' } });
  expect(change({ role: '', fields: { endDate: null, location: ' ' } }, event)).toEqual({
    role: 'event',
    fields: { season: 2 },
  });
  // An update that alters nothing must return the same root, not an equal copy.
  expect(updateMapline(event, ref, { fields: { location: 'Wien' } })).toBe(event);
  expect(updateMapline(root, ref, { fields: { location: '' } })).toBe(root);
});

// `constructor` and `toString` exist on every plain object, so a lookup that follows the prototype
// would accept them.
test.each<[string, MaplineChange]>([
  ['mapline-end-date', { fields: { endDate: '2026-05-01' } }],
  ['mapline-field', { fields: { constructor: null } as never }],
  ['mapline-time', { fields: { endTime: '24:00' } }],
  ['mapline-role', { role: 'toString' as never }],
])('%s', (code, changes) => {
  expect(change(changes)).toBe(code);
});
