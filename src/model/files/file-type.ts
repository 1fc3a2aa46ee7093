import { FILE_TYPES, type FileType, OTHER_FILE } from '../../content/files/file-types';
import type { BoardAsset } from '../board/types';

/** The file type as people distinguish it; several MIME types share one. */
export const fileTypeOf = (mime: string): FileType =>
  FILE_TYPES.find(([beginning]) => mime.startsWith(beginning))?.[1] ?? OTHER_FILE;

/** Whether the rows of a file can be shown as a table. */
export const isTableFile = (mime: string): boolean => /spreadsheetml|text\/csv/.test(mime);

/** The size of a file in bytes, without decoding it. */
export function fileSize({ src }: Pick<BoardAsset, 'src'>): number {
  const data = src.length - src.indexOf(',') - 1;
  const filling = src.endsWith('==') ? 2 : src.endsWith('=') ? 1 : 0;
  return (data / 4) * 3 - filling;
}
