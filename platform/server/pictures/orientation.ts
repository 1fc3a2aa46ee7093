import { orientationOf } from '../../../src/model/files/picture-size';

/** Exif data with nothing but the orientation of the given data, or nothing for an upright picture. */
export function onlyOrientation(exif: Buffer): Buffer | undefined {
  const orientation = readOrientation(exif);
  if (orientation < 2 || orientation > 8) return undefined;
  return Buffer.from(`4d4d002a0000000800010112000300000001000${orientation}000000000000`, 'hex');
}

function readOrientation({ buffer, byteOffset, length }: Buffer): number {
  try {
    return orientationOf(new DataView(buffer, byteOffset, length));
  } catch {
    return 1;
  }
}
