/*
 * Sends raw bytes through `recognizeFile` as a data URL that is declared as plain text, so the
 * tests differ only in the bytes.
 */
import { expect, test } from 'vitest';
import { encodeBase64 } from '../../../base/files/base64';
import type { BoardAsset } from '../../board/types';
import { recognizeFile } from './recognize-file';

const BILL = 'Stadtwerke Köln\r\nRechnung 4711\r\nGesamtbetrag: 119,00 EUR\r\nFällig am 15.3.2031';
/**
 * A `Uint8Array` keeps one byte of each code, so "ö" becomes the single byte F6, which isn't valid
 * UTF-8 here. A `Uint16Array` keeps the whole code.
 */
const codesOf = (text: string) => Array.from(text, (letter) => letter.charCodeAt(0));

const read = (bytes: Uint8Array<ArrayBuffer>) => {
  const file: BoardAsset = {
    id: 'a',
    name: 'a.txt',
    mime: 'text/plain',
    src: `data:text/plain;base64,${encodeBase64(bytes)}`,
  };
  // `recognizeFile` turns errors into an empty result, so a text that took the PDF path would fail
  // the tests by its missing facts.
  return recognizeFile(file, () => Promise.reject(new Error('no PDF')));
};

test.each([
  ['UTF-8', new TextEncoder().encode(BILL)],
  ['the encoding of Excel', Uint8Array.from(codesOf(BILL))],
  ['UTF-16', new Uint8Array(Uint16Array.from(codesOf(`\ufeff${BILL}`)).buffer)],
])('a bill in %s is found by its words, and its sum is known', async (_, bytes) => {
  const { extractedText, facts } = await read(bytes);
  expect(extractedText).toContain('Stadtwerke Köln');
  expect(facts).toContainEqual(expect.objectContaining({ property: 'amount', value: 119 }));
  expect(facts).toContainEqual(expect.objectContaining({ property: 'dueAt', value: '2031-03-15' }));
});

test('nothing is read in a picture that is called a text', async () => {
  // The declared type admits these bytes and the sum in them is legible, so the zero characters
  // have to stop the reading.
  const picture = Uint8Array.from(codesOf('\x89PNG\r\n\x1a\n\0\0\0\rIHDR Gesamtbetrag: 119,00 EUR'));
  expect(await read(picture)).toEqual({ facts: [] });
});
