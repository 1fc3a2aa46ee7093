import { expect, test } from 'vitest';
import { pictureScale } from '../../shell/pdf/draw-page';
import { pageInView } from './page-in-view';
import { readPdfQuery } from './text/find-pdf-pages';

test.each([
  ['as sharp as the display', { width: 600, height: 800 }, 300, 1.5, 450],
  ['no sharper than two pixels for one', { width: 600, height: 800 }, 300, 3, 600],
  ['on a display that tells nothing', { width: 600, height: 800 }, 300, 0, 300],
  ['no wider than 2400 pixels', { width: 600, height: 800 }, 1500, 2, 2400],
  ['a receipt as long as an arm', { width: 100, height: 4000 }, 1200, 2, 409.6],
])('%s', (_, page, width, pixelRatio, pixels) => {
  const scale = pictureScale(page, width, pixelRatio);
  expect(scale * page.width).toBeCloseTo(pixels);
  expect(scale ** 2 * page.width * page.height).toBeLessThanOrEqual(16_000_000.01);
});

test('one reads the page of which most is seen, and of several whole ones the first', () => {
  const pages = [0, 100, 200, 300].map((top) => ({ top, height: 90 }));
  const at = (top: number, height: number) => pageInView(pages, { top, height });
  expect([at(0, 100), at(60, 100), at(5, 390), at(20, 390)]).toEqual([0, 1, 0, 1]);
});

test.each([
  ['Straße\n  AM\u00a0Ufer', 'straße am ufer'],
  ['İSTANBUL', 'istanbul'],
  ['ﬁnden', 'finden'],
  ['ﻓﺎﺗﻮﺭﺓ', 'فاتورة'],
  ['قليلًا', 'قليلا'],
  ['الأجرة', 'الاجرة'],
  ['Kündigungs-\nfrist', 'kundigungsfrist'],
  ['vor der Kündigungsfrist', 'der Kuendigungsfrist'],
])('%s is found by %s', (text, query) => {
  expect(readPdfQuery(query)(text)).toBe(true);
});
