import { expect, test } from 'vitest';
import { show } from '../testing/show';
import { Drawings } from './drawings';

test('every requested drawing exists', async () => {
  const { place } = show(<Drawings />);
  const pictures = [...place.querySelectorAll('img')];
  const failures = await Promise.all(
    pictures.map((picture) =>
      picture.decode().then(
        () => '',
        () => picture.src,
      ),
    ),
  );
  expect(pictures.length).toBeGreaterThan(130);
  expect(failures.filter(Boolean)).toEqual([]);
});
