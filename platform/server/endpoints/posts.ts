import { matching, notBlank } from '../../../src/base/checks';
import { LOCALES, type Locale, localizedText, textForLocale } from '../../../src/base/languages';
import { refuse } from '../../../src/base/refuse';
import { isVisible } from '../../../src/base/text';
import { SITE_ORIGIN } from '../../../src/content/settings';
import type { BoardDocument } from '../../../src/model/board/types';
import type { AtlasEntry } from '../../../src/model/catalogue/atlas-entry';
import { type ShownElement, shownBody } from '../../../src/model/lines/shown-elements';
import { localizeLink } from '../../../src/shell/language/locale';
import type { Account } from '../accounts';
import { NOT_BLOCKED } from '../blocks';
import { readJson } from '../bodies';
import { selectRow, selectRows, write } from '../database/database';
import { indexPost, indexQuery } from '../database/search-index';
import { type Html, html, localeOf, longDate, page, workspaceLink } from '../page';
import { buildPost, insertPost } from '../posts';
import { answerWithFile } from '../published-file';
import { fresh } from '../responses';
import type { Call } from '../rows';
import { SAMPLE_PREFIX } from '../samples/sample-name';
import { digestOf } from '../works';
import { removalForm } from './account';

export const LARGEST_POST = 24 * 1024 * 1024;

const PAGE_LENGTH = 12;
const MOST_RESULTS = 40;

const isTitle = (value: unknown) => notBlank(500)(value) && isVisible(value as string);

interface EntryRow {
  number: number;
  entry: string;
  name: string;
}

/** The entry as it was published, with the author's present name. */
const entryOf = ({ entry, name }: EntryRow): AtlasEntry => ({ ...(JSON.parse(entry) as AtlasEntry), source: name });

const POSTS = 'FROM post JOIN account ON account.id = author';

const isCursor = matching(/^[1-9]\d{0,14}$/);

/** A page of posts, newest first. */
export function listPosts({ request, account }: Call): Response {
  const before = new URL(request.url).searchParams.get('before');
  if (before !== null && !isCursor(before)) refuse('invalid');
  const rows = selectRows<EntryRow>(
    `SELECT number, entry, name ${POSTS} WHERE number < ?2 AND ${NOT_BLOCKED} ORDER BY number DESC LIMIT ?3`,
    account?.id ?? '',
    before ? Number(before) : Number.MAX_SAFE_INTEGER,
    PAGE_LENGTH + 1,
  );
  const shown = rows.slice(0, PAGE_LENGTH);
  const next = rows.length > PAGE_LENGTH ? String(shown.at(-1)!.number) : null;
  return fresh({ entries: shown.map(entryOf), next });
}

/** Posts in which every folded word occurs, newest first, with the paths of their pages. */
export function searchPosts(words: readonly string[], account: Account | undefined) {
  const rows = selectRows<EntryRow>(
    `SELECT number, entry, name FROM post_text JOIN post ON number = post_text.rowid JOIN account ON account.id = author
    WHERE ${NOT_BLOCKED} AND post_text MATCH ?2 ORDER BY post_text.rowid DESC LIMIT ?3`,
    account?.id ?? '',
    indexQuery(words),
    MOST_RESULTS,
  );
  return rows.map(entryOf).map(({ id, title, body, url }) => ({ id, title, body, url: url.slice(SITE_ORIGIN.length) }));
}

/** Publishes a map, which is cleaned again: the request may come from anywhere. The same map again has the same page. */
export async function publishPost({ request, account }: Call<Account>): Promise<Response> {
  const { body, kind, visibility, language, map } = await readJson(request);
  if (!isTitle(body) || kind !== 'interpretation' || visibility !== 'public') refuse('invalid');
  if (!LOCALES.includes(language as Locale)) refuse('invalid');
  const digest = digestOf(JSON.stringify([body, language, map]));
  const post = buildPost(body as string, language as Locale, map as BoardDocument, account.profile!.name);
  if (post.elements.length === 0) refuse('invalid');
  const id = write((run) => {
    const known = selectRow<{ id: string }>('SELECT id FROM post WHERE author = ? AND digest = ?', account.id, digest);
    if (known) return known.id;
    insertPost(run, account.id, post);
    run('UPDATE post SET digest = ? WHERE id = ?', digest, post.id);
    indexPost(run, post.id, post.entry, account.profile!.name);
    return post.id;
  });
  return Response.json({ id });
}

/** The file of a picture. Only types that can't contain scripts are stored. */
export function media({ request, params, account }: Call): Response {
  const picture =
    selectRow<{ type: string; content: ArrayBuffer }>(
      `SELECT type, content FROM media JOIN post ON post.id = post WHERE media.id = ?2 AND ${NOT_BLOCKED}`,
      account?.id ?? '',
      params.id!,
    ) ?? refuse('notfound');
  return answerWithFile(request, { id: params.id!, ...picture });
}

const SAMPLE_NOTE = localizedText(
  'Dieser Beitrag ist ein Beispiel. Die Person dahinter gibt es nicht.',
  'This post is a sample. The person behind it doesn’t exist.',
  'Cette publication est un exemple. Son auteur n’existe pas.',
  'هذا المنشور مثال، ولا وجود للشخص الذي كتبه.',
  'Bu gönderi bir örnektir. Arkasında gerçek bir kişi yoktur.',
  'Esta publicación es un ejemplo. La persona que la firma no existe.',
);

export function postPage(call: Call): Response {
  const { request, params, account } = call;
  const locale = localeOf(request);
  const post =
    selectRow<EntryRow & { map: string; author: string }>(
      `SELECT number, entry, name, map, author ${POSTS} WHERE post.id = ?2 AND ${NOT_BLOCKED}`,
      account?.id ?? '',
      params.id!,
    ) ?? refuse('notfound');
  const { title, source, date = '' } = entryOf(post);
  const isSample = source.startsWith(SAMPLE_PREFIX);
  const content = html`${workspaceLink(locale)}<p class="k-small"><a href="${localizeLink(`/u/${post.author}`, locale)}"><bdi>${source}</bdi></a> · <time datetime="${date}">${longDate(date, locale)}</time></p>
${isSample ? html`<p role="note">${textForLocale(SAMPLE_NOTE, locale)}</p>` : undefined}
${elementList(JSON.parse(post.map), locale)}
${post.author === account?.id ? removalForm({ kind: 'post', id: params.id! }, call) : undefined}`;
  return page(call, title, content);
}

function elementList(elements: readonly ShownElement[], locale: Locale): Html {
  const rows = elements.map((element) => {
    const { name, picture, contents } = element;
    const body = shownBody(element, locale);
    return html`<li class="k-card">
${picture ? html`<img src="${picture}" alt="" loading="lazy">` : undefined}
<h2 dir="auto">${name}</h2>
${body ? html`<p class="written" dir="auto">${body}</p>` : undefined}
${contents.length > 0 ? elementList(contents, locale) : undefined}</li>`;
  });
  return html`<ul class="k-list">${rows}</ul>`;
}
