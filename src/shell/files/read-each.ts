import { fileRefusalCode } from '../../model/files/board-asset';

export interface RefusedFile {
  name: string;
  /** See `REFUSAL_TEXTS`. */
  code: string;
}

/** Reads files one after another, so that only one at a time is in memory twice. A refused one doesn't affect the others. */
export async function readEach<T>(
  files: readonly File[],
  read: (file: File, done: number, refused: readonly RefusedFile[]) => Promise<T>,
): Promise<{ taken: T[]; refused: RefusedFile[] }> {
  const taken: T[] = [];
  const refused: RefusedFile[] = [];
  for (const [done, file] of files.entries()) {
    try {
      taken.push(await read(file, done, [...refused]));
    } catch (refusal) {
      refused.push({ name: file.name, code: fileRefusalCode(refusal) });
    }
  }
  return { taken, refused };
}
