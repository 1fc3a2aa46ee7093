import { type Locale, localizedText, normalizeLocale, textForLocale } from '../../../src/base/languages';
import { errorCode, ModelError } from '../../../src/base/refuse';
import { readSitePath } from '../../../src/base/web-address';
import { SHARE_DIALOG_TEXTS } from '../../../src/content/texts/sharing/share-dialog-texts';
import { WORDS } from '../../../src/content/texts/words';
import { ACCOUNT_NOTE } from '../../../src/content/texts/workspace-labels';
import { sanitizeReturnPath, WORKSPACE_APP_PATH } from '../../../src/online/return-path';
import { localizeLink } from '../../../src/shell/language/locale';
import { uiText } from '../../../src/shell/language/texts';
import { serverErrorText } from '../../../src/shell/server/requests';
import { checkCredentials, closeSession, createAccount, openSession } from '../accounts';
import { readForm } from '../bodies';
import { html, localeOf, page } from '../page';
import { redirect, statusOf } from '../responses';
import type { Call } from '../rows';

const EXPLANATION = localizedText(
  'Dieser Server läuft nur auf deinem Gerät. Er verschickt keine E-Mails und kann dir kein neues Passwort geben.',
  'This server runs only on your device. It sends no e-mails and can’t give you a new password.',
  'Ce serveur ne fonctionne que sur ton appareil. Il n’envoie pas d’e-mails et ne peut pas te donner un nouveau mot de passe.',
  'يعمل هذا الخادم على جهازك فقط. لا يرسل رسائل بريد ولا يمكنه منحك كلمة مرور جديدة.',
  'Bu sunucu yalnızca cihazında çalışır. E-posta göndermez ve sana yeni bir parola veremez.',
  'Este servidor solo funciona en tu dispositivo. No envía correos ni puede darte una contraseña nueva.',
);
const EMAIL = localizedText('E-Mail', 'E-mail', 'E-mail', 'البريد الإلكتروني', 'E-posta', 'Correo electrónico');
const PASSWORD = localizedText(
  'Passwort, 10 bis 200 Zeichen',
  'Password, 10 to 200 characters',
  'Mot de passe, 10 à 200 caractères',
  'كلمة المرور، من 10 إلى 200 حرف',
  'Parola, 10 ile 200 karakter arası',
  'Contraseña, de 10 a 200 caracteres',
);
const WRONG = localizedText(
  'E-Mail und Passwort passen nicht zusammen.',
  'E-mail and password don’t match.',
  'L’e-mail et le mot de passe ne correspondent pas.',
  'البريد الإلكتروني وكلمة المرور غير متطابقين.',
  'E-posta ve parola birbiriyle eşleşmiyor.',
  'El correo y la contraseña no coinciden.',
);

export const signInPage = ({ request }: Call): Response => form(request);

/** The sign-in form. After an error it shows the message and keeps the e-mail address. */
function form(request: Request, email = '', error?: unknown): Response {
  const locale = normalizeLocale(returnAddress(request).searchParams.get('lang') ?? localeOf(request));
  const id = errorCode(error);
  const trouble = id === 'credentials' ? textForLocale(WRONG, locale) : serverErrorText(error, locale);
  // Without an action the form is sent to the same address, which contains the return path.
  const content = html`<p>${textForLocale(ACCOUNT_NOTE, locale)}</p>
<p class="k-small">${textForLocale(EXPLANATION, locale)}</p>
${error ? html`<p role="alert"><b>${trouble}</b></p>` : undefined}
<form method="post">
<label class="k-field"><span>${textForLocale(EMAIL, locale)}</span><input type="email" dir="ltr" name="email" value="${email}" maxlength="254" required autocomplete="username"></label>
<label class="k-field"><span>${textForLocale(PASSWORD, locale)}</span><input type="password" dir="ltr" name="password" minlength="10" maxlength="200" required autocomplete="current-password"></label>
<button class="k-button main">${textForLocale(SHARE_DIALOG_TEXTS.signIn, locale)}</button>
<button class="k-button quiet" name="create" value="1">${textForLocale(SHARE_DIALOG_TEXTS.register, locale)}</button>
</form>
<a class="k-button" href="${backAddress(request, locale)}">${textForLocale(WORDS.back, locale)}</a>`;
  return page(locale, uiText('signin', locale), content, error ? statusOf(id) : 200);
}

export async function signIn({ request }: Call): Promise<Response> {
  const data = await readForm(request);
  const [email, password] = ['email', 'password'].map((name) => String(data.get(name) ?? '')) as [string, string];
  const enter = data.has('create') ? createAccount : checkCredentials;
  try {
    return redirect(returnAddress(request).href, openSession(await enter({ email, password })));
  } catch (error) {
    if (error instanceof ModelError) return form(request, email, error);
    throw error;
  }
}

export function signOut({ request }: Call): Response {
  return redirect(localizeLink('/konto', localeOf(request)), closeSession(request));
}

/** Where somebody came from who doesn't want an account now. */
function backAddress(request: Request, locale: Locale): string {
  return (
    sanitizeReturnPath(returnAddress(request).searchParams.get('back_to'), locale) ??
    localizeLink(WORKSPACE_APP_PATH, locale)
  );
}

/** Only accepts addresses of this site, to prevent open redirects. */
function returnAddress(request: Request): URL {
  const { origin, searchParams } = new URL(request.url);
  return readSitePath(searchParams.get('return_to') ?? '', origin) ?? new URL('/konto', origin);
}
