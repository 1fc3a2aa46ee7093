import { expect, test, vi } from 'vitest';
import { memoizeValidator } from './memoize-validator';

test('results are cached, and a normalized record is its own result', () => {
  const validate = vi.fn((value: unknown) => {
    const { name } = value as { name: string };
    return { name: name.trim() };
  });
  const read = memoizeValidator(validate);
  const normal = { name: 'a' };
  const result = read({ name: ' a ' });
  expect(result).toEqual(normal);
  expect(read(normal)).toBe(normal);
  expect([read(result), read(normal)]).toEqual([result, normal]);
  expect(validate).toHaveBeenCalledTimes(2);
  expect(read({ name: 'a', title: 'dropped' })).toEqual(normal);
  expect(read({ name: 'a', title: undefined })).toStrictEqual(normal);
});
