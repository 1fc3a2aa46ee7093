import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, expect, it, vi } from 'vitest';
import { approvalAddress } from '../../src/online/share/protocol';
import { call, cookieOf, ORIGIN, PASSWORD, PIXEL, prepareTestData, sendForm, signUp } from './test-client';

const data = prepareTestData();
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const item = {
  id: 'root',
  parent: null,
  folder: true,
  title: 'Mein "Werk"',
  body: '<script>alert(1)</script>',
  color: '#ffffff',
  kind: 'text',
  line: ['second', 'first'],
};
const block = (id: string, body: string) => ({ ...item, id, parent: 'root', folder: false, title: id, body, line: [] });
const items = [item, block('first', 'Ende.'), block('second', 'Anfang.'), block('aside', 'Nur im Paket.')];
const WORK = JSON.stringify({ format: 'korvo-element', version: 1, root: 'root', items, assets: [] });

const sha256 = (text: string) => createHash('sha256').update(text).digest('hex');
const DIGEST = sha256(WORK);
const VERIFIER = 'ab'.repeat(32);
const CHALLENGE = sha256(`${VERIFIER}.${DIGEST}`);

async function post(operation: string, body: unknown, headers: Record<string, string> = {}) {
  const text = typeof body === 'string' ? body : JSON.stringify(body);
  const response = await call('POST', `/api/editor-share/${operation}`, headers, text);
  return { status: response.status, answer: await response.json() };
}

it('gives a work one page, however the account is proven', async () => {
  const cookie = await signUp('maker@example.org');
  const { answer: first } = await post('publish', WORK, { cookie });
  const { answer: entered } = await post('login', { email: 'maker@example.org', password: PASSWORD });
  const bearer = { authorization: `Bearer ${entered.token}` };
  expect(await post('publish', WORK, bearer)).toEqual({ status: 200, answer: first });
  // The token is for this only.
  expect(await (await call('GET', '/api/korvo/me', { cookie: `korvo_session=${entered.token}` })).json()).toMatchObject(
    {
      authenticated: false,
    },
  );
  const stored = readdirSync(data).map((name) => readFileSync(join(data, name), 'latin1'));
  expect(stored.join('')).not.toContain(entered.token);

  const page = await (await call('GET', first.path)).text();
  expect(page).not.toContain(item.body);
  expect(page, 'the texts, in the order of the line').toMatch(/Anfang\..*Ende\./s);
  expect(page).not.toContain('Nur im Paket.');
  const file = await call('GET', /href="([^"]*datei)"/.exec(page)![1]!);
  expect(file.headers.get('content-disposition')).toBe("attachment; filename*=UTF-8''Mein%20%22Werk%22.korvo.json");
  expect(await file.text()).toBe(WORK);

  await call('POST', '/signout', { cookie: cookieOf(await sendForm({ email: 'maker@example.org' })) });
  // Neither does it publish under the account of whoever has signed in since.
  for (const session of ['', await signUp('next@example.org')]) {
    const refused = await post('publish', WORK, { ...bearer, cookie: session });
    expect(refused).toEqual({ status: 401, answer: { error: 'identity' } });
  }

  const id = first.path.slice(3);
  // A changed version has a page of its own, and stands above the older one.
  const { answer: changed } = await post('publish', WORK.replace('Ende.', 'Schluss.'), { cookie });
  const account = await (await call('GET', '/konto', { cookie })).text();
  expect(account).toMatch(new RegExp(`${changed.path}.*Mein &#34;Werk&#34;.*Neueste Fassung.*${first.path}`, 's'));
  await call('POST', '/konto/entfernen', { cookie }, new URLSearchParams({ kind: 'work', id }));
  expect((await call('GET', first.path)).status).toBe(404);
});

it('shows the pictures of a work, and no other file', async () => {
  const cookie = await signUp('photos@example.org');
  const assetOf = (id: string, mime: string, content: string | Uint8Array) => {
    return { id, name: id, mime, src: `data:${mime};base64,${Buffer.from(content).toString('base64')}` };
  };
  const assets = [assetOf('photo', 'image/png', PIXEL), assetOf('note', 'text/plain', '<script>')];
  const parts = assets.map(({ id }) => ({ ...block(id, ''), asset: id }));
  const work = {
    format: 'korvo-element',
    version: 1,
    root: 'root',
    items: [{ ...item, line: ['note', 'photo'] }, ...parts],
    assets,
  };
  const { answer } = await post('publish', work, { cookie });
  const pictures = [...(await (await call('GET', answer.path)).text()).matchAll(/<img[^>]* src="([^"]+)"/g)];
  expect(pictures).toHaveLength(1);
  const picture = await call('GET', pictures[0]![1]!);
  expect([picture.status, picture.headers.get('content-type')]).toEqual([200, 'image/png']);
  expect((await call('GET', `${answer.path}/bild/note`)).status).toBe(404);
});

it('takes an approval for the work that it was given for, for ten minutes', async () => {
  const cookie = await signUp('phone@example.org');
  const verifier = { 'x-korvo-share-verifier': VERIFIER };
  const isApproved = async () => (await post('approval', { digest: DIGEST }, verifier)).answer.approved;

  vi.stubGlobal('location', new URL(ORIGIN));
  const address = approvalAddress({ data: WORK, digest: DIGEST, verifier: VERIFIER, challenge: CHALLENGE });
  const page = await (await call('GET', address.slice(ORIGIN.length), { cookie })).text();
  expect(page).toContain(CHALLENGE.slice(0, 6).toUpperCase());
  expect(await isApproved()).toBe(false);
  await call('POST', '/e/anmelden', { cookie }, new URLSearchParams({ c: CHALLENGE }));
  expect(await isApproved()).toBe(true);
  expect(await post('publish', `${WORK} `, verifier)).toEqual({ status: 401, answer: { error: 'identity' } });
  // Whoever sees the address of the approval knows only the challenge.
  expect((await post('publish', WORK, { 'x-korvo-share-verifier': CHALLENGE })).status).toBe(401);
  expect((await post('publish', WORK, verifier)).status).toBe(200);

  vi.useFakeTimers({ now: Date.now() + 601_000, toFake: ['Date'] });
  expect(await isApproved()).toBe(false);
});

it('leads strangers through signing in to the approval and back', async () => {
  const text = await (await call('GET', `/e/anmelden?c=${CHALLENGE}`)).text();
  const link = /href="([^"]*signin[^"]*)"/.exec(text)![1]!;
  expect(new URL(link, 'http://x').searchParams.get('return_to')).toBe(`/e/anmelden?c=${CHALLENGE}`);
});

it.each<[what: string, work: string, headers: Record<string, string>, refusal: [number, string]]>([
  ['an unknown token', WORK, { authorization: 'Bearer nothing' }, [401, 'identity']],
  ['nobody', WORK, {}, [401, 'identity']],
  ['what is too large', 'a'.repeat(12 * 1024 * 1024 + 1), {}, [413, 'size']],
])('refuses %s', async (_, work, headers, [status, error]) => {
  expect(await post('publish', work, headers)).toEqual({ status, answer: { error } });
});

it('refuses what can’t be installed', async () => {
  const cookie = await signUp('broken@example.org');
  for (const text of ['{', '{}', WORK.replace('"text"', '"toString"')]) {
    expect(await post('publish', text, { cookie })).toEqual({ status: 400, answer: { error: 'invalid' } });
  }
});
