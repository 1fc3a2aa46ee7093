import { mkdtempSync } from 'node:fs';
import { join } from 'node:path';
import { beforeAll, inject, vi } from 'vitest';
import { TERMS_VERSION } from '../../src/content/settings';
import { answer } from './site';

export const ORIGIN = 'http://127.0.0.1:5870';

/** The smallest picture. */
export const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/** Gives the tests of a file a database of their own, and returns its folder. */
export function prepareTestData(): string {
  const data = mkdtempSync(join(inject('databases'), 'korvo-data-'));
  beforeAll(() => void vi.stubEnv('KORVO_DATA', data));
  return data;
}

export async function call(
  method: string,
  path: string,
  headers: Record<string, string> = {},
  body?: URLSearchParams | FormData | string,
) {
  return (await answer(new Request(ORIGIN + path, { method, headers, body })))!;
}

export const PASSWORD = 'correct horse battery';

export const sendForm = (fields: Record<string, string>, path = '/signin-with-chatgpt') =>
  call('POST', path, {}, new URLSearchParams({ password: PASSWORD, ...fields }));

export const cookieOf = (response: Response) => response.headers.get('set-cookie')!.split(';')[0]!;

/** Creates an account and returns its session. */
export const signUp = async (email: string) => cookieOf(await sendForm({ email, create: '1' }));

export const TERMS = { accept: true, age16: true, version: TERMS_VERSION };

/** The session of a new account that may write to others. */
export async function signUpAuthor(name: string) {
  const cookie = await signUp(`${name}@example.org`);
  await call('POST', '/konto', { cookie }, new URLSearchParams({ name }));
  await call('POST', '/api/korvo/terms', { cookie }, JSON.stringify(TERMS));
  return cookie;
}
