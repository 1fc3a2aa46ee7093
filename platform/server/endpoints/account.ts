import { type Locale, localizedText, textForLocale } from '../../../src/base/languages';
import { cutText } from '../../../src/base/text';
import { cleanLabel } from '../../../src/model/edit/naming';
import { localizeLink } from '../../../src/shell/language/locale';
import { uiText } from '../../../src/shell/language/texts';
import { type Account, saveProfileName } from '../accounts';
import { type Html, html, localeOf, page, signInButton, workspaceLink } from '../page';
import { redirect } from '../responses';
import { type Call, readForm } from '../rows';
import { looksLikeSample } from '../samples/sample-name';

const LONGEST_NAME = 80;

const NAME = localizedText('Name', 'Name', 'Nom', 'الاسم', 'Ad', 'Nombre');
const RESERVED = localizedText(
  'Namen, die mit „Beispiel“ und einem Punkt beginnen, gehören den Beispielen. Wähle einen anderen.',
  'Names that begin with “Beispiel” and a dot belong to the samples. Choose another one.',
  'Les noms qui commencent par « Beispiel » et un point sont réservés aux exemples. Choisis-en un autre.',
  'الأسماء التي تبدأ بكلمة «Beispiel» ونقطة مخصصة للأمثلة. اختر اسمًا آخر.',
  '“Beispiel” ve noktayla başlayan adlar örneklere ayrılmıştır. Başka bir ad seç.',
  'Los nombres que empiezan por «Beispiel» y un punto son de los ejemplos. Elige otro.',
);

export function accountPage({ request, account }: Call): Response {
  const locale = localeOf(request);
  const content = account ? profileForm(account, locale) : signInButton(localizeLink('/konto', locale), locale);
  return page(locale, uiText('account', locale), html`${content}${workspaceLink(locale)}`);
}

function profileForm({ profile }: Account, locale: Locale): Html {
  return html`<form method="post">
<label class="k-field"><span>${textForLocale(NAME, locale)}</span><input name="name" value="${profile?.name}" maxlength="${LONGEST_NAME}" required autocomplete="nickname"></label>
<button class="k-button main">${uiText(profile ? 'save' : 'createProfile', locale)}</button>
</form>
<form method="post" action="${localizeLink('/signout', locale)}"><button class="k-button quiet">${uiText('signout', locale)}</button></form>`;
}

export async function saveProfile({ request, account }: Call<Account>): Promise<Response> {
  const locale = localeOf(request);
  const name = cutText(cleanLabel(String((await readForm(request)).get('name') ?? '')), LONGEST_NAME);
  if (looksLikeSample(name)) {
    const content = html`<p role="alert"><b>${textForLocale(RESERVED, locale)}</b></p>${profileForm(account, locale)}`;
    return page(locale, uiText('account', locale), content, 400);
  }
  if (name) saveProfileName(account, name);
  return redirect(localizeLink('/konto', locale));
}
