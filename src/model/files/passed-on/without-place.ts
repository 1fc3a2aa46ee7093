import { decodeBase64, encodeBase64 } from '../../../base/files/base64';
import { memoizeWeak } from '../../../base/memoize';
import type { BoardAsset } from '../../board/types';
import { checkFileSignature } from '../file-signature';
import { cleanBoxes } from './clean-boxes';
import { cleanJpeg } from './clean-jpeg';
import { cleanPng } from './clean-png';
import { cleanRiff } from './clean-riff';

type Clean = (file: Uint8Array) => Uint8Array;

/** What phones and the programs for their photos write a place into. */
const TAKEN: readonly (readonly [type: RegExp, clean: Clean])[] = [
  [/^data:image\/jpeg;base64,/, cleanJpeg],
  [/^data:image\/png;base64,/, cleanPng],
  [/^data:image\/webp;base64,/, cleanRiff],
  [/^data:(image\/avif|video\/(mp4|quicktime)|audio\/(mp4|x-m4a));base64,/, cleanBoxes],
];

/**
 * A file for others: photos and films don't tell where, when and with what they were taken. Damaged ones stay as they
 * are. The server does the same with all that is published.
 */
export const withoutPlace = memoizeWeak((file: BoardAsset): BoardAsset => {
  for (const [type, clean] of TAKEN) {
    const [head] = type.exec(file.src.slice(0, 60)) ?? [];
    if (head) return cleaned(file, head, clean);
  }
  return file;
});

function cleaned(file: BoardAsset, head: string, clean: Clean): BoardAsset {
  try {
    const content = decodeBase64(file.src.slice(head.length));
    // Older projects have pictures of another type than they say.
    checkFileSignature(file.mime, content);
    return { ...file, src: head + encodeBase64(clean(content)) };
  } catch {
    return file;
  }
}
