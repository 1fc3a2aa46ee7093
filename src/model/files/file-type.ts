import { FILE_TYPES, type FileType, OTHER_FILE } from '../../content/files/file-types';
import type { BoardAsset } from '../board/types';

/** What a file is for people, which is less than its MIME type tells. */
export const fileTypeOf = (mime: string): FileType =>
  FILE_TYPES.find(([beginning]) => mime.startsWith(beginning))?.[1] ?? OTHER_FILE;

/** How many bytes a file has, without decoding them. */
export function fileSize({ src }: Pick<BoardAsset, 'src'>): number {
  const data = src.length - src.indexOf(',') - 1;
  const filling = src.endsWith('==') ? 2 : src.endsWith('=') ? 1 : 0;
  return (data / 4) * 3 - filling;
}
