import type { Plugin } from 'vite';
import type { Locale } from '../../src/base/languages.ts';

/**
 * The oldest browsers in which the app works; README names them, too. All three were the first that could calculate with
 * colours, so a style can tell older ones apart. What they lack is in `src/shell/older-browsers.ts`.
 */
export const OLDEST_BROWSERS = ['safari16.4', 'firefox128', 'chrome119'];
export const KNOWS_COLOURS = '(color: rgb(from red r g b))';

const NEEDED_BROWSER: Record<Locale, string> = {
  de: 'Diese Seite braucht einen neueren Browser: Safari ab 16.4 (iOS 16.4), Firefox ab 128 oder Chrome ab 119.',
  en: 'This page needs a newer browser: Safari 16.4 (iOS 16.4), Firefox 128 or Chrome 119, or a later version.',
  fr: 'Cette page demande un navigateur plus récent : au moins Safari 16.4 (iOS 16.4), Firefox 128 ou Chrome 119.',
  ar: 'تحتاج هذه الصفحة إلى متصفح أحدث: Safari 16.4 ‏(iOS 16.4) أو Firefox 128 أو Chrome 119 على الأقل.',
  tr: 'Bu sayfa daha yeni bir tarayıcı gerektiriyor: en az Safari 16.4 (iOS 16.4), Firefox 128 veya Chrome 119.',
  es: 'Esta página necesita un navegador más reciente: al menos Safari 16.4 (iOS 16.4), Firefox 128 o Chrome 119.',
};

/** For when the connection breaks off, or the browser shows an old page whose scripts the server no longer has. */
const MISSING_APP: Record<Locale, string> = {
  de: 'Korvo Ruv ist noch nicht angekommen. Prüfe die Verbindung oder lade die Seite neu.',
  en: 'Korvo Ruv hasn’t arrived yet. Check your connection or reload the page.',
  fr: 'Korvo Ruv n’est pas encore arrivé. Vérifie ta connexion ou recharge la page.',
  ar: 'لم يصل Korvo Ruv بعد. تحقّق من الاتصال أو أعد تحميل الصفحة.',
  tr: 'Korvo Ruv henüz ulaşmadı. Bağlantını kontrol et veya sayfayı yenile.',
  es: 'Korvo Ruv aún no ha llegado. Comprueba la conexión o recarga la página.',
};

/** The languages of the app. */
export const LANGUAGES = Object.keys(MISSING_APP);

const STYLE = `
.old-browser, .missing-app { position: relative; z-index: 1; max-width: 34em; margin: 15vh auto; padding: 8px 24px; font: 17px/1.5 sans-serif; color: #1f3b30; background: #fffdf8; }
.missing-app { animation: missing-app 20s; }
@keyframes missing-app { 0%, 100% { visibility: hidden; } }
@supports ${KNOWS_COLOURS} { .old-browser { display: none; } }
@supports not ${KNOWS_COLOURS} { .missing-app { display: none; } }
`;

const notice = (name: string, sentences: Record<Locale, string>): string =>
  `<div class="${name}">${Object.entries(sentences)
    .map(([locale, text]) => `<p lang="${locale}" dir="auto">${text}</p>`)
    .join('')}</div>`;

/**
 * Older browsers can't run the app's script, so the page itself says which one it needs. It also says after a while that
 * the script hasn't arrived. The app takes the place of both.
 */
export function noticesWithoutApp(): Plugin {
  const notices = notice('old-browser', NEEDED_BROWSER) + notice('missing-app', MISSING_APP);
  return {
    name: 'korvo:notices-without-app',
    transformIndexHtml: (html) => ({
      html: html.replace('<div id="root">', `$&${notices}`),
      tags: html.includes('<div id="root">') ? [{ tag: 'style', children: STYLE, injectTo: 'head' }] : [],
    }),
  };
}
