import { localizedText, textForLocale } from '../../base/languages';
import { pageLocale } from '../../shell/language/page-locale';
import { showNotice } from './notices';

export const MISSING_PART = localizedText(
  'Dieser Teil ist nicht angekommen.',
  'This part didn’t arrive.',
  'Cette partie n’est pas arrivée.',
  'لم يصل هذا الجزء.',
  'Bu bölüm ulaşmadı.',
  'Esta parte no ha llegado.',
);

/** After an update the server no longer has the parts that an open page still misses. */
export const MISSING_PART_ADVICE = localizedText(
  'Prüfe die Verbindung und versuche es noch einmal. Hilft das nicht, lade die Seite neu.',
  'Check your connection and try again. If that doesn’t help, reload the page.',
  'Vérifie ta connexion et réessaie. Si cela ne suffit pas, recharge la page.',
  'تحقّق من الاتصال وحاول مرة أخرى. إن لم ينفع ذلك، فأعد تحميل الصفحة.',
  'Bağlantını kontrol edip yeniden dene. Olmazsa sayfayı yenile.',
  'Comprueba la conexión e inténtalo de nuevo. Si no funciona, recarga la página.',
);

/** How browsers and the bundler call it when code can't be loaded. */
const LOADING_ERROR = /dynamically imported module|importing a module script|preload css/i;

/**
 * Tells the person when the code behind a button couldn't be loaded, which would otherwise look like a dead button.
 * Screens show such an error in their own place.
 */
export function tellMissingParts(signal: AbortSignal): void {
  window.addEventListener(
    'unhandledrejection',
    ({ reason }) => {
      if (!(reason instanceof Error) || !LOADING_ERROR.test(reason.message)) return;
      const locale = pageLocale();
      showNotice({
        text: textForLocale(MISSING_PART, locale),
        more: textForLocale(MISSING_PART_ADVICE, locale),
      });
    },
    { signal },
  );
}
