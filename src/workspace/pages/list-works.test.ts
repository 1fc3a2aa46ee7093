import { expect, test } from 'vitest';
import { projectOf } from '../../testing/boards';
import { listWorks } from './list-works';

test('works with a picture come before those that only show the sign of their kind', () => {
  const customElement = true;
  const picture = { id: 'leaf', name: 'leaf.png', mime: 'image/png', src: 'data:image/png;base64,AAAA' };
  const root = projectOf(
    {
      dentist: { node: { customElement, kind: 'task' } },
      leaf: { node: { customElement, kind: 'image', assetId: picture.id } },
      watering: { node: { customElement, kind: 'task' } },
    },
    { assets: { leaf: picture } },
  );
  expect(listWorks(root).map(({ title }) => title)).toEqual(['leaf', 'dentist', 'watering']);
});
