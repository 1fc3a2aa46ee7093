import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { countNodes } from '../../model/board/board-path';
import { boardOf, element } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import { notices } from '../../ui/notices/notices';
import { FilesSheet } from './files-sheet';

const dialog = page.getByRole('dialog', { name: 'Platz schaffen' });

const givenPlace = { x: 0, y: 0 };
const tasks = (done: number) =>
  boardOf(
    'home',
    Array.from({ length: 30 }, (_, at) =>
      element(`t${at}`, { status: at < done ? 'done' : 'open', givenPlace }, 'task'),
    ),
  );

test('all done tasks go in one step, and come back in one', async () => {
  const studio = studioFor(tasks(25));
  studio.show(({ rootBoard, ...props }) => (
    <FilesSheet {...props} root={rootBoard} onOpen={vi.fn()} onClose={vi.fn()} />
  ));
  await expect.element(dialog).toHaveTextContent('25 Elemente');
  await page.getByRole('button', { name: 'Entfernen · Erledigte Aufgaben' }).click();
  expect(countNodes(studio.getRoot())).toBe(5);
  await expect.element(dialog).toHaveTextContent('Noch keine Dateien');
  notices.getState().passing!.action!.run();
  expect(countNodes(studio.getRoot())).toBe(30);
});

test('tasks that another window has just opened again stay, and aren’t counted', async () => {
  const seen = tasks(25);
  const studio = studioFor(seen);
  studio.show((props) => <FilesSheet {...props} root={seen} onOpen={vi.fn()} onClose={vi.fn()} />);
  studio.setRoot(tasks(20));
  await page.getByRole('button', { name: 'Entfernen · Erledigte Aufgaben' }).click();
  expect(countNodes(studio.getRoot())).toBe(10);
  expect(notices.getState().passing!.text).toBe('Entfernt · Erledigte Aufgaben · 20');
});

test('a project full of notes says so, and not that there are no files', async () => {
  const notes = (board: number) => Array.from({ length: 199 }, (_, at) => element(`${board} ${at}`));
  const maps = Array.from({ length: 20 }, (_, at) => boardOf(`m${at}`, notes(at)));
  const portals = maps.map(({ id }) => element(`zu ${id}`, { submapId: id }, 'map'));
  const studio = studioFor(boardOf('home', portals, { maps }));
  studio.show(({ rootBoard, ...props }) => (
    <FilesSheet {...props} root={rootBoard} onOpen={vi.fn()} onClose={vi.fn()} />
  ));
  await expect.element(dialog).toHaveTextContent('Dieses Projekt ist voll.');
});

test('when orders take the room, they are listed too, and the emptiest comes first', async () => {
  const maps = Array.from({ length: 63 }, (_, at) => boardOf(`m${at}`, at === 40 ? [] : [element(`n${at}`)]));
  const portals = maps.map(({ id }) => element(`zu ${id}`, { submapId: id }, 'map'));
  const studio = studioFor(boardOf('home', portals, { maps }));
  const onOpen = vi.fn();
  studio.show(({ rootBoard, ...props }) => (
    <FilesSheet {...props} root={rootBoard} onOpen={onOpen} onClose={vi.fn()} />
  ));
  await dialog.getByRole('button', { name: /^zu m/ }).first().click();
  expect(onOpen).toHaveBeenCalledWith({ boardId: 'home', nodeId: 'zu m40' });
});
