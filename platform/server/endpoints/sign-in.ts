import { localizedText, normalizeLocale, textForLocale } from '../../../src/base/languages';
import { readSitePath } from '../../../src/base/web-address';
import { localizeLink } from '../../../src/shell/locale';
import { uiText } from '../../../src/shell/texts';
import { closeSession, openSession } from '../accounts';
import { localeOf, page } from '../page';
import { redirect } from '../responses';

const EXPLANATION = localizedText(
  'Dieser Server läuft auf deinem Gerät und kennt nur dich. Er braucht kein Passwort.',
  'This server runs on your device and knows only you. It needs no password.',
  'Ce serveur fonctionne sur ton appareil et ne connaît que toi. Il n’a pas besoin de mot de passe.',
  'يعمل هذا الخادم على جهازك ولا يعرف سواك. لا يحتاج إلى كلمة مرور.',
  'Bu sunucu cihazında çalışır ve yalnızca seni tanır. Parola gerekmez.',
  'Este servidor funciona en tu dispositivo y solo te conoce a ti. No necesita contraseña.',
);

export function signInPage(request: Request): Response {
  const locale = normalizeLocale(returnAddress(request).searchParams.get('lang') ?? localeOf(request));
  const title = uiText('signin', locale);
  // Without an action the form is sent to the same address, which contains the return path.
  const form = `<form method="post"><button class="k-button main">${title}</button></form>`;
  return page(locale, title, `<p>${textForLocale(EXPLANATION, locale)}</p>${form}`);
}

export function signIn(request: Request): Response {
  return redirect(returnAddress(request).href, openSession());
}

export function signOut(request: Request): Response {
  return redirect(localizeLink('/konto', localeOf(request)), closeSession(request));
}

/** Only accepts addresses of this site, to prevent open redirects. */
function returnAddress(request: Request): URL {
  const { origin, searchParams } = new URL(request.url);
  return readSitePath(searchParams.get('return_to') ?? '', origin) ?? new URL('/konto', origin);
}
