import { orientationOf } from '../picture-size';

/** Exif data with nothing but the orientation of the given data, or nothing for an upright picture. */
export function onlyOrientation(exif: Uint8Array): Uint8Array | undefined {
  const orientation = readOrientation(exif);
  if (orientation < 2 || orientation > 8) return undefined;
  const [header, entry] = [
    [0x4d, 0x4d, 0, 42, 0, 0, 0, 8],
    [1, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0],
  ] as const;
  return Uint8Array.of(...header, 0, 1, ...entry, 0, 0, 0, 0);
}

function readOrientation({ buffer, byteOffset, length }: Uint8Array): number {
  try {
    return orientationOf(new DataView(buffer, byteOffset, length));
  } catch {
    return 1;
  }
}
