import { expect, it } from 'vitest';
import { generateId } from '../../src/base/ids';
import { isPlainObject } from '../../src/base/json';
import { createBoard, createNode } from '../../src/model/board/create';
import { processorTime } from '../../src/testing/processor-time';
import { ROWS } from './site';
import { call, prepareTestData, signUpAuthor } from './test-client';

prepareTestData();

const CONTROLS = String.fromCharCode(...Array.from({ length: 32 }, (_, code) => code), 0x7f, 0x85);
const HOSTILE: Readonly<Record<string, string>> = {
  'half an emoji': 'Halb \ud83d',
  'two wrong halves': '\udc00\ud83d',
  'a zero character': 'Null\0Ende',
  'control characters': `a${CONTROLS}b`,
  'a tower of accents': `Turm${'\u0301'.repeat(400)}`,
  'too many letters': 'ä'.repeat(20_000),
};

function formOf(fields: Record<string, string>): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.set(name, value);
  return form;
}

/** Two people write the text wherever they can. Returns the statuses and the ids of what was written. */
async function writeEverywhere(text: string, ada: string, tom: string) {
  const statuses: number[] = [];
  const send = async (cookie: string, path: string, body: object, method = 'POST') => {
    const isForm = body instanceof FormData || body instanceof URLSearchParams;
    const response = await call(method, path, { cookie }, isForm ? body : JSON.stringify(body));
    statuses.push(response.status);
    return response.headers.get('content-type')?.includes('json') ? await response.json() : {};
  };
  const map = { ...createBoard(text), nodes: [createNode('note', 0, 0, { text, body: text })] };
  const post = { body: text, kind: 'interpretation', visibility: 'public', language: 'de', context: {}, map };
  const about = { title: text, body: text, color: '#ffffff', kind: 'text', line: [] };
  const items = [{ id: 'root', parent: null, folder: true, ...about }];
  const element = encodeURIComponent(text.toWellFormed().slice(0, 300));

  const posted = await send(ada, '/api/korvo/posts', post);
  const shared = await send(ada, '/api/editor-share/publish', {
    format: 'korvo-element',
    version: 1,
    root: 'root',
    items,
    assets: [],
  });
  await send(ada, '/mein-element', formOf({ title: text, blockTitle: text, text, summary: text }));
  await send(ada, '/konto', new URLSearchParams({ name: text }));
  await send(ada, '/api/korvo/reply/element:hostile', { body: text });
  await send(ada, `/api/korvo/reply/element:${element}`, { body: text });
  await send('', '/signin-with-chatgpt', new URLSearchParams({ email: text, password: text, create: '1' }));
  await send('', '/api/editor-share/register', { email: `${text}@example.org`, password: text });
  await send('', '/api/korvo/search', { query: text });

  // What is too long is refused whole.
  await send(ada, '/mein-element', formOf({ title: 'Line', text }));
  const { lines } = await (await call('GET', '/api/foundation/public', { cookie: ada })).json();
  const line = lines.find(({ isOwner }: { isOwner: boolean }) => isOwner).id;
  await send(tom, '/api/foundation/collection', { elementId: line }, 'PUT');
  await send(ada, '/mein-element', formOf({ title: 'Line', text, summary: text.slice(0, 500) }));
  await send(tom, '/api/foundation/reports', { elementId: line, reason: 'spam', details: text });
  await send(tom, `/u/${line}`, new URLSearchParams({ reason: 'spam', details: text }));
  const { connection } = await send(tom, '/api/line-contacts', { action: 'request', elementId: line });
  const connectionId = connection.id;
  await send(ada, '/api/line-contacts', { action: 'accept', connectionId });
  await send(tom, '/api/line-contacts', { action: 'send', connectionId, id: generateId(), body: text });
  return { statuses, ids: [posted.id, shared.path?.slice(3), line, 'hostile'].filter(Boolean), connectionId };
}

it.each(Object.entries(HOSTILE))('lives on with %s in all that people write', async (what, text) => {
  const name = what.replaceAll(' ', '');
  const cookies = [await signUpAuthor(`ada${name}`), await signUpAuthor(`tom${name}`)] as const;
  const { statuses, ids, connectionId } = await writeEverywhere(text, ...cookies);
  expect(Math.max(...statuses)).toBeLessThan(500);

  const pages = Object.keys(ROWS).flatMap((row) => {
    const [method, path] = row.split(' ') as [string, string];
    if (method !== 'GET') return [];
    return path.includes(':id') ? ids.map((id) => path.replace(':id', id)) : path;
  });
  let shown = '';
  for (const path of [...pages, `/api/line-contacts?connection=${connectionId}`]) {
    for (const cookie of [...cookies, '']) {
      const response = await call('GET', path, { cookie });
      expect(response.status, path).toBeLessThan(500);
      shown += await response.text();
    }
  }
  expect(shown.includes(text.slice(0, 1).toWellFormed())).toBe(true);
  expect(/\\u(d[89a-f]|00)/i.test(shown)).toBe(false);
  // It would cover what others have written above it.
  expect(/\p{M}{11}/u.test(shown)).toBe(false);
});

it('answers wrong values in every field of every address', async () => {
  const cookie = await signUpAuthor('fields');
  const fields =
    'accept action age16 assets blockId body connectionId create details digest elementId email format id inOrder items kind language map name password query reason remove revision root title version visibility';
  const values = [...Object.values(HOSTILE).slice(0, -1), '', '-1', '1e999', null, { toString: null }, [[]], 0.5, true];
  // Signing out would end the test.
  for (const row of Object.keys(ROWS).filter((name) => !/^GET|signout/.test(name))) {
    const [method, path] = row.replace(/:\w+/, 'x').split(' ') as [string, string];
    for (const value of values) {
      const body = Object.fromEntries(fields.split(' ').map((field) => [field, value]));
      const texts = Object.entries(body).map(([field, entry]) => [field, `${isPlainObject(entry) ? '{}' : entry}`]);
      const form = new URLSearchParams(texts);
      for (const sent of [JSON.stringify(body), JSON.stringify(value), form]) {
        const { status } = await call(method, path, { cookie }, sent);
        expect(status, `${row} ${JSON.stringify(value)}`).toBeLessThan(500);
      }
    }
  }
});

const PART = '--x\r\nContent-Disposition: form-data; name="a"\r\n\r\n\r\n';

it.each([
  ['nested lists', '/api/korvo/posts', 'application/json', '['.repeat(20_000_000)],
  ['many lists', '/api/korvo/posts', 'application/json', `[${'[],'.repeat(7_000_000)}1]`],
  ['many fields', '/mein-element', 'application/x-www-form-urlencoded', 'a&'.repeat(8_000_000)],
  ['many parts', '/mein-element', 'multipart/form-data; boundary=x', PART.repeat(400_000)],
])('refuses %s, which would keep everybody waiting', async (what, path, type, body) => {
  const cookie = await signUpAuthor(what.replace(' ', ''));
  const start = processorTime();
  const { status } = await call('POST', path, { cookie, 'content-type': type }, body);
  expect([400, 413]).toContain(status);
  expect(processorTime() - start).toBeLessThan(4000);
});
