import { expect, test } from 'vitest';
import { fileSizeText } from '../../base/files/file-size';
import { textForLocale } from '../../base/languages';
import { UPLOAD_TYPE_BY_EXTENSION } from '../../content/files/uploads';
import { fileSize, fileTypeOf } from './file-type';

test('file types have their common names', () => {
  const called = (extension: string) => textForLocale(fileTypeOf(UPLOAD_TYPE_BY_EXTENSION[extension]!).label, 'de');
  const names = ['pdf', 'docx', 'md', 'csv', 'xls', 'pptx', 'zip', 'json', 'webp'].map(called);
  expect(names).toEqual(['PDF', 'Text', 'Text', 'Tabelle', 'Tabelle', 'Präsentation', 'Archiv', 'Daten', 'Bild']);
});

test('the size of a file is that of its bytes', () => {
  for (const bytes of [1, 2, 3, 4]) {
    expect(fileSize({ src: `data:text/plain;base64,${Buffer.alloc(bytes).toString('base64')}` })).toBe(bytes);
  }
  const text = (bytes: number) => fileSizeText(bytes, 'de').replace(/\s/g, ' ');
  expect([12, 84_200, 999_400, 1_830_000].map(text)).toEqual(['1 kB', '84 kB', '999 kB', '1,8 MB']);
});
