import { addPart } from './add-part';

/** Size, colours, transparency and animation of a WebP picture; format and samples of a WAV sound. */
const KEPT = /^(VP8X|VP8 |VP8L|ALPH|ANIM|ANMF|ICCP|fmt |fact|data)$/;
/** Two bits of a picture's header that announce Exif and XMP data. */
const DETAILS = 0x0c;

/** A WebP picture or WAV sound without its descriptions, and without what follows its end. It may lack its last bytes. */
export function cleanRiff(file: Buffer): Buffer {
  const header = Buffer.from(file.subarray(0, 12));
  const parts = [header];
  let size = 4;
  for (let at = 12; at + 8 <= file.length; ) {
    const content = file.readUInt32LE(at + 4);
    const end = at + 8 + content + (content % 2);
    const type = file.toString('latin1', at, at + 4);
    if (KEPT.test(type)) {
      const chunk = Buffer.from(file.subarray(at, end));
      if (type === 'VP8X') chunk[8]! &= ~DETAILS;
      addPart(parts, chunk);
      size += end - at;
    }
    at = end;
  }
  // Sounds that were recorded into a stream name the largest size.
  header.writeUInt32LE(Math.min(size, 0xffffffff), 4);
  return Buffer.concat(parts);
}
