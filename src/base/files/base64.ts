import { pause } from '../pause';

// These functions run on files of 20 MiB: each is one pass that leaves as much as possible to the platform.

const DIGITS = new TextEncoder().encode('ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/');
const PADDING = 61;

/** Whether a text, from a position on, holds nothing but base64 digits, padding and, where allowed, line breaks. */
export function isBase64(text: string, from = 0, lineBreaks = false): boolean {
  const foreign = lineBreaks ? /[^A-Za-z0-9+/=\r\n]/ : /[^A-Za-z0-9+/=]/;
  return text.length > from && !foreign.test(text.slice(from));
}

export function encodeBase64(bytes: Uint8Array): string {
  const digits = new Uint8Array(Math.ceil(bytes.length / 3) * 4);
  let at = 0;
  for (let i = 0; i < bytes.length; i += 3) {
    // Bytes past the end are undefined and count as 0 here.
    const three = (bytes[i]! << 16) | (bytes[i + 1]! << 8) | bytes[i + 2]!;
    digits[at++] = DIGITS[three >> 18]!;
    digits[at++] = DIGITS[(three >> 12) & 63]!;
    digits[at++] = DIGITS[(three >> 6) & 63]!;
    digits[at++] = DIGITS[three & 63]!;
  }
  digits.fill(PADDING, digits.length - ((3 - (bytes.length % 3)) % 3));
  return new TextDecoder().decode(digits);
}

/** Whole groups of three bytes, or of four digits, can be joined. */
const PIECE = 3 * 2 ** 20;
const DIGITS_OF_PIECE = 4 * 2 ** 18;

/** Reads a file in pieces, so that a large one doesn't block the page. */
export const readBase64 = (file: Blob): Promise<string> => readAfter('', file);

/** A file as the text of a `data:` address. */
export const readDataUrl = (file: Blob, type = file.type): Promise<string> => readAfter(`data:${type};base64,`, file);

/** Joins the head with the pieces: a text that is put before a long one later copies all of it when first used. */
async function readAfter(head: string, file: Blob): Promise<string> {
  const pieces = [head];
  for (let from = 0; from < file.size; from += PIECE) {
    pieces.push(encodeBase64(new Uint8Array(await file.slice(from, from + PIECE).arrayBuffer())));
  }
  return pieces.join('');
}

/** Newer platforms have a reader of their own, which is three times as fast. */
const { fromBase64 } = Uint8Array as { fromBase64?: (text: string) => Uint8Array<ArrayBuffer> };

/** Line breaks are skipped; data that is no base64 makes the platform throw. */
export function decodeBase64(text: string): Uint8Array<ArrayBuffer> {
  if (fromBase64) return fromBase64(text);
  const characters = atob(text);
  const bytes = new Uint8Array(characters.length);
  for (let i = 0; i < characters.length; i += 1) bytes[i] = characters.charCodeAt(i);
  return bytes;
}

/** Decodes a text from a position on, in pieces, so that a large file doesn't block the page. */
export async function decodeInPieces(text: string, from = 0): Promise<Uint8Array<ArrayBuffer>> {
  // Line breaks would shift the groups of four digits.
  if (text.includes('\n', from)) return decodeBase64(text.slice(from));
  const padding = /=*$/.exec(text.slice(-2))![0].length;
  const bytes = new Uint8Array(Math.floor(((text.length - from - padding) * 3) / 4));
  for (let at = from, filled = 0; at < text.length; at += DIGITS_OF_PIECE) {
    const piece = decodeBase64(text.slice(at, at + DIGITS_OF_PIECE));
    bytes.set(piece, filled);
    filled += piece.length;
    await pause();
  }
  return bytes;
}
