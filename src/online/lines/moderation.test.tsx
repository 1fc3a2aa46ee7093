import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { BlockedAuthorsList, LineReportForm } from './moderation';

test('what one account complains about is neither sent nor shown under another', async () => {
  let id = 'ada';
  const sent: string[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method, body } = {}) => {
    if (method === 'POST') sent.push(String(body));
    return Response.json(String(address).endsWith('/me') ? { authenticated: true, id, termsAccepted: true } : {});
  });
  show(<LineReportForm reference={{ elementId: 'garden' }} authenticated signInHref="" />);
  await page.getByText('Melden', { exact: true }).click();
  const field = page.getByRole('textbox');
  const send = page.getByRole('button', { name: 'Meldung senden' });
  await field.fill('Von Ada');
  id = 'tom';
  await send.click();
  await expect.element(page.getByText(/ein anderes Konto angemeldet/)).toBeVisible();
  await expect.element(field).toHaveValue('');
  expect(sent).toEqual([]);

  id = 'ada';
  window.dispatchEvent(new Event('focus'));
  await expect.element(field).toHaveValue('Von Ada');
  await send.click();
  await expect.element(page.getByText('Die Meldung ist angekommen.')).toBeVisible();
  expect(sent).toEqual([JSON.stringify({ elementId: 'garden', reason: 'other', details: 'Von Ada' })]);
});

test('nobody is unblocked under an account that has signed in meanwhile', async () => {
  let id = 'ada';
  const changes: string[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method = 'GET' } = {}) => {
    if (String(address).endsWith('/me')) return Response.json({ authenticated: true, id });
    if (method !== 'GET') changes.push(method);
    return Response.json({ blocks: [{ elementId: 'tom', title: 'Tom' }] });
  });
  show(<BlockedAuthorsList onUnblocked={() => {}} />);
  await page.getByText('Blockierte Personen').click();
  await expect.element(page.getByText('Tom')).toBeVisible();
  id = 'tom';
  await page.getByRole('button', { name: 'Freigeben' }).click();
  await expect.element(page.getByText(/ein anderes Konto angemeldet/)).toBeVisible();
  expect(changes).toEqual([]);
});
