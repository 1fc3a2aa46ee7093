/** Size, colours, transparency and animation. */
const KEPT = /^(VP8X|VP8 |VP8L|ALPH|ANIM|ANMF|ICCP)$/;
/** Two bits of the header that announce Exif and XMP data. */
const DETAILS = 0x0c;

/** A picture without Exif and XMP data, and without what follows its end. It may lack its last bytes. */
export function cleanWebp(picture: Buffer): Buffer {
  const header = Buffer.from(picture.subarray(0, 12));
  const parts = [header];
  let size = 4;
  for (let at = 12; at + 8 <= picture.length; ) {
    const content = picture.readUInt32LE(at + 4);
    const end = at + 8 + content + (content % 2);
    const type = picture.toString('latin1', at, at + 4);
    if (KEPT.test(type)) {
      const chunk = Buffer.from(picture.subarray(at, end));
      if (type === 'VP8X') chunk[8]! &= ~DETAILS;
      parts.push(chunk);
      size += end - at;
    }
    at = end;
  }
  header.writeUInt32LE(size, 4);
  return Buffer.concat(parts);
}
