import { expect, it, vi } from 'vitest';
import { write } from '../database/database';
import { call, cookieOf, PASSWORD, prepareTestData, signUpAuthor } from '../test-client';

prepareTestData();

const open = async (path: string, cookie: string) => (await call('GET', path, { cookie })).text();

/** What a browser sends of the form that has a field with this name, after somebody has typed the given words. */
function fill(page: string, field: string, typed: Record<string, string> = {}) {
  const form = page.split('<form').find((part) => part.includes(`name="${field}"`))!;
  const [, action] = /action="([^"]*)"/.exec(form)!;
  const data = new FormData();
  for (const [, name, value] of form.matchAll(/<input type="hidden" name="([^"]*)" value="([^"]*)"/g)) {
    data.set(name!, readable(value!));
  }
  for (const [name, value] of Object.entries(typed)) data.set(name, value);
  return { action: readable(action!), data };
}
const readable = (text: string) => text.replace(/&#(\d+);/g, (_, code) => String.fromCharCode(code));

const send = ({ action, data }: ReturnType<typeof fill>, cookie: string) => call('POST', action, { cookie }, data);

const sectionsOf = async (cookie: string): Promise<string[]> => {
  const { published } = await (await call('GET', '/api/foundation/me', { cookie })).json();
  return (published?.draft.line ?? []).map(({ text }: { text: string }) => text);
};

it('accepts a form once, and answers it again in the same way', async () => {
  const cookie = await signUpAuthor('Ada');
  const page = await open('/mein-element?lang=de', cookie);
  const form = fill(page, 'title', { title: 'Garten', text: 'Beete' });
  const answers = [...(await Promise.all([send(form, cookie), send(form, cookie)])), await send(form, cookie)];
  expect(new Set(answers.map(({ headers }) => headers.get('location')))).toEqual(
    new Set(['/mein-element?lang=de#published']),
  );
  expect(await sectionsOf(cookie)).toEqual(['Beete']);
  // The answer got lost, and its person writes something else: they hear of the first one before there are two.
  const changed = await (await send(fill(page, 'title', { title: 'Garten', text: 'Wege' }), cookie)).text();
  expect([await sectionsOf(cookie), readable(changed).includes('>Wege</textarea>')]).toEqual([['Beete'], true]);
  await send(fill(changed, 'title', { title: 'Garten', text: 'Wege' }), cookie);
  expect(await sectionsOf(cookie)).toEqual(['Beete', 'Wege']);

  const removal = fill(await open('/mein-element', cookie), 'remove');
  for (const _ of [1, 2]) expect((await send(removal, cookie)).headers.get('location')).toContain('done=removed');
  expect(await sectionsOf(cookie)).toEqual(['Wege']);

  const closing = fill(await open('/konto', cookie), 'password', { password: PASSWORD });
  for (const _ of [1, 2]) {
    const location = (await send(closing, cookie)).headers.get('location')!;
    expect(await open(location, cookie)).toContain('Dein Konto ist gelöscht');
  }
});

it.each([
  ['/mein-element?lang=de', 'title', { title: 'Garten', text: 'Zeile <1>\n\n"Zeile" 2' }],
  ['/konto?lang=de', 'name', { name: 'Eva & Co' }],
  ['/u/?lang=de', 'details', { reason: 'spam', details: 'Dreimal dasselbe' }],
])('gives back what was typed on %s while the session ended', async (address, field, typed: Record<string, string>) => {
  await signUpAuthor(`Tom${field}`);
  const found = await (await call('POST', '/api/korvo/search', {}, JSON.stringify({ query: `tom${field}` }))).json();
  const path = address.replace('/u/', found.results[0].url);
  const email = `Eva${field}@example.org`;
  const cookie = await signUpAuthor(`Eva${field}`);
  const form = fill(await open(path, cookie), field, typed);
  await call('POST', '/signout', { cookie });

  const refused = await send(form, cookie);
  expect(refused.status).toBe(401);
  const mistyped = await send(fill(await refused.text(), 'email', { email, password: 'wrong password' }), '');
  const entered = await send(fill(await mistyped.text(), 'email', { email, password: PASSWORD }), '');
  const [page, session] = [await entered.text(), cookieOf(entered)];
  for (const words of Object.values(typed)) {
    expect(readable(page)).toContain(words === 'spam' ? 'value="spam" selected' : words);
  }
  expect(await sectionsOf(session), 'nothing was sent so far').toEqual([]);
  expect((await send(fill(page, field, typed), session)).status).toBe(303);
});

it('refuses a form that was opened under another account, and keeps its words for their author', async () => {
  const [ada, tom] = [await signUpAuthor('Ada2'), await signUpAuthor('Tom2')];
  const form = fill(await open('/mein-element', ada), 'title', { title: 'Adas Garten', text: 'Von Ada' });
  const refused = await send(form, tom);
  expect([refused.status, await sectionsOf(tom)]).toEqual([401, []]);
  const words = await refused.text();
  const enter = (name: string) => send(fill(words, 'email', { email: `${name}@example.org`, password: PASSWORD }), tom);
  const asTom = await (await enter('Tom2')).text();
  expect([asTom.includes('Von Ada</p>'), asTom.includes('Von Ada</textarea>')]).toEqual([true, false]);
  const entered = await enter('Ada2');
  expect(await entered.text()).toContain('>Von Ada</textarea>');
  expect(await (await call('GET', '/api/korvo/me', { cookie: cookieOf(entered) })).json()).toMatchObject({
    profile: { name: 'Ada2' },
  });
});

it('keeps what was typed when the server has a fault, also while its author signs in again', async () => {
  const cookie = await signUpAuthor('Ida');
  const form = fill(await open('/mein-element?lang=de', cookie), 'title', { title: 'Garten', text: 'Zwölf Beete' });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const fillUp = (table: string) =>
    write((run) =>
      run(`CREATE TRIGGER full_${table} BEFORE INSERT ON ${table} BEGIN SELECT RAISE(ABORT, 'full'); END`),
    );
  fillUp('sent_form');
  const refused = await send(form, cookie);
  expect([refused.status, (await refused.text()).includes('>Zwölf Beete</textarea>')]).toEqual([500, true]);
  await call('POST', '/signout', { cookie });
  fillUp('session');
  const signIn = fill(await (await send(form, cookie)).text(), 'email', {
    email: 'Ida@example.org',
    password: PASSWORD,
  });
  const failed = await send(signIn, '');
  const page = await failed.text();
  expect([failed.status, page.includes('Zwölf Beete'), page.includes('Der Server hat einen Fehler')]).toEqual([
    500,
    true,
    true,
  ]);
  write((run) => run('DROP TRIGGER full_session'));
  expect(
    await (await send(fill(page, 'email', { email: 'Ida@example.org', password: PASSWORD }), '')).text(),
  ).toContain('>Zwölf Beete</textarea>');
});
