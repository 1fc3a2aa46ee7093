import { errorCode } from '../../base/refuse';
import { studioLabel } from '../../content/texts/studio-labels';
import type { BoardAsset } from '../../model/board/types';
import { readInWorker } from '../../shell/files/read-in-worker';
import { saveBlob } from '../../shell/files/save-file';
import { pageLocale } from '../../shell/language/page-locale';
import { showNotice } from '../notices/notices';

/** Saves a file of the project on the device. Never rejects: a notice reports errors. */
export async function saveBoardFile({ src, name }: Pick<BoardAsset, 'src' | 'name'>): Promise<void> {
  try {
    await saveBlob(await readInWorker({ source: src }), name);
  } catch (failure) {
    // The person has cancelled.
    if (errorCode(failure) === 'export-cancelled') return;
    showNotice({ text: studioLabel('error', pageLocale()) });
  }
}
