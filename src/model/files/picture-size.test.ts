/*
 * Builds the beginnings of picture files byte by byte, wraps them into data addresses and compares
 * the size that is read from them. Parts that the reader skips are zeros.
 */
import { expect, test } from 'vitest';
import { pictureSize } from './picture-size';

const data = (type: string, bytes: readonly number[]) =>
  `data:image/${type};base64,${btoa(String.fromCharCode(...bytes))}`;
const text = (letters: string) => [...letters].map((letter) => letter.charCodeAt(0));
const zeros = (count: number) => Array.from({ length: count }, () => 0);

/**
 * A segment of 36 bytes: two for the marker, then a length of 34 that includes its own two. The
 * table begins 8 bytes after the start of "MM" and has a single entry, 0x112, with the
 * orientation.
 */
const exif = (orientation: number) => [
  ...[0xff, 0xe1, 0, 34, ...text('Exif'), 0, 0, ...text('MM'), 0, 42, 0, 0, 0, 8, 0, 1],
  ...[1, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0, 0, 0, 0, 0],
];
/**
 * The height, 30, comes before the width, 40.
 */
const frame = [0xff, 0xc0, 0, 17, 8, 0, 30, 0, 40, ...zeros(9)];
const riff = [...text('RIFF'), ...zeros(4), ...text('WEBP')];

// VP8X and VP8L store each side less one, hence 39 and 29. VP8L packs them into 14 bits each,
// lowest byte first: 39, 64, 7 is 39 + 29 * 16384.
test.each<[string, string, number[], object | undefined]>([
  ['PNG', 'png', [...zeros(16), 0, 0, 1, 0, 0, 0, 0, 9], { width: 256, height: 9 }],
  ['GIF', 'gif', [...text('GIF89a'), 40, 0, 30, 0], { width: 40, height: 30 }],
  ['JPEG', 'jpeg', [0xff, 0xd8, ...exif(1), ...frame], { width: 40, height: 30 }],
  ['JPEG from an upright phone', 'jpeg', [0xff, 0xd8, ...exif(6), ...frame], { width: 30, height: 40 }],
  ['WebP', 'webp', [...riff, ...text('VP8 '), ...zeros(10), 40, 0, 30, 0], { width: 40, height: 30 }],
  ['WebP with extras', 'webp', [...riff, ...text('VP8X'), ...zeros(8), 39, 0, 0, 29, 0, 0], { width: 40, height: 30 }],
  [
    'WebP without loss',
    'webp',
    [...riff, ...text('VP8L'), ...zeros(5), 39, 64, 7, 0, ...zeros(5)],
    { width: 40, height: 30 },
  ],
  ['AVIF', 'avif', [...zeros(30), ...text('ispe'), ...zeros(4), 0, 0, 0, 40, 0, 0, 0, 30], { width: 40, height: 30 }],
  ['a broken file', 'jpeg', [0xff, 0xd8, 1, 2, 3], undefined],
])('reads the size of a %s', (_, type, bytes, size) => {
  expect(pictureSize(data(type, bytes))).toEqual(size);
});

test('returns nothing for addresses', () => {
  expect(pictureSize('https://example.org/a.png')).toBeUndefined();
});
