import { expect, test, vi } from 'vitest';
import type { MapHost } from './map-host';
import type { MapState } from './map-state';
import { derived } from './selector';

const page = { lang: 'de' };
vi.stubGlobal('document', { documentElement: page });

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

test('what was computed in another language is computed again: it may contain names that the app gives', () => {
  const host = { getRoot: () => {}, board: {} } as unknown as MapHost;
  const read = derived(
    (_state, { board }) => [board],
    (_board: object) => page.lang,
  );
  const languages = ['de', 'ar', 'de'].map((lang) => {
    page.lang = lang;
    return read({} as MapState, host);
  });
  expect(languages).toEqual(['de', 'ar', 'de']);
});
