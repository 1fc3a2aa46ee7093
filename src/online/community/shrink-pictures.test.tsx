import { expect, test } from 'vitest';
import { createBoard } from '../../model/board/create';
import { pictureSize } from '../../model/files/picture-size';
import { shrinkPictures } from './shrink-pictures';

function pictureOf(width: number, height: number, type: string) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')!.fillRect(0, 0, width, height);
  return { id: 'a', name: 'a', mime: type, src: canvas.toDataURL(type) };
}

test('pictures of a map and of its sub-boards are published at the size at which they are shown', async () => {
  const below = { ...createBoard('Below'), assets: { a: pictureOf(4000, 3000, 'image/jpeg') } };
  const small = pictureOf(300, 200, 'image/png');
  const root = { ...createBoard('Root'), assets: { a: small }, maps: [below] };
  const published = await shrinkPictures(root);
  expect(published.assets.a).toEqual(small);
  expect(pictureSize(published.maps![0]!.assets.a!.src)).toEqual({ width: 1280, height: 960 });
  expect(published.maps![0]!.assets.a!.mime).toBe('image/jpeg');
});
