import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import '../../ui/styles/index.css';
import { installAndroid } from '../../../platform/android/stand-in';
import { addDays, localDateOf } from '../../base/dates';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { elementEntries } from '../../model/edit/element-index';
import { isPutAway, setArchived } from '../../model/element/marks';
import { setStandardRecord } from '../../model/element/standard-record';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { elementKey } from '../../model/records/element-ref';
import { boardOf, element } from '../../testing/boards';
import { dropFile } from '../../testing/drop-file';
import { startAt } from '../../testing/history-steps';
import { studioFor } from '../../testing/studio-for';
import { notices } from '../../ui/notices/notices';
import { ArchiveSheet } from './archive-sheet';
import { StandardOrderLayer } from './standard-order-layer';

const others = {
  onOrder: vi.fn(),
  onOpen: vi.fn(),
  onForget: vi.fn(),
  onMagazine: vi.fn(),
  onMessenger: vi.fn(),
  onCatalogue: vi.fn(),
  onClose: vi.fn(),
  pickFiles: vi.fn(),
  takeFiles: vi.fn(),
};

test('the list of apps takes apps of the device, each once', async () => {
  window.__PLEXA_ANDROID__ = true;
  installAndroid();
  await startAt();
  const { show, getRoot } = studioFor(boardOf('home', []));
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

test('files can be dropped on the lists with a button for them', async () => {
  await startAt();
  const { show } = studioFor(boardOf('home', []));
  const lists = [
    ['files', 'Dateien'],
    ['media', 'Medien'],
    ['notes', 'Notizen'],
  ] as const;
  // Each covers the one before.
  for (const [order, title] of lists) {
    show(({ rootBoard, ...props }) => (
      <StandardOrderLayer {...props} {...others} root={rootBoard} order={order} tone="light" />
    ));
    await expect.element(page.getByRole('heading', { name: title })).toBeVisible();
    dropFile(document.body);
  }
  const files = [expect.objectContaining({ name: 'Brief.txt' })];
  expect(others.takeFiles.mock.calls).toEqual([
    [files, undefined],
    [files, 'media'],
  ]);
});

test('each button for files asks for those that it names', async () => {
  await startAt();
  const { show } = studioFor(boardOf('home', []));
  others.pickFiles.mockClear();
  show(({ rootBoard, ...props }) => (
    <StandardOrderLayer {...props} {...others} root={rootBoard} order="media" tone="light" />
  ));
  // The filters before them have the same names.
  for (const name of ['Bilder', 'Videos', 'Ton']) await page.getByRole('button', { name, exact: true }).last().click();
  const types = ['image/*', 'video/*', 'audio/*'];
  expect(others.pickFiles.mock.calls).toEqual(types.map((type) => ['media', undefined, type]));
});

test('the address of a contact leads to a map in a new tab', async () => {
  await startAt();
  const jana = { boardId: 'home', nodeId: 'jana' };
  const facts = { contact: { phone: '0421 1234' }, place: { latitude: 53.1, longitude: 8.8 } };
  const { show } = studioFor(setStandardRecord(boardOf('home', [element('jana', { text: 'Jana' })]), jana, facts));
  show(({ rootBoard, ...props }) => (
    <StandardOrderLayer {...props} {...others} root={rootBoard} order="contacts" tone="light" />
  ));
  await page.getByRole('button', { name: 'Mehr · Jana' }).click();
  const link = page.getByRole('menuitem', { name: 'Karte' });
  await expect.element(link).toHaveAttribute('href', expect.stringContaining('mlat=53.1&mlon=8.8'));
  await expect.element(link).toHaveAttribute('target', '_blank');
});

test('the calendar begins with today, also where one searches, and leads to late tasks', async () => {
  await startAt();
  const today = localDateOf(Date.now());
  const tasks = [-2, -1, 0].map((days) => {
    const start = addDays(today, days);
    return element(start, { text: `Brief vom ${start}`, start }, 'task');
  });
  const { show } = studioFor(boardOf('home', tasks));
  show(({ rootBoard, ...props }) => (
    <StandardOrderLayer {...props} {...others} root={rootBoard} order="calendar" tone="light" />
  ));
  const rows = page.getByRole('button', { name: /^Brief vom/ });
  await expect.element(rows).toHaveTextContent(today);
  await page.getByRole('searchbox').fill('Brief');
  await expect.element(rows.nth(2)).toBeVisible();
  await expect.element(rows.first()).toHaveTextContent(today);
  await page.getByRole('searchbox').clear();
  await page.getByRole('button', { name: 'Überfällig · 2' }).click();
  await expect.element(rows.first()).toHaveTextContent(tasks[0]!.text);
});

test('archiving moves no other tile of the table, and a locked element can be unlocked where it is refused', async () => {
  await startAt();
  const names = ['Keller', 'Dach', 'Urlaub'];
  const refs = names.map((nodeId) => ({ boardId: 'home', nodeId }));
  const orders = names.map((id) => element(id, { text: id, submapId: `in ${id}`, customElement: true }, 'map'));
  const maps = names.map((id) => boardOf(`in ${id}`, [element(`note ${id}`)]));
  const rent = element('rent', { text: 'Miete', locked: true }, 'task');
  const projects = refs.reduce(
    (root, ref) => setStandardRecord(root, ref, { categories: ['projects'] }),
    boardOf('home', [rent, ...orders], { maps }),
  );
  const { show, getRoot } = studioFor(projects);
  const open = (order: StandardOrderKey) =>
    show(({ rootBoard, ...props }) => (
      <StandardOrderLayer {...props} {...others} root={rootBoard} order={order} tone="light" />
    ));
  const places = () => refs.map((ref) => buildOrderBoard(getRoot()).nodes.get(elementKey(ref))?.point);
  const before = places();
  open('projects');
  await page.getByRole('button', { name: 'Mehr · Keller' }).click();
  const menu = page.getByRole('menu').element().getBoundingClientRect();
  expect(window.innerWidth - menu.right, 'the menu keeps clear of the window’s edge').toBeGreaterThanOrEqual(8);
  await page.getByRole('menuitem', { name: 'Archivieren' }).click();
  expect(places()).toEqual([undefined, ...before.slice(1)]);

  open('tasks');
  const tick = page.getByRole('button', { name: 'Erledigen · Miete' });
  await tick.click();
  notices.getState().passing!.action!.run();
  await tick.click();
  await expect.poll(() => getRoot().nodes[0]).toMatchObject({ locked: false, status: 'done' });
});

test('the archive lists an order with two cards once, and brings back both', async () => {
  await startAt();
  const cards = ['one', 'other'].map((id) => element(id, { text: 'Keller', submapId: 'cellar' }, 'map'));
  const home = boardOf('home', cards, { maps: [boardOf('cellar', [])] });
  const { show, getRoot } = studioFor(setArchived(home, { boardId: 'home', nodeId: 'one' }, true));
  show(({ rootBoard, ...props }) => <ArchiveSheet {...props} root={rootBoard} onOpen={() => {}} onClose={() => {}} />);
  await page.getByRole('button', { name: 'Zurückholen · Keller' }).click();
  expect(elementEntries(getRoot()).filter(isPutAway)).toEqual([]);
});
