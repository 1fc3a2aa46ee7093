import { expect, test } from 'vitest';
import { coverOf } from './own-element-tile';

const published = { draft: { coverId: 'a' }, assets: [{ id: 'a', url: '/a.webp' }] };

test.each<[what: string, answer: unknown, cover: string | undefined]>([
  ['what is published', { published }, '/a.webp'],
  ['what is in work', { draft: { coverId: 'b' }, assets: [{ id: 'b', url: '/b.webp' }], published }, '/b.webp'],
  ['work without a cover', { draft: {}, published }, undefined],
  ['nothing', {}, undefined],
  ['an answer of another kind', ['a'], undefined],
])('the cover of %s', (_, answer, cover) => {
  expect(coverOf(answer)).toBe(cover);
});
