/** The displayed width and height in pixels. */
export interface PictureSize {
  width: number;
  height: number;
}

/**
 * Reads the size of an embedded picture from its first bytes, so that a page can reserve space before decoding it.
 * Returns nothing for other sources and unknown formats.
 */
export function pictureSize(source: string): PictureSize | undefined {
  const [head, type = ''] = /^data:image\/([a-z]+);base64,/.exec(source.slice(0, 60)) ?? [];
  if (!head) return undefined;
  return readSize(type, (from, length) => bytesAt(source, head.length, from, length));
}

/** How many pixels an embedded picture has. Browsers need four bytes for each, however small the file is. */
export function pixelsOf(source: string): number {
  const { width, height } = pictureSize(source) ?? { width: 0, height: 0 };
  return width * height;
}

/** The size of a picture with the type "image/…". */
export const pictureSizeOf = ({ buffer, byteOffset, byteLength }: Uint8Array, type: string): PictureSize | undefined =>
  readSize(
    type.slice('image/'.length),
    (from, length) => new DataView(buffer, byteOffset + from, Math.min(length, byteLength - from)),
  );

function readSize(type: string, read: ReadBytes): PictureSize | undefined {
  try {
    const size = READERS[type]?.(read);
    return size && size.width > 0 && size.height > 0 ? size : undefined;
  } catch {
    return undefined;
  }
}

/** Reads some bytes of the picture from an offset on. */
type ReadBytes = (from: number, length: number) => DataView;

/** Four base64 digits encode three bytes, so reading starts at a multiple of three. */
function bytesAt(source: string, start: number, from: number, length: number): DataView {
  const skipped = from % 3;
  const first = start + ((from - skipped) / 3) * 4;
  const letters = atob(source.slice(first, first + Math.ceil((skipped + length) / 3) * 4));
  const bytes = Uint8Array.from(letters, (letter) => letter.charCodeAt(0));
  return new DataView(bytes.buffer, skipped);
}

const READERS: Readonly<Record<string, (read: ReadBytes) => PictureSize | undefined>> = {
  png: (read) => {
    const header = read(16, 8);
    return { width: header.getUint32(0), height: header.getUint32(4) };
  },
  gif: (read) => {
    const header = read(6, 4);
    return { width: header.getUint16(0, true), height: header.getUint16(2, true) };
  },
  webp: readWebp,
  jpeg: readJpeg,
  avif: readAvif,
};

const textAt = (view: DataView, at: number): string =>
  String.fromCharCode(...[0, 1, 2, 3].map((index) => view.getUint8(at + index)));

function readWebp(read: ReadBytes): PictureSize | undefined {
  const header = read(12, 18);
  const at24 = (place: number) => header.getUint16(place, true) + (header.getUint8(place + 2) << 16);
  switch (textAt(header, 0)) {
    case 'VP8X':
      return { width: at24(12) + 1, height: at24(15) + 1 };
    case 'VP8 ':
      return { width: header.getUint16(14, true) & 0x3fff, height: header.getUint16(16, true) & 0x3fff };
    case 'VP8L': {
      const bits = header.getUint32(9, true);
      return { width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 };
    }
  }
}

/** JPEG markers that contain the size; others in this range have another meaning. */
const isFrame = (marker: number): boolean => marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);

function readJpeg(read: ReadBytes): PictureSize | undefined {
  let isTurned = false;
  let at = 2;
  for (let part = 0; part < 100; part += 1) {
    const segment = read(at, 10);
    const marker = segment.getUint8(1);
    if (segment.getUint8(0) !== 0xff) return undefined;
    if (isFrame(marker)) {
      const [height, width] = [segment.getUint16(5), segment.getUint16(7)];
      return isTurned ? { width: height, height: width } : { width, height };
    }
    const length = segment.getUint16(2);
    if (marker === 0xe1 && textAt(segment, 4) === 'Exif') isTurned = orientationOf(read(at + 10, length - 8)) > 4;
    at += 2 + length;
  }
}

/** Cameras store their orientation. From 5 on, width and height are swapped. */
export function orientationOf(exif: DataView): number {
  const isLittle = exif.getUint16(0) === 0x4949;
  const table = exif.getUint32(4, isLittle);
  const entries = exif.getUint16(table, isLittle);
  for (let entry = 0; entry < entries; entry += 1) {
    const at = table + 2 + 12 * entry;
    if (exif.getUint16(at, isLittle) === 0x112) return exif.getUint16(at + 8, isLittle);
  }
  return 1;
}

/** The size is in a box of its own, near the beginning. */
function readAvif(read: ReadBytes): PictureSize | undefined {
  const header = read(0, 900);
  for (let at = 0; at + 16 <= header.byteLength; at += 1) {
    if (textAt(header, at) === 'ispe') return { width: header.getUint32(at + 8), height: header.getUint32(at + 12) };
  }
}
