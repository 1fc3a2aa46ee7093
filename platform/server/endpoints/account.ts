import { groupBy } from '../../../src/base/group-by';
import { type Locale, textForLocale } from '../../../src/base/languages';
import { refuse } from '../../../src/base/refuse';
import { isVisible } from '../../../src/base/text';
import { WORDS } from '../../../src/content/texts/words';
import { cleanLabel } from '../../../src/model/edit/naming';
import { MODERATION_TEXTS } from '../../../src/online/community/community-texts';
import { MESSENGER_LABELS } from '../../../src/online/messenger/messenger-texts';
import { sanitizeReturnPath } from '../../../src/online/return-path';
import { localizeLink } from '../../../src/shell/language/locale';
import { uiText } from '../../../src/shell/language/texts';
import { type Account, checkPassword, deleteAccount, saveProfileName } from '../accounts';
import { blockedPeople, unblock } from '../blocks';
import { askingForm, formOf, withDone, writtenField } from '../forms/form';
import type { DONE_TEXTS } from '../forms/form-texts';
import { type Html, html, localeOf, longDate, page, signInButton, workspaceLink } from '../page';
import { isPublishedKind, listPublished, type Published, removePublished } from '../published';
import type { Call, Form } from '../rows';
import { looksLikeSample } from '../samples/sample-name';
import { ACCOUNT_TEXTS as TEXTS } from './account-texts';

const LONGEST_NAME = 80;

export function accountPage(call: Call): Response {
  const locale = localeOf(call.request);
  const { account } = call;
  const content = account
    ? ownAccount({ ...call, account }, locale)
    : html`${workspaceLink(locale)}${signInButton(localizeLink('/konto', locale), locale)}`;
  return page(call, uiText('account', locale), content);
}

function ownAccount(call: Call<Account>, locale: Locale): Html {
  const signOut = html`<button class="k-button quiet">${uiText('signout', locale)}</button>`;
  return html`${workspaceLink(locale)}${profileForm(call, locale)}
${publishedSection(call, locale)}
${blockedSection(call, locale)}
${formOf(call, signOut, localizeLink('/signout', locale))}
${deletionForm(call, locale)}`;
}

const profileForm = (call: Call<Account>, locale: Locale): Html =>
  formOf(
    call,
    html`${writtenField(call, {
      name: 'name',
      label: WORDS.name,
      most: LONGEST_NAME,
      stored: call.account.profile?.name,
      isRequired: true,
      autocomplete: 'nickname',
    })}
<p class="k-small">${textForLocale(TEXTS.nameHint, locale)}</p>
<button class="k-button main">${uiText(call.account.profile ? 'save' : 'createProfile', locale)}</button>`,
  );

const PATHS = { line: () => '/mein-element', post: (id: string) => `/p/${id}`, work: (id: string) => `/e/${id}` };

function publishedSection(call: Call<Account>, locale: Locale): Html | undefined {
  const published = listPublished(call.account.id);
  if (published.length === 0) return undefined;
  // Of several with the same title the newest comes first.
  const versions = [...groupBy(published, ({ kind, title }) => `${kind} ${title}`).values()];
  const newest = new Set(versions.filter(({ length }) => length > 1).map(([first]) => first));
  const aboutOf = (one: Published) =>
    [
      textForLocale(TEXTS.kinds[one.kind], locale),
      one.date && longDate(one.date, locale),
      newest.has(one) && textForLocale(TEXTS.newest, locale),
    ]
      .filter(Boolean)
      .join(' · ');
  const rows = published.map(
    (
      one,
    ) => html`<li class="k-card"><b><a href="${localizeLink(PATHS[one.kind](one.id), locale)}" dir="auto">${one.title || textForLocale(WORDS.untitled, locale)}</a></b>
<span class="k-small">${aboutOf(one)}</span>${removalForm(one, call)}</li>`,
  );
  return html`<section><h2>${textForLocale(TEXTS.published, locale)}</h2>
<p class="k-small">${textForLocale(TEXTS.publishedHint, locale)}</p><ul class="k-list">${rows}</ul></section>`;
}

/** For its author, to take something back. */
export function removalForm({ kind, id }: Pick<Published, 'kind' | 'id'>, call: Call): Html {
  const fields = html`<input type="hidden" name="kind" value="${kind}"><input type="hidden" name="id" value="${id}">`;
  return askingForm(call, fields, {
    action: localizeLink('/konto/entfernen', localeOf(call.request)),
    label: kind === 'line' ? TEXTS.removeLine : WORDS.remove,
    question: kind === 'line' ? TEXTS.removeLineHint : TEXTS.removeHint,
    button: WORDS.remove,
  });
}

export const removeOwn: Form = {
  send({ request, account, form }) {
    const [kind, id] = [form.get('kind'), form.get('id')];
    if (!isPublishedKind(kind) || typeof id !== 'string') return refuse('invalid');
    return () => {
      removePublished(account.id, kind, id);
      return toAccount(request, 'removed');
    };
  },
};

function blockedSection(call: Call<Account>, locale: Locale): Html | undefined {
  const people = blockedPeople(call.account.id);
  if (people.length === 0) return undefined;
  const action = localizeLink('/konto/freigeben', locale);
  const rows = people.map(({ elementId, title }) => {
    const fields = html`<input type="hidden" name="id" value="${elementId}">
<button class="k-button quiet">${textForLocale(MODERATION_TEXTS.unblock, locale)}</button>`;
    const name = title || textForLocale(MESSENGER_LABELS.peer, locale);
    return html`<li class="k-card"><bdi>${name}</bdi>${formOf(call, fields, action)}</li>`;
  });
  return html`<section><h2>${textForLocale(MODERATION_TEXTS.blocked, locale)}</h2><ul class="k-list">${rows}</ul></section>`;
}

export const unblockPerson: Form = {
  send:
    ({ request, account, form }) =>
    () => {
      unblock(account.id, String(form.get('id') ?? ''));
      return toAccount(request, 'unblocked');
    },
};

function deletionForm(call: Call, locale: Locale): Html {
  const password = html`<label class="k-field"><span>${textForLocale(TEXTS.password, locale)}</span><input name="password" type="password" required autocomplete="current-password"></label>`;
  return askingForm(call, password, {
    action: localizeLink('/konto/loeschen', locale),
    label: TEXTS.close,
    question: TEXTS.closeHint,
  });
}

/** The password is asked again, since an open browser alone must not be enough for this. */
export const closeAccount: Form = {
  refusals: { credentials: TEXTS.wrongPassword },
  async send({ request, account, password }) {
    await checkPassword(account, password);
    return () => {
      deleteAccount(account);
      return toAccount(request, 'closed');
    };
  },
};

/** Leads back to whatever needed a name. */
export const saveProfile: Form = {
  words: { name: LONGEST_NAME },
  refusals: { reserved: TEXTS.reserved, invisible: TEXTS.invisible },
  send({ request, account, form }) {
    const name = cleanLabel(String(form.get('name') ?? ''));
    if (looksLikeSample(name)) refuse('reserved');
    if (!isVisible(name)) refuse('invisible');
    const returnTo = sanitizeReturnPath(new URL(request.url).searchParams.get('back_to'), localeOf(request));
    return () => {
      saveProfileName(account, name);
      return returnTo ?? toAccount(request, 'saved');
    };
  },
};

const toAccount = (request: Request, done: keyof typeof DONE_TEXTS): string =>
  withDone(localizeLink('/konto', localeOf(request)), done);
