import { randomBytes } from 'node:crypto';
import { cpSync, readdirSync, rmSync } from 'node:fs';
import { join, relative } from 'node:path';
import { expect, test } from '@playwright/test';
import { untilStored, withoutHomepage } from '../stored-projects.ts';

/** Even compressed it's too large for the browser's database itself: each such value has a file of its own. */
function largeProject(title: string) {
  const nodes = Array.from({ length: 50 }, (_, at) => {
    return { id: `n${at}`, label: `${title} ${at}`, notes: randomBytes(3000).toString('base64') };
  });
  const buffer = Buffer.from(JSON.stringify({ title, nodes, relations: [] }));
  return { name: `${title}.json`, mimeType: 'application/json', buffer };
}

test.skip(
  ({ browserName }) => browserName !== 'chromium',
  'Others keep large records where this finds no file of theirs',
);

test('when the browser has lost the file of a project, it is named, and the others open', async ({
  playwright,
  launchOptions,
  baseURL,
  viewport,
  locale,
}) => {
  const open = async (profile: string) => {
    const options = { ...launchOptions, baseURL, viewport, locale };
    const context = await playwright.chromium.launchPersistentContext(profile, options);
    await withoutHomepage(context);
    const page = context.pages()[0]!;
    await page.goto('/');
    return page;
  };
  const whole = test.info().outputPath('whole');
  const page = await open(whole);
  for (const title of ['Haus', 'Garten']) {
    await page.locator('input[type=file]').first().setInputFiles(largeProject(title));
    await untilStored(page, `${title} 49`);
  }
  await page.context().close();

  const files = readdirSync(whole, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && entry.parentPath.includes('.indexeddb.blob'))
    .map(({ parentPath, name }) => relative(whole, join(parentPath, name)));
  const lost: (string | undefined)[] = [];
  for (const [at, file] of files.entries()) {
    const profile = test.info().outputPath(`without-${at}`);
    cpSync(whole, profile, { recursive: true });
    rmSync(join(profile, file));
    const next = await open(profile);
    const notice = next.getByText('Nicht alle Projekte lassen sich öffnen');
    lost.push(/Haus|Garten/.exec(await notice.innerText())?.[0]);
    await next.getByRole('button', { name: 'Ebenen', exact: true }).click();
    await next.getByRole('button', { name: 'Projekte' }).click();
    const others = [await next.getByLabel('Geöffnet').inputValue(), ...(await next.locator('.k-row').allInnerTexts())];
    expect(others.join().match(/Haus|Garten/g)).toEqual([lost.at(-1) === 'Haus' ? 'Garten' : 'Haus']);
    await next.context().close();
  }
  expect(lost.sort()).toEqual(['Garten', 'Haus']);
});
