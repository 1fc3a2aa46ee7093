import { describe, expect, it } from 'vitest';
import { DEFAULT_IMAGE_CROP, type ImageCrop } from '../../model/records/image-crop';
import { computeCropGeometry, panCrop } from './crop-geometry';

const crop = (changes: Partial<ImageCrop> = {}): ImageCrop => ({ ...DEFAULT_IMAGE_CROP, ...changes });

describe('computeCropGeometry', () => {
  it.each([
    ['covers the box', [400, 200, 100, 100], crop(), { width: 200, height: 100, left: 50, top: 50, overflowX: 100 }],
    ['shows the left edge', [400, 200, 100, 100], crop({ x: 0 }), { left: 100, top: 50 }],
    ['fits into the box', [400, 200, 100, 100], crop({ fit: 'contain' }), { width: 100, height: 50, overflowX: 0 }],
    ['swaps the sides of a turned picture', [400, 200, 100, 200], crop({ rotation: 90 }), { width: 200, overflowY: 0 }],
    ['waits for a box that has no size', [400, 200, 0, 100], crop(), { width: 0, left: 0 }],
  ])('%s', (_, [width = 0, height = 0, boxWidth = 0, boxHeight = 0], chosen, expected) => {
    expect(computeCropGeometry(width, height, boxWidth, boxHeight, chosen)).toMatchObject(expected);
  });
});

describe('panCrop', () => {
  const geometry = computeCropGeometry(400, 200, 100, 100, crop());

  it('follows the pointer until the edges meet, and only if there is space', () => {
    expect(panCrop(crop(), 25, 25, geometry)).toEqual(crop({ x: 0.25 }));
    expect(panCrop(crop(), -500, 0, geometry)).toEqual(crop({ x: 1 }));
  });

  it('ignores rounding errors', () => {
    // (412 / 19) * 19 is slightly more than 412.
    const exact = computeCropGeometry(19, 19, 412, 412, crop());
    expect(panCrop(crop(), 10, 10, exact)).toEqual(crop());
  });
});
