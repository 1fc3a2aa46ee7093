import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { checkFileSignature } from './file-signature';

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
