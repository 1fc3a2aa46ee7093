import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import '../../ui/styles/index.css';
import { saveSourceOrder } from '../../model/sources/save-source-order';
import { listSourceOrders } from '../../model/sources/source-orders';
import { boardOf } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import { SourceOrderView } from './source-order-view';

test('a topic is removed where one reads it, with a way back', async () => {
  document.documentElement.lang = 'de';
  const { root } = saveSourceOrder(boardOf('root', []), { data: { kind: 'topic' }, title: 'Hafen' });
  const studio = studioFor(root);
  studio.show(({ rootBoard, ...project }) => <SourceOrderView {...project} root={rootBoard} />);
  await page.getByRole('button', { name: 'Hafen' }).click();
  await page.getByRole('button', { name: 'Entfernen' }).click();
  await expect.element(page.getByRole('heading', { name: 'Themen' })).toBeVisible();
  expect(listSourceOrders(studio.getRoot())).toEqual([]);
  await page.getByRole('button', { name: 'Rückgängig' }).click();
  await expect.element(page.getByRole('button', { name: 'Hafen' })).toBeVisible();
});

test('what was in a removed topic stays among the sources, and can be corrected', async () => {
  document.documentElement.lang = 'de';
  const topic = saveSourceOrder(boardOf('root', []), { data: { kind: 'topic' }, title: 'Hafen' });
  const details = { end: '', participant: 'Stadt', context: '', level: '', direction: 'open', effect: '' } as const;
  const event = { data: { kind: 'event', ...details }, title: 'Umbau', body: 'Die Mole wird höher.' } as const;
  const { root } = saveSourceOrder(topic.root, { ...event, parent: topic.ref });
  const studio = studioFor(root);
  studio.show(({ rootBoard, ...project }) => <SourceOrderView {...project} root={rootBoard} />);
  await page.getByRole('button', { name: 'Hafen' }).click();
  await page.getByRole('button', { name: 'Entfernen' }).click();
  await page.getByRole('button', { name: 'Umbau' }).click();
  await page.getByRole('button', { name: 'Bearbeiten' }).click();
  await page.getByLabelText('Titel').fill('Ausbau');
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect.element(page.getByRole('heading', { name: 'Ausbau' })).toBeVisible();
});
