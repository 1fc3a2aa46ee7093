import { crc32 } from 'node:zlib';
import { onlyOrientation } from '../../../src/model/files/passed-on/orientation';
import { addPart } from './add-part';

/** Size, colours, transparency and animation. */
const KEPT = /^(IHDR|PLTE|IDAT|IEND|tRNS|gAMA|cHRM|sRGB|iCCP|sBIT|cICP|mDCV|cLLI|bKGD|pHYs|acTL|fcTL|fdAT)$/;

/** A picture without texts and Exif data, and without what follows its end. It may lack its last bytes. */
export function cleanPng(picture: Buffer): Buffer {
  const parts = [picture.subarray(0, 8)];
  let type = '';
  for (let at = 8; at + 8 <= picture.length && type !== 'IEND'; ) {
    const end = at + 12 + picture.readUInt32BE(at);
    type = picture.toString('latin1', at + 4, at + 8);
    const orientation = type === 'eXIf' && onlyOrientation(picture.subarray(at + 8, end - 4));
    if (orientation) addPart(parts, chunkOf(type, orientation));
    if (KEPT.test(type)) addPart(parts, picture.subarray(at, end));
    at = end;
  }
  return Buffer.concat(parts);
}

function chunkOf(type: string, content: Uint8Array): Buffer {
  const chunk = Buffer.concat([Buffer.alloc(4), Buffer.from(type), content, Buffer.alloc(4)]);
  chunk.writeUInt32BE(content.length);
  chunk.writeUInt32BE(crc32(chunk.subarray(4, -4)), chunk.length - 4);
  return chunk;
}
