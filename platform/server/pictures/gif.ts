const [EXTENSION, IMAGE, END] = [0x21, 0x2c, 0x3b];
const [CONTROL, APPLICATION] = [0xf9, 0xff];
/** Repetition and colours. */
const KEPT = /^(NETSCAPE2\.0|ANIMEXTS1\.0|ICCRGBG1012)$/;

/** A picture without comments and XMP data, and without what follows its end. It may lack its last bytes. */
export function cleanGif(picture: Buffer): Buffer {
  let at = 13 + colourTable(picture[10]);
  const parts = [picture.subarray(0, at)];
  while (picture[at] === EXTENSION || picture[at] === IMAGE) {
    const isImage = picture[at] === IMAGE;
    const end = endOfBlocks(picture, isImage ? at + 11 + colourTable(picture[at + 9]) : at + 2);
    const label = picture[at + 1];
    const isKept =
      label === CONTROL || (label === APPLICATION && KEPT.test(picture.toString('latin1', at + 3, at + 14)));
    if (isImage || isKept) parts.push(picture.subarray(at, end));
    at = end;
  }
  return Buffer.concat([...parts, Buffer.of(END)]);
}

const colourTable = (flags = 0): number => (flags & 0x80 ? 3 * 2 ** ((flags & 7) + 1) : 0);

/** Each block begins with its length, and an empty one is the last. */
function endOfBlocks(picture: Buffer, start: number): number {
  let at = start;
  while (picture[at]) at += 1 + picture[at]!;
  return at + 1;
}
