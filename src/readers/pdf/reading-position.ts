import { fnv1a } from '../../base/hash';
import { pause } from '../../base/pause';
import { readStoredText, writeStoredText } from '../../shell/stored';

/** The page at which one stopped reading a document. */
export interface ReadingPosition {
  read(): number;
  write(page: number): void;
}

export async function readingPositionOf(src: string): Promise<ReadingPosition> {
  const key = `korvo_pdf_position:${(await hashInPieces(src)).toString(36)}`;
  return {
    read: () => Math.trunc(Number(readStoredText(key))) || 1,
    write: (page) => writeStoredText(key, String(page)),
  };
}

/** Hashing a whole file at once would hold the page for several frames. */
const PIECE = 2 ** 20;

async function hashInPieces(text: string): Promise<number> {
  let hash = fnv1a(text.slice(0, PIECE));
  for (let from = PIECE; from < text.length; from += PIECE) {
    await pause();
    hash = fnv1a(text.slice(from, from + PIECE), hash);
  }
  return hash;
}
