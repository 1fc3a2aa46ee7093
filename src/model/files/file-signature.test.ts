import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { checkFileSignature, sniffMediaType } from './file-signature';

const FAULT = 'element-file-signature';

test.each([
  ['image/png', '\x89PNG\r\n', undefined],
  ['image/png', '\xff\xd8\xff\xe0', FAULT],
  ['image/gif', 'GIF89a...', undefined],
  ['image/gif', 'GIF90a...', FAULT],
  ['image/webp', 'RIFF1234WEBPVP8 ', undefined],
  ['image/webp', 'RIFF1234WAVEfmt ', FAULT],
  ['application/pdf', '', FAULT],
  ['audio/x-wav', 'anything', undefined],
])('%s that begins with %j: %s', (mime, start, expected) => {
  expect(outcome(() => checkFileSignature(mime, Buffer.from(start, 'latin1')))).toBe(expected);
});

test.each([
  ['image/avif', '\0\0\0\x20ftypmif1....miafavif', true],
  ['image/avif', '\0\0\0\x20ftypisom....iso2avc1', false],
  ['video/mp4', '\0\0\0\x20ftypisom....iso2avc1', true],
  ['video/webm', '\x1a\x45\xdf\xa3', true],
  ['image/png', '\xff\xd8\xff\xe0', false],
  ['text/html', '<!doctype html>', false],
])('a downloaded %s may begin with %j: %s', (type, start, expected) => {
  expect(sniffMediaType(Buffer.from(start, 'latin1'), type)).toBe(expected);
});
