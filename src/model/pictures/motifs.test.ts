/*
 * Checks that names lead to the expected motif drawings, and that a colour reaches the SVG markup
 * only if it is a full six-digit code.
 */
import { expect, test } from 'vitest';
import { MOTIF_PATHS } from '../../content/drawings/motif-paths';
import { motifDataUrl, motifPath } from './motifs';

test('a motif has one drawing under all its names, and unknown names get the default', () => {
  const cases = {
    'group-media': 'camera',
    download: 'export',
    study: 'learn',
    nonsense: 'element',
    constructor: 'element',
  } as const;
  for (const [name, drawing] of Object.entries(cases)) expect(motifPath(name)).toBe(MOTIF_PATHS[drawing]);
});

test('only a complete hexadecimal colour is accepted', () => {
  const picture = (colour?: string) => decodeURIComponent(motifDataUrl('plus', colour));
  expect(picture('#A1b2C3')).toContain('stroke="#A1b2C3"');
  // The last value begins with a valid colour but goes on with markup, so it fails only because
  // the pattern must match the whole string.
  for (const colour of [undefined, 'red', '#12345', '#123456"/><x']) {
    expect(picture(colour)).toContain('stroke="#926748"');
  }
  expect(picture()).toContain(MOTIF_PATHS.plus);
});
