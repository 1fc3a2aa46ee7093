import { fnv1a } from '../../base/files/hash';
import { pause } from '../../base/pause';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { createReadingPlace, type ReadingPlace } from '../reading-place';

/** The stored page of a document. */
export interface ReadingPosition extends ReadingPlace {
  read(): number;
}

export async function readingPositionOf(src: string): Promise<ReadingPosition> {
  const key = `korvo_pdf_position:${(await hashInPieces(src)).toString(36)}`;
  return {
    read: () => Math.trunc(Number(readStoredText(key))) || 1,
    ...createReadingPlace((page) => writeStoredText(key, String(page))),
  };
}

/** Number of characters that are hashed without a pause. */
const PIECE = 2 ** 20;

async function hashInPieces(text: string): Promise<number> {
  let hash = fnv1a(text.slice(0, PIECE));
  for (let from = PIECE; from < text.length; from += PIECE) {
    await pause();
    hash = fnv1a(text.slice(from, from + PIECE), hash);
  }
  return hash;
}
