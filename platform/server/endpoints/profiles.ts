import { type Locale, textForLocale } from '../../../src/base/languages';
import { refuse } from '../../../src/base/refuse';
import { REPORT_REASONS } from '../../../src/content/texts/sharing/report-reasons';
import type { AtlasEntry } from '../../../src/model/catalogue/atlas-entry';
import { lineUrl } from '../../../src/model/lines/line-reference';
import { MODERATION_TEXTS } from '../../../src/online/community/community-texts';
import { localizeLink } from '../../../src/shell/language/locale';
import type { Account } from '../accounts';
import { block, NOT_BLOCKED } from '../blocks';
import { selectRow, selectRows } from '../database/database';
import { indexQuery } from '../database/search-index';
import { askingForm, fieldText, formOf, withDone, writtenField } from '../forms/form';
import { findCard } from '../lines';
import { type Html, html, localeOf, page, workspaceLink } from '../page';
import type { Call, Form } from '../rows';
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
export function profilePage(call: Call): Response {
  const { request, params, account } = call;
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
  const content = html`${workspaceLink(locale)}<ul class="k-list">${line && row(lineUrl({ elementId: line.id }), line.draft.title)}
${posts.map(({ id, entry }) => row(`/p/${id}`, (JSON.parse(entry) as AtlasEntry).title))}</ul>
${account && account.id !== profile.author ? moderationForms(call, locale) : undefined}`;
  return page(call, profile.name, content);
}

/** For whoever is bothered by something that this person has published. */
function moderationForms(call: Call, locale: Locale): Html {
  const text = (key: keyof typeof MODERATION_TEXTS) => textForLocale(MODERATION_TEXTS[key], locale);
  const typed = fieldText(call, 'reason');
  const reasons = Object.entries(REPORT_REASONS).map(
    ([id, label]) =>
      html`<option value="${id}" ${id === typed ? { html: 'selected' } : undefined}>${textForLocale(label, locale)}</option>`,
  );
  const report = html`<label class="k-field"><span>${text('reason')}</span><select name="reason">${reasons}</select></label>
${writtenField(call, { name: 'details', label: MODERATION_TEXTS.details, most: LONGEST_DETAILS, rows: 3 })}
<button class="k-button main">${text('send')}</button>`;
  return html`<details class="k-fold" ${typed ? { html: 'open' } : undefined}><summary>${text('profile')}</summary>${formOf(call, report)}</details>
${askingForm(call, html`<input type="hidden" name="block" value="1">`, { label: MODERATION_TEXTS.block, question: MODERATION_TEXTS.blockConfirm })}`;
}

/** Reports or blocks a person. Whoever is blocked can be released in the account. */
export const moderateProfile: Form = {
  words: { details: LONGEST_DETAILS },
  send({ request, params, account, form }) {
    const locale = localeOf(request);
    const id = params.id!;
    checkTarget('profile', id);
    if (form.has('block')) {
      return () => {
        block(account.id, id);
        return withDone(localizeLink('/konto', locale), 'blocked');
      };
    }
    const complaint = readComplaint({ reason: form.get('reason'), details: String(form.get('details') ?? '') });
    return () => {
      storeReport(account.id, 'profile', id, complaint);
      return withDone(localizeLink(`/u/${encodeURIComponent(id)}`, locale), 'reported');
    };
  },
};
