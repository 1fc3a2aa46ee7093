import { expect, test } from '@playwright/test';
import { button, isSaved, pickFiles } from './steps.ts';
import { withoutHomepage } from './stored-projects.ts';

/** What the browser refuses once, with which error, and what the page says then. */
const FAULTS = [
  ['IDBObjectStore', 'add', 'QuotaExceededError', /Deine letzten Änderungen sind nicht gespeichert/],
  ['Blob', 'arrayBuffer', 'NotReadableError', /Die Datei lässt sich nicht lesen/],
  ['Storage', 'setItem', 'QuotaExceededError', /Hochgeladen · setItem/],
] as const;

test('what the browser refuses once is told as it is, and works the next time', async ({ page, context }) => {
  await withoutHomepage(context);
  await page.goto('/?lang=de&map=upload-documents');
  const upload = (name: string) =>
    pickFiles(button(page, 'Dateien hochladen'), { name: `${name}.txt`, mimeType: '', buffer: Buffer.from(name) });
  const document = (name: string) => page.getByRole('button', { name });
  await expect(page.getByText('Noch keine Dateien')).toBeVisible();
  // A worker writes the new project, and would write the first file with it.
  await isSaved(page);
  for (const [owner, method, error, said] of FAULTS) {
    await page.evaluate(
      ([owner, method, error]) => {
        const { prototype } = Reflect.get(window, owner);
        const works = Reflect.get(prototype, method);
        const refuse = () => {
          Reflect.set(prototype, method, works);
          throw new DOMException('', error);
        };
        Reflect.set(prototype, method, refuse);
      },
      [owner, method, error] as const,
    );
    await upload(method);
    await expect(page.locator('.notice-line')).toHaveText(said);
    await upload(`${method} again`);
    await expect(document(`${method} again`)).toBeVisible();
  }
  await isSaved(page);
  await page.reload();
  for (const name of ['add', 'add again', 'arrayBuffer again', 'setItem', 'setItem again']) {
    await expect(document(name).first()).toBeVisible();
  }
});
