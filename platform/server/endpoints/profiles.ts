import { refuse } from '../../../src/base/refuse';
import { foldCatalogueText } from '../../../src/base/text';
import type { AtlasEntry } from '../../../src/model/catalogue/atlas-entry';
import { localizeLink } from '../../../src/shell/language/locale';
import type { Account } from '../accounts';
import { NOT_BLOCKED } from '../blocks';
import { selectRow, selectRows } from '../database';
import { html, localeOf, page, workspaceLink } from '../page';
import type { Call } from '../rows';

interface ProfileRow {
  author: string;
  name: string;
}

/** People with a public profile; `author` is the name by which the rule about blocks knows them. */
const PROFILES = 'FROM (SELECT id AS author, name FROM account WHERE name IS NOT NULL)';

const MOST_PROFILES = 10;

/** People in whose name every word occurs. */
export function searchProfiles(words: readonly string[], viewer: Account | undefined) {
  const rows = selectRows<ProfileRow>(`SELECT author, name ${PROFILES} WHERE ${NOT_BLOCKED}`, viewer?.id ?? '');
  return rows
    .filter(({ name }) => words.every((word) => foldCatalogueText(name).includes(word)))
    .slice(0, MOST_PROFILES)
    .map(({ author, name }) => ({ id: `profile:${author}`, title: name, body: '', url: `/u/${author}` }));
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
  const rows = posts.map(({ id, entry }) => {
    const { title } = JSON.parse(entry) as AtlasEntry;
    return html`<li><a class="k-row" href="${localizeLink(`/p/${id}`, locale)}" dir="auto">${title}</a></li>`;
  });
  return page(locale, profile.name, html`<ul class="k-list">${rows}</ul>${workspaceLink(locale)}`);
}
