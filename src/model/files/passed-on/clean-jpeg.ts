import { onlyOrientation } from './orientation';
import { addPart, joined } from './parts';

const [SCAN, END, EXIF, COMMENT] = [0xda, 0xd9, 0xe1, 0xfe];
/** The application segments on which colours depend, by the names with which they begin. */
const KEPT: Readonly<Record<number, string>> = { 224: 'JFIF', 226: 'ICC_PROFILE', 238: 'Adobe' };

/** A photo without what cameras write into it and what follows its end. It may lack its last bytes. */
export function cleanJpeg(photo: Uint8Array): Uint8Array {
  const parts = [photo.subarray(0, 2)];
  for (let at = nextMarker(photo, 2); at + 4 <= photo.length && photo[at + 1] !== END; ) {
    const marker = photo[at + 1]!;
    const data = at + 2 + (photo[at + 2]! << 8) + photo[at + 3]!;
    const next = nextMarker(photo, data);
    const segment = photo.subarray(at, marker === SCAN ? next : data);
    const kept = KEPT[marker];
    const isDetail = marker === COMMENT || (marker >= 0xe0 && marker <= 0xef && !(kept && isNamed(segment, kept)));
    const orientation = marker === EXIF && isNamed(segment, 'Exif') && onlyOrientation(segment.subarray(10));
    if (orientation) addPart(parts, exifSegment(orientation));
    if (!isDetail) addPart(parts, segment);
    at = next;
  }
  return joined([...parts, Uint8Array.of(0xff, END)]);
}

const isNamed = (segment: Uint8Array, name: string): boolean =>
  [...name].every((letter, index) => segment[4 + index] === letter.charCodeAt(0));

const exifSegment = (content: Uint8Array): Uint8Array =>
  Uint8Array.of(0xff, EXIF, 0, 8 + content.length, 0x45, 0x78, 0x69, 0x66, 0, 0, ...content);

/** Skips fill bytes and the data of a scan, in which 0xff is followed by zero or a restart marker. */
function nextMarker(photo: Uint8Array, start: number): number {
  for (let at = photo.indexOf(0xff, start); at >= 0; at = photo.indexOf(0xff, at + 1)) {
    const next = photo[at + 1] ?? 0;
    if (next !== 0 && next !== 0xff && !(next >= 0xd0 && next <= 0xd7)) return at;
  }
  return photo.length;
}
