import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { describe, expect, it, vi } from 'vitest';
import { SITE_ORIGIN } from '../../src/content/settings';
import { selectRows } from './database/database';
import { checkAccess, findRow, forAnybody } from './rows';
import { answer, builtPageOf, ROWS } from './site';
import {
  call,
  cookieOf,
  ORIGIN,
  PASSWORD,
  prepareTestData,
  sendForm,
  signUp,
  signUpAuthor,
  TERMS,
} from './test-client';

const data = prepareTestData();

describe('signing in', () => {
  it('returns to a path of this site and to nowhere else', async () => {
    await signUp('way@example.org');
    const cases = {
      '/konto?lang=es': '/konto?lang=es',
      '': '/konto',
      'https://evil.example/': '/konto',
      '//evil.example/': '/konto',
      '/\\evil.example/': '/konto',
      '/\t/evil.example/': '/konto',
      '/.//evil.example/': '/konto',
    };
    for (const [wanted, reached] of Object.entries(cases)) {
      const address = `/signin-with-chatgpt?return_to=${encodeURIComponent(wanted)}`;
      const response = await sendForm({ email: 'way@example.org' }, address);
      expect(response.headers.get('location'), wanted).toBe(ORIGIN + reached);
    }
  });

  it('speaks the language of the page to return to, else the chosen one, else the browser’s', async () => {
    const headers = { cookie: 'korvo_lang=tr', 'accept-language': 'es-MX,es;q=0.9' };
    const cases = [
      ['?return_to=%2Fkonto%3Flang%3Dfr', headers, 'fr'],
      ['', headers, 'tr'],
      ['', { 'accept-language': headers['accept-language'] }, 'es'],
      ['', {}, 'de'],
    ] as const;
    for (const [query, given, lang] of cases) {
      const page = await (await call('GET', `/signin-with-chatgpt${query}`, given)).text();
      expect(page).toContain(`<html lang="${lang}"`);
    }
  });

  it('shows its pages in the fonts of the app', async () => {
    const page = await call('GET', '/konto');
    expect(page.headers.get('content-security-policy')).toContain("font-src 'self'");
    const fonts = new Set(
      Array.from((await page.text()).matchAll(/url\("([^"]+\.woff2)"\)/g), ([, address]) => address!),
    );
    expect(fonts.size).toBeGreaterThan(3);
    for (const address of fonts) {
      const font = await call('GET', address);
      expect(Buffer.from(await font.arrayBuffer()).toString('latin1', 0, 4), address).toBe('wOF2');
    }
    expect((await call('GET', '/fonts/package.json')).status).toBe(404);
  });

  it('carries the person from signed out to a profile and back', async () => {
    const me = async (cookie: string) => (await call('GET', '/api/korvo/me', { cookie })).json();
    expect(await me('')).toEqual({ authenticated: false, termsAccepted: false });

    const cookie = await signUp(' Ada@Example.org ');
    expect(await me(cookie)).toEqual({ authenticated: true, id: expect.any(String), termsAccepted: false });
    const stored = await call('POST', '/konto', { cookie }, new URLSearchParams({ name: ' <b>Ada</b> ' }));
    expect(await (await call('GET', stored.headers.get('location')!, { cookie })).text()).toContain('role="status"');
    const accept = async (terms: object) =>
      (await call('POST', '/api/korvo/terms', { cookie }, JSON.stringify(terms))).status;
    expect([await accept({ ...TERMS, age16: 1 }), await accept(TERMS)]).toEqual([400, 200]);
    expect(await me(cookie)).toMatchObject({
      authenticated: true,
      termsAccepted: true,
      profile: { name: '<b>Ada</b>' },
    });
    const account = await (await call('GET', '/konto', { cookie })).text();
    expect([account.includes('<b>Ada'), account.includes('role="status"')]).toEqual([false, false]);

    await call('POST', '/signout', { cookie });
    expect(await me(cookie)).toMatchObject({ authenticated: false });
    expect(await me(cookieOf(await sendForm({ email: 'ada@example.org' })))).toMatchObject({ termsAccepted: true });
  });

  it('keeps the typed address, and doesn’t tell whose it is', async () => {
    await signUp('known@example.org');
    const answers = await Promise.all([
      sendForm({ email: 'known@example.org', password: 'something else' }),
      sendForm({ email: 'unknown@example.org' }),
      sendForm({ email: 'known@example.org', password: 'something else', create: '1' }),
    ]);
    for (const response of answers) {
      expect(response.status).toBe(401);
      expect(await response.text()).toMatch(/role="alert".*value="(un)?known@example.org"/s);
    }
    expect((await sendForm({ email: 'new@example.org', password: 'too short', create: '1' })).status).toBe(400);
  });

  it('makes one account of a double tap, and lets in whoever has one already', async () => {
    const fields = { email: 'twice@example.org', create: '1' };
    const answers = await Promise.all([sendForm(fields), sendForm(fields)]);
    const cookies = [...answers, await sendForm(fields)].map(cookieOf);
    for (const cookie of cookies) {
      expect(await (await call('GET', '/api/korvo/me', { cookie })).json()).toMatchObject({ authenticated: true });
    }
    expect(selectRows("SELECT 1 FROM account WHERE email = 'twice@example.org'")).toHaveLength(1);
  });

  it('lasts for 30 days after it was last used', async () => {
    const cookie = await signUp('often@example.org');
    const later = async (days: number) => {
      vi.setSystemTime(Date.now() + days * 86_400_000);
      const response = await call('GET', '/api/korvo/me', { cookie });
      return [(await response.json()).authenticated, response.headers.has('set-cookie')];
    };
    vi.useFakeTimers({ toFake: ['Date'] });
    expect([await later(0), await later(20), await later(20), await later(31)]).toEqual([
      [true, false],
      [true, true],
      [true, true],
      [false, false],
    ]);
    vi.useRealTimers();
  });

  it('ends the session that the browser has had, and what its person has allowed', async () => {
    const signInWith = async (cookie: string, email: string) => {
      const fields = new URLSearchParams({ email, password: PASSWORD });
      return cookieOf(await call('POST', '/signin-with-chatgpt', { cookie }, fields));
    };
    const isSignedIn = async (cookie: string) =>
      (await (await call('GET', '/api/korvo/me', { cookie })).json()).authenticated;
    const first = await signUp('again@example.org');
    await signUp('next@example.org');
    const credentials = JSON.stringify({ email: 'again@example.org', password: PASSWORD });
    const { token } = await (await call('POST', '/api/editor-share/login', {}, credentials)).json();
    const canShare = async () => {
      const answer = await call('POST', '/api/editor-share/publish', { authorization: `Bearer ${token}` }, '{}');
      return answer.status !== 401;
    };
    const second = await signInWith(first, 'again@example.org');
    expect([await isSignedIn(first), await isSignedIn(second), await canShare()]).toEqual([false, true, true]);
    await signInWith(second, 'next@example.org');
    expect([await isSignedIn(second), await canShare()]).toEqual([false, false]);
  });

  it('locks nobody out when the clock was ahead', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 365 * 86_400_000 });
    const cookie = await signUp('ahead@example.org');
    const wrong = () => sendForm({ email: 'ahead@example.org', password: 'a guess of mine' });
    await Promise.all(Array.from({ length: 10 }, wrong));
    expect((await wrong()).status).toBe(429);
    vi.useRealTimers();
    expect((await sendForm({ email: 'ahead@example.org' })).status).toBe(303);
    // The browser forgets the session in 30 days unless it gets a new cookie.
    expect((await call('GET', '/api/korvo/me', { cookie })).headers.has('set-cookie')).toBe(true);
    expect((await call('GET', '/api/korvo/me', { cookie })).headers.has('set-cookie')).toBe(false);
  });

  it('stops after ten failures, also when they come at once', async () => {
    await signUp('target@example.org');
    const wrong = () => sendForm({ email: 'target@example.org', password: 'a guess of mine' });
    const statuses = (await Promise.all(Array.from({ length: 12 }, wrong))).map(({ status }) => status);
    expect(statuses.filter((status) => status === 401)).toHaveLength(10);
    expect((await sendForm({ email: 'target@example.org' })).status).toBe(429);
  });

  it('gives the session to no script and to no form of another site', async () => {
    const { headers } = await sendForm({ email: 'cookie@example.org', create: '1' });
    expect(headers.get('set-cookie')).toMatch(/^korvo_session=[^;]{40,};.*; HttpOnly; SameSite=Lax$/);
  });

  it('keeps no password and no session in the clear, in a file for its owner only', async () => {
    const token = (await signUp('quiet@example.org')).split('=')[1]!;
    const files = readdirSync(data).map((name) => join(data, name));
    const stored = files.map((file) => readFileSync(file, 'latin1')).join('');
    expect(stored).toContain('quiet@example.org');
    expect(stored).not.toContain(PASSWORD);
    expect(stored).not.toContain(token);
    // On Windows the folder decides who may read its files.
    const open = files.filter((file) => process.platform !== 'win32' && statSync(file).mode & 0o077);
    expect(open).toEqual([]);
  });
});

describe('replies', () => {
  const read = async (cookie = '') => {
    const { replies } = await (await call('GET', '/api/korvo/elements/a%2Fb', { cookie })).json();
    return replies as { id: string; name: string; body: string; is_owner: boolean; public_id: string }[];
  };
  const write = (cookie: string, body: unknown) =>
    call('POST', '/api/korvo/reply/element:a%2Fb', { cookie }, JSON.stringify({ body }));

  it('belong to their author, and blocking hides two people from each other', async () => {
    const [eva, tom] = [await signUpAuthor('Eva'), await signUpAuthor('Tom')];
    for (const body of ['  ', 'a'.repeat(3001), 7]) expect((await write(eva, body)).status).toBe(400);
    await write(eva, ' Erste\n');
    await write(tom, 'Zweite');
    const [second, first] = await read(eva);
    expect([first, second]).toMatchObject([
      { name: 'Eva', body: ' Erste\n', is_owner: true },
      { name: 'Tom', is_owner: false },
    ]);
    expect((await call('DELETE', `/api/korvo/reply/${first!.id}`, { cookie: tom })).status).toBe(403);

    const complaint = { kind: 'reply', target: first!.id, reason: 'spam', details: '' };
    const complain = async (changes: object) => {
      const body = JSON.stringify({ ...complaint, ...changes });
      return (await call('POST', '/api/korvo/reports', { cookie: tom }, body)).status;
    };
    expect([await complain({}), await complain({ target: 'x' }), await complain({ reason: 'toString' })]).toEqual([
      200, 404, 400,
    ]);

    await call('POST', `/api/korvo/blocks/${first!.public_id}`, { cookie: tom });
    const names = async (cookie?: string) => (await read(cookie)).map(({ name }) => name);
    expect([await names(tom), await names(eva), await names()]).toEqual([['Tom'], ['Eva'], ['Tom', 'Eva']]);

    expect((await call('DELETE', `/api/korvo/reply/${first!.id}`, { cookie: eva })).status).toBe(200);
    expect(await names()).toEqual(['Tom']);
  });

  it('come newest first, and older ones when they are asked for', async () => {
    const cookie = await signUpAuthor('Ute');
    for (let count = 1; count <= 25; count++) {
      await call('POST', '/api/korvo/reply/element:many', { cookie }, JSON.stringify({ body: `${count}` }));
    }
    const read = async (query = '') => {
      const { replies, more } = await (await call('GET', `/api/korvo/elements/many${query}`)).json();
      return [replies.length, replies[0].body, replies.at(-1).body, more];
    };
    expect(await read()).toEqual([10, '25', '16', true]);
    expect(await read('?most=25')).toEqual([25, '25', '1', false]);
    expect((await call('GET', '/api/korvo/elements/many?most=-1')).status).toBe(400);
  });
});

describe('the table of addresses', () => {
  const stranger = undefined;
  const account = { id: 'a', termsAccepted: false };
  const withTerms = { ...account, termsAccepted: true };
  const author = { ...withTerms, profile: { name: 'Ada' } };

  it.each([
    ['anybody', [undefined, undefined, undefined, undefined]],
    ['account', ['auth', undefined, undefined, undefined]],
    ['terms', ['auth', 'terms', undefined, undefined]],
    ['profile and terms', ['auth', 'terms', 'forbidden', undefined]],
  ] as const)('lets through to a row for "%s" who may call it', (access, refusals) => {
    const refusalOf = (who: Parameters<typeof checkAccess>[1]) => {
      try {
        return checkAccess(access, who);
      } catch (error) {
        return (error as Error).message;
      }
    };
    expect([stranger, account, withTerms, author].map(refusalOf)).toEqual(refusals);
  });

  it('answers everybody as their rights allow', async () => {
    const [owner, plain, other] = [
      await signUpAuthor('Owner'),
      await signUp('plain@example.org'),
      await signUpAuthor('Other'),
    ];
    const sent = await call('POST', '/api/korvo/reply/element:rights', { cookie: owner }, '{"body":"Meins"}');
    const { id } = await sent.json();
    // 400: let through, and refused for its content.
    const expected: Record<string, [stranger: number, withoutTerms: number, wrongPerson: number]> = {
      'POST /api/korvo/terms': [401, 400, 400],
      'POST /api/korvo/reply/:target': [401, 403, 400],
      'DELETE /api/korvo/reply/:id': [401, 403, 403],
      'POST /api/korvo/reports': [401, 400, 400],
      'POST /api/korvo/blocks/:id': [401, 404, 404],
      'POST /api/korvo/posts': [401, 403, 400],
      'POST /api/korvo/search': [400, 400, 400],
      'POST /api/editor-share/login': [400, 400, 400],
      'POST /api/editor-share/register': [400, 400, 400],
      'POST /api/editor-share/approval': [400, 400, 400],
      'POST /api/editor-share/publish': [401, 400, 400],
      'POST /u/:id': [401, 400, 400],
      'GET /e/anmelden': [401, 400, 400],
      'POST /e/anmelden': [401, 400, 400],
      'POST /konto': [401, 400, 400],
      'POST /konto/entfernen': [401, 400, 400],
      'POST /konto/freigeben': [401, 400, 400],
      'POST /konto/loeschen': [401, 400, 400],
      'POST /signin-with-chatgpt': [400, 400, 400],
      'POST /signout': [303, 303, 303],
      'GET /api/foundation/collection': [401, 200, 200],
      'PUT /api/foundation/collection': [401, 400, 400],
      'DELETE /api/foundation/collection': [401, 400, 400],
      'GET /api/foundation/notifications': [401, 200, 200],
      'POST /api/foundation/notifications': [401, 400, 400],
      'POST /api/foundation/reports': [401, 400, 400],
      'GET /api/foundation/blocks': [401, 200, 200],
      'POST /api/foundation/blocks/:id': [401, 404, 404],
      'DELETE /api/foundation/blocks/:id': [401, 200, 200],
      'POST /api/foundation/terms': [401, 400, 400],
      'GET /api/foundation/me': [401, 200, 200],
      'GET /api/line-contacts': [401, 200, 200],
      'POST /api/line-contacts': [401, 403, 400],
      'POST /mein-element': [401, 400, 400],
      'POST /mein-element/entfernen': [401, 400, 400],
    };
    const protectedRows = Object.entries(ROWS).filter(
      ([name, row]) => !name.startsWith('GET') || !('access' in row) || row.access !== 'anybody',
    );
    const found = Object.fromEntries(
      await Promise.all(
        protectedRows.map(async ([name]) => {
          const [method, path] = name.split(' ') as [string, string];
          const body = method === 'GET' ? undefined : '{}';
          const address = path.replace(/:\w+/, id);
          // Signed out last, since that ends the session.
          const statuses = ['', plain, other].map(
            async (cookie) => (await call(method, address, { cookie }, body)).status,
          );
          return [name, path === '/signout' ? [303, 303, 303] : await Promise.all(statuses)];
        }),
      ),
    );
    expect(found).toEqual(expected);
  });

  it('takes no writes from pages of other sites', async () => {
    for (const name of Object.keys(ROWS).filter((row) => !row.startsWith('GET'))) {
      const [method, path] = name.split(' ') as [string, string];
      expect((await call(method, path, { origin: 'https://evil.example' })).status, name).toBe(403);
    }
  });

  it('finds rows by the parts of an address', () => {
    const [one, own] = [forAnybody(() => new Response()), forAnybody(() => new Response())];
    const rows = { 'GET /api/posts/:id': one, 'GET /api/posts/own': own };
    expect(findRow(rows, 'GET', '/api/posts/a%2Fb')).toEqual({ row: one, params: { id: 'a/b' } });
    expect(findRow(rows, 'GET', '/api/posts/own')?.row).toBe(own);
    for (const path of ['/api/posts/', '/api/posts/a/b', '/api/posts'])
      expect(findRow(rows, 'GET', path)).toBeUndefined();
    expect(() => findRow(rows, 'GET', '/api/posts/%E0')).toThrow('invalid');
  });

  it('refuses what is too large or can’t be read, and lives on', async () => {
    const cookie = await signUp('large@example.org');
    const send = async (body: string) => {
      const response = await call('POST', '/api/korvo/terms', { cookie }, body);
      return [response.status, await response.json()];
    };
    expect(await send(`"${'a'.repeat(33_000)}"`)).toEqual([413, { error: 'size' }]);
    expect(await send('{')).toEqual([400, { error: 'invalid' }]);
  });
});

it.each([
  ['/Ruv', 'id="bildserie"'],
  ['/sittra', 'Wer bestimmt'],
])('%s leads to a PDF that is there', async (path, content) => {
  const text = await (await call('GET', `${path}?lang=ar`)).text();
  expect(text).toContain(content);
  const pdf = /href="([^"]*\.pdf)"/.exec(text)?.[1];
  expect(existsSync(`public${pdf}`), pdf).toBe(true);
});

it.each([
  '/impressum',
  '/datenschutz',
  '/barrierefreiheit',
  '/ruv/grundlagen',
  '/systems',
  '/bib',
  '/website',
  '/docs',
  '/regeln',
  '/beitragen',
  '/entdecken/metamodell',
  '/downloads/android',
])('%s answers in the language of the link', async (path) => {
  const [turkish, arabic] = await Promise.all(['tr', 'ar'].map((lang) => call('GET', `${path}?lang=${lang}`)));
  expect([turkish!.status, arabic!.status]).toEqual([200, 200]);
  expect(await arabic!.text()).toMatch(/\p{Script=Arabic}{3}/u);
  expect(await turkish!.text()).not.toMatch(/\p{Script=Arabic}/u);
});

it('tells what is missing, and leaves files to the file server', async () => {
  const missing = await call('GET', '/api/korvo/nothing');
  expect([missing.status, await missing.json()]).toEqual([404, { error: 'notfound' }]);
  expect(await call('GET', '/nothing.png')).toBeUndefined();
});

it('leads other names of the workspace to its one address, where the browser keeps the projects', async () => {
  const other = await answer(new Request('http://localhost:5870/?board=7'));
  expect(other?.headers.get('location')).toBe(`${ORIGIN}/?board=7`);
});

/** Other web sites, which the catalogue describes. */
const FOREIGN = '../../src/content/websites/';

/** Every address of our site in the app's content. */
function ownAddresses(): string[] {
  const modules = import.meta.glob<object>('../../src/content/**/*.ts', { eager: true });
  const found = new Set<string>();
  const seen = new Set<unknown>();
  const collect = (value: unknown, field: string): void => {
    if (typeof value === 'string') {
      const isPath = /^(url|href|path|links?)$/.test(field) && /^\/(?!\/)/.test(value);
      if (isPath || value.startsWith(`${SITE_ORIGIN}/`)) found.add(value.replace(SITE_ORIGIN, ''));
    } else if (typeof value === 'object' && value && !seen.has(value)) {
      seen.add(value);
      for (const [key, entry] of Object.entries(value)) collect(entry, Array.isArray(value) ? field : key);
    }
  };
  for (const [file, module] of Object.entries(modules)) if (!file.startsWith(FOREIGN)) collect(module, '');
  return [...found];
}

it('has a page or a file for every address of the site in the content', async () => {
  const addresses = ownAddresses();
  expect(addresses.length).toBeGreaterThan(40);
  for (const address of addresses) {
    const path = address.split(/[?#]/)[0]!;
    const response = await call('GET', address);
    const isFile =
      existsSync(`public${path}`) || existsSync(`.${path}`) || builtPageOf(new URL(path, ORIGIN)) !== undefined;
    expect(response ? response.status < 400 : isFile, address).toBe(true);
    const [, anchor] = address.split('#');
    if (response && anchor) expect(await response.text(), address).toContain(`id="${anchor}"`);
  }
});

it.each([
  ['/elements/public-word-drift', 'Drift'],
  ['/elements/project-bib?item=sittra', 'Korvo Mirel'],
])('%s tells about the entry', async (path, content) => {
  const response = await call('GET', path);
  expect([response.status, await response.text()]).toEqual([200, expect.stringContaining(content)]);
  expect((await call('GET', '/elements/nothing')).status).toBe(404);
});
