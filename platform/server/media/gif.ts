import { addPart } from '../../../src/model/files/passed-on/parts';

const [EXTENSION, IMAGE, END] = [0x21, 0x2c, 0x3b];
const [CONTROL, APPLICATION] = [0xf9, 0xff];
/** Repetition and colours. */
const KEPT = /^(NETSCAPE2\.0|ANIMEXTS1\.0|ICCRGBG1012)$/;

/** A picture without comments and XMP data, and without what follows its end. It may lack its last bytes. */
export function cleanGif(picture: Buffer): Buffer {
  let at = 13 + colourTable(picture[10]);
  const header = Buffer.from(picture.subarray(0, at));
  const parts: Buffer[] = [header];
  let isFirst = true;
  while (picture[at] === EXTENSION || picture[at] === IMAGE) {
    const isImage = picture[at] === IMAGE;
    const end = endOfBlocks(picture, isImage ? at + 11 + colourTable(picture[at + 9]) : at + 2);
    const label = picture[at + 1];
    const isKept =
      label === CONTROL || (label === APPLICATION && KEPT.test(picture.toString('latin1', at + 3, at + 14)));
    if (isImage && isFirst && at + 9 <= picture.length) enlarge(header, picture.subarray(at));
    isFirst &&= !isImage;
    if (isImage || isKept) addPart(parts, picture.subarray(at, end));
    at = end;
  }
  return Buffer.concat([...parts, Buffer.of(END)]);
}

/** Browsers show a picture at least as large as its first frame, whatever the header says. */
function enlarge(header: Buffer, frame: Buffer): void {
  for (const side of [0, 2]) {
    const length = frame.readUInt16LE(1 + side) + frame.readUInt16LE(5 + side);
    header.writeUInt16LE(Math.max(header.readUInt16LE(6 + side), Math.min(length, 0xffff)), 6 + side);
  }
}

const colourTable = (flags = 0): number => (flags & 0x80 ? 3 * 2 ** ((flags & 7) + 1) : 0);

/** Each block begins with its length, and an empty one is the last. */
function endOfBlocks(picture: Buffer, start: number): number {
  let at = start;
  while (picture[at]) at += 1 + picture[at]!;
  return at + 1;
}
