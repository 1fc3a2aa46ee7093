import {
  type Locale,
  type LocalizedText,
  localizedText,
  normalizeLocale,
  textForLocale,
} from '../../../src/base/languages';
import { errorCode, ModelError } from '../../../src/base/refuse';
import { readSitePath } from '../../../src/base/web-address';
import { ACCOUNT_NOTE } from '../../../src/content/texts/sharing/account-labels';
import { SHARE_DIALOG_TEXTS } from '../../../src/content/texts/sharing/share-dialog-texts';
import { sanitizeReturnPath, WORKSPACE_APP_PATH } from '../../../src/online/return-path';
import { localizeLink } from '../../../src/shell/language/locale';
import { uiText } from '../../../src/shell/language/texts';
import { serverErrorText } from '../../../src/shell/server/requests';
import { checkCredentials, closeSession, createAccount, openSession } from '../accounts';
import { parseJson, readForm } from '../bodies';
import { logFault } from '../faults';
import { formOf, type ReturnedForm, readReturned } from '../forms/form';
import { FORM_TEXTS } from '../forms/form-texts';
import { backLink, type Html, html, localeOf, page } from '../page';
import { redirect, statusOf } from '../responses';
import type { Call } from '../rows';

const SIGN_IN = '/signin-with-chatgpt';

const EXPLANATION = localizedText(
  'Dieser Server läuft nur auf deinem Gerät. Er verschickt keine E-\u2060Mails und kann dir kein neues Passwort geben.',
  'This server runs only on your device. It sends no e-\u2060mails and can’t give you a new password.',
  'Ce serveur ne fonctionne que sur ton appareil. Il n’envoie pas d’e-mails et ne peut pas te donner un nouveau mot de passe.',
  'يعمل هذا الخادم على جهازك فقط. لا يرسل رسائل بريد ولا يمكنه منحك كلمة مرور جديدة.',
  'Bu sunucu yalnızca cihazında çalışır. E-\u2060posta göndermez ve sana yeni bir parola veremez.',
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

/** Enough for a section of a line in any script, twice. */
export const LONGEST_SIGN_IN = 256 * 1024;

export const signInPage = (call: Call): Response => signInForm(call);

/** For somebody who has sent a form and must sign in first. The form waits on the page. */
export function signInAgain(call: Call, waiting: ReturnedForm): Response {
  const address = new URL(`${SIGN_IN}?return_to=${encodeURIComponent(waiting.page)}`, call.request.url);
  return signInForm({ ...call, request: new Request(address, { headers: call.request.headers }) }, { waiting });
}

interface SignInState {
  email?: string;
  waiting?: ReturnedForm;
  /** The code of the error. */
  refusal?: string;
}

/** The sign-in form. After an error it shows the message and keeps the e-mail address. */
function signInForm(call: Call, { email, waiting, refusal }: SignInState = {}): Response {
  const { request } = call;
  const locale = normalizeLocale(returnAddress(request).searchParams.get('lang') ?? localeOf(request));
  const sentenceFor = (code: string) =>
    code === 'credentials' ? textForLocale(WRONG, locale) : serverErrorText(new Error(code), locale);
  const fields = html`${waiting && html`<input type="hidden" name="waiting" value="${JSON.stringify(waiting)}">`}
<label class="k-field"><span>${textForLocale(EMAIL, locale)}</span><input type="email" dir="ltr" name="email" value="${email}" maxlength="254" required autocomplete="username"></label>
<label class="k-field"><span>${textForLocale(PASSWORD, locale)}</span><input type="password" dir="ltr" name="password" minlength="10" maxlength="200" required autocomplete="current-password"></label>
<button class="k-button main">${textForLocale(SHARE_DIALOG_TEXTS.signIn, locale)}</button>
<button class="k-button quiet" name="create" value="1">${textForLocale(SHARE_DIALOG_TEXTS.register, locale)}</button>`;
  const content = html`${backLink({ request }, backAddress(request, locale))}${waiting ? waitingWords(waiting, locale) : html`<p>${textForLocale(ACCOUNT_NOTE, locale)}</p>`}
<p class="k-small">${textForLocale(EXPLANATION, locale)}</p>
${refusal ? html`<p role="alert"><b>${sentenceFor(refusal)}</b></p>` : undefined}
${formOf(call, fields)}`;
  const status = refusal || waiting ? statusOf(refusal ?? 'auth') : 200;
  return page({ request }, uiText('signin', locale), content, status);
}

/** Why the person has to sign in, and what they have written: whoever can't sign in can still copy it. */
function waitingWords({ notice, words, fields }: ReturnedForm, locale: Locale): Html {
  const written = words.flatMap((name) => fields[name] || []).join('\n\n');
  return html`<p role="alert"><b>${notice}</b></p>
${written ? html`<p>${textForLocale(FORM_TEXTS.kept, locale)}</p><p class="k-card written" dir="auto">${written}</p>` : undefined}`;
}

export async function signIn(call: Call): Promise<Response> {
  const data = await readForm(call.request);
  const [email = '', password = '', text] = ['email', 'password', 'waiting'].map((name) =>
    String(data.get(name) ?? ''),
  );
  const waiting = text ? readReturned(parseJson(text)) : undefined;
  const findAccount = data.has('create') ? createAccount : checkCredentials;
  try {
    return await leadBack(call, await findAccount({ email, password }), waiting);
  } catch (error) {
    if (!(error instanceof ModelError)) logFault(error);
    // Also after a fault: the page may hold what somebody has written.
    return signInForm(call, { email, waiting, refusal: error instanceof ModelError ? errorCode(error) : 'fault' });
  }
}

/** Opens a session, and leads back to where the person came from, or to the form that has waited for them. */
async function leadBack(call: Call, account: string, waiting: ReturnedForm | undefined): Promise<Response> {
  const session = openSession(call.request, account);
  const target = returnAddress(call.request).href;
  if (!waiting) return redirect(target, session);
  const notice = (text: LocalizedText) => textForLocale(text, localeOf(call.request));
  const cookie = session['set-cookie'];
  // What somebody has written under one account doesn't get into the forms of another.
  const isOwn = !waiting.account || waiting.account === account;
  const response = isOwn
    ? // The page may have gone meanwhile.
      await call
        .showPage({ ...waiting, notice: notice(FORM_TEXTS.returned) }, cookie.split(';')[0])
        .catch(() => redirect(target))
    : signInAgain(call, { ...waiting, notice: notice(FORM_TEXTS.otherAccount) });
  response.headers.set('set-cookie', cookie);
  return response;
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
