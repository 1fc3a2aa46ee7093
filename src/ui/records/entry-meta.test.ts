import { expect, test, vi } from 'vitest';
import { openedFacts } from './entry-meta';

/** No built-in list has a fact of several lines yet. */
vi.mock('../../model/element/list-facts', async (original) => ({
  ...(await original<typeof import('../../model/element/list-facts')>()),
  knownFacts: () => [{ label: 'address', type: 'lines', shown: 'opened', value: 'Hinterhaus\n2. Stock \n\nlinks' }],
}));

test('the lines of a fact stay apart where they are shown in a row', () => {
  expect(openedFacts({}, 'de')).toEqual(['Anschrift Hinterhaus, 2. Stock, links']);
});
