import { expect, it } from 'vitest';
import { LOCALES, textForLocale } from '../../src/base/languages';
import { STRUCTURED_BODY_LABELS } from '../../src/content/texts/kinds/structured-body-labels';
import { createBoard, createNode } from '../../src/model/board/create';
import type { BoardDocument } from '../../src/model/board/types';
import { isSitePostEntry, validateAtlasEntry } from '../../src/model/catalogue/atlas-entry';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../src/model/records/element-presentation';
import { DEFAULT_IMAGE_CROP } from '../../src/model/records/image-crop';
import { selectRow } from './database/database';
import { call, PASSWORD, PIXEL, prepareTestData, signUpAuthor } from './test-client';

prepareTestData();

/**
 * A map with a private note, a picture that covers another one, a wallpaper that its page doesn't show, and a text that
 * only pretends to be a picture.
 */
function mapWithPictures(): BoardDocument {
  const disguised = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" onload="alert(1)"/>').toString('base64');
  const asset = (id: string, data: string) => ({
    id,
    name: id,
    mime: 'image/png',
    src: `data:image/png;base64,${data}`,
  });
  const cover = { assetId: 'real', crop: DEFAULT_IMAGE_CROP };
  const elementPresentation = { ...DEFAULT_ELEMENT_PRESENTATION, cover, wallpaperAssetId: 'wallpaper' };
  const nodes = [
    createNode('image', 0, 0, { text: '<b>Bild</b>', assetId: 'covered', elementPresentation }),
    createNode('image', 300, 0, { text: 'Getarnt', assetId: 'fake', tags: 'privat' }),
  ];
  return {
    ...createBoard('Garten'),
    nodes,
    assets: {
      real: asset('real', PIXEL.toString('base64')),
      covered: asset('covered', PIXEL.toString('base64')),
      wallpaper: asset('wallpaper', PIXEL.toString('base64')),
      fake: asset('fake', disguised),
    },
  };
}

const publish = (cookie: string, changes: object = {}) => {
  const post = { body: 'Garten', kind: 'interpretation', visibility: 'public', language: 'de', context: {} };
  return call('POST', '/api/korvo/posts', { cookie }, JSON.stringify({ ...post, map: mapWithPictures(), ...changes }));
};

const search = async (cookie = '', query = ' GARTEN ada ') => {
  const response = await call('POST', '/api/korvo/search', { cookie }, JSON.stringify({ query }));
  return ((await response.json()) as { results: { id: string; url: string }[] }).results;
};

const list = async (cookie = '', before = '') => {
  const path = `/api/korvo/atlas-elements${before && `?before=${before}`}`;
  return (await (await call('GET', path, { cookie })).json()) as { entries: { id: string }[]; next: string | null };
};

it('fills a new server with marked samples, in pages', async () => {
  const first = await list();
  const second = await list('', first.next!);
  expect([first.entries.length, second.entries.length, second.next]).toEqual([12, 3, null]);
  const entries = [...first.entries, ...second.entries].map(validateAtlasEntry);
  expect(new Set(entries.map(({ id }) => id)).size).toBe(15);
  expect(entries.every((entry) => isSitePostEntry(entry) && entry.source.startsWith('Beispiel · '))).toBe(true);
  expect(entries.filter(({ image }) => image)).toHaveLength(5);

  const page = await (await call('GET', `/p/${entries[0]!.id.slice(5)}`)).text();
  expect(page).toContain('Dieser Beitrag ist ein Beispiel');
  expect((await call('GET', '/api/korvo/atlas-elements?before=x')).status).toBe(400);
});

it('publishes a map for everybody but whoever is blocked', async () => {
  const [ada, tom] = [await signUpAuthor('Ada'), await signUpAuthor('Tom')];
  const { id } = await (await publish(ada)).json();

  const [entry] = (await list()).entries.map(validateAtlasEntry);
  expect(entry).toMatchObject({ id: `post:${id}`, title: 'Garten', source: 'Ada', body: '<b>Bild</b> · Getarnt' });
  const page = await (await call('GET', `/p/${id}`)).text();
  expect(page).not.toContain('<b>Bild');
  expect(JSON.stringify(selectRow('SELECT map FROM post WHERE id = ?', id)), 'only what is shown').not.toContain(
    'privat',
  );

  const pictures = [...page.matchAll(/src="([^"]*)"/g)].map(([, path]) => path!);
  expect(pictures).toHaveLength(1);
  expect(selectRow('SELECT count(*) AS stored FROM media WHERE post = ?', id)).toEqual({ stored: 1 });
  const picture = await call('GET', pictures[0]!);
  expect(picture.headers.get('content-type')).toBe('image/png');
  expect(picture.headers.get('x-content-type-options')).toBe('nosniff');

  expect(await search()).toMatchObject([{ id: `post:${id}` }]);
  const [profile, post] = await search('', 'ADA');
  expect(post).toMatchObject({ id: `post:${id}` });
  expect(await (await call('GET', profile!.url)).text()).toContain(`href="${post!.url}`);

  await call('POST', '/api/korvo/reply/element:x', { cookie: tom }, '{"body":"Hallo"}');
  const { replies } = await (await call('GET', '/api/korvo/elements/x')).json();
  await call('POST', `/api/korvo/blocks/${replies[0].public_id}`, { cookie: ada });
  expect((await list(tom)).entries.map((other) => other.id)).not.toContain(`post:${id}`);
  expect(await search(tom, 'ada')).toEqual([]);
  const statuses = [`/p/${id}`, profile!.url, pictures[0]!].map(
    async (path) => (await call('GET', path, { cookie: tom })).status,
  );
  expect(await Promise.all(statuses)).toEqual([404, 404, 404]);
});

it('tells what a tool has stored in the language of the page', async () => {
  const body = JSON.stringify({
    id: 'r-1',
    from: 'm-1',
    to: 'm-2',
    targetLanguage: 'en',
    kind: 'partial',
    note: 'ähnlich',
  });
  const map = { ...createBoard('Wörter'), nodes: [createNode('note', 0, 0, { text: 'Heimat', body })] };
  const { id } = await (await publish(await signUpAuthor('Noa'), { map })).json();
  for (const locale of LOCALES) {
    const page = await (await call('GET', `/p/${id}?lang=${locale}`)).text();
    expect(page).toContain(`${textForLocale(STRUCTURED_BODY_LABELS.partial, locale)} · EN`);
    expect(page).not.toContain('m-1');
  }
});

it.each<[what: string, changes: object]>([
  ['a map that no board can be', { map: { nodes: 1 } }],
  ['no map', { map: undefined }],
  ['an empty map', { map: createBoard('Leer') }],
  ['no title', { body: ' ' }],
  ['an unknown language', { language: 'xx' }],
  ['a private post', { visibility: 'private' }],
])('refuses %s', async (what, changes) => {
  const response = await publish(await signUpAuthor(what.replaceAll(' ', '-')), changes);
  expect([response.status, await response.json()]).toEqual([400, { error: 'invalid' }]);
});

it('keeps the names of samples for them, and refuses invisible ones', async () => {
  const cookie = await signUpAuthor('Mara');
  for (const name of ['Beispiel · Mara', ' beispiel·Mara', 'Ｂｅｉｓｐｉｅｌ • Mara', 'Bei\u200bspiel · M']) {
    const response = await call('POST', '/konto', { cookie }, new URLSearchParams({ name }));
    expect(response.status, name).toBe(400);
  }
  expect((await call('POST', '/konto', { cookie }, new URLSearchParams({ name: '\u3164\u200b' }))).status).toBe(400);
  const me = await (await call('GET', '/api/korvo/me', { cookie })).json();
  expect(me.profile).toEqual({ name: 'Mara' });
});

it('lets people take back what they have published, and nobody else', async () => {
  const [ida, max] = [await signUpAuthor('Ida'), await signUpAuthor('Max')];
  const { id } = await (await publish(ida)).json();
  const picture = /src="([^"]*)"/.exec(await (await call('GET', `/p/${id}`)).text())![1]!;
  const remove = async (cookie: string) =>
    (await call('POST', '/konto/entfernen', { cookie }, new URLSearchParams({ kind: 'post', id }))).status;
  await remove(max);
  expect((await call('GET', `/p/${id}`)).status).toBe(200);
  expect(await (await call('GET', '/konto', { cookie: ida })).text()).toContain(`/p/${id}`);
  expect(await (await call('GET', `/p/${id}`, { cookie: max })).text()).not.toContain('/konto/entfernen');
  expect(await remove(ida)).toBe(303);
  expect([(await call('GET', `/p/${id}`)).status, (await call('GET', picture)).status]).toEqual([404, 404]);
});

it('deletes an account with all that belongs to it, for whoever knows the password', async () => {
  const cookie = await signUpAuthor('Uwe');
  const { id } = await (await publish(cookie)).json();
  await call('POST', '/konto', { cookie }, new URLSearchParams({ name: 'Jörg-Uwe "OR" Weiß' }));
  const found = [{ id: expect.stringMatching(/^profile:/) }, { id: `post:${id}` }];
  for (const query of ['örg WEISS', 'joerg', 'jo "or"']) expect(await search('', query), query).toMatchObject(found);
  expect(await search('', 'uwe ga')).toMatchObject([{ id: `post:${id}` }]);
  const close = (password: string) => call('POST', '/konto/loeschen', { cookie }, new URLSearchParams({ password }));
  expect((await close('something else')).status).toBe(401);
  // The page on which one signs in again holds what was sent.
  const signedOut = await call('POST', '/konto/loeschen', {}, new URLSearchParams({ password: PASSWORD }));
  expect([signedOut.status, await signedOut.text()]).toEqual([401, expect.not.stringContaining(PASSWORD)]);
  expect((await call('GET', `/p/${id}`)).status).toBe(200);
  expect((await close(PASSWORD)).status).toBe(303);
  expect((await call('GET', `/p/${id}`)).status).toBe(404);
  expect(await search('', 'weiss')).toEqual([]);
  expect(await (await call('GET', '/api/korvo/me', { cookie })).json()).toMatchObject({ authenticated: false });
});

it('lets readers report and block whoever published something, on their page', async () => {
  const [lea, jan] = [await signUpAuthor('Lea'), await signUpAuthor('Jan')];
  const { id } = await (await publish(lea)).json();
  const [, profile] = /href="(\/u\/[^"?]*)/.exec(await (await call('GET', `/p/${id}`)).text())!;
  const send = (fields: Record<string, string>) => call('POST', profile!, { cookie: jan }, new URLSearchParams(fields));
  expect((await send({ reason: 'toString', details: '' })).status).toBe(400);
  const thanks = (await send({ reason: 'spam', details: '' })).headers.get('location')!;
  expect(await (await call('GET', thanks, { cookie: jan })).text()).toContain('role="status"');
  expect((await send({ block: '1' })).status).toBe(303);
  expect((await call('GET', `/p/${id}`, { cookie: jan })).status).toBe(404);
  expect(await (await call('GET', '/konto', { cookie: jan })).text()).toContain('Lea');
});
