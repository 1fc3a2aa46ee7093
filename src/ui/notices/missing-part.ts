import { type LocalizedText, localizedText, textForLocale } from '../../base/languages';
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

const CHECK_CONNECTION = localizedText(
  'Prüfe die Verbindung und versuche es noch einmal.',
  'Check your connection and try again.',
  'Vérifie ta connexion et réessaie.',
  'تحقّق من الاتصال وحاول مرة أخرى.',
  'Bağlantını kontrol edip yeniden dene.',
  'Comprueba la conexión e inténtalo de nuevo.',
);

const RELOAD_ADVICE = localizedText(
  'Lade die Seite neu. Was du geschrieben hast, bleibt.',
  'Reload the page. What you have written stays.',
  'Recharge la page. Ce que tu as écrit reste.',
  'أعد تحميل الصفحة. ما كتبته يبقى.',
  'Sayfayı yenile. Yazdıkların kalır.',
  'Recarga la página. Lo que has escrito se queda.',
);

const RELOAD = localizedText('Neu laden', 'Reload', 'Recharger', 'إعادة التحميل', 'Yenile', 'Recargar');

export interface MissingPartAdvice {
  text: LocalizedText;
  /** Missing without a connection. */
  reload?: { label: LocalizedText; run(): void };
}

/** For an answer from the server, in ms. Browsers wait for minutes. */
const LONGEST_WAIT = 10_000;

/** Whether the page would come again. Without a connection, reloading would lose it. */
export const isPageReachable = async (): Promise<boolean> =>
  location.protocol === 'file:' ||
  fetch(location.href, { cache: 'no-store', signal: AbortSignal.timeout(LONGEST_WAIT) }).then(
    ({ ok }) => ok,
    () => false,
  );

/**
 * What helps when code couldn't be loaded. If the server answers, that's reloading: after an update it no longer has the
 * parts that an open page still misses, and Firefox doesn't ask a second time for what has failed once.
 */
export async function adviseOnMissingPart(): Promise<MissingPartAdvice> {
  if (!(await isPageReachable())) return { text: CHECK_CONNECTION };
  await loadScriptsAnew();
  return { text: RELOAD_ADVICE, reload: { label: RELOAD, run: () => location.reload() } };
}

/** Safari keeps a script that has failed or broken off, even when the page is reloaded. */
async function loadScriptsAnew(): Promise<void> {
  const scripts = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]');
  await Promise.allSettled([...scripts].map(({ href }) => fetch(href, { cache: 'reload' })));
}

/** How browsers and the bundler call it when code can't be loaded. */
const LOADING_ERROR = /dynamically imported module|importing a module script|preload css/i;

/**
 * Tells the person when the code behind a button couldn't be loaded, which would otherwise look like a dead button.
 * Screens show such an error in their own place.
 */
export function tellMissingParts(signal: AbortSignal): void {
  window.addEventListener(
    'unhandledrejection',
    async ({ reason }) => {
      if (!(reason instanceof Error) || !LOADING_ERROR.test(reason.message)) return;
      const { text, reload } = await adviseOnMissingPart();
      const locale = pageLocale();
      showNotice({
        text: textForLocale(MISSING_PART, locale),
        more: textForLocale(text, locale),
        ...(reload && { action: { label: textForLocale(reload.label, locale), run: reload.run } }),
      });
    },
    { signal },
  );
}
