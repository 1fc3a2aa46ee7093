import { addPart, joined, textAt, viewOf } from './parts';

/** Size, colours, transparency and animation of a WebP picture; format and samples of a WAV sound. */
const KEPT = /^(VP8X|VP8 |VP8L|ALPH|ANIM|ANMF|ICCP|fmt |fact|data)$/;
/** Two bits of a picture's header that announce Exif and XMP data. */
const DETAILS = 0x0c;

/** A WebP picture or WAV sound without its descriptions, and without what follows its end. It may lack its last bytes. */
export function cleanRiff(file: Uint8Array): Uint8Array {
  const view = viewOf(file);
  const header = Uint8Array.from(file.subarray(0, 12));
  const parts = [header];
  let size = 4;
  for (let at = 12; at + 8 <= file.length; ) {
    const content = view.getUint32(at + 4, true);
    const end = at + 8 + content + (content % 2);
    const type = textAt(file, at);
    if (KEPT.test(type)) {
      const chunk = Uint8Array.from(file.subarray(at, end));
      if (type === 'VP8X') chunk[8]! &= ~DETAILS;
      addPart(parts, chunk);
      size += end - at;
    }
    at = end;
  }
  // Sounds that were recorded into a stream name the largest size.
  viewOf(header).setUint32(4, Math.min(size, 0xffffffff), true);
  return joined(parts);
}
