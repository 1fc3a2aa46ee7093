import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { ElementReplies } from './element-comments';

const element = { id: 'a?b/c:d', title: 'Stuhl', body: '', source: '' };
const reply = (body: string) => ({ id: body, name: 'Ada', body, is_owner: true, public_id: 'ada' });
const account = { authenticated: true, profile: { name: 'Ada' }, termsAccepted: true };

test('a slow answer never hides a newer one, and a refused reply stays in its field', async () => {
  const loads: ((bodies: string[]) => void)[] = [];
  const addresses: string[] = [];
  let isOffline = false;
  let isRefusing = true;
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method = 'GET', signal } = {}) => {
    if (isOffline) throw new TypeError('Failed to fetch');
    const { pathname } = new URL(String(address));
    if (pathname.endsWith('/me')) return Response.json(account);
    addresses.push(`${method} ${pathname}`);
    if (method === 'POST') return isRefusing ? Response.json({ error: 'rate' }, { status: 429 }) : Response.json({});
    const bodies = await new Promise<string[]>((resolve, reject) => {
      loads.push(resolve);
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
    return Response.json({ replies: bodies.map(reply) });
  });
  show(<ElementReplies element={element} />);
  const field = page.getByRole('textbox');
  await field.fill('Neu');
  isOffline = true;
  await page.getByRole('button', { name: 'Kommentieren' }).click();
  // Once, though the session can't be loaded either.
  await expect.element(page.getByRole('alert')).toHaveTextContent(/Prüfe die Verbindung/);
  isOffline = false;
  await page.getByRole('button', { name: 'Kommentieren' }).click();
  await expect.element(page.getByText(/zu viele Versuche/)).toBeVisible();
  // Beside what was pressed, since many replies may stand above.
  expect(
    page
      .getByText(/zu viele Versuche/)
      .element()
      .closest('form'),
  ).not.toBeNull();
  await expect.element(field).toHaveValue('Neu');

  isRefusing = false;
  await page.getByRole('button', { name: 'Kommentieren' }).click();
  await vi.waitFor(() => expect(loads).toHaveLength(2));
  loads[1]!(['Alt', 'Neu']);
  loads[0]!(['Alt']);
  await expect.element(page.getByRole('article').nth(1)).toHaveTextContent('Neu');
  await expect.element(field).toHaveValue('');
  expect(addresses[0]).toBe('GET /api/korvo/elements/a%3Fb%2Fc:d');
  expect(addresses[1]).toBe('POST /api/korvo/reply/element:a%3Fb%2Fc:d');
});

test('what one account has written is neither sent nor shown under another', async () => {
  let id = 'ada';
  let profile: typeof account.profile | undefined = account.profile;
  const sent: unknown[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method, body } = {}) => {
    if (String(address).endsWith('/me')) return Response.json({ ...account, id, profile });
    if (method === 'POST') sent.push(body);
    return Response.json({ replies: [] });
  });
  show(<ElementReplies element={element} />);
  const field = page.getByRole('textbox');
  await field.fill('Von Ada');
  id = 'tom';
  await page.getByRole('button', { name: 'Kommentieren' }).click();
  await expect.element(page.getByText(/ein anderes Konto angemeldet/)).toBeVisible();
  await expect.element(field).toHaveValue('');
  expect(sent).toEqual([]);
  // Also when that account may not write yet.
  profile = undefined;
  window.dispatchEvent(new Event('focus'));
  await expect.element(page.getByText(/brauchst du ein öffentliches Profil/)).toBeVisible();
  await expect.element(page.getByText(/ein anderes Konto angemeldet/)).toBeVisible();
  ({ profile } = account);
  id = 'ada';
  window.dispatchEvent(new Event('focus'));
  await expect.element(field).toHaveValue('Von Ada');
});

test('the same words have an id of their own each time, but keep it while no answer comes', async () => {
  const sent: { id: string }[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method, body } = {}) => {
    if (String(address).endsWith('/me')) return Response.json(account);
    if (method !== 'POST') return Response.json({ replies: [] });
    sent.push(JSON.parse(String(body)));
    if (sent.length === 1) throw new TypeError('Failed to fetch');
    return Response.json({});
  });
  show(<ElementReplies element={{ ...element, id: 'echo' }} />);
  const field = page.getByRole('textbox');
  const send = page.getByRole('button', { name: 'Kommentieren' });
  await field.fill('Ja');
  await send.click();
  await expect.element(page.getByRole('alert')).toBeVisible();
  await send.click();
  await expect.element(field).toHaveValue('');
  await field.fill('Ja');
  await send.click();
  await expect.element(field).toHaveValue('');
  const [lost, again, next] = sent;
  expect(again).toEqual({ id: lost!.id, body: 'Ja' });
  expect(next!.id).not.toBe(lost!.id);
});

test('older comments come when one asks for them, and stay when the list is loaded again', async () => {
  const all = ['5', '4', '3', '2', '1'].map(reply);
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method } = {}) => {
    const { pathname, searchParams } = new URL(String(address));
    if (pathname.endsWith('/me')) return Response.json(account);
    if (method === 'DELETE') return Response.json({ removed: all.pop() });
    const most = Number(searchParams.get('most') ?? 3);
    return Response.json({ replies: all.slice(0, most), more: all.length > most });
  });
  show(<ElementReplies element={element} />);
  const articles = page.getByRole('article');
  await expect.element(articles.nth(2)).toHaveTextContent('3');
  expect(articles.elements()).toHaveLength(3);
  const older = page.getByRole('button', { name: 'Ältere Kommentare' });
  await older.click();
  await expect.element(articles.nth(4)).toHaveTextContent('1');
  await expect.element(older).not.toBeInTheDocument();
  const confirm = vi.spyOn(window, 'confirm').mockReturnValueOnce(false).mockReturnValue(true);
  await articles.nth(4).getByRole('button', { name: 'Löschen' }).click();
  expect(all).toHaveLength(5);
  await articles.nth(4).getByRole('button', { name: 'Löschen' }).click();
  expect(confirm).toHaveBeenCalledTimes(2);
  await expect.element(articles.nth(4)).not.toBeInTheDocument();
  expect(articles.elements()).toHaveLength(4);
});

test('that a comment has arrived is no longer said once it is deleted', async () => {
  const all = ['Alt'].map(reply);
  vi.spyOn(window, 'confirm').mockReturnValue(true);
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method } = {}) => {
    if (String(address).endsWith('/me')) return Response.json(account);
    if (method === 'DELETE') return Response.json({ removed: all.pop() });
    if (method === 'POST') all.push(reply('Neu'));
    return Response.json({ replies: all });
  });
  show(<ElementReplies element={element} />);
  await page.getByRole('textbox').fill('Neu');
  await page.getByRole('button', { name: 'Kommentieren' }).click();
  const status = page.getByRole('status');
  await expect.element(status).toHaveTextContent('Der Kommentar ist angekommen.');
  await page.getByRole('article').nth(1).getByRole('button', { name: 'Löschen' }).click();
  await expect.element(page.getByRole('article').nth(1)).not.toBeInTheDocument();
  await expect.element(status).toBeEmptyDOMElement();
});

test('a comment that has arrived without an answer is no longer in the field once it is shown', async () => {
  const all: object[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method, body } = {}) => {
    if (String(address).endsWith('/me')) return Response.json(account);
    if (method !== 'POST') return Response.json({ replies: all });
    all.push({ ...reply('Neu'), id: JSON.parse(String(body)).id });
    throw new TypeError('Failed to fetch');
  });
  const replies = () => <ElementReplies element={{ ...element, id: 'lost' }} />;
  const { update } = show(replies());
  const field = page.getByRole('textbox');
  await field.fill('Neu');
  await page.getByRole('button', { name: 'Kommentieren' }).click();
  await expect.element(page.getByRole('alert')).toBeVisible();
  await expect.element(field).toHaveValue('Neu');
  update(undefined);
  update(replies());
  await expect.element(page.getByRole('article')).toHaveTextContent('Neu');
  await expect.element(field).toHaveValue('');
});

test('whoever was asked to sign in is no longer asked once they have', async () => {
  let authenticated = true;
  vi.spyOn(window, 'fetch').mockImplementation(async (address) => {
    if (!String(address).endsWith('/me')) return Response.json({ replies: [] });
    return Response.json(authenticated ? { ...account, id: 'ada' } : { authenticated });
  });
  show(<ElementReplies element={{ ...element, id: 'ended' }} />);
  const field = page.getByRole('textbox');
  await field.fill('Neu');
  authenticated = false;
  await page.getByRole('button', { name: 'Kommentieren' }).click();
  const request = page.getByText('Melde dich an, um weiterzumachen.');
  await expect.element(request).toBeVisible();
  authenticated = true;
  window.dispatchEvent(new Event('focus'));
  await expect.element(field).toHaveValue('Neu');
  await expect.element(request).not.toBeInTheDocument();
});
