import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import '../../ui/styles/index.css';
import { installAndroid } from '../../../platform/android/stand-in';
import { boardOf } from '../../testing/boards';
import { startAt } from '../../testing/history-steps';
import { studioFor } from '../../testing/studio-for';
import { StandardOrderLayer } from './standard-order-layer';

test('the list of apps takes apps of the device, each once', async () => {
  window.__PLEXA_ANDROID__ = true;
  installAndroid();
  await startAt();
  const { show, getRoot } = studioFor(boardOf('home', []));
  const others = {
    onOrder: vi.fn(),
    onOpen: vi.fn(),
    onMagazine: vi.fn(),
    onMessenger: vi.fn(),
    onCatalogue: vi.fn(),
    onClose: vi.fn(),
    pickFiles: vi.fn(),
  };
  show(({ rootBoard, ...props }) => (
    <StandardOrderLayer {...props} {...others} root={rootBoard} order="apps" tone="light" />
  ));
  await page.getByRole('button', { name: 'Apps wählen' }).first().click();
  const app = page.getByRole('button', { name: /^In Order einsetzen: / }).first();
  const name = (await app.element()).textContent;
  await app.click();
  await expect.element(page.getByRole('button', { name: `Bereits in Order: ${name}` })).toBeDisabled();
  await page.getByRole('button', { name: 'Schließen' }).click();
  await expect.element(page.getByRole('dialog', { name: 'Apps' }).getByText(name, { exact: true })).toBeVisible();
  expect(getRoot().nodes).toHaveLength(1);
  delete window.KorvoNative;
  delete window.__PLEXA_ANDROID__;
});
