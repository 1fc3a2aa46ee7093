import { addPart } from './add-part';
import { onlyOrientation } from './orientation';

const [SCAN, END, EXIF, COMMENT] = [0xda, 0xd9, 0xe1, 0xfe];
/** The application segments on which colours depend, by the names with which they begin. */
const KEPT: Readonly<Record<number, string>> = { 224: 'JFIF', 226: 'ICC_PROFILE', 238: 'Adobe' };

/** A photo without what cameras write into it and what follows its end. It may lack its last bytes. */
export function cleanJpeg(photo: Buffer): Buffer {
  const parts = [photo.subarray(0, 2)];
  for (let at = nextMarker(photo, 2); at + 4 <= photo.length && photo[at + 1] !== END; ) {
    const marker = photo[at + 1]!;
    const data = at + 2 + photo.readUInt16BE(at + 2);
    const next = nextMarker(photo, data);
    const segment = photo.subarray(at, marker === SCAN ? next : data);
    const beginsWith = (name: string) => segment.toString('latin1', 4, 4 + name.length) === name;
    const kept = KEPT[marker];
    const isDetail = marker === COMMENT || (marker >= 0xe0 && marker <= 0xef && !(kept && beginsWith(kept)));
    const orientation = marker === EXIF && beginsWith('Exif') && onlyOrientation(segment.subarray(10));
    if (orientation) addPart(parts, Buffer.concat([Buffer.from('\xff\xe1\0\x22Exif\0\0', 'latin1'), orientation]));
    if (!isDetail) addPart(parts, segment);
    at = next;
  }
  return Buffer.concat([...parts, Buffer.of(0xff, END)]);
}

/** Skips fill bytes and the data of a scan, in which 0xff is followed by zero or a restart marker. */
function nextMarker(photo: Buffer, start: number): number {
  for (let at = photo.indexOf(0xff, start); at >= 0; at = photo.indexOf(0xff, at + 1)) {
    const next = photo[at + 1] ?? 0;
    if (next !== 0 && next !== 0xff && !(next >= 0xd0 && next <= 0xd7)) return at;
  }
  return photo.length;
}
