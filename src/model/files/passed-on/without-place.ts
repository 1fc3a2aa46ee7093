import { decodeBase64, encodeBase64 } from '../../../base/files/base64';
import { memoizeWeak } from '../../../base/memoize';
import type { BoardAsset } from '../../board/types';
import { cleanJpeg } from './clean-jpeg';

const PHOTO = 'data:image/jpeg;base64,';

/**
 * A file for others: a photo doesn't tell where, when and with what it was taken. Damaged ones stay as they are. The
 * server does the same with all kinds of files that are published.
 */
export const withoutPlace = memoizeWeak((file: BoardAsset): BoardAsset => {
  if (!file.src.startsWith(PHOTO)) return file;
  try {
    return { ...file, src: PHOTO + encodeBase64(cleanJpeg(decodeBase64(file.src.slice(PHOTO.length)))) };
  } catch {
    return file;
  }
});
