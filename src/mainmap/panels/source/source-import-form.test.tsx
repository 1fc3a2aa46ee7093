import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { WebsiteReading } from '../../../model/public-map/website-reading';
import { saveSourceTopics } from '../../../shell/catalogue/source-topics';
import { show } from '../../../testing/show';
import { FooterPlace } from '../panel-footer';
import { SourceImportForm } from './source-import-form';

const PAGE = 'https://garten.example/';
const HTML = `<title>Beete</title><meta name="description" content="Vier Schichten">
  <meta property="og:video" content="/film.mp4"><a href="/plan.pdf">Plan</a>`;

beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

/** The page answers when `answer` is called. */
function holdPage() {
  const waiting: (() => void)[] = [];
  const fetcher = vi.spyOn(window, 'fetch').mockImplementation(
    () =>
      new Promise((resolve) => {
        waiting.push(() => resolve(new Response(HTML, { headers: { 'content-type': 'text/html' } })));
      }),
  );
  onTestFinished(() => fetcher.mockRestore());
  return { answer: () => waiting.shift()!() };
}

function open(onCreate: (reading: WebsiteReading, priority: string) => boolean = () => true) {
  const foot = document.body.appendChild(document.createElement('footer'));
  onTestFinished(() => foot.remove());
  show(
    <FooterPlace value={foot}>
      <SourceImportForm initialURL={PAGE} onCreate={onCreate} />
    </FooterPlace>,
  );
  return { preview: () => page.getByRole('button', { name: 'Vorschau prüfen' }) };
}

test('an answer that comes after another address was typed is dropped', async () => {
  const { answer } = holdPage();
  const { preview } = open();
  await preview().click();
  await expect.element(page.getByRole('button', { name: 'Wird geladen …' })).toBeDisabled();
  await page.getByRole('textbox').fill('https://anders.example/');
  await expect.element(preview()).toBeEnabled();
  answer();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(page.getByLabelText('Name').query()).toBeNull();
});

test('what the person says and leaves out is handed on, with the topics that they chose for the site', async () => {
  const { answer } = holdPage();
  const create = vi.fn();
  saveSourceTopics(PAGE, ['Garten']);
  const { preview } = open(create);
  await preview().click();
  answer();
  await page.getByLabelText('Name').fill('Mein Beet');
  await page.getByLabelText('Priorität').fill('Im März');
  await page.getByRole('button', { name: 'VIDEO · Beete' }).click();
  await page.getByRole('button', { name: 'Übernehmen' }).click();
  expect(create).toHaveBeenCalledWith(
    expect.objectContaining({
      title: 'Mein Beet',
      description: 'Vier Schichten',
      tags: ['Garten'],
      parts: [expect.objectContaining({ title: 'Plan' })],
    }),
    'Im März',
  );

  // Read again, the page has all its parts; the person's own words stay.
  await preview().click();
  answer();
  await expect.element(page.getByRole('button', { name: 'VIDEO · Beete' })).toHaveAttribute('aria-pressed', 'true');
  await expect.element(page.getByLabelText('Priorität')).toHaveValue('Im März');
});
