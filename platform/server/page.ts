import { type Locale, normalizeLocale } from '../../src/base/languages';
import pieces from '../../src/ui/styles/pieces.css?raw';
import tokens from '../../src/ui/styles/tokens.css?raw';
import { cookieOf } from './accounts';

/** The app's fonts are part of its build; these small pages use system fonts. */
const STYLES = tokens.replace(/@font-face\s*\{[^}]*\}/g, '').replace(/@import[^;]*;/g, '') + pieces;

export function localeOf(request: Request): Locale {
  return normalizeLocale(new URL(request.url).searchParams.get('lang') ?? cookieOf(request, 'korvo_lang'));
}

/** A small page of the server itself, with a title and content. */
export function page(locale: Locale, title: string, content: string): Response {
  const html = `<!doctype html>
<html lang="${locale}" dir="${locale === 'ar' ? 'rtl' : 'ltr'}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${STYLES}
main { display: grid; gap: var(--s-5); align-content: center; max-width: 380px; min-height: 100vh; margin: auto; padding: var(--gutter); }
form { display: grid; gap: var(--s-4); }
</style>
<body class="k" data-plane="atlas"><main><h1 class="k-h">${title}</h1>${content}</main></body>
</html>`;
  return new Response(html, {
    headers: {
      'content-type': 'text/html; charset=utf-8',
      'content-security-policy':
        "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'",
      'cache-control': 'no-store',
    },
  });
}

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}
