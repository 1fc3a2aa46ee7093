/*
 * Checks that styles and layers of any shape are repaired, and that media links can be refused.
 * The tables pair an input with what is expected; links run through `outcome`, so a returned link
 * and the message of a refusal fit in one column.
 */
import { describe, expect, it, test } from 'vitest';
import { STUDIO_THEMES } from '../../content/looks/studio-themes';
import { outcome } from '../../testing/outcome';
import { checkMediaLink, DEFAULT_STUDIO_STYLE, normalizeStudioLayer, normalizeStudioStyle } from './studio-style';

describe('normalizeStudioStyle', () => {
  // 50 is clamped to the greatest radius, 36, and 'rund' falls back to 22. NaN falls back too, but
  // null counts as 0 and is raised to the least padding, 8.
  it.each([
    [{ radius: 50 }, { radius: 36 }],
    [{ radius: '12' }, { radius: 12 }],
    [{ radius: 'rund' }, { radius: 22 }],
    [
      { radius: Number.NaN, padding: null, border: true },
      { radius: 22, padding: 8, border: 1 },
    ],
    [
      { bg: '#ABCDEF', fg: 'white' },
      { bg: '#ABCDEF', fg: '#ffffff' },
    ],
    [
      { showLabel: 1, hover: 'jump' },
      { showLabel: false, hover: 'lift' },
    ],
  ])('repairs %o', (style, expected) => {
    expect(normalizeStudioStyle(style)).toMatchObject(expected);
  });

  it('has exactly the known fields, with the first theme as default', () => {
    expect(normalizeStudioStyle({ shape: 'round' })).toEqual(DEFAULT_STUDIO_STYLE);
    expect(DEFAULT_STUDIO_STYLE).toMatchObject(STUDIO_THEMES.korvo);
    expect(Object.keys(DEFAULT_STUDIO_STYLE)).toHaveLength(29);
    // Themes must pass through the repair unchanged, so none may hold a value outside the ranges
    // of the style fields.
    for (const theme of Object.values(STUDIO_THEMES)) expect(normalizeStudioStyle(theme)).toMatchObject(theme);
  });
});

test('a layer gets an id and a position, and only a picture needs a valid link', () => {
  const layer = normalizeStudioLayer({ value: 'javascript:x', x: 120, kind: 'blob' });
  // The unknown kind becomes 'text', so the value is kept as mere text and not checked as a link.
  expect(layer).toMatchObject({ kind: 'text', value: 'javascript:x', x: 100, y: 50, size: 24 });
  expect(layer.id).not.toBe('');
  // The very same object is expected, not an equal one, so a layer keeps its identity when it is
  // normalized again.
  expect(normalizeStudioLayer(layer)).toBe(layer);
  expect(() => normalizeStudioLayer({ kind: 'image', value: 'javascript:x' })).toThrow('Nur HTTPS');
});

const NOT_SAFE = 'Nur HTTPS oder eingebettete Rasterbilder erlaubt.';

test.each([
  ['', true, ''],
  [undefined, true, ''],
  [7, true, 'Ungültiger Medien-Link.'],
  ['https://Beispiel.de', false, 'https://beispiel.de/'],
  ['http://beispiel.de/', true, NOT_SAFE],
  ['data:image/png;base64,iVBO', true, 'data:image/png;base64,iVBO'],
  ['data:image/png;base64,iVBO', false, NOT_SAFE],
  ['data:image/png;base64,iV"BO', true, NOT_SAFE],
  ['data:image/svg+xml;base64,PHN2', true, NOT_SAFE],
  ['/assets/paper_lamp.jpg', true, '/assets/paper_lamp.jpg'],
  ['/assets/../secret.jpg', true, NOT_SAFE],
])('the media link %j (pictures: %s) reads %j', (link, allowPictures, expected) => {
  expect(outcome(() => checkMediaLink(link, allowPictures))).toBe(expected);
});
