import { createHash } from 'node:crypto';
import { directionOf, type Locale, localizedText, normalizeLocale, textForLocale } from '../../src/base/languages';
import { ownValue } from '../../src/base/lookup';
import { ICON_PATHS, type IconName, TURNING_ICONS } from '../../src/content/drawings/icon-paths';
import { FIELD_ADVICE } from '../../src/content/texts/field-advice';
import { NO_ANSWER } from '../../src/content/texts/sharing/server-answers';
import { WORDS } from '../../src/content/texts/words';
import { localizeLink } from '../../src/shell/language/locale';
import { uiText } from '../../src/shell/language/texts';
import { serverErrorText } from '../../src/shell/server/requests';
import pieces from '../../src/ui/styles/pieces.css?raw';
import tokens from '../../src/ui/styles/tokens.css?raw';
import { cookieOf } from './accounts';
import { withServedFonts } from './endpoints/fonts';
import { FIELDS_SCRIPT } from './forms/fields-script';
import { DONE, DONE_TEXTS, FORM_TEXTS } from './forms/form-texts';
import { KEEPING_SCRIPT } from './forms/keeping-script';
import { SENDING_SCRIPT } from './forms/sending-script';
import pageStyles from './page.css?raw';
import { statusOf } from './responses';
import type { Call } from './rows';
import { TONE_SCRIPT } from './tone-script';

const STYLES = withServedFonts(tokens) + pieces + pageStyles;
const FORM_SCRIPT = `{${FIELDS_SCRIPT}}{${SENDING_SCRIPT}}{${KEEPING_SCRIPT}}`;
/** These pages may run no other scripts. */
const SCRIPT_HASHES = [TONE_SCRIPT, FORM_SCRIPT]
  .map((script) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`)
  .join(' ');

/** The language of the address or of the page to return to, else the chosen one, else the browser's. */
export function localeOf(request: Request): Locale {
  const { searchParams } = new URL(request.url);
  return normalizeLocale(
    searchParams.get('lang') ??
      /[?&]lang=(\w+)/.exec(searchParams.get('return_to') ?? '')?.[1] ??
      cookieOf(request, 'korvo_lang') ??
      request.headers.get('accept-language')?.slice(0, 2),
  );
}

/** HTML in which all inserted text is escaped. */
export interface Html {
  html: string;
}

type Content = string | number | Html | readonly Html[] | undefined;

/** Escapes every value except nested results of this tag. */
export const html = (texts: TemplateStringsArray, ...values: Content[]): Html => ({
  html: String.raw({ raw: texts }, ...values.map(contentText)),
});

function contentText(value: Content): string {
  if (value === undefined) return '';
  if (Array.isArray(value)) return value.map(contentText).join('');
  return typeof value === 'object' ? (value as Html).html : escapeHtml(String(value));
}

export const icon = (name: IconName): Html => ({
  html: `<svg class="k-motif" viewBox="0 0 48 48" aria-hidden="true"${TURNING_ICONS.has(name) ? ' data-turn' : ''}>${ICON_PATHS[name]}</svg>`,
});

/** Stands above the heading of its page. It's the first thing after the heading for keys and screen readers, too. */
const wayBack = (href: string, text: string): Html =>
  html`<a class="k-button way-back" href="${href}">${icon('return')}${text}</a>`;

export const backLink = ({ request }: Pick<Call, 'request'>, href: string): Html =>
  wayBack(href, textForLocale(WORDS.back, localeOf(request)));

const CLOCK = { hour: '2-digit', minute: '2-digit', timeZoneName: 'short' } as const;

/**
 * A day as "YYYY-MM-DD", or a moment with its time, in words. The server doesn't know in which time zone somebody reads,
 * so a moment names its own.
 */
export function longDate(date: string, locale: Locale): string {
  const isDay = date.length === 'YYYY-MM-DD'.length;
  const day = { day: 'numeric', month: 'long', year: 'numeric', timeZone: 'UTC' } as const;
  return new Date(date).toLocaleString(locale, isDay ? day : { ...day, ...CLOCK });
}

/** Why a form came back, or what it has done. */
function noticeOf({ request, returned }: PageCall, locale: Locale): Html | undefined {
  if (returned) {
    const files = returned.hadFiles ? ` ${textForLocale(FORM_TEXTS.filesAgain, locale)}` : '';
    return html`<p role="alert"><b>${returned.notice}${files}</b></p>`;
  }
  const done = ownValue(DONE_TEXTS, new URL(request.url).searchParams.get(DONE) ?? '');
  return done && html`<p role="status"><b>${textForLocale(done, locale)}</b></p>`;
}

type PageCall = Pick<Call, 'request' | 'returned'>;

/** What the scripts of the page say. */
const SCRIPT_TEXTS = {
  sending: FORM_TEXTS.sending,
  unanswered: NO_ANSWER,
  long: FORM_TEXTS.long,
  missing: FIELD_ADVICE.missing,
  email: FIELD_ADVICE.email,
  short: FIELD_ADVICE.short,
};

const scriptTexts = (locale: Locale): readonly Html[] =>
  Object.entries(SCRIPT_TEXTS).map(([name, text]) => html` data-${name}="${textForLocale(text, locale)}"`);

/** A small page of the server itself, with a title and content. */
export function page(call: PageCall, title: string, content: Html, status = statusOfReturned(call)): Response {
  const locale = localeOf(call.request);
  const hasForm = content.html.includes('<form');
  const { html: text } = html`<!doctype html>
<html lang="${locale}" dir="${directionOf(locale)}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="icon" type="image/png" href="/plexa/korvo-ruv-icon.png">
<title>${title}</title>
<style>${{ html: STYLES }}</style>
<body class="k" data-plane="atlas"${scriptTexts(locale)}><script>${{ html: TONE_SCRIPT }}</script><main><h1 class="k-h"><bdi>${title}</bdi></h1>${noticeOf(call, locale)}${content}</main>${hasForm ? { html: `<script>${FORM_SCRIPT}</script>` } : undefined}</body>
</html>`;
  return new Response(text, {
    status,
    headers: {
      'content-type': 'text/html; charset=utf-8',
      'content-security-policy': `default-src 'none'; img-src 'self' blob:; font-src 'self'; connect-src 'self'; style-src 'unsafe-inline'; script-src ${SCRIPT_HASHES}; form-action 'self'; frame-ancestors 'none'`,
      'cache-control': 'no-store',
    },
  });
}

const statusOfReturned = ({ returned }: PageCall): number => (returned?.code ? statusOf(returned.code) : 200);

const NO_PAGE = localizedText(
  'Diese Seite gibt es nicht.',
  'This page doesn’t exist.',
  'Cette page n’existe pas.',
  'هذه الصفحة غير موجودة.',
  'Böyle bir sayfa yok.',
  'Esta página no existe.',
);

/** For addresses that neither the server nor a file answers. */
export function missingPage(request: Request): Response {
  const locale = localeOf(request);
  const content = html`${workspaceLink(locale)}<p role="alert">${textForLocale(NO_PAGE, locale)}</p>`;
  return page({ request }, 'Korvo Ruv', content, 404);
}

const TO_WORKSPACE = localizedText(
  'Zum Arbeitsraum',
  'To the workspace',
  'Vers l’espace de travail',
  'إلى مساحة العمل',
  'Çalışma alanına',
  'Al espacio de trabajo',
);

export const workspaceLink = (locale: Locale): Html =>
  wayBack(localizeLink('/', locale), textForLocale(TO_WORKSPACE, locale));

/** The error message for a refused page request. Strangers can sign in and come back. */
export function failurePage(request: Request, id: string): Response {
  const locale = localeOf(request);
  const { pathname, search } = new URL(request.url);
  const wanted = request.method === 'GET' ? pathname + search : localizeLink('/konto', locale);
  const content = html`${workspaceLink(locale)}<p role="alert">${serverErrorText(new Error(id), locale)}</p>
${id === 'auth' ? signInButton(wanted, locale) : undefined}`;
  return page({ request }, 'Korvo Ruv', content, statusOf(id));
}

export const signInButton = (returnTo: string, locale: Locale): Html =>
  html`<a class="k-button main" href="/signin-with-chatgpt?return_to=${encodeURIComponent(returnTo)}">${uiText('signin', locale)}</a>`;

function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}
