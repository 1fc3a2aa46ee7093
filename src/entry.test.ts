import { readFile } from 'node:fs/promises';
import { expect, test } from 'vitest';
import { APP_VERSION } from './content/settings';

test('page and package have the same release number as the app', async () => {
  const page = await readFile('index.html', 'utf8');
  const { version } = JSON.parse(await readFile('package.json', 'utf8'));
  const [, release] = /name="ruv-release" content="([^"]+)"/.exec(page) ?? [];
  expect([version, release]).toEqual([APP_VERSION.version, APP_VERSION.version]);
  expect(page).toContain(`<title>Korvo Ruv ${APP_VERSION.version}</title>`);
});
