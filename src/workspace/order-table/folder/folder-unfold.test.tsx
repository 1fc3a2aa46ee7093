import { beforeEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../../ui/styles/index.css';
import { LIBRARY_PACKETS } from '../../../content/library/packets';
import type { BoardDocument } from '../../../model/board/types';
import { libraryPacketId } from '../../../model/catalogue/library';
import { editStandardElement } from '../../../model/element/edit-element';
import { folderMembers } from '../../../model/order-table/folders';
import { buildOrderBoard } from '../../../model/order-table/order-board';
import { type ElementRef, elementKey } from '../../../model/records/element-ref';
import { LocaleProvider } from '../../../shell/language/locale';
import { boardOf, element, projectOf } from '../../../testing/boards';
import { rest, startAt } from '../../../testing/history-steps';
import { studioFor } from '../../../testing/studio-for';
import { pageHistory } from '../../../ui/overlay/history';
import { requestBack } from '../../../ui/overlay/layers';
import { listSlot } from '../../../ui/overlay/trail';
import { FolderUnfold } from './folder-unfold';

const at = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });

beforeEach(async () => {
  await startAt();
});

const holding = (work: ElementRef | null, ...ids: string[]) => ({
  node: { customElement: true },
  record: { orderFolder: { work }, orderFolderViews: [{ work, members: ids.map(at), excluded: [] }] },
});
const thing = { node: { customElement: true }, record: { orderMaterial: 'documents' } } as const;

const fruit = (work: ElementRef | null = null) => ({
  fruit: holding(work, 'apple', 'pear', 'nuts'),
  nuts: holding(work, 'walnut'),
  ...{ apple: thing, pear: thing, walnut: thing },
});

function open(root: BoardDocument, work: ElementRef | null = null) {
  const studio = studioFor(root);
  const onClose = vi.fn();
  const onOpen = vi.fn();
  const { place } = studio.show((props) => (
    <LocaleProvider initial="de">
      <div className="k k-place" style={{ height: '100vh' }} data-order-table>
        <FolderUnfold
          {...props}
          {...{ root: props.rootBoard, work, onClose, onOpen }}
          folder={at('fruit')}
          unfoldBelow={!work}
          preview={false}
        />
      </div>
    </LocaleProvider>
  ));
  const onTable = () => [...buildOrderBoard(studio.getRoot(), null, work).nodes.values()].map(({ item }) => item.title);
  const inFolder = (id = 'fruit') => folderMembers(studio.getRoot(), work, at(id)).map(({ title }) => title);
  return { studio, place, onClose, onOpen, onTable, inFolder };
}

const tile = (name: string) => page.getByRole('button', { name, exact: true });
const menuItem = (name: string) => page.getByRole('menuitem', { name });

describe('an open folder', () => {
  test('removes members, and restores the last one', async () => {
    const { onTable, inFolder } = open(projectOf(fruit()));
    await tile('apple').click({ button: 'right' });
    await menuItem('Entkoppeln').click();
    expect([onTable(), inFolder()]).toEqual([['apple'], ['pear', 'nuts']]);
    await expect.element(tile('pear')).toHaveFocus();
    await expect.element(page.getByText('Auf den Tisch gelegt · apple')).toBeVisible();
    await rest();

    tile('pear').element().focus();
    await userEvent.keyboard('{Shift>}{F10}{/Shift}');
    await menuItem('Vom Tisch nehmen').click();
    expect([onTable(), inFolder()]).toEqual([['apple'], ['nuts']]);
    await tile('Rückgängig').click();
    expect([onTable(), inFolder()]).toEqual([['apple'], ['pear', 'nuts']]);
    await expect.element(tile('pear')).toHaveFocus();
    expect(tile('Rückgängig').query()).toBeNull();
  });

  test('offers to put a member back until the next change', async () => {
    const { studio, inFolder } = open(projectOf(fruit()));
    await tile('apple').click({ button: 'right' });
    await menuItem('Entkoppeln').click();
    await expect.element(tile('Rückgängig')).toBeVisible();
    studio.commit(
      editStandardElement(studio.getRoot(), { boardId: studio.getRoot().id, nodeId: 'nuts' }, { text: 'Kerne' }),
    );
    await expect.element(tile('Rückgängig')).not.toBeInTheDocument();
    expect(inFolder()).toEqual(['pear', 'Kerne']);
  });

  test('leads to the map of the same order, whose elements aren’t in the folder', async () => {
    const rows = fruit();
    const node = { customElement: true, submapId: 'map' };
    const maps = [boardOf('map', [element('photo'), element('plan')])];
    open(projectOf({ ...rows, fruit: { ...rows.fruit, node } }, { maps }));
    await expect.element(tile('apple')).toBeVisible();
    await expect.element(page.getByText('Auf der Karte dieser Ordnung: 2 Elemente')).toBeVisible();
    await expect.element(tile('Als Karte öffnen')).toBeVisible();
  });

  test('leads to what is written in its element', async () => {
    const { studio, onOpen } = open(projectOf(fruit()));
    await expect.element(tile('apple')).toBeVisible();
    expect(page.getByText('Text und Angaben').query()).toBeNull();
    studio.commit(editStandardElement(studio.getRoot(), at('fruit'), { body: 'Vom Markt am Fluss' }));
    await page.getByRole('button', { name: /^Text und Angaben.*Vom Markt am Fluss/ }).click();
    expect(onOpen).toHaveBeenCalledExactlyOnceWith(at('fruit'));
  });

  test('can be renamed', async () => {
    const { inFolder } = open(projectOf(fruit()));
    await tile('nuts').dblClick();
    await tile('Ordner umbenennen').click();
    await page.getByLabelText('Ordnername').fill('  Nüsse ');
    await userEvent.keyboard('{Enter}');
    await expect.element(page.getByRole('heading', { name: 'Nüsse' })).toBeVisible();
    expect(inFolder()).toEqual(['apple', 'pear', 'Nüsse']);
    expect(page.getByLabelText('Ordnername').query()).toBeNull();
  });

  test('keeps a half-typed name, whatever the folder is called elsewhere meanwhile', async () => {
    const { studio } = open(projectOf(fruit()));
    const field = page.getByLabelText('Ordnername');
    await tile('nuts').dblClick();
    await tile('Ordner umbenennen').click();
    await field.fill('Nüsse');
    requestBack();
    await rest();
    studio.commit(
      editStandardElement(studio.getRoot(), { boardId: studio.getRoot().id, nodeId: 'nuts' }, { text: 'Kerne' }),
    );
    await tile('Ordner umbenennen').click();
    await expect.element(field).toHaveValue('Nüsse');
    await tile('Abbrechen').click();
  });

  test('each step back closes one thing', async () => {
    const { place, onClose } = open(projectOf(fruit()));
    await tile('nuts').dblClick();
    await tile('walnut').click();
    await expect.element(page.getByRole('figure', { name: 'Überblick' })).toHaveTextContent('walnut');
    const sight = () => [
      place.querySelector('h1')?.textContent,
      place.querySelector('figure, dialog')?.tagName,
      onClose.mock.calls.length,
    ];
    const shows = (...expected: unknown[]) => vi.waitFor(() => expect(sight()).toEqual(expected));
    const back = async () => {
      requestBack();
      await rest();
    };
    await back();
    await shows('nuts', undefined, 0);
    await tile('walnut').click({ button: 'right' });
    await shows('nuts', 'DIALOG', 0);
    await back();
    await shows('nuts', undefined, 0);
    await back();
    await shows('fruit', undefined, 0);
    await back();
    await shows('fruit', undefined, 1);
  });

  test('ignores history values for deleted elements', async () => {
    const slot = listSlot(`folder:root::${elementKey(at('fruit'))}`);
    for (const value of [
      { kind: 'folder', ref: at('nuts') },
      { kind: 'folder', ref: at('gone') },
      { kind: 'rename' },
    ]) {
      pageHistory.open(slot, value);
    }
    open(projectOf(fruit()));
    await expect.element(page.getByRole('heading', { name: 'nuts' })).toBeVisible();
    await vi.waitFor(() => expect(pageHistory.values(slot)).toHaveLength(1));
  });
});

describe('on the table of a packet', () => {
  const work = at('packet');
  const importId = libraryPacketId(LIBRARY_PACKETS[0]!);
  const element = { version: 1, kind: 'collection', visibility: 'personal', importId } as const;
  const project = () => projectOf({ packet: { node: { customElement: true }, record: { element } }, ...fruit(work) });

  test('a single tap opens an element, and Enter opens a folder', async () => {
    const { onOpen } = open(project(), work);
    await tile('apple').click();
    await vi.waitFor(() => expect(onOpen).toHaveBeenCalledExactlyOnceWith(at('apple')));
    tile('nuts').element().focus();
    await userEvent.keyboard('{Enter}');
    await expect.element(page.getByRole('heading', { name: 'nuts' })).toBeVisible();
  });

  test.each([
    [0.74, 0],
    [0.72, 1],
  ])('a pinch to %f of the distance closes it %i times', async (share, times) => {
    const { place, onClose } = open(project(), work);
    const target = place.querySelector('.k-unfold')!;
    const touch = (type: string, distance: number) => {
      const fingers = [100, 100 + distance].map((clientX, identifier) => new Touch({ identifier, target, clientX }));
      target.dispatchEvent(new TouchEvent(type, { touches: fingers, bubbles: true, cancelable: true }));
    };
    touch('touchstart', 200);
    touch('touchmove', 200 * share);
    target.dispatchEvent(new TouchEvent('touchend', { touches: [], bubbles: true }));
    await new Promise((resolve) => setTimeout(resolve, 200));
    await vi.waitFor(() => expect(onClose).toHaveBeenCalledTimes(times));
  });
});
