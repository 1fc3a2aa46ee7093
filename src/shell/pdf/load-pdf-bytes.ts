import { decodeInPieces } from '../../base/files/base64';
import { loadOfflinePdf } from './offline-pdf';

/** The content of a PDF from a data URL or the package. Returns nothing for PDFs that need the network. */
export async function loadPdfBytes(source: string): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const data = source.startsWith('data:') ? source : await loadOfflinePdf(source);
  return data === undefined ? undefined : decodeInPieces(data, data.indexOf(',') + 1);
}
