import { onlyOrientation } from './orientation';
import { addPart, joined, textAt, viewOf } from './parts';

/** Size, colours, transparency and animation. */
const KEPT = /^(IHDR|PLTE|IDAT|IEND|tRNS|gAMA|cHRM|sRGB|iCCP|sBIT|cICP|mDCV|cLLI|bKGD|pHYs|acTL|fcTL|fdAT)$/;

/** A picture without texts and Exif data, and without what follows its end. It may lack its last bytes. */
export function cleanPng(picture: Uint8Array): Uint8Array {
  const parts = [picture.subarray(0, 8)];
  let type = '';
  for (let at = 8; at + 8 <= picture.length && type !== 'IEND'; ) {
    const end = at + 12 + viewOf(picture).getUint32(at);
    type = textAt(picture, at + 4);
    const orientation = type === 'eXIf' && onlyOrientation(picture.subarray(at + 8, end - 4));
    if (orientation) addPart(parts, exifChunk(orientation));
    if (KEPT.test(type)) addPart(parts, picture.subarray(at, end));
    at = end;
  }
  return joined(parts);
}

function exifChunk(content: Uint8Array): Uint8Array {
  const named = Uint8Array.of(0x65, 0x58, 0x49, 0x66, ...content);
  const chunk = new Uint8Array(named.length + 8);
  chunk.set(named, 4);
  viewOf(chunk).setUint32(0, content.length);
  viewOf(chunk).setUint32(named.length + 4, checksumOf(named));
  return chunk;
}

/** The checksum of PNG and ZIP files. */
function checksumOf(bytes: Uint8Array): number {
  let sum = -1;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit += 1) sum = (sum >>> 1) ^ (sum & 1 ? 0xedb88320 : 0);
  }
  return ~sum >>> 0;
}
