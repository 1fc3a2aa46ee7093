import { localizedText, textForLocale } from '../../base/languages';
import { WORDS } from '../../content/texts/words';
import { pageLocale } from '../../shell/language/page-locale';
import { showNotice } from './notices';

const READY = localizedText(
  'Die Datei ist fertig.',
  'The file is ready.',
  'Le fichier est prêt.',
  'الملف جاهز.',
  'Dosya hazır.',
  'El archivo está listo.',
);

/**
 * Browsers only share or copy something shortly after a press. When preparing it took longer, a notice asks for a second
 * press. Rejects with an "AbortError" when the person doesn't want it any more, as browsers do.
 */
export async function shareAfterPress(share: () => Promise<void>): Promise<void> {
  try {
    await share();
  } catch (error) {
    if ((error as Error).name !== 'NotAllowedError') throw error;
    const locale = pageLocale();
    await new Promise<void>((resolve, reject) => {
      showNotice({
        text: textForLocale(READY, locale),
        waits: true,
        action: { label: textForLocale(WORDS.share, locale), run: () => share().then(resolve, reject) },
        otherAction: {
          label: textForLocale(WORDS.cancel, locale),
          run: () => reject(new DOMException('', 'AbortError')),
        },
      });
    });
  }
}
