import { utcText } from '../../../base/dates';
import type { BoardAsset } from '../../board/types';
import { decodeAssetBytes } from '../board-asset';
import { decodeText } from '../read-text-parts';
import { type PdfInformation, pdfMetadataFacts } from './pdf-facts';
import { NOTHING_RECOGNIZED, type RecognizedContent, recognizeContent } from './recognize-content';

/** The first pages of a PDF as text, and the document's metadata. */
export interface PdfContent {
  information: PdfInformation;
  pageCount: number;
  language?: unknown;
  text: string;
}

/** Reads a PDF and may transfer the bytes. It must return or fail within the time limit. */
export type ReadPdf = (bytes: Uint8Array<ArrayBuffer>) => Promise<PdfContent>;

const LARGEST_TEXT = 2 ** 20;

/** Recognises the content of a file. Never fails, since files that can't be read are imported too. */
export async function recognizeFile(
  asset: BoardAsset,
  readPdf: ReadPdf,
  bytes?: Uint8Array<ArrayBuffer>,
): Promise<RecognizedContent> {
  try {
    return await recognizeBytes(asset, bytes ?? decodeAssetBytes(asset), readPdf);
  } catch {
    return NOTHING_RECOGNIZED;
  }
}

async function recognizeBytes(
  { id, mime }: BoardAsset,
  bytes: Uint8Array<ArrayBuffer>,
  readPdf: ReadPdf,
): Promise<RecognizedContent> {
  const options = { source: `korvo:local-file:${id}`, checkedAt: utcText(Date.now()), mime };
  if (mime === 'application/pdf') {
    const { information, pageCount, language, text } = await readPdf(bytes);
    const { facts, title } = pdfMetadataFacts(information, pageCount, language);
    const content = recognizeContent(text, options);
    return { ...content, facts: [...facts, ...content.facts], ...(title && { title }) };
  }
  const isText = mime.startsWith('text/') || mime === 'application/json';
  if (!isText || bytes.length > LARGEST_TEXT) return NOTHING_RECOGNIZED;
  const text = decodeText(bytes);
  // Programs and pictures may have the ending of a text.
  return text.includes('\0') ? NOTHING_RECOGNIZED : recognizeContent(text, options);
}
