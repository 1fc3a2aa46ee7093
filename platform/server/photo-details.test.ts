import { expect, it } from 'vitest';
import { withoutPhotoDetails } from './photo-details';

const segment = (marker: number, content: string): Buffer =>
  Buffer.concat([Buffer.of(0xff, marker, 0, content.length + 2), Buffer.from(content, 'latin1')]);

/** Turned to the right, with one more entry for the place. */
const EXIF =
  'Exif\0\0MM\0*\0\0\0\x08\0\x02\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\x88\x25\0\x04\0\0\0\x01\0\0\0\0\0\0\0\0Bremen';

it('takes the place and all other details out of a photo, but leaves it upright', () => {
  const start = Buffer.of(0xff, 0xd8);
  const profile = segment(0xe2, 'ICC_PROFILE');
  const scan = Buffer.concat([segment(0xda, 'head'), Buffer.from('data\xff\0\xff\xd3data', 'latin1')]);
  const table = segment(0xc4, 'table');
  const end = Buffer.of(0xff, 0xd9);
  const details = [segment(0xe1, EXIF), segment(0xe1, 'http://ns.adobe.com/xap/1.0/ Bremen'), segment(0xfe, 'Bremen')];
  // A progressive photo has several scans; phones append films and previews.
  const photo = Buffer.concat([start, ...details, profile, scan, table, scan, end, Buffer.from('Bremen')]);

  const cleaned = Buffer.from(withoutPhotoDetails(photo));
  expect(cleaned.includes('Bremen')).toBe(false);
  const upright = segment(0xe1, `${EXIF.slice(0, 14)}\0\x01${EXIF.slice(16, 28)}\0\0\0\0`);
  expect(cleaned).toEqual(Buffer.concat([start, upright, profile, scan, table, scan, end]));
  expect(Buffer.from(withoutPhotoDetails(cleaned))).toEqual(cleaned);
});

it('returns other files and cut-off photos as they are', () => {
  for (const file of [Buffer.from('\x89PNG', 'latin1'), Buffer.of(0xff, 0xd8, 0xff, 0xe1, 0, 90), Buffer.of()]) {
    expect(withoutPhotoDetails(file)).toBe(file);
  }
});
