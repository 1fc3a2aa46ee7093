import { decodeBase64, encodeBase64 } from '../../../base/files/base64';
import { memoizeWeak } from '../../../base/memoize';
import type { BoardAsset } from '../../board/types';
import { cleanBoxes } from './clean-boxes';
import { cleanJpeg } from './clean-jpeg';

/** What phones write their place into. */
const TAKEN: readonly (readonly [type: RegExp, clean: (file: Uint8Array) => Uint8Array])[] = [
  [/^data:image\/jpeg;base64,/, cleanJpeg],
  [/^data:(image\/avif|video\/(mp4|quicktime)|audio\/(mp4|x-m4a));base64,/, cleanBoxes],
];

/**
 * A file for others: photos and films don't tell where, when and with what they were taken. Damaged ones stay as they
 * are. The server does the same with all that is published.
 */
export const withoutPlace = memoizeWeak((file: BoardAsset): BoardAsset => {
  for (const [type, clean] of TAKEN) {
    const [head] = type.exec(file.src.slice(0, 60)) ?? [];
    if (head) return { ...file, src: head + encodeBase64(cleaned(decodeBase64(file.src.slice(head.length)), clean)) };
  }
  return file;
});

function cleaned(file: Uint8Array, clean: (file: Uint8Array) => Uint8Array): Uint8Array {
  try {
    return clean(file);
  } catch {
    return file;
  }
}
