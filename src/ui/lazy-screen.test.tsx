import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../testing/show';
import { lazyScreen } from './lazy-screen';
import { requestBack } from './overlay/layers';

beforeEach(() => {
  const request = vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  return () => request.mockRestore();
});

test('a screen that can’t be loaded shows an error in its place and can be tried again', async () => {
  let attempts = 0;
  const Reader = lazyScreen(async () => {
    if (attempts++ === 0) throw new TypeError('Failed to fetch');
    return ({ title }: { title: string }) => <h1>{title}</h1>;
  });
  show(
    <>
      <p>Nachbar</p>
      <Reader title="Buch" />
    </>,
  );
  await expect.element(page.getByRole('alert')).toBeVisible();
  await page.getByRole('button', { name: 'Erneut versuchen' }).click();
  await expect.element(page.getByRole('heading', { name: 'Buch' })).toBeVisible();
  await expect.element(page.getByText('Nachbar')).toBeVisible();
});

test('a screen that can’t be loaded is tried again when the connection is back, or can be closed', async () => {
  let canLoad = false;
  const Reader = lazyScreen(async () => {
    if (!canLoad) throw new TypeError('Failed to fetch');
    return () => <h1>Buch</h1>;
  });
  const onClose = vi.fn();
  show(<Reader onClose={onClose} />);
  await page.getByRole('button', { name: 'Schließen' }).click();
  expect(onClose).toHaveBeenCalledOnce();
  canLoad = true;
  window.dispatchEvent(new Event('online'));
  await expect.element(page.getByRole('heading', { name: 'Buch' })).toBeVisible();
});

test('a step back closes a screen that is still loading, and not what lies below it', async () => {
  const Reader = lazyScreen(() => new Promise<() => null>(() => {}));
  const onClose = vi.fn();
  show(<Reader onClose={onClose} />);
  expect(requestBack()).toBe(true);
  expect(onClose).toHaveBeenCalledOnce();
});

test('a preloaded screen renders at once', async () => {
  const load = vi.fn(async () => () => <h1>Buch</h1>);
  const Reader = lazyScreen(load);
  Reader.prepare();
  await vi.waitFor(() => expect(load).toHaveResolved());
  expect(show(<Reader />).place.textContent).toBe('Buch');
});
