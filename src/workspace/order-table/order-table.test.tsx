import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import { LIBRARY_PACKETS } from '../../content/library/packets';
import type { BoardDocument } from '../../model/board/types';
import { libraryPacketId } from '../../model/catalogue/library';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { type SlotPoint, slotPoint } from '../../model/order-table/slots';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import type { FunctionalRecord } from '../../model/records/functional-record';
import { removeElements } from '../../model/removing/removed-orders';
import { LocaleProvider } from '../../shell/language/locale';
import { projectOf } from '../../testing/boards';
import { rest, startAt } from '../../testing/history-steps';
import { show } from '../../testing/show';
import { stopClock } from '../../testing/stop-clock';
import { propsFor, studioFor } from '../../testing/studio-for';
import { noStep } from '../../ui/change-project';
import { pageHistory } from '../../ui/overlay/history';
import { flushPendingChanges } from '../../ui/pending-changes';
import { OrderTable } from './order-table';
import type { OrderTableProps } from './shared/table-props';
import { showOnTable } from './show-on-table';
import { tableStackKey } from './table-overlay';

const at = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });

beforeEach(async () => {
  await startAt();
});

const lying = (x: number, y: number, record: FunctionalRecord = {}) => ({
  node: { customElement: true },
  record: { ...record, orderPlacements: [{ parent: null, level: 1 as const, x, y }] },
});
const folder = (...ids: string[]): FunctionalRecord => ({
  orderFolder: { work: null },
  orderFolderViews: [{ work: null, members: ids.map(at), excluded: [] }],
});

const garden = () =>
  projectOf({
    rose: lying(0.18, 0.18),
    tulip: lying(0.5, 0.18),
    shed: lying(0.82, 0.18, folder('spade', 'rake')),
    spade: lying(0.82, 0.47),
    rake: lying(0.18, 0.47),
  });

function open(root: BoardDocument, own: Partial<OrderTableProps> = {}, locale: 'de' | 'ar' = 'de') {
  const studio = studioFor(root);
  const onOpen = vi.fn();
  const { place } = studio.show((props) => (
    <LocaleProvider initial={locale}>
      <div className="k k-place" style={{ height: '100vh' }}>
        <OrderTable {...props} {...{ root: props.rootBoard, onOpen, preview: false }} {...own} />
      </div>
    </LocaleProvider>
  ));
  const work = own.workRef ?? null;
  const points = () => {
    const { nodes } = buildOrderBoard(studio.getRoot(), null, work);
    return Object.fromEntries([...nodes.values()].map(({ item, point }) => [item.title, point]));
  };
  return { studio, place, onOpen, points, lines: () => place.querySelectorAll('line').length };
}

const tile = (name: string) => page.getByRole('button', { name, exact: true });
const choose = (name: string) => page.getByRole('menuitem', { name, exact: true }).click();
const point = (x: number, y: number): SlotPoint => ({ x, y, page: 0 });

test('with the keyboard a tile is moved, removed and restored, and the focus is never lost', async () => {
  stopClock();
  const { studio, points } = open(garden());
  tile('rose').element().focus();
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{ArrowRight}');
  await vi.waitFor(() => expect(points().rose).toEqual(point(0.205, 0.23)));
  studio.undo();
  expect(points().rose, 'a run of keys is one step').toEqual(point(0.18, 0.18));
  await userEvent.keyboard('{ArrowRight}');
  flushPendingChanges();
  expect(points().rose, 'moved just before the page is left').toEqual(point(0.205, 0.18));
  studio.undo();

  await userEvent.keyboard('{Shift>}{F10}{/Shift}');
  await expect.element(page.getByRole('menuitem', { name: 'Vom Tisch nehmen' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  expect(Object.keys(points())).toEqual(['tulip', 'shed']);
  await expect.element(tile('tulip')).toHaveFocus();
  await expect.element(page.getByText('Vom Tisch genommen · rose')).toBeVisible();
  await tile('Rückgängig').click();
  expect(points().rose).toEqual(point(0.18, 0.18));
  await expect.element(tile('rose')).toHaveFocus();
});

test('with the keyboard a tile is put into a folder, which then has the focus', async () => {
  const { points } = open(garden());
  tile('rose').element().focus();
  await userEvent.keyboard('{Shift>}{F10}{/Shift}{ArrowUp}{Enter}');
  await expect.element(page.getByRole('menuitem', { name: 'shed' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await vi.waitFor(() => expect(Object.keys(points())).toEqual(['tulip', 'shed']));
  await expect.element(tile('shed')).toHaveFocus();
});

test('the focus returns from the library to what has opened it, also while typing in it', async () => {
  open(garden());
  await tile('Optionen').click();
  await choose('Quellen');
  await page.getByRole('textbox', { name: 'Quellenlink speichern' }).click();
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('menuitem', { name: 'Quellen' })).toHaveFocus();
  await rest();
  await userEvent.keyboard('{Escape}');
  await expect.element(tile('Optionen')).toHaveFocus();
});

test('Tab stays in the library, which covers tiles, and the focus leaves it for the table', async () => {
  open(projectOf({}));
  tile('Medien').element().focus();
  await userEvent.keyboard('{Enter}');
  const back = page.getByRole('dialog', { name: 'Medien' }).getByRole('button', { name: 'Zurück' });
  await expect.element(back).toHaveFocus();
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  expect(document.activeElement!.closest('[data-order-library]')).not.toBeNull();
  await userEvent.keyboard('{Escape}');
  await expect.element(tile('Optionen')).toHaveFocus();
});

test('a tap shows a preview, which opens the element or closes when something else is pressed', async () => {
  const { onOpen } = open(garden());
  const preview = page.getByRole('figure', { name: 'Überblick' });
  tile('rose').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(tile('Öffnen · rose')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  expect(onOpen).toHaveBeenCalledExactlyOnceWith(at('rose'));
  await expect.element(tile('rose')).toHaveFocus();

  await tile('tulip').click();
  // All of the card can be pressed.
  await preview.click({ position: { x: 10, y: 10 } });
  expect(onOpen).toHaveBeenLastCalledWith(at('tulip'));

  await tile('tulip').click();
  await expect.element(preview).toBeVisible();
  document.querySelector<HTMLElement>('[data-order-canvas]')!.click();
  await expect.element(preview).not.toBeInTheDocument();

  await tile('tulip').click();
  await expect.element(preview).toBeVisible();
  await rest();
  history.back();
  await expect.element(preview).not.toBeInTheDocument();
  expect(onOpen).toHaveBeenCalledTimes(2);
});

test('on a phone on its side, the preview and its button are above the bars', async () => {
  await page.viewport(900, 412);
  onTestFinished(() => page.viewport(412, 900));
  open(projectOf({ rose: lying(0.5, 0.47) }));
  await tile('rose').click();
  await expect.element(tile('Öffnen · rose')).toBeVisible();
  const { bottom } = page.getByRole('figure', { name: 'Überblick' }).element().getBoundingClientRect();
  // The bars are 84 pixels high.
  expect(bottom).toBeLessThan(412 - 84);
});

test('a table that becomes visible quickly is complete, with the focused tile', async () => {
  const far = { orderPlacements: [{ parent: null, level: 1 as const, x: 0.5, y: 0.5, page: 3 }] };
  const root = projectOf({ rose: lying(0.18, 0.18), oak: { node: { customElement: true }, record: far } });
  const props = { ...propsFor(root).props(), root, onOpen: () => {} };
  const table = (own: Partial<OrderTableProps>) => <OrderTable {...props} preview={false} {...own} />;
  const { update } = show(table({ preview: true }));
  update(table({ initialRef: at('oak') }));
  expect(tile('oak').element()).toBeInTheDocument();
  await expect.element(tile('oak')).toHaveFocus();
});

test('a table opens at the page where it was left, unless something was sought', async () => {
  const far = { orderPlacements: [{ parent: null, level: 1 as const, x: 0.5, y: 0.5, page: 3 }] };
  const root = projectOf({ rose: lying(0.18, 0.18), oak: { record: far } });
  const props = { ...propsFor(root).props(), root, onOpen: () => {}, preview: false };
  const table = (own: Partial<OrderTableProps> = {}) => (
    <div className="k k-place" style={{ height: '100vh' }}>
      <OrderTable {...props} {...own} />
    </div>
  );
  const { place, update } = show(table());
  const viewport = () => place.querySelector('.viewport')!;
  const pageInSight = () => viewport().scrollLeft / viewport().clientWidth;
  viewport().scrollLeft = 3 * viewport().clientWidth;
  update(null);
  update(table({ preview: true }));
  expect(pageInSight(), 'already during the swipe').toBeCloseTo(3, 1);
  expect(tile('oak').element()).toBeVisible();
  update(null);
  update(table({ initialRef: at('rose') }));
  expect(pageInSight()).toBeLessThan(1);
});

test.each([1024, 1280, 1440, 1920])('a window of %i pixels shows whole columns from edge to edge', async (width) => {
  await page.viewport(width, 800);
  onTestFinished(() => page.viewport(412, 900));
  const tiles = Array.from({ length: 36 }, (_, index) => {
    const orderPlacements = [{ parent: null, level: 1 as const, ...slotPoint(index) }];
    return [`tile${index}`, { node: { customElement: true }, record: { orderPlacements } }] as const;
  });
  const { place } = open(projectOf(Object.fromEntries(tiles)));
  const boxes = [...place.querySelectorAll('.k-tile > .face')].map((face) => face.getBoundingClientRect());
  const seen = boxes.filter(({ left, right }) => right > 0 && left < width);
  const [left, right] = [Math.min(...seen.map((box) => box.left)), Math.max(...seen.map((box) => box.right))];
  expect(left).toBeGreaterThan(0);
  expect(width - right).toBeGreaterThan(0);
  expect(Math.abs(left - (width - right))).toBeLessThan(25);
});

test('two tiles are connected by one line, which is restored with them, and removed from either of them', async () => {
  const { lines, points } = open(garden());
  const undo = page.getByRole('button', { name: 'Rückgängig' }).first();
  for (const _ of ['once', 'again']) {
    await tile('Optionen').click();
    await choose('Verbinden');
    await tile('rose').click();
    await expect.element(tile('rose')).toHaveAttribute('aria-pressed', 'true');
    await tile('tulip').click();
    await expect.element(tile('rose')).not.toHaveAttribute('aria-pressed');
    expect(lines()).toBe(1);
    await rest();
  }
  await tile('tulip').click({ button: 'right' });
  await choose('Vom Tisch nehmen');
  expect(lines()).toBe(0);
  await undo.click();
  expect([lines(), points().tulip]).toEqual([1, point(0.5, 0.18)]);
  await tile('tulip').click({ button: 'right' });
  await choose('Verbindung lösen');
  await choose('rose');
  expect(lines()).toBe(0);
  await expect.element(page.getByText('Verbindung gelöst · tulip – rose')).toBeVisible();
});

test('the contents of a folder are on the table while the folder is removed', async () => {
  const { points } = open(garden());
  await tile('shed').click({ button: 'right' });
  await choose('Vom Tisch nehmen');
  expect(Object.keys(points()).sort()).toEqual(['rake', 'rose', 'spade', 'tulip']);
  await tile('Rückgängig').click();
  expect(Object.keys(points()).sort()).toEqual(['rose', 'shed', 'tulip']);
});

describe('a dropped tile', () => {
  const middleOf = (element: Element) => {
    const { left, top, width } = element.getBoundingClientRect();
    return { clientX: left + width / 2, clientY: top + width / 2 };
  };
  /**
   * Dispatched synchronously: between two mouse events of the driver, a busy machine may take so long that the tile's
   * menu opens. The returned function releases the tile.
   */
  const carry = (element: Element, to: { clientX: number; clientY: number }) => {
    const send = (type: string, at = to) =>
      element.dispatchEvent(new PointerEvent(type, { bubbles: true, pointerId: 1, ...at }));
    send('pointerdown', middleOf(element));
    send('pointermove');
    return () => send('pointerup');
  };
  const dropOn = (name: string, target: string) => carry(tile(name).element(), middleOf(tile(target).element()))();

  test('is visible on its way from the library, also as the first one', async () => {
    const bill = { node: { customElement: true }, record: { orderMaterial: 'documents' } } as const;
    const { place, points } = open(projectOf({ bill }));
    await tile('Optionen').click();
    await choose('Dokumente');
    const letGo = carry(tile('Auf den Tisch legen · bill').element(), { clientX: 206, clientY: 260 });
    expect(place.querySelector('.drag-image > *')!.getBoundingClientRect().width).toBeGreaterThan(44);
    letGo();
    expect(Object.keys(points())).toEqual(['bill']);
  });

  test('doesn’t move others, also those without a stored place', () => {
    const category = { node: { customElement: true }, record: { personalCategory: true } };
    const { points } = open(projectOf({ house: category, garden: category, street: category }));
    const { house, ...others } = points();
    const { clientX, clientY } = middleOf(tile('house').element());
    carry(tile('house').element(), { clientX, clientY: clientY + 300 })();
    expect(points()).toEqual({ house: { ...house, y: expect.closeTo(0.61, 1) }, ...others });
  });

  test('creates a folder with another one, which a single undo removes', async () => {
    const { studio, points } = open(garden());
    dropOn('rose', 'tulip');
    expect(points()).toEqual({ shed: point(0.82, 0.18), Ordner: point(0.5, 0.18) });
    studio.undo();
    expect(Object.keys(points())).toEqual(['rose', 'tulip', 'shed']);
  });

  test('lies where it is let go when another window has removed what was there', async () => {
    const { studio, place, points } = open(garden());
    const remove = (id: string) => studio.commit(removeElements(studio.getRoot(), [at(id)], 'keep'), noStep());
    const letGo = carry(tile('rose').element(), middleOf(tile('shed').element()));
    await vi.waitFor(() => expect(place.querySelector('.k-unfold'), 'the folder opens').not.toBeNull());
    remove('shed');
    await vi.waitFor(() => expect(place.querySelector('.k-unfold')).toBeNull());
    letGo();
    expect(points().rose).toEqual({ page: 0, x: expect.closeTo(0.82, 1), y: expect.closeTo(0.18, 1) });

    const letGoNext = carry(tile('rose').element(), middleOf(tile('tulip').element()));
    remove('tulip');
    await vi.waitFor(() => expect(tile('tulip').query()).toBeNull());
    letGoNext();
    expect(points().rose).toEqual({ page: 0, x: expect.closeTo(0.5, 1), y: expect.closeTo(0.18, 1) });
  });

  test('returns to its place if a folder would contain itself, with a message', async () => {
    const inStreet = { ...folder(), packageParent: at('street') };
    const { studio } = open(
      projectOf({ street: lying(0.18, 0.18), house: lying(0.5, 0.47, inStreet), tree: lying(0.82, 0.18) }),
    );
    const before = studio.getRoot();
    dropOn('street', 'house');
    await expect.element(page.getByRole('alert')).toHaveTextContent('Auf dem Tisch ist alles wie vorher.');
    expect(studio.getRoot()).toBe(before);
    dropOn('tree', 'house');
    expect(page.getByRole('alert').query()).toBeNull();
  });
});

test('positions are the same in Arabic: the right arrow moves to the right', async () => {
  const { points } = open(garden(), {}, 'ar');
  const left = tile('rose').element().getBoundingClientRect().left;
  expect(left).toBeLessThan(tile('tulip').element().getBoundingClientRect().left);
  tile('rose').element().focus();
  await userEvent.keyboard('{ArrowRight}');
  expect(tile('rose').element().getBoundingClientRect().left).toBeGreaterThan(left);
  await vi.waitFor(() => expect(points().rose).toEqual(point(0.205, 0.18)));
});

test('history values for deleted elements open nothing', async () => {
  const key = tableStackKey(garden());
  const values = [{ kind: 'folder', ref: at('gone') }, { kind: 'placement', ref: 7 }, { kind: 'zone' }, 'menu'];
  for (const value of values) {
    pageHistory.open({ field: 'korvoOrderOverlay', list: key }, value);
    open(garden());
    await vi.waitFor(() => expect(pageHistory.values({ field: 'korvoOrderOverlay', list: key })).toEqual([]));
    await rest();
  }
});

test('an element is shown on the table or in its folder', async () => {
  const project = projectOf({ shed: lying(0.18, 0.18, folder('spade')), spade: lying(0.5, 0.5), note: {} });
  const { studio, points } = open(project);
  const go = vi.fn();
  const ways = { getRoot: studio.getRoot, onDocumentChange: studio.changeDocument as never };
  showOnTable(ways, at('note'), go);
  expect(Object.keys(points())).toEqual(['shed', 'note']);
  const before = studio.getRoot();
  showOnTable(ways, at('spade'), go);
  expect(studio.getRoot()).toBe(before);
  await expect.element(page.getByRole('region', { name: 'shed' })).toBeVisible();
  expect(go).toHaveBeenCalledTimes(2);
});

test('the tile of a packet can’t be moved on its own table', async () => {
  const importId = libraryPacketId(LIBRARY_PACKETS[0]!);
  const element = { version: 1, kind: 'collection', visibility: 'personal', importId } as const;
  const placed = { orderPlacements: [{ table: 'work', parent: at('packet'), level: 1, x: 0.18, y: 0.18 }] } as const;
  const project = projectOf({
    packet: { node: { customElement: true, text: 'Ruv' }, record: { element } },
    page: { node: { customElement: true }, record: placed },
  });
  const { onOpen, place } = open(project, { workRef: at('packet') });
  await vi.waitFor(() => expect(place.querySelector(`[data-room-item='${elementKey(at('page'))}']`)).not.toBeNull());
  const own = tile('Ruv');
  own.element().focus();
  await userEvent.keyboard('{ArrowRight}{Shift>}{F10}{/Shift}');
  expect(page.getByRole('menu').query()).toBeNull();
  expect(own.element().style.translate).toBe('');
  await tile('page').click();
  await vi.waitFor(() => expect(onOpen).toHaveBeenCalledWith(at('page')));
});
