import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { pageHistory } from '../../ui/overlay/history';
import { LineMessenger } from './line-messenger';

const ID = '11111111-aaaa-4aaa-8aaa-111111111111';

test.each([
  ['somebody else', 'leo'],
  ['the other side of the conversation', 'tom'],
])('nothing is sent once %s has signed in, and their own contacts are shown at once', async (_, next) => {
  let account = 'ada';
  const sent: unknown[] = [];
  const connectionFor = (viewer: string) => ({
    id: ID,
    status: 'accepted',
    direction: viewer === 'ada' ? 'outgoing' : 'incoming',
    peer: { displayName: viewer === 'ada' ? 'Tom' : 'Ada' },
    source: { elementId: 'tom' },
  });
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method, body } = {}) => {
    const { pathname, searchParams } = new URL(String(address));
    if (pathname.endsWith('/me')) return Response.json({ authenticated: true, id: account, termsAccepted: true });
    if (method === 'POST') {
      sent.push(body);
      return Response.json({ error: 'notfound' }, { status: 404 });
    }
    const connections = account === 'leo' ? [] : [connectionFor(account)];
    if (!searchParams.has('connection')) return Response.json({ connections, next: null });
    if (!connections[0]) return Response.json({ error: 'notfound' }, { status: 404 });
    const message = { id: 'm', body: 'Nur für uns', created_at: '2026-12-01T10:00:00Z', own: account === 'ada' };
    return Response.json({ connection: connections[0], messages: account === 'ada' ? [message] : [], more: false });
  });
  const { state, url } = pageHistory.current();
  pageHistory.replace(state, new URL(`?connection=${ID}`, url).href);
  show(<LineMessenger />);
  await expect.element(page.getByText('Nur für uns')).toBeVisible();
  await page.getByRole('textbox').fill('Bis morgen');
  account = next;
  await page.getByRole('button', { name: 'Senden' }).click();
  await expect.element(page.getByRole('alert')).toHaveTextContent(/ein anderes Konto angemeldet/);
  await expect.element(page.getByText('Nur für uns')).not.toBeInTheDocument();
  if (next === 'tom') await expect.element(page.getByRole('textbox')).toHaveValue('');
  else await expect.element(page.getByRole('textbox')).not.toBeInTheDocument();
  expect(sent).toEqual([]);
  pageHistory.replace(state, url);
});

test('a message that has arrived without an answer leaves the field, where more would be written to it', async () => {
  const connection = { id: ID, status: 'accepted', direction: 'outgoing', source: { elementId: 'tom' } };
  const messages: object[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method, body } = {}) => {
    if (String(address).endsWith('/me')) return Response.json({ authenticated: true, id: 'ada', termsAccepted: true });
    if (method !== 'POST') return Response.json({ connections: [connection], connection, messages, more: false });
    messages.push({ ...JSON.parse(String(body)), created_at: '2026-12-01T10:00:00Z', own: true });
    throw new TypeError('Failed to fetch');
  });
  const { state, url } = pageHistory.current();
  pageHistory.replace(state, new URL(`?connection=${ID}`, url).href);
  show(<LineMessenger />);
  const field = page.getByRole('textbox');
  await field.fill('Bis morgen');
  await page.getByRole('button', { name: 'Senden' }).click();
  await expect.element(page.getByRole('alert')).toBeVisible();
  await expect.element(field).toHaveValue('Bis morgen');
  window.dispatchEvent(new Event('focus'));
  await expect.element(page.getByRole('listitem').filter({ hasText: 'Bis morgen' })).toBeVisible();
  await expect.element(field).toHaveValue('');
  pageHistory.replace(state, url);
});

const press = (name: string) => page.getByRole('button', { name }).click();

async function write() {
  await page.getByRole('textbox').fill('Bis morgen');
  await press('Senden');
}

async function blockWithoutAnswer() {
  await press('Blockieren');
  await expect.element(page.getByRole('alert')).toHaveTextContent(/antwortet gerade nicht/);
  window.dispatchEvent(new Event('focus'));
}

test.each([
  ['writes to somebody who has just blocked them', write],
  ['blocks somebody, and gets no answer to that,', blockWithoutAnswer],
])('whoever %s reads that the chat has ended', async (_, act) => {
  const connection = { id: ID, status: 'accepted', direction: 'outgoing', source: { elementId: 'tom' } };
  let isBlocked = false;
  vi.spyOn(window, 'confirm').mockReturnValue(true);
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method } = {}) => {
    const { pathname, searchParams } = new URL(String(address));
    if (pathname.endsWith('/me')) return Response.json({ authenticated: true, id: 'ada', termsAccepted: true });
    isBlocked ||= method === 'POST';
    if (method === 'POST' && act === blockWithoutAnswer) throw new TypeError('Failed to fetch');
    if (isBlocked && (method === 'POST' || searchParams.has('connection'))) {
      return Response.json({ error: 'notfound' }, { status: 404 });
    }
    return Response.json({ connections: isBlocked ? [] : [connection], connection, messages: [], more: false });
  });
  const { state, url } = pageHistory.current();
  pageHistory.replace(state, new URL(`?connection=${ID}`, url).href);
  show(<LineMessenger />);
  await act();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Diesen Chat gibt es nicht mehr.');
  pageHistory.replace(state, url);
});
