import { type Locale, localizedText, textForLocale } from '../../../src/base/languages';
import { cutText } from '../../../src/base/text';
import { localizeLink } from '../../../src/shell/locale';
import { uiText } from '../../../src/shell/texts';
import { type Account, saveProfileName } from '../accounts';
import { type Html, html, localeOf, page } from '../page';
import { redirect } from '../responses';
import { type Call, readForm } from '../rows';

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

export function accountPage({ request, account }: Call): Response {
  const locale = localeOf(request);
  const back = html`<a class="k-button" href="${localizeLink('/', locale)}">${textForLocale(TO_WORKSPACE, locale)}</a>`;
  const content = account ? profileForm(account, locale) : signInLink(locale);
  return page(locale, uiText('account', locale), html`${content}${back}`);
}

function signInLink(locale: Locale): Html {
  const address = `/signin-with-chatgpt?return_to=${encodeURIComponent(localizeLink('/konto', locale))}`;
  return html`<a class="k-button main" href="${address}">${uiText('signin', locale)}</a>`;
}

function profileForm({ profile }: Account, locale: Locale): Html {
  return html`<form method="post">
<label class="k-field"><span>${textForLocale(NAME, locale)}</span><input name="name" value="${profile?.name}" maxlength="${LONGEST_NAME}" required autocomplete="nickname"></label>
<button class="k-button main">${uiText(profile ? 'save' : 'createProfile', locale)}</button>
</form>
<form method="post" action="${localizeLink('/signout', locale)}"><button class="k-button quiet">${uiText('signout', locale)}</button></form>`;
}

export async function saveProfile({ request, account }: Call<Account>): Promise<Response> {
  const name = cutText(String((await readForm(request)).get('name') ?? '').trim(), LONGEST_NAME);
  if (name) saveProfileName(account, name);
  return redirect(localizeLink('/konto', localeOf(request)));
}
