/*
 * Renders the view with a project built in memory, clicks through it by role and label, and checks
 * what stands on the page. Each project grows step by step: a save returns a new root and a ref,
 * the next save takes that root, and the ref links the new entry to its parent. The finished root
 * goes to studioFor, whose getRoot gives the state after the clicks.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import '../../ui/styles/index.css';
import type { BoardDocument } from '../../model/board/types';
import { createSourceOriginal, saveSourceOrder } from '../../model/sources/save-source-order';
import { listSourceOrders } from '../../model/sources/source-orders';
import { boardOf } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import { SourceOrderView } from './source-order-view';

test('a topic is removed where one reads it, with a way back', async () => {
  // The queries below look for German labels, so the language is set before anything renders.
  document.documentElement.lang = 'de';
  const { root } = saveSourceOrder(boardOf('root', []), { data: { kind: 'topic' }, title: 'Hafen' });
  const studio = studioFor(root);
  studio.show(({ rootBoard, ...project }) => <SourceOrderView {...project} root={rootBoard} />);
  await page.getByRole('button', { name: 'Hafen' }).click();
  await page.getByRole('button', { name: 'Entfernen' }).click();
  await expect.element(page.getByRole('heading', { name: 'Themen' })).toBeVisible();
  // The heading only proves that the view moved on; this looks at the project itself.
  expect(listSourceOrders(studio.getRoot())).toEqual([]);
  await page.getByRole('button', { name: 'Rückgängig' }).click();
  await expect.element(page.getByRole('button', { name: 'Hafen' })).toBeVisible();
});

const EVENT = {
  data: { kind: 'event', end: '', participant: 'Stadt', context: '', level: '', direction: 'open', effect: '' },
  title: 'Umbau',
  body: 'Die Mole wird höher.',
} as const;

test('what was in a removed topic stays among the sources, and can be corrected', async () => {
  document.documentElement.lang = 'de';
  const topic = saveSourceOrder(boardOf('root', []), { data: { kind: 'topic' }, title: 'Hafen' });
  // The event is saved into the topic's root, so that the parent it names exists there.
  const { root } = saveSourceOrder(topic.root, { ...EVENT, parent: topic.ref });
  const studio = studioFor(root);
  studio.show(({ rootBoard, ...project }) => <SourceOrderView {...project} root={rootBoard} />);
  await page.getByRole('button', { name: 'Hafen' }).click();
  await page.getByRole('button', { name: 'Entfernen' }).click();
  // With its topic gone, the event is offered in the uppermost list, where otherwise topics stand.
  await page.getByRole('button', { name: 'Umbau' }).click();
  await page.getByRole('button', { name: 'Bearbeiten' }).click();
  await page.getByLabelText('Titel').fill('Ausbau');
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect.element(page.getByRole('heading', { name: 'Ausbau' })).toBeVisible();
});

test('a film on a page of the web opens there, and one that is a file in the app', async () => {
  document.documentElement.lang = 'de';
  const topic = saveSourceOrder(boardOf('root', []), { data: { kind: 'topic' }, title: 'Hafen' });
  const event = saveSourceOrder(topic.root, { ...EVENT, parent: topic.ref });
  // The original comes first, and the fact goes into the root returned with it. Saving into
  // `before` would lose the original to which the fact refers.
  const addFact = (before: BoardDocument, title: string, address: string) => {
    const { root, ref: original } = createSourceOriginal(before, address, 'Archiv', 'video');
    const data = { kind: 'fact', issuer: 'Archiv', locator: '1:02', sourceDate: '', medium: 'video' } as const;
    return saveSourceOrder(root, { data, title, parent: event.ref, original });
  };
  const file = addFact(event.root, 'Datei', 'https://example.org/film.mp4');
  // Builds on the root of the first fact, so that one project holds both.
  const { root, ref } = addFact(file.root, 'Seite', 'https://example.org/watch?v=1');
  const studio = studioFor(root);
  studio.show(({ rootBoard, ...project }) => (
    <>
      <SourceOrderView {...project} root={rootBoard} initialRef={ref} />
      <SourceOrderView {...project} root={rootBoard} initialRef={file.ref} />
    </>
  ));
  // Both controls have the same name, and the role tells them apart: a link leads to the web page,
  // a button opens the reader in the app.
  const way = page.getByRole('link', { name: 'Original öffnen' });
  await expect.element(way).toHaveAttribute('href', 'https://example.org/watch?v=1');
  await expect.element(page.getByRole('button', { name: 'Original öffnen' })).toBeVisible();
});
