import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { createNode } from '../board/create';
import { DEFAULT_ELEMENT_PRESENTATION, nodesOnSurface, validateElementPresentation } from './element-presentation';
import { DEFAULT_IMAGE_CROP } from './image-crop';

const base = DEFAULT_ELEMENT_PRESENTATION;
const link = (url: string) => ({ id: 'a', kind: 'pdf', title: 'Plan', url });
const website = { screens: 1, background: '#ffffff', sections: [] };

test.each<[object, string | object]>([
  [{ axis: undefined }, 'element-presentation'],
  [{ axis: undefined, frame: 1 }, 'frame'],
  [{ steps: '4' }, 'element-presentation'],
  [{ motif: 'Note1' }, 'element-presentation'],
  [{ frameOrigin: { col: 301, row: 0 } }, 'frame-origin'],
  [{ sourceLine: [link('http://drucker/plan.pdf')] }, 'source-line'],
  [{ previewImage: 'https://10.1/a.png' }, 'preview-image'],
  [{ priorityRank: 1001, introPriority: 5 }, 'priority-rank'],
  [{ span: { cols: 4, rows: 1 } }, 'element-span'],
  [{ cover: { assetId: '', crop: {} } }, 'element-cover'],
  [{ cover: { assetId: 'a' }, devicePackage: 'app' }, 'image-crop'],
  [{ devicePackage: 'app' }, 'device-package'],
  [{ studio: { layers: Array(21).fill({}) }, lineWebsite: {} }, 'studio-design'],
  [{ studio: { layers: [], iconUrl: 'http://a.de' }, lineWebsite: {} }, 'line-website'],
  [{ lineWebsite: website, crop: {} }, 'image-crop'],
  [
    { axis: 'horizontal', steps: 5, surface: 'profile' },
    { axis: 'horizontal', steps: 5, surface: 'profile' },
  ],
  [
    { previewImage: '', name: '', studio: null, colour: 'red' },
    { ...base, previewImage: '', name: '' },
  ],
  [{ sourceLine: [link('https://Beispiel.de')] }, { ...base, sourceLine: [link('https://beispiel.de/')] }],
  [{ lineOrder: ['b', 5, 'a', 'b'] }, { ...base, lineOrder: ['b', 'a'] }],
  [
    { devicePackage: 'de.korvo.ruv', lineWebsite: website },
    { ...base, devicePackage: 'de.korvo.ruv', lineWebsite: website },
  ],
  [
    { cover: { assetId: 'a', crop: { ...DEFAULT_IMAGE_CROP, tint: 1 }, more: 1 } },
    { ...base, cover: { assetId: 'a', crop: DEFAULT_IMAGE_CROP } },
  ],
])('%j is accepted or refused', (fields, expected) => {
  expect(outcome(() => validateElementPresentation({ ...base, ...fields }))).toEqual(expected);
});

test('validated parts are cached, also inside a changed record', () => {
  const studio = { layers: [{ kind: 'image', value: 'data:image/png;base64,iVBO' }] };
  const checked = validateElementPresentation({ ...base, studio, lineWebsite: website });
  expect(validateElementPresentation(checked)).toBe(checked);
  const renamed = validateElementPresentation({ ...checked, name: 'Neu' });
  expect(renamed.studio!.layers[0]).toBe(checked.studio!.layers[0]);
  expect(renamed.lineWebsite).toBe(checked.lineWebsite);
});

test('nodes without a surface are on the inner map', () => {
  const inner = createNode('note', 0, 0);
  const profile = createNode('note', 0, 0, { elementPresentation: { ...base, surface: 'profile' } });
  expect(nodesOnSurface([inner, profile], 1)).toEqual([profile]);
  expect(nodesOnSurface([inner, profile], 2)).toEqual([inner]);
});
