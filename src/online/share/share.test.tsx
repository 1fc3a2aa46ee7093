import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { ElementPackageFile } from '../../model/packages/package-file';
import { show } from '../../testing/show';
import { EditorShareDialog } from './editor-share-dialog';

const TOKEN = 'korvo_editor_share_session_v1';

const workOf = (body: string): ElementPackageFile => ({
  format: 'korvo-element',
  version: 1,
  root: 'a',
  items: [{ id: 'a', parent: null, title: 'Balkon', body, folder: true, kind: 'text', color: '#ffffff', line: [] }],
  assets: [],
});

/** What the server answers, by operation. Each call takes the next answer; the last one stays. */
type Answers = Record<string, object[]>;

function serve(answers: Answers) {
  const calls: { operation: string; headers: Headers }[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { headers } = {}) => {
    const operation = String(address).split('/').at(-1)!;
    calls.push({ operation, headers: new Headers(headers) });
    const given = answers[operation]!;
    const answer = given.length > 1 ? given.shift()! : given[0]!;
    return Response.json(answer, { status: 'error' in answer ? 400 : 200 });
  });
  return calls;
}

const open = (body = '') =>
  show(<EditorShareDialog element={workOf(body)} email="" onEmail={() => {}} onClose={() => {}} />);
const linkField = () => page.getByRole('textbox', { name: 'Öffentlicher Link' });

beforeEach(() => sessionStorage.clear());
afterEach(() => void vi.useRealTimers());

test('a work that is too large is never sent', async () => {
  const calls = serve({});
  open('ä'.repeat(6_291_456));
  await expect.element(page.getByText(/höchstens 12 MB/)).toBeVisible();
  expect(calls).toEqual([]);
});

test('an expired token is forgotten, and the person can sign in', async () => {
  sessionStorage.setItem(TOKEN, 'old');
  serve({ session: [{ authenticated: false, mail: true }], publish: [{ error: 'identity' }] });
  open();
  await expect.element(page.getByLabelText('E-Mail')).toBeVisible();
  expect(sessionStorage.getItem(TOKEN)).toBeNull();
  expect(page.getByRole('status').elements()).toEqual([]);
});

test('whoever has signed in since ends the access of the person before, and doesn’t see their address', async () => {
  const onEmail = vi.fn();
  serve({
    session: [
      { authenticated: false, mail: true },
      { authenticated: true, mail: true },
    ],
    login: [{ token: 'ada' }],
    publish: [{ path: '/e/x' }],
  });
  const dialog = (
    <EditorShareDialog element={workOf('')} email="ada@example.org" onEmail={onEmail} onClose={() => {}} />
  );
  const { update } = show(dialog);
  await page.getByLabelText('Passwort').fill('zwölf Zeichen lang');
  await page.getByRole('button', { name: 'Anmelden' }).click();
  await expect.element(linkField()).toBeVisible();
  expect([onEmail.mock.lastCall, sessionStorage.getItem(TOKEN)]).toEqual([[''], 'ada']);
  update(null);
  update(dialog);
  await expect.element(linkField()).toBeVisible();
  expect(sessionStorage.getItem(TOKEN)).toBeNull();
});

test('an approval publishes the work, also when the server was away for a while', async () => {
  const calls = serve({
    session: [{ authenticated: false, mail: false }],
    approval: [{ error: 'unavailable' }, { approved: true }],
    publish: [{ path: '/e/x' }],
  });
  open();
  const link = page.getByRole('link', { name: /Im Browser/ });
  await expect.element(link).toBeVisible();
  link.element().addEventListener('click', (event) => event.preventDefault());
  await link.click();
  await expect.element(page.getByText(/^[\dA-F]{6}$/)).toBeVisible();
  await expect.element(linkField()).toHaveValue(`${location.origin}/e/x`);
  const sent = calls.find(({ operation }) => operation === 'publish')!;
  expect(sent.headers.get('x-korvo-share-verifier')).toMatch(/^[\da-f]{64}$/);
  expect(sessionStorage.getItem(TOKEN)).toBeNull();
});

test.each(['@evil.example/x', '//evil.example', 'https://evil.example'])('the path %s is no link', async (path) => {
  serve({ session: [{ authenticated: true, mail: true }], publish: [{ path }] });
  open();
  await expect.element(page.getByText(/antwortet gerade nicht/)).toBeVisible();
  expect(linkField().elements()).toEqual([]);
});

test('whoever is signed in publishes by one more press when the server has not answered', async () => {
  serve({ session: [{ authenticated: true, mail: true }], publish: [{ error: 'unavailable' }, { path: '/e/x' }] });
  open();
  await page.getByRole('button', { name: 'Veröffentlichen' }).click();
  await expect.element(linkField()).toHaveValue(`${location.origin}/e/x`);
});

test('before publishing, people see which parts are in the work, but not on its page', async () => {
  const calls = serve({ session: [{ authenticated: false, mail: true }] });
  const { items, ...work } = workOf('');
  const part = (id: string, body = '') => ({ ...items[0]!, id, parent: 'a', title: id, body, folder: false });
  const element = { ...work, items: [{ ...items[0]!, line: ['Anfang'] }, part('Anfang'), part('Text', 'Gestrichen')] };
  show(<EditorShareDialog element={element} email="" onEmail={() => {}} onClose={() => {}} />);
  await expect.element(page.getByRole('listitem')).toHaveTextContent(/^Gestrichen$/);
  expect(calls).toEqual([]);
  await page.getByRole('button', { name: 'Veröffentlichen' }).click();
  await expect.element(page.getByLabelText('E-Mail')).toBeVisible();
});
