/*
 * Checks that a crop comes back with its six known fields alone and that one bad field is enough
 * to refuse it.
 */
import { describe, expect, it } from 'vitest';
import { DEFAULT_IMAGE_CROP, type ImageCrop, validateImageCrop } from './image-crop';

const crop = (changes: Partial<ImageCrop> = {}): ImageCrop => ({ ...DEFAULT_IMAGE_CROP, ...changes });

describe('validateImageCrop', () => {
  it('keeps exactly six fields', () => {
    expect(validateImageCrop({ ...crop({ rotation: 270 }), colour: 'red' })).toEqual(crop({ rotation: 270 }));
  });

  // Each fault overwrites one field of a valid crop. `flip: undefined` leaves the key in place
  // without a value, which a required field doesn't accept.
  it.each([{ x: 1.01 }, { zoom: 0.99 }, { zoom: Number.NaN }, { rotation: 45 }, { flip: undefined }, { fit: 'fill' }])(
    'refuses %o',
    (fault) => {
      expect(() => validateImageCrop({ ...crop(), ...fault })).toThrow('image-crop');
    },
  );
});
