import { type Locale, textForLocale } from '../../../src/base/languages';
import { refuse } from '../../../src/base/refuse';
import { REPORT_REASONS } from '../../../src/content/texts/sharing/report-reasons';
import type { AtlasEntry } from '../../../src/model/catalogue/atlas-entry';
import { lineUrl } from '../../../src/model/lines/line-reference';
import { MODERATION_TEXTS } from '../../../src/online/community/community-texts';
import { localizeLink } from '../../../src/shell/language/locale';
import type { Account } from '../accounts';
import { block, NOT_BLOCKED } from '../blocks';
import { readForm } from '../bodies';
import { selectRow, selectRows } from '../database/database';
import { indexQuery } from '../database/search-index';
import { findCard } from '../lines';
import { type Html, html, localeOf, page, workspaceLink } from '../page';
import { redirect } from '../responses';
import type { Call } from '../rows';
import { checkTarget, LONGEST_DETAILS, readComplaint, storeReport } from './moderation';

interface ProfileRow {
  author: string;
  name: string;
}

/** People with a public profile; `author` is the name by which the rule about blocks knows them. */
const PROFILES = 'FROM (SELECT id AS author, name FROM account WHERE name IS NOT NULL)';

const MOST_PROFILES = 10;

/** People in whose name every folded word occurs. */
export function searchProfiles(words: readonly string[], viewer: Account | undefined) {
  const rows = selectRows<ProfileRow>(
    `SELECT author, name
    FROM person_text JOIN person ON number = person_text.rowid JOIN account ON id = author
    WHERE ${NOT_BLOCKED} AND person_text MATCH ?2 LIMIT ?3`,
    viewer?.id ?? '',
    indexQuery(words),
    MOST_PROFILES,
  );
  return rows.map(({ author, name }) => ({ id: `profile:${author}`, title: name, body: '', url: `/u/${author}` }));
}

/** Who somebody is, and what they have published. */
export function profilePage({ request, params, account }: Call): Response {
  const locale = localeOf(request);
  const viewer = account?.id ?? '';
  const profile =
    selectRow<ProfileRow>(`SELECT author, name ${PROFILES} WHERE author = ?2 AND ${NOT_BLOCKED}`, viewer, params.id!) ??
    refuse('notfound');
  const posts = selectRows<{ id: string; entry: string }>(
    'SELECT id, entry FROM post WHERE author = ? ORDER BY number DESC',
    profile.author,
  );
  const row = (path: string, title: string) =>
    html`<li><a class="k-row" href="${localizeLink(path, locale)}" dir="auto">${title}</a></li>`;
  const line = findCard(viewer, profile.author);
  const content = html`<ul class="k-list">${line && row(lineUrl({ elementId: line.id }), line.draft.title)}
${posts.map(({ id, entry }) => row(`/p/${id}`, (JSON.parse(entry) as AtlasEntry).title))}</ul>
${account && account.id !== profile.author ? moderationForms(locale) : undefined}${workspaceLink(locale)}`;
  return page(locale, profile.name, content);
}

/** For whoever is bothered by something that this person has published. */
function moderationForms(locale: Locale): Html {
  const text = (key: keyof typeof MODERATION_TEXTS) => textForLocale(MODERATION_TEXTS[key], locale);
  const reasons = Object.entries(REPORT_REASONS).map(
    ([id, label]) => html`<option value="${id}">${textForLocale(label, locale)}</option>`,
  );
  return html`<details class="k-fold"><summary>${text('profile')}</summary><form method="post">
<label class="k-field"><span>${text('reason')}</span><select name="reason">${reasons}</select></label>
<label class="k-field"><span>${text('details')}</span><textarea name="details" rows="3" dir="auto" maxlength="${LONGEST_DETAILS}"></textarea></label>
<button class="k-button main">${text('send')}</button></form></details>
<details class="k-fold"><summary>${text('block')}</summary><form method="post"><p>${text('blockConfirm')}</p>
<button class="k-button quiet" name="block" value="1">${text('block')}</button></form></details>`;
}

/** Reports or blocks a person. Whoever is blocked can be released in the account. */
export async function moderateProfile({ request, params, account }: Call<Account>): Promise<Response> {
  const locale = localeOf(request);
  const id = params.id!;
  const form = await readForm(request);
  checkTarget('profile', id);
  if (form.has('block')) {
    block(account.id, id);
    return redirect(localizeLink('/konto', locale));
  }
  const details = String(form.get('details') ?? '');
  storeReport(account.id, 'profile', id, readComplaint({ reason: form.get('reason'), details }));
  const thanks = html`<p role="status">${textForLocale(MODERATION_TEXTS.sent, locale)}</p>${workspaceLink(locale)}`;
  return page(locale, textForLocale(MODERATION_TEXTS.profile, locale), thanks);
}
