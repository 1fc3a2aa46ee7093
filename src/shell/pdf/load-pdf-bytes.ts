import { decodeInPieces } from '../../base/base64';
import { loadOfflinePdf } from './offline-pdf';

/** The content of a PDF that needs no network: from a data address or packaged with the app. Nothing for all others. */
export async function loadPdfBytes(source: string): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const data = source.startsWith('data:') ? source : await loadOfflinePdf(source);
  return data === undefined ? undefined : decodeInPieces(data, data.indexOf(',') + 1);
}
