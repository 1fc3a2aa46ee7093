import { deleteDB } from 'idb';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../ui/styles/index.css';
import { DAY_LENGTH } from '../base/dates';
import { openCopyStore, openProjectStore } from '../model/store/databases';
import { newSaveSession, saveBoard } from '../shell/projects';
import { boardOf, element } from '../testing/boards';
import { startAt } from '../testing/history-steps';
import { show } from '../testing/show';
import { pageHistory } from '../ui/overlay/history';
import { requestBack } from '../ui/overlay/layers';
import { activeProject, isUsableEarly, setActiveProject } from './core/projects/active-project';
import { Studio } from './studio';

/** Ends the wait for the database in which each test begins. */
let answer = () => {};

vi.mock('../model/store/read-in-pieces', async (importOriginal) => {
  const { readInPieces } = await importOriginal<typeof import('../model/store/read-in-pieces')>();
  return {
    async readInPieces(id: string) {
      await new Promise<void>((resolve) => {
        answer = resolve;
      });
      return readInPieces(id);
    },
  };
});

beforeEach(async () => {
  localStorage.clear();
  sessionStorage.clear();
  await deleteDB('korvo-ruv-core');
  await startAt();
  await saveBoard(boardOf('garden', [element('Hochbeet')]), newSaveSession());
  setActiveProject('garden');
});

const field = page.getByRole('searchbox');

test('a search that is sent while the project is loading finds what is in the project', async () => {
  show(<Studio />);
  await userEvent.type(field, 'Hochbeet{Enter}');
  expect(document.querySelector('[data-workspace-page="atlas"]')).not.toBeNull();
  answer();
  await expect.element(page.getByRole('button', { name: /Hochbeet/ }).first()).toBeVisible();
});

test('another page that is chosen while the project is loading opens with it, and what was written stays', async () => {
  show(<Studio />);
  await userEvent.type(field, 'Hoch');
  const input = field.element();
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  expect(document.querySelector('[role=dialog]')).toBeNull();
  answer();
  await expect.element(page.getByRole('dialog')).toBeVisible();
  expect(input.isConnected).toBe(true);
  expect(input).toHaveValue('Hoch');
});

test('when the project is damaged, the person is told, another one opens, and what was written stays', async () => {
  await saveBoard(boardOf('kitchen', []), newSaveSession());
  const database = await openProjectStore();
  await database.put('projects', { id: 'garden', graph: 'damaged' });
  show(<Studio />);
  await userEvent.type(field, 'Hoch');
  answer();
  await expect.element(page.getByText(/Damaged: .*garden/)).toBeVisible();
  await expect.poll(activeProject).toBe('kitchen');
  await expect.element(field).toHaveValue('Hoch');
});

test('while the project is loading, the device’s back button leads to the page before and doesn’t leave the app', async () => {
  pageHistory.push({}, '?map=order');
  show(<Studio />);
  expect(document.querySelector('.k-gate')).not.toBeNull();
  expect(requestBack()).toBe(true);
  await expect.poll(() => location.search).toBe('');
});

test.each([
  ['', {}, true],
  ['?map=atlas&lang=de', { korvoMap: 'atlas', korvoMapScope: 'korvo_functional_view:garden' }, true],
  ['?map=order', {}, false],
  ['?map=personal:trips', {}, false],
  ['?item=juvra', {}, false],
  ['', { plexa: { board: 'bed' } }, false],
  ['', { korvoOrderOverlay: {} }, false],
])('%s with %o can be used early: %s', (address, state, isEarly) => {
  pageHistory.push(state, location.pathname + address);
  expect(isUsableEarly()).toBe(isEarly);
});

test('each start deletes the small copies of pictures that nobody has seen for weeks, also when none is shown', async () => {
  const copies = await openCopyStore();
  await copies.put('copies', { copy: new Blob(), seen: Date.now() }, 'new');
  await copies.put('copies', { copy: new Blob(), seen: Date.now() - 15 * DAY_LENGTH }, 'old');
  show(<Studio />);
  await expect.element(field).toBeVisible();
  answer();
  await expect.poll(() => copies.get('copies', 'old')).toBeUndefined();
  expect(await copies.get('copies', 'new')).toBeDefined();
});
