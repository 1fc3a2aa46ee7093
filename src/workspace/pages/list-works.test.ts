import { expect, test } from 'vitest';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { projectOf } from '../../testing/boards';
import { listWorks } from './list-works';

test('works with a picture come before those that only show the sign of their kind', () => {
  const customElement = true;
  const picture = { id: 'leaf', name: 'leaf.png', mime: 'image/png', src: 'data:image/png;base64,AAAA' };
  const cover = { assetId: picture.id, crop: DEFAULT_IMAGE_CROP };
  const root = projectOf(
    {
      dentist: { node: { customElement, kind: 'task' } },
      leaf: { node: { customElement, elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, cover } } },
      watering: { node: { customElement, kind: 'task' } },
    },
    { assets: { leaf: picture } },
  );
  expect(listWorks(root, 'de').map(({ title }) => title)).toEqual(['leaf', 'watering', 'dentist']);
});
