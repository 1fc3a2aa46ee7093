import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it, vi } from 'vitest';
import { generateId } from '../../src/base/ids';
import { lineCoverAsset, resolveMaterials } from '../../src/model/lines/line-reference';
import {
  readCollectionItems,
  readNotifications,
  readPublishedLine,
  readPublishedLines,
} from '../../src/model/lines/published-line';
import { selectRows } from './database/database';
import { call, PIXEL, prepareTestData, signUp, signUpAuthor, TERMS } from './test-client';

const data = prepareTestData();

function formOf(fields: Record<string, string>, files: Record<string, readonly File[]> = {}): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.set(name, value);
  for (const [name, list] of Object.entries(files)) for (const file of list) form.append(name, file);
  return form;
}
/** The fields that the answers of these addresses have, each in some of them. */
interface Answer {
  line: unknown;
  lines: unknown[];
  items: unknown[];
  more: boolean;
  connection: { id: string; status: string };
  connections: { source: { isRemoved?: boolean } }[];
  messages: unknown[];
  blocks: unknown[];
}

const png = (name: string) => new File([PIXEL], name, { type: 'image/png' });

const publish = (cookie: string, fields: Record<string, string>, files?: Record<string, readonly File[]>) =>
  call('POST', '/mein-element', { cookie }, formOf(fields, files));
const remove = (cookie: string, section: string, page = '') =>
  call('POST', '/mein-element/entfernen', { cookie }, formOf({ remove: section, 'form-page': page }));
const json = async (cookie: string, method: string, path: string, body?: object) => {
  const response = await call(method, path, { cookie }, body && JSON.stringify(body));
  return { status: response.status, body: (await response.json()) as Answer };
};
const load = async (cookie: string, id: string) =>
  readPublishedLine((await json(cookie, 'GET', `/api/foundation/public/${id}`)).body.line)!;
const feed = async (cookie = '', offset = 0) => {
  const { body } = await json(cookie, 'GET', `/api/foundation/public?offset=${offset}`);
  return { lines: readPublishedLines(body.lines), more: body.more };
};

it('fills a new server with marked samples, in pages', async () => {
  const [first, second] = [await feed(), await feed('', 12)];
  expect([first.lines.length, first.more, second.lines.length, second.more]).toEqual([12, true, 2, false]);
  const all = [...first.lines, ...second.lines];
  expect(all.every(({ owner }) => owner.displayName?.startsWith('Beispiel · '))).toBe(true);
  // Every file that a line names is there.
  for (const card of all) {
    const line = await load('', card.id);
    expect([resolveMaterials(line).length, lineCoverAsset(line)]).toEqual([
      line.draft.materials.length,
      lineCoverAsset(card),
    ]);
    expect(lineCoverAsset(card)).toBeDefined();
  }
  const times = all.map(({ publishedAt }) => publishedAt);
  expect(times).toEqual([...times].sort().reverse());
});

it('publishes a line, and tells those who have collected it', async () => {
  const [ada, tom] = [await signUpAuthor('Ada'), await signUpAuthor('Tom')];
  const first = { title: 'Vögel', blockTitle: 'Meisen', text: 'Sie kommen früh.' };
  const files = { cover: [png('titel.png')], files: [png('eins.png'), png('zwei.png')] };
  expect((await publish(ada, first, files)).status).toBe(303);

  const [card] = (await feed(tom)).lines;
  expect(card).toMatchObject({ isOwner: false, owner: { displayName: 'Ada' }, draft: { title: 'Vögel', line: [] } });
  expect(await (await call('GET', `/u/${card!.id}`)).text()).toContain(`href="/lines/${card!.id}`);
  const whole = () => load(tom, card!.id);
  const line = await whole();
  expect(line.draft.line).toMatchObject([{ kind: 'series', title: 'Meisen', materialIds: { length: 2 } }]);
  const cover = await call('GET', `/media/${line.draft.coverId}`, { range: 'bytes=1-3' });
  expect([cover.status, await cover.text()]).toEqual([206, 'PNG']);

  const put = (body: object) => json(tom, 'PUT', '/api/foundation/collection', { elementId: line.id, ...body });
  await put({});
  const { body } = await put({ inOrder: true, blockId: line.draft.line[0]!.id });
  expect(readCollectionItems(body.items)).toHaveLength(2);
  expect((await whole()).orderCount).toBe(1);
  await put({ inOrder: true });
  const minimal = { cookie: tom, prefer: 'return=minimal' };
  const answer = await call('PUT', '/api/foundation/collection', minimal, JSON.stringify({ elementId: line.id }));
  expect([answer.status, await answer.text()]).toEqual([204, '']);

  await publish(ada, { title: 'Vögel', text: 'Heute ein Specht.', summary: 'Ein Specht' });
  const unread = readNotifications((await json(tom, 'GET', '/api/foundation/notifications')).body.items);
  expect(unread).toMatchObject([{ title: 'Vögel · Ein Specht', elementId: line.id, readAt: null }]);
  await json(tom, 'POST', '/api/foundation/notifications', { id: unread[0]!.id });
  const read = readNotifications((await json(tom, 'GET', '/api/foundation/notifications')).body.items);
  expect(read[0]!.readAt).not.toBeNull();
  expect((await whole()).timeline).toHaveLength(2);

  // A changed section keeps its place, its pictures and its id.
  const changed = await call(
    'POST',
    `/mein-element?block=${line.draft.line[0]!.id}`,
    { cookie: ada },
    formOf({ title: 'Vögel', blockTitle: 'Kohlmeisen', text: 'Sie kommen früh.' }),
  );
  expect(changed.headers.get('location')).not.toContain('block=');
  expect((await whole()).draft.line).toEqual([{ ...line.draft.line[0], title: 'Kohlmeisen' }, expect.anything()]);

  // A new title is a publication, too; taking a block off is none, and its readers can still give it up.
  await publish(ada, { title: 'Vögel im Garten' });
  const block = line.draft.line[0]!.id;
  expect((await remove(ada, block)).status).toBe(303);
  const told = readNotifications((await json(tom, 'GET', '/api/foundation/notifications')).body.items);
  expect(told.map(({ title }) => title)).toEqual(['Vögel im Garten', 'Vögel im Garten · Ein Specht']);
  const after = await whole();
  expect([after.timeline!.length, after.draft.line.length, after.draft.materials]).toEqual([4, 1, []]);
  const complaint = { elementId: line.id, blockId: block, reason: 'spam' };
  expect((await json(tom, 'POST', '/api/foundation/reports', complaint)).status).toBe(404);
  await json(tom, 'DELETE', '/api/foundation/collection', { elementId: line.id, blockId: block, inOrder: true });
  await json(tom, 'DELETE', '/api/foundation/collection', { elementId: line.id, inOrder: true });
  expect((await whole()).orderCount).toBeUndefined();
  await put({ inOrder: true });

  const removal = new URLSearchParams({ kind: 'line', id: line.id });
  await call('POST', '/konto/entfernen', { cookie: tom }, removal);
  expect((await json('', 'GET', `/api/foundation/public/${line.id}`)).status).toBe(200);
  await call('POST', '/konto/entfernen', { cookie: ada }, removal);
  expect((await json('', 'GET', `/api/foundation/public/${line.id}`)).status).toBe(404);
  const kept = async () => readCollectionItems((await json(tom, 'GET', '/api/foundation/collection')).body.items);
  expect(await kept()).toEqual([]);
  // The line that the author begins anew is the one that others have on their tables.
  await publish(ada, { title: 'Vögel', text: 'Der Star ist zurück.' });
  expect(await kept()).toMatchObject([{ elementId: line.id, blockId: null, collected: true, inOrder: true }]);
});

it('keeps as many notices as somebody sees', async () => {
  const [kai, jo] = [await signUpAuthor('Kai'), await signUpAuthor('Jo')];
  await publish(kai, { title: 'Moose' });
  const { id } = (await feed(kai)).lines.find((line) => line.isOwner)!;
  await json(jo, 'PUT', '/api/foundation/collection', { elementId: id });
  for (let count = 1; count <= 103; count++) await publish(kai, { summary: `Neu ${count}` });
  const notices = selectRows<{ title: string }>('SELECT title FROM line_notice WHERE line = ? ORDER BY created', id);
  expect([notices.length, notices[0]!.title]).toEqual([100, 'Neu 4']);

  // What comes from somebody whom one has blocked pushes nothing out.
  await json(jo, 'POST', `/api/foundation/blocks/${id}`);
  await publish(kai, { summary: 'Neu 104' });
  expect(selectRows('SELECT title FROM line_notice WHERE title = ?', 'Neu 104')).toEqual([]);
});

it('leaves nothing of what an author takes off their line, in no answer and not in its files', async () => {
  const [mia, leo] = [await signUpAuthor('Mia'), await signUpAuthor('Leo')];
  await publish(mia, { title: 'Garten', blockTitle: 'Beete', text: 'Bleibt' });
  const { id } = (await feed(mia)).lines.find((line) => line.isOwner)!;
  await json(leo, 'PUT', '/api/foundation/collection', { elementId: id });
  await publish(mia, { title: 'Garten', blockTitle: 'Geheime Wege', text: 'Geheimer Text', summary: 'Geheimes Neues' });
  await publish(mia, { title: 'Garten', blockTitle: 'Geheime Laube' }, { files: [png('Laube.png')] });
  const { line: sections, materials } = (await load(mia, id)).draft;
  const [beds, ...others] = sections;
  const photo = async () => (await call('GET', `/media/${materials[0]!.assetId}`)).status;
  expect(await photo()).toBe(200);
  const rename = (blockTitle: string) =>
    call('POST', `/mein-element?block=${beds!.id}`, { cookie: mia }, formOf({ title: 'Garten', blockTitle }));
  await rename('Geheime Beete');
  await rename('Hochbeete');
  const answers = async () =>
    Promise.all(
      [`/api/foundation/public/${id}`, '/api/foundation/notifications', '/api/foundation/collection'].map(
        async (path) => (await call('GET', path, { cookie: leo })).text(),
      ),
    );
  expect((await answers()).join()).toContain('Geheim');

  for (const section of others) await remove(mia, section.id);
  const [line, news] = await answers();
  expect(line).toContain('Hochbeete');
  expect(JSON.parse(news!).items).toMatchObject([{ title: 'Garten · Hochbeete' }, { title: 'Garten · Hochbeete' }]);
  expect((await answers()).join()).not.toContain('Geheim');
  expect(await photo()).toBe(404);
  const stored = () => readdirSync(data).map((name) => readFileSync(join(data, name), 'latin1'));
  await vi.waitFor(() => expect(stored().join('')).not.toContain('Geheim'));
});

it('keeps what was typed when it refuses a publication', async () => {
  const cookie = await signUp('neu@example.org');
  const refused = await publish(cookie, { title: 'Mein <b>Garten</b>', text: 'Beete' });
  expect(refused.status).toBe(400);
  expect(await refused.text()).toContain('value="Mein &#60;b&#62;Garten&#60;/b&#62;"');
  const svg = new File(['<svg onload="alert(1)"/>'], 'a.png', { type: 'image/png' });
  const boxes = { accept: '1', age16: '1' };
  for (const box of Object.keys(boxes))
    expect((await publish(cookie, { title: 'Garten', [box]: '1' })).status).toBe(400);
  expect((await publish(cookie, { title: 'Garten', ...boxes }, { files: [svg] })).status).toBe(400);
  const heic = [new File(['\0\0\0\x18ftypheic\0\0\0\0mif1heic'], 'IMG_1.heic')];
  expect(await (await publish(cookie, { title: 'Garten', ...boxes }, { files: heic })).text()).toContain('HEIC');
  // Among several photos one has to know which one to leave out.
  const half = [png('Beet.png'), new File([PIXEL.subarray(0, 20)], 'Zaun.png')];
  const named = await (await publish(cookie, { title: 'Garten', ...boxes }, { files: half })).text();
  expect(named).toMatch(/Zaun\.png\W+Ein Bild ist beschädigt/);
  const photos = [new File([PIXEL, new Uint8Array(25 * 1024 * 1024)], 'foto.png')];
  const large = await publish(cookie, { title: 'Garten', text: 'Beete', ...boxes }, { files: photos });
  expect([large.status, await large.text()]).toEqual([413, expect.stringMatching(/24 MB.*>Beete</s)]);
  expect((await publish(cookie, { title: 'Garten', ...boxes })).status).toBe(303);
});

it('publishes no names of photos, nothing twice, and takes back what was only news', async () => {
  const [lea, jan] = [await signUpAuthor('Lea'), await signUpAuthor('Jan')];
  const photos = ['IMG_20261228_231407.png', 'Screenshot_Kündigung_Entwurf.png'].map(png);
  const plan = new File(['%PDF-1.7'], 'Beetplan.pdf');
  await publish(lea, { title: 'Hof', blockTitle: 'Beete' }, { files: [...photos, plan] });
  await publish(lea, { title: 'Hof' }, { cover: photos, files: photos });
  const { id } = (await feed(lea)).lines.find((line) => line.isOwner)!;
  const { draft } = await load(jan, id);
  expect(draft.materials.map(({ title }) => title)).toEqual(['Beete', 'Beete', 'Beetplan', '', '']);
  const cover = () => call('GET', `/media/${draft.coverId}`, { 'if-none-match': tag! });
  const tag = (await call('GET', `/media/${draft.coverId}`)).headers.get('etag');
  expect((await cover()).status).toBe(304);

  await json(jan, 'PUT', '/api/foundation/collection', { elementId: id });
  await publish(await signUpAuthor('Uli'), { title: 'Neuer als der Hof' });
  const told = async () =>
    readNotifications((await json(jan, 'GET', '/api/foundation/notifications')).body.items).map(({ title }) => title);
  const [section] = draft.line;
  const words = { title: 'Hof', blockTitle: 'Beete', text: '' };
  for (const query of ['', `?block=${section!.id}`]) {
    const same = await call('POST', `/mein-element${query}`, { cookie: lea }, formOf(query ? words : { title: 'Hof' }));
    expect([same.status, await same.text()]).toEqual([400, expect.stringContaining('noch nichts Neues')]);
  }
  expect([await told(), (await feed()).lines[0]!.draft.title]).toEqual([[], 'Neuer als der Hof']);

  await publish(lea, { summary: 'Wir ziehen um' });
  expect(await told()).toEqual(['Hof · Wir ziehen um']);
  const own = await (await call('GET', '/mein-element', { cookie: lea })).text();
  const news = /name="news" value="([^"]*)"/.exec(own)![1]!;
  await call('POST', '/mein-element/entfernen', { cookie: lea }, formOf({ news }));
  expect([await told(), JSON.stringify(await load(jan, id))]).toEqual([[], expect.not.stringContaining('ziehen um')]);

  // Whoever has taken the line over sees the new cover in place of the former one.
  await publish(lea, {}, { cover: [png('neu.png')] });
  const { coverId } = (await load(jan, id)).draft;
  const answer = await cover();
  expect([answer.status, answer.headers.get('etag')]).toEqual([200, expect.stringContaining(coverId)]);
});

it('refuses a text that is too long instead of cutting it', async () => {
  const cookie = await signUpAuthor('Ole');
  const refused = await publish(cookie, { title: 'Garten', text: `${'Beet '.repeat(5000)}Ende` });
  expect([refused.status, await refused.text()]).toEqual([413, expect.stringMatching(/zu viel: 5\.004.*Beet Ende</s)]);
});

it('leads through the sign-in, and to no other site', async () => {
  const target = async (query: string, cookie = '') =>
    (await call('GET', `/mein-element${query}`, { cookie })).headers.get('location');
  expect(await target('?return_to=%2Flines%2Fa&lang=tr')).toBe(
    `/signin-with-chatgpt?return_to=${encodeURIComponent('/lines/a?lang=tr')}`,
  );
  expect(await target('?return_to=https%3A%2F%2Fevil.example')).toContain(encodeURIComponent('/mein-element?'));
  const cookie = await signUp('da@example.org');
  expect(await target('?return_to=%2Flines%2Fa', cookie)).toBe('/lines/a?lang=de');
  const back = '/mein-element?back_to=%2Fplexa%2Fapp%3Fmap%3Dhome%26lang%3Dde';
  const sent = await remove(cookie, 'nothing', `${back}&lang=de`);
  expect(sent.headers.get('location')).toBe(`${back}&lang=de&done=removed`);
  const page = await (await call('GET', '/mein-element?back_to=%2Fplexa%2Fapp%3Fmap%3Dhome', { cookie })).text();
  expect(page).toContain('href="/plexa/app?map=home&#38;lang=de"');
});

it('lets two people write to each other, and nobody else', async () => {
  const [ada, tom, eve] = [await signUpAuthor('Ada2'), await signUpAuthor('Tom2'), await signUpAuthor('Eve')];
  await publish(ada, { title: 'Sauerteig' });
  const { id } = (await feed(ada)).lines.find((line) => line.isOwner)!;
  const contacts = (cookie: string, body?: object, query = '') =>
    json(cookie, body ? 'POST' : 'GET', `/api/line-contacts${query}`, body);

  const nameless = await signUp('nameless@example.org');
  await json(nameless, 'POST', '/api/korvo/terms', TERMS);
  expect(await contacts(nameless, { action: 'request', elementId: id })).toEqual({
    status: 403,
    body: { error: 'profile' },
  });
  await publish(nameless, { title: 'Brot' });
  const bread = (await feed(nameless)).lines.find((line) => line.isOwner)!;
  const { connection: wanted } = (await contacts(eve, { action: 'request', elementId: bread.id })).body;
  expect((await contacts(nameless, { action: 'accept', connectionId: wanted.id })).body).toEqual({ error: 'profile' });
  const back = await call(
    'POST',
    `/konto?back_to=${encodeURIComponent(`/lines/${id}?contact=1`)}`,
    { cookie: nameless },
    new URLSearchParams({ name: 'Mia' }),
  );
  expect(back.headers.get('location')).toBe(`/lines/${id}?contact=1&lang=de`);
  // Nothing leads to a line that isn't there any more.
  for (const isRemoved of [undefined, true]) {
    for (const side of [eve, nameless]) {
      const [contact] = (await contacts(side)).body.connections;
      expect(contact!.source.isRemoved).toBe(isRemoved);
    }
    await call('POST', '/konto/entfernen', { cookie: nameless }, new URLSearchParams({ kind: 'line', id: bread.id }));
  }

  const asked = await contacts(tom, { action: 'request', elementId: id });
  const connection = asked.body.connection;
  expect(connection).toMatchObject({ status: 'pending', direction: 'outgoing', peer: { displayName: 'Ada2' } });
  expect((await contacts(tom, { action: 'request', elementId: id })).body.connection).toEqual(connection);

  const message = { action: 'send', connectionId: connection.id, id: generateId(), body: 'Hallo' };
  expect((await contacts(tom, message)).status).toBe(403);
  expect((await contacts(tom, { action: 'accept', connectionId: connection.id })).status).toBe(403);
  await contacts(ada, { action: 'decline', connectionId: connection.id });
  expect((await contacts(tom, message)).status).toBe(403);
  expect((await contacts(ada, { action: 'accept', connectionId: connection.id })).body.connection).toMatchObject({
    status: 'accepted',
    direction: 'incoming',
  });
  await contacts(tom, message);
  await contacts(tom, message);
  const thread = `?connection=${connection.id}`;
  expect((await contacts(ada, undefined, thread)).body.messages).toMatchObject([{ body: 'Hallo', own: false }]);
  // An answer stays below it when the clock is set back.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 86_400_000 });
  await contacts(ada, { ...message, id: generateId(), body: 'Guten Tag' });
  vi.useRealTimers();
  expect((await contacts(ada, undefined, thread)).body.messages).toMatchObject([
    { body: 'Hallo' },
    { body: 'Guten Tag' },
  ]);
  expect((await contacts(eve, undefined, thread)).status).toBe(404);
  expect((await contacts(eve, { ...message, id: generateId() })).status).toBe(404);

  await json(tom, 'POST', `/api/foundation/blocks/${id}`);
  expect((await contacts(ada, undefined, thread)).status).toBe(404);
  expect((await feed(tom)).lines.some((line) => line.id === id)).toBe(false);
  expect((await json(tom, 'GET', '/api/foundation/blocks')).body.blocks).toEqual([
    { elementId: id, title: 'Ada2 · Sauerteig' },
  ]);
  await json(tom, 'DELETE', `/api/foundation/blocks/${id}`);
  expect((await contacts(ada, undefined, thread)).status).toBe(200);

  // Tom has no line, so Ada blocks him from the conversation, and finds him in her account.
  expect((await contacts(eve, { action: 'block', connectionId: connection.id })).status).toBe(404);
  expect((await contacts(ada, { action: 'block', connectionId: connection.id })).body.connection).toBeNull();
  expect((await contacts(tom, undefined, thread)).status).toBe(404);
  const account = await (await call('GET', '/konto', { cookie: ada })).text();
  const tomsId = /Tom2.*?name="id" value="([^"]*)"/s.exec(account)![1]!;
  await call('POST', '/konto/freigeben', { cookie: ada }, new URLSearchParams({ id: tomsId }));
  expect((await contacts(tom, undefined, thread)).status).toBe(200);
});

it('asks before one window replaces what another has published', async () => {
  const cookie = await signUpAuthor('Ute');
  await publish(cookie, { title: 'Vögel', blockTitle: 'Meisen', text: 'Alt' });
  const own = await (await call('GET', '/mein-element', { cookie })).text();
  const path = /href="([^"]*block=(?!head|new)[^"]*)"/.exec(own)![1]!.replaceAll('&#38;', '&');
  const revisionOf = (page: string) => /name="revision" value="(\d+)"/.exec(page)![1]!;
  const revision = revisionOf(await (await call('GET', path, { cookie })).text());
  const change = (text: string, changes: Record<string, string>) =>
    call('POST', path, { cookie }, formOf({ title: 'Vögel', blockTitle: 'Meisen', text, ...changes }));

  expect((await change('Fenster eins', { revision })).status).toBe(303);
  const refused = await change('Fenster zwei', { revision });
  expect(refused.status).toBe(400);
  const page = await refused.text();
  expect(page).toMatch(/Fenster eins.*<textarea[^>]*>Fenster zwei</s);
  // A new section replaces nothing.
  expect((await publish(cookie, { title: 'Vögel', text: 'Neu', revision })).status).toBe(303);
  const other = await publish(cookie, { title: 'Tiere', text: 'Neu', revision });
  expect([other.status, await other.text()]).toEqual([400, expect.stringMatching(/>Vögel<.*value="Tiere".*>Neu</s)]);
  expect((await change('Fenster zwei', { revision: revisionOf(page) })).status).toBe(303);
});
