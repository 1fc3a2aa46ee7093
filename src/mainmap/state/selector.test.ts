import { expect, test, vi } from 'vitest';
import type { MapHost } from './map-host';
import type { MapState } from './map-state';
import { derived } from './selector';

vi.stubGlobal('document', { documentElement: { lang: 'de' } });

test('what an operation reads of the newest project is not computed again while and after that is rendered', () => {
  const getRoot = () => {};
  const hostWith = (board: object) => ({ getRoot, board }) as unknown as MapHost;
  const [rendered, newest] = [hostWith({}), hostWith({})];
  const compute = vi.fn((board: object) => ({ board }));
  const read = derived((_state, { board }) => [board], compute);
  const state = () => ({}) as MapState;
  const before = read(state(), rendered);
  const after = read(state(), newest);
  expect(read(state(), rendered)).toBe(before);
  expect(read(state(), { ...newest })).toBe(after);
  expect(compute).toHaveBeenCalledTimes(2);
});
