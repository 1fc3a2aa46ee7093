import { existsSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { answer } from './site';

const ORIGIN = 'http://127.0.0.1:5870';

async function call(method: string, path: string, headers: Record<string, string> = {}, body?: URLSearchParams) {
  return (await answer(new Request(ORIGIN + path, { method, headers, body })))!;
}

describe('signing in', () => {
  it('returns to a path of this site and to nowhere else', async () => {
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
      const response = await call('POST', `/signin-with-chatgpt?return_to=${encodeURIComponent(wanted)}`);
      expect(response.headers.get('location'), wanted).toBe(ORIGIN + reached);
    }
  });

  it('carries the person from signed out to a profile and back', async () => {
    const me = async (cookie: string) => (await call('GET', '/api/korvo/me', { cookie })).json();
    expect(await me('')).toEqual({ authenticated: false, termsAccepted: false });

    const signedIn = await call('POST', '/signin-with-chatgpt');
    const cookie = signedIn.headers.get('set-cookie')!.split(';')[0]!;
    expect(await me(cookie)).toEqual({ authenticated: true, termsAccepted: false });

    await call('POST', '/konto', { cookie }, new URLSearchParams({ name: ' <b>Ada</b> ' }));
    expect(await me(cookie)).toMatchObject({ profile: { name: '<b>Ada</b>' } });
    expect(await (await call('GET', '/konto', { cookie })).text()).not.toContain('<b>Ada');

    await call('POST', '/signout', { cookie });
    expect(await me(cookie)).toMatchObject({ authenticated: false });
  });

  it('takes nothing from pages of other sites', async () => {
    expect((await call('POST', '/konto', { origin: 'https://evil.example' })).status).toBe(403);
  });
});

it('leads from the own element back into the workspace, and to no other site', async () => {
  const linksFor = async (wanted: string) => {
    const text = await (await call('GET', `/mein-element?lang=tr&back_to=${encodeURIComponent(wanted)}`)).text();
    return [...text.matchAll(/href="([^"]*)"/g)].map(([, link]) => link);
  };
  expect(await linksFor('/plexa/app?map=home')).toEqual(['/plexa/app?map=home&#38;lang=tr']);
  expect(await linksFor('https://evil.example/plexa/app')).toEqual(['/plexa/app']);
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

it('tells what is missing, and leaves files to the file server', async () => {
  const missing = await call('GET', '/api/korvo/nothing');
  expect([missing.status, await missing.json()]).toEqual([404, { error: 'notfound' }]);
  expect(await call('GET', '/nothing.png')).toBeUndefined();
});

it('leads other names of the workspace to its one address, where the browser keeps the projects', async () => {
  expect((await call('GET', '/plexa/app?board=7&lang=tr')).headers.get('location')).toBe('/?board=7&lang=tr');
  const other = await answer(new Request('http://localhost:5870/?board=7'));
  expect(other?.headers.get('location')).toBe(`${ORIGIN}/?board=7`);
});
