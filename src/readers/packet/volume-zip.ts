import { zipSync } from 'fflate';
import type { Locale } from '../../base/languages';
import type { LibraryPacket } from '../../content/library/packets';
import type { AtlasVolume } from '../../content/library/volume';
import { saveBlob } from '../../shell/files/save-file';
import { downloadPdf } from '../../shell/pdf/download-pdf';

/** Saves the PDFs of all volumes as one archive, in the order of the shelf. Without one of them it saves nothing. */
export async function downloadVolumeZip(
  packet: Pick<LibraryPacket, 'id'>,
  volumes: readonly Pick<AtlasVolume, 'key' | 'url'>[],
  locale: Locale,
): Promise<void> {
  const files: Record<string, Uint8Array> = {};
  for (const [index, volume] of volumes.entries()) {
    const name = `${String(index + 1).padStart(2, '0')}-${volume.key}.pdf`;
    files[name] = new Uint8Array(await (await downloadPdf(volume)).arrayBuffer());
  }
  // PDFs are compressed already.
  const archive = zipSync(files, { level: 0 });
  await saveBlob(new Blob([archive], { type: 'application/zip' }), `${packet.id}-${locale}.zip`);
}
