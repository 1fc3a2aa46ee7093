import { expect, test } from 'vitest';
import { outcome } from '../../../testing/outcome';
import { DEFAULT_IMAGE_CROP } from '../image-crop';
import { DEFAULT_ORDER_DESIGNS, validateOrderDesign } from './order-design';

const { inner } = DEFAULT_ORDER_DESIGNS;

test.each<[object, string | object]>([
  [{ accent: 'red' }, 'order-design'],
  [{ tileScale: 0.9 }, 'order-design'],
  [{ radius: 49 }, 'order-design'],
  [{ tileOpacity: '0.2' }, 'order-design'],
  [{ backgroundAssetId: '' }, 'order-design'],
  [{ backgroundCrop: {} }, 'image-crop'],
  [{ more: 1 }, inner],
  [
    { backgroundAssetId: 'a', backgroundCrop: DEFAULT_IMAGE_CROP },
    { ...inner, backgroundAssetId: 'a', backgroundCrop: DEFAULT_IMAGE_CROP },
  ],
])('a design with %j is accepted or refused', (fields, expected) => {
  expect(outcome(() => validateOrderDesign({ ...inner, ...fields }))).toEqual(expected);
});
