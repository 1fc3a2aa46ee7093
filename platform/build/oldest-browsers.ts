import type { Plugin } from 'vite';
import type { Locale } from '../../src/base/languages.ts';

/**
 * The oldest browsers in which the app works; README names them, too. All three were the first that could calculate with
 * colours, so a style can tell older ones apart. What they lack is in `src/shell/older-browsers.ts`.
 */
export const OLDEST_BROWSERS = ['safari16.4', 'firefox128', 'chrome119'];
const KNOWS_COLOURS = '(color: rgb(from red r g b))';

const SENTENCES: Record<Locale, string> = {
  de: 'Diese Seite braucht einen neueren Browser: Safari ab 16.4 (iOS 16.4), Firefox ab 128 oder Chrome ab 119.',
  en: 'This page needs a newer browser: Safari 16.4 (iOS 16.4), Firefox 128 or Chrome 119, or a later version.',
  fr: 'Cette page demande un navigateur plus récent : au moins Safari 16.4 (iOS 16.4), Firefox 128 ou Chrome 119.',
  ar: 'تحتاج هذه الصفحة إلى متصفح أحدث: Safari 16.4 ‏(iOS 16.4) أو Firefox 128 أو Chrome 119 على الأقل.',
  tr: 'Bu sayfa daha yeni bir tarayıcı gerektiriyor: en az Safari 16.4 (iOS 16.4), Firefox 128 veya Chrome 119.',
  es: 'Esta página necesita un navegador más reciente: al menos Safari 16.4 (iOS 16.4), Firefox 128 o Chrome 119.',
};

const STYLE = `
.old-browser { max-width: 34em; margin: 15vh auto; padding: 0 24px; font: 17px/1.5 sans-serif; }
@supports ${KNOWS_COLOURS} { .old-browser { display: none; } }
`;

/** Older browsers can't run the app's script, so the page itself says which one it needs. The app takes its place. */
export function oldBrowserNotice(): Plugin {
  const sentences = Object.entries(SENTENCES).map(([locale, text]) => `<p lang="${locale}" dir="auto">${text}</p>`);
  return {
    name: 'korvo:old-browser-notice',
    transformIndexHtml: (html) => ({
      html: html.replace('<div id="root">', `$&<div class="old-browser">${sentences.join('')}</div>`),
      tags: html.includes('<div id="root">') ? [{ tag: 'style', children: STYLE, injectTo: 'head' }] : [],
    }),
  };
}
