import { refuse } from '../../base/refuse';
import type { AtlasVolume } from '../../content/library/volume';
import { resolveAssetUrl } from '../files/assets';
import { fetchWhole } from '../server/fetch-whole';
import { loadPdfBytes } from './load-pdf-bytes';

const SIGNATURE = '%PDF-';

/** Loads the PDF of a volume from the package or the server. Fails with "pdf-download" if the response isn't a PDF. */
export async function downloadPdf({ url }: Pick<AtlasVolume, 'url'>): Promise<Blob> {
  const address = resolveAssetUrl(url);
  const content = (await loadPdfBytes(address)) ?? (await fetchContent(address));
  const beginning = new TextDecoder('latin1').decode(content.subarray(0, SIGNATURE.length));
  if (beginning !== SIGNATURE) refuse('pdf-download');
  return new Blob([content], { type: 'application/pdf' });
}

async function fetchContent(address: string): Promise<Uint8Array<ArrayBuffer>> {
  const { response, bytes } = await fetchWhole(address);
  // Responses for packaged files have status 0.
  if (!response.ok && response.status !== 0) refuse('pdf-download');
  return bytes;
}
