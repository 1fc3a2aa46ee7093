import { expect, test } from 'vitest';
import { cleanFileText } from './clean-text';
import { pdfMetadataFacts } from './pdf-facts';

test('only valid metadata of a PDF becomes facts', () => {
  const fact = { origin: 'file', confirmed: true };
  expect(pdfMetadataFacts({ Title: `${'x'.repeat(130)}`, Author: ' Ada\tL.\n' }, 12, 'de')).toEqual({
    facts: [
      { property: 'pages', value: 12, ...fact },
      { property: 'author', value: 'Ada L.', ...fact },
      { property: 'language', value: 'de', ...fact },
    ],
    title: 'x'.repeat(120),
  });
  for (const pages of [0, 5001, 2.5])
    expect(pdfMetadataFacts({ Title: 7, Author: '\0' }, pages, ['de'])).toEqual({ facts: [] });
  expect(cleanFileText('x'.repeat(3000))).toHaveLength(2000);
});

test.each([
  'file:///C:/Users/Ada/AppData/Local/Temp/tmp0001.html',
  'https://shop.example/rechnung?id=5',
  'C:\\Users\\Ada\\rechnung.docx',
  '\\\\server\\scans\\1.pdf',
  '/tmp/scan.pdf',
  'about:blank',
  'Microsoft Word - abc.docx',
  'Einladung.odt',
  'vortrag.dvi',
  'Scan 14.tif',
  'Untitled document',
  '(anonymous)',
  'Dokument1',
])('a path, an address, another file’s name or none isn’t used as title: %s', (Title) => {
  expect(pdfMetadataFacts({ Title }, 1)).not.toHaveProperty('title');
});

test.each(['Rechnung 24/7', 'TCP/IP: eine Einführung', 'A: der erste Band'])('%s is a title', (Title) => {
  expect(pdfMetadataFacts({ Title }, 1)).toHaveProperty('title', Title);
});
