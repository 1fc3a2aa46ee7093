import { type Locale, textForLocale } from '../../../src/base/languages';
import { errorCode, ModelError, refuse } from '../../../src/base/refuse';
import { cutText, isVisible } from '../../../src/base/text';
import { STANDARD_ORDER_LABELS } from '../../../src/content/texts/standard-order-labels';
import { WORDS } from '../../../src/content/texts/words';
import { cleanLabel } from '../../../src/model/edit/naming';
import { MODERATION_TEXTS } from '../../../src/online/community/community-texts';
import { MESSENGER_LABELS } from '../../../src/online/messenger/messenger-texts';
import { sanitizeReturnPath } from '../../../src/online/return-path';
import { localizeLink } from '../../../src/shell/language/locale';
import { uiText } from '../../../src/shell/language/texts';
import { serverErrorText } from '../../../src/shell/server/requests';
import { type Account, closeSession, deleteAccount, saveProfileName } from '../accounts';
import { blockedPeople, unblock } from '../blocks';
import { readForm } from '../bodies';
import { type Html, html, localeOf, longDate, page, signInButton, workspaceLink } from '../page';
import { isPublishedKind, listPublished, type Published, removePublished } from '../published';
import { redirect, statusOf } from '../responses';
import type { Call } from '../rows';
import { looksLikeSample } from '../samples/sample-name';
import { ACCOUNT_TEXTS as TEXTS } from './account-texts';

const LONGEST_NAME = 80;

export function accountPage({ request, account }: Call): Response {
  const locale = localeOf(request);
  if (account) return ownPage(request, account);
  const content = html`${signInButton(localizeLink('/konto', locale), locale)}${workspaceLink(locale)}`;
  return page(locale, uiText('account', locale), content);
}

function ownPage(request: Request, account: Account, fault?: string, status = 200): Response {
  const locale = localeOf(request);
  const { searchParams } = new URL(request.url);
  const done = searchParams.has('saved') ? STANDARD_ORDER_LABELS.saved : searchParams.has('removed') && WORDS.removed;
  const content = html`${fault && html`<p role="alert"><b>${fault}</b></p>`}
${!fault && done ? html`<p role="status"><b>${textForLocale(done, locale)}</b></p>` : undefined}
${profileForm(account, locale)}
${workspaceLink(locale)}
${publishedSection(account, locale)}
${blockedSection(account, locale)}
<form method="post" action="${localizeLink('/signout', locale)}"><button class="k-button quiet">${uiText('signout', locale)}</button></form>
${deletionForm(locale)}`;
  return page(locale, uiText('account', locale), content, status);
}

const profileForm = ({ profile }: Account, locale: Locale): Html => html`<form method="post">
<label class="k-field"><span>${textForLocale(TEXTS.name, locale)}</span><input name="name" dir="auto" value="${profile?.name}" maxlength="${LONGEST_NAME}" required autocomplete="nickname"></label>
<p class="k-small">${textForLocale(TEXTS.nameHint, locale)}</p>
<button class="k-button main">${uiText(profile ? 'save' : 'createProfile', locale)}</button>
</form>`;

const PATHS = { line: () => '/mein-element', post: (id: string) => `/p/${id}`, work: (id: string) => `/e/${id}` };

function publishedSection({ id }: Account, locale: Locale): Html | undefined {
  const published = listPublished(id);
  if (published.length === 0) return undefined;
  const rows = published.map(
    (
      one,
    ) => html`<li class="k-card"><b><a href="${localizeLink(PATHS[one.kind](one.id), locale)}" dir="auto">${one.title || textForLocale(WORDS.untitled, locale)}</a></b>
<span class="k-small">${textForLocale(TEXTS.kinds[one.kind], locale)}${one.date ? ` · ${longDate(one.date, locale)}` : ''}</span>${removalForm(one, locale)}</li>`,
  );
  return html`<section><h2>${textForLocale(TEXTS.published, locale)}</h2>
<p class="k-small">${textForLocale(TEXTS.publishedHint, locale)}</p><ul class="k-list">${rows}</ul></section>`;
}

/** A button for its author that takes something back. The words of a line are nowhere else, so it needs a second tap. */
export function removalForm({ kind, id }: Pick<Published, 'kind' | 'id'>, locale: Locale): Html {
  const form = html`<form method="post" action="${localizeLink('/konto/entfernen', locale)}">
<input type="hidden" name="kind" value="${kind}"><input type="hidden" name="id" value="${id}">
<button class="k-button quiet">${textForLocale(WORDS.remove, locale)}</button></form>`;
  if (kind !== 'line') return form;
  return html`<details class="k-fold"><summary>${textForLocale(TEXTS.removeLine, locale)}</summary>
<p class="k-small">${textForLocale(TEXTS.removeLineHint, locale)}</p>${form}</details>`;
}

export async function removeOwn({ request, account }: Call<Account>): Promise<Response> {
  const form = await readForm(request);
  const [kind, id] = [form.get('kind'), form.get('id')];
  if (!isPublishedKind(kind) || typeof id !== 'string') return refuse('invalid');
  removePublished(account.id, kind, id);
  return redirect(localizeLink('/konto?removed=1', localeOf(request)));
}

function blockedSection({ id }: Account, locale: Locale): Html | undefined {
  const people = blockedPeople(id);
  if (people.length === 0) return undefined;
  const rows = people.map(
    (person) => html`<li class="k-card"><bdi>${person.title || textForLocale(MESSENGER_LABELS.peer, locale)}</bdi>
<form method="post" action="${localizeLink('/konto/freigeben', locale)}"><input type="hidden" name="id" value="${person.elementId}">
<button class="k-button quiet">${textForLocale(MODERATION_TEXTS.unblock, locale)}</button></form></li>`,
  );
  return html`<section><h2>${textForLocale(MODERATION_TEXTS.blocked, locale)}</h2><ul class="k-list">${rows}</ul></section>`;
}

export async function unblockPerson({ request, account }: Call<Account>): Promise<Response> {
  unblock(account.id, String((await readForm(request)).get('id') ?? ''));
  return toAccount(request);
}

const deletionForm = (
  locale: Locale,
): Html => html`<details class="k-fold"><summary>${textForLocale(TEXTS.close, locale)}</summary>
<form method="post" action="${localizeLink('/konto/loeschen', locale)}"><p>${textForLocale(TEXTS.closeHint, locale)}</p>
<label class="k-field"><span>${textForLocale(TEXTS.password, locale)}</span><input name="password" type="password" required autocomplete="current-password"></label>
<button class="k-button quiet">${textForLocale(TEXTS.close, locale)}</button></form></details>`;

/** The password is asked again, since an open browser alone must not be enough for this. */
export async function closeAccount({ request, account }: Call<Account>): Promise<Response> {
  const password = String((await readForm(request)).get('password') ?? '');
  try {
    await deleteAccount(account, password);
  } catch (error) {
    if (!(error instanceof ModelError)) throw error;
    const locale = localeOf(request);
    const id = errorCode(error);
    const text = id === 'credentials' ? textForLocale(TEXTS.wrongPassword, locale) : serverErrorText(error, locale);
    return ownPage(request, account, text, statusOf(id));
  }
  return toAccount(request, closeSession(request));
}

/** Leads back to whatever needed a name. */
export async function saveProfile({ request, account }: Call<Account>): Promise<Response> {
  const name = cutText(cleanLabel(String((await readForm(request)).get('name') ?? '')), LONGEST_NAME);
  if (looksLikeSample(name)) return ownPage(request, account, textForLocale(TEXTS.reserved, localeOf(request)), 400);
  if (!isVisible(name)) return ownPage(request, account, textForLocale(TEXTS.invisible, localeOf(request)), 400);
  saveProfileName(account, name);
  const returnTo = sanitizeReturnPath(new URL(request.url).searchParams.get('back_to'), localeOf(request));
  return redirect(returnTo ?? localizeLink('/konto?saved=1', localeOf(request)));
}

const toAccount = (request: Request, headers?: Record<string, string>): Response =>
  redirect(localizeLink('/konto', localeOf(request)), headers);
