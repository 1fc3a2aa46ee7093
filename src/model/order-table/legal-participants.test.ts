/*
 * Checks who is offered as a party of a legal case: the role or a stored contact decides, not a
 * place on the table.
 */
import { expect, test } from 'vitest';
import { projectOf } from '../../testing/boards';
import { elementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { legalParticipants } from './legal-participants';

test('people, organisations and contacts can be parties, whether or not they lie on the table', () => {
  const laid: FunctionalRecord = { orderPlacements: [{ parent: null, level: 1 }] };
  const root = projectOf({
    anna: { record: { ...laid, mapline: { role: 'person' } } },
    club: { record: { ...laid, mapline: { role: 'organization' } } },
    ben: {},
    bicycle: { record: laid },
  });
  // This element has neither a role nor a placement, so only its contact brings it in, with the
  // type 'person' that everything but an organization gets. The bicycle is laid on the table and
  // still left out.
  const records = { [elementKey({ boardId: 'root', nodeId: 'ben' })]: { contact: { email: 'ben@example.org' } } };
  const mainmap = { ...root.mainmap!, standardOrders: { version: 1, records } as const };
  expect(legalParticipants({ ...root, mainmap }).map(({ title, type }) => `${title}: ${type}`)).toEqual([
    'anna: person',
    'club: organisation',
    'ben: person',
  ]);
});
