import { orientationOf } from '../../src/model/files/picture-size';

const [SCAN, END, EXIF] = [0xda, 0xd9, 0xe1];
/** Colours depend on these: JFIF, a colour profile, and Adobe's colour transform. Other application segments go. */
const KEPT = [0xe0, 0xe2, 0xee];
const COMMENT = 0xfe;

/**
 * A JPEG photo without what cameras write into it, such as the place where it was taken, and without what follows its
 * end. Only its orientation stays. Other files, and photos that can't be read, are returned as they are.
 */
export function withoutPhotoDetails(photo: Uint8Array): Uint8Array {
  if (photo[0] !== 0xff || photo[1] !== 0xd8) return photo;
  const view = new DataView(photo.buffer, photo.byteOffset, photo.byteLength);
  const parts = [photo.subarray(0, 2)];
  try {
    let at = 2;
    while (view.getUint8(at + 1) !== END) {
      if (view.getUint8(at) !== 0xff) return photo;
      const marker = view.getUint8(at + 1);
      const next = at + 2 + view.getUint16(at + 2);
      const end = marker === SCAN ? endOfScan(view, next) : next;
      const isDetail = marker === COMMENT || (marker >= 0xe0 && marker <= 0xef && !KEPT.includes(marker));
      if (!isDetail) parts.push(photo.subarray(at, end));
      else if (marker === EXIF && view.getUint32(at + 4) === 0x45786966) {
        parts.push(orientationSegment(orientationOf(new DataView(view.buffer, view.byteOffset + at + 10))));
      }
      at = end;
    }
  } catch {
    return photo;
  }
  return Buffer.concat([...parts, Uint8Array.of(0xff, END)]);
}

/** Within the picture's data, 0xff is followed by zero or a restart marker. */
function endOfScan(view: DataView, start: number): number {
  let at = start;
  const isData = () => {
    const next = view.getUint8(at + 1);
    return view.getUint8(at) !== 0xff || next === 0 || (next >= 0xd0 && next <= 0xd7);
  };
  while (isData()) at += 1;
  return at;
}

/** An Exif segment with a single entry. */
const orientationSegment = (orientation: number): Uint8Array =>
  Buffer.from(`ffe100224578696600004d4d002a0000000800010112000300000001000${orientation & 15}000000000000`, 'hex');
