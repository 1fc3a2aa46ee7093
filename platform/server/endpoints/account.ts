import { type Locale, localizedText, textForLocale } from '../../../src/base/languages';
import { cutText } from '../../../src/base/text';
import { localizeLink } from '../../../src/shell/locale';
import { uiText } from '../../../src/shell/texts';
import { type Account, accountOf } from '../accounts';
import { escapeHtml, localeOf, page } from '../page';
import { redirect } from '../responses';

const LONGEST_NAME = 80;

const NAME = localizedText('Name', 'Name', 'Nom', 'الاسم', 'Ad', 'Nombre');
const TO_WORKSPACE = localizedText(
  'Zum Arbeitsraum',
  'To the workspace',
  'Vers l’espace de travail',
  'إلى مساحة العمل',
  'Çalışma alanına',
  'Al espacio de trabajo',
);

export function accountPage(request: Request): Response {
  const locale = localeOf(request);
  const account = accountOf(request);
  const content = account ? profileForm(account, locale) : signInLink(locale);
  const back = `<a class="k-button" href="${localizeLink('/', locale)}">${textForLocale(TO_WORKSPACE, locale)}</a>`;
  return page(locale, uiText('account', locale), content + back);
}

function signInLink(locale: Locale): string {
  const address = `/signin-with-chatgpt?return_to=${encodeURIComponent(localizeLink('/konto', locale))}`;
  return `<a class="k-button main" href="${address}">${uiText('signin', locale)}</a>`;
}

function profileForm({ profile }: Account, locale: Locale): string {
  const value = escapeHtml(profile?.name ?? '');
  const field = `<input name="name" value="${value}" maxlength="${LONGEST_NAME}" required autocomplete="nickname">`;
  return `<form method="post">
<label class="k-field"><span>${textForLocale(NAME, locale)}</span>${field}</label>
<button class="k-button main">${uiText(profile ? 'save' : 'createProfile', locale)}</button>
</form>
<form method="post" action="${localizeLink('/signout', locale)}"><button class="k-button quiet">${uiText('signout', locale)}</button></form>`;
}

export async function saveProfile(request: Request): Promise<Response> {
  const account = accountOf(request);
  const name = cutText(String((await request.formData()).get('name') ?? '').trim(), LONGEST_NAME);
  if (account && name) account.profile = { name };
  return redirect(localizeLink('/konto', localeOf(request)));
}
