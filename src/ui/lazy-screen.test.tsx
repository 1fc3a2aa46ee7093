import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../testing/show';
import { lazyScreen } from './lazy-screen';

test('a screen that doesn’t arrive says so in its place and comes when asked again', async () => {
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

test('a screen that was fetched ahead is there at once', async () => {
  const Reader = lazyScreen(async () => () => <h1>Buch</h1>);
  Reader.prepare();
  await new Promise((resolve) => setTimeout(resolve));
  expect(show(<Reader />).place.textContent).toBe('Buch');
});
