import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { storedTexts } from '../../model/board/stored-texts';
import { type BoardTreeEntry, flattenBoardTree } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { buildFullElementTree } from '../../model/collection/element-tree';
import { editRoot } from '../../model/edit/edit-root';
import { moveElementsToOrder } from '../../model/edit/move-elements';
import { removeNodesEverywhere } from '../../model/edit/removing/remove-nodes';
import { updateFunctionalRecord } from '../../model/edit/update-record';
import { addEditorElement, createEditorElement, findElementNode } from '../../model/editor/editor-element';
import { appendToLine, readEditorLine, setEditorLine, writeLine } from '../../model/editor/editor-line';
import { attachMedia } from '../../model/editor/editor-media';
import { editElement, editStandardElement } from '../../model/element/edit-element';
import { archive, setArchived } from '../../model/element/marks';
import { installElementPackage } from '../../model/packages/install-package';
import type { ElementRef } from '../../model/records/element-ref';
import { boardOf, element } from '../../testing/boards';
import { rest } from '../../testing/history-steps';
import { stopClock } from '../../testing/stop-clock';
import { studioFor } from '../../testing/studio-for';
import { noStep } from '../../ui/change-project';
import { noticeInSight, notices } from '../../ui/notices/notices';
import '../../ui/styles/index.css';
import { setPrinted } from '../../ui/use-printed';
import { ElementEditor } from '../element-editor';
import { createWork, editWork, openEditorMenu, readWork } from '../events';

const editor = () => document.querySelector<HTMLElement>('[data-korvo-editor]');
const mode = () => editor()?.dataset.korvoEditor;
const tool = (name: string) => page.getByRole('button', { name, exact: true });
const blocks = () => [...document.querySelectorAll('[data-editor-block] h2')].map((title) => title.textContent);

beforeEach(() => page.viewport(412, 900));
afterEach(async () => {
  vi.restoreAllMocks();
  // Each press closes one thing, and needs a moment to step back in the history.
  await vi.waitFor(async () => {
    if (editor()) await userEvent.keyboard('{Escape}');
    expect([editor(), history.state?.korvoElementEditor]).toEqual([null, undefined]);
  });
});

/** A work with text blocks of these names. */
function workWith(...titles: string[]): { root: BoardDocument; work: ElementRef } {
  let { root, ref: work } = createEditorElement(boardOf('root', []), 'Balkon', null, true);
  const line = titles.map((title) => {
    const made = createEditorElement(root, title, work, false);
    root = made.root;
    return made.ref;
  });
  return { root: setEditorLine(root, work, line), work };
}

function pasteInto(field: Element, text: string): void {
  const clipboardData = new DataTransfer();
  clipboardData.setData('text/plain', text);
  field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
}

function open(root: BoardDocument) {
  const studio = studioFor(root);
  studio.show((props) => <ElementEditor {...props} />);
  return studio;
}

test('a work that is asked for while the editor still loads is made, and lies where it was asked for', async () => {
  const { root, work } = workWith();
  const studio = open(root);
  openEditorMenu(work);
  await tool('Erstellen').click();
  await vi.waitFor(() => expect(mode()).toBe('edit'));
  await page.getByLabelText('Name').fill('Kräuter');
  await tool('Elements').click();
  const made = buildFullElementTree(studio.getRoot()).categories[0]!.children[0]!;
  expect(made).toMatchObject({ title: 'Kräuter', isCategory: true });

  await tool('Atlas').click();
  await page.getByLabelText('Name').fill(' ');
  await tool('Elements').click();
  expect(findElementNode(studio.getRoot(), made.ref).node.text, 'nothing can be found without a name').toBe('Kräuter');
});

test('a work that is moved while one writes in it stays open, and is not made a second time', async () => {
  const shelf = boardOf('shelf', []);
  const studio = open(boardOf('root', [element('toShelf', { submapId: 'shelf' }, 'map')], { maps: [shelf] }));
  createWork(null);
  const name = page.getByLabelText('Name');
  await name.fill('Kräuter');
  const works = () => flattenBoardTree(studio.getRoot()).filter(({ node }) => node.text.startsWith('Kräuter'));
  await vi.waitFor(() => expect(works()).toHaveLength(1));
  const [{ node, board }] = works() as [BoardTreeEntry];
  studio.commit(
    moveElementsToOrder(studio.getRoot(), [{ boardId: board.id, nodeId: node.id }], 'shelf').root,
    noStep(),
  );
  await userEvent.keyboard(' im Topf');
  await vi.waitFor(() =>
    expect(works().map((work) => [work.board.id, work.node.text])).toEqual([['shelf', 'Kräuter im Topf']]),
  );
  expect(mode()).toBe('edit');
});

test('a new work is part of the project once something is written in it, whatever else changes meanwhile', async () => {
  stopClock();
  const studio = open(boardOf('root', []));
  const titles = () => buildFullElementTree(studio.getRoot()).categories.map(({ title }) => title);
  const leave = async () => {
    await userEvent.keyboard('{Escape}');
    await vi.waitFor(() => expect(editor()).toBeNull());
  };
  createWork(null);
  await tool('Elements').click();
  await leave();
  expect(studio.getRoot().nodes).toEqual([]);

  createWork(null);
  await vi.waitFor(() => expect(mode()).toBe('edit'));
  studio.commit({ ...studio.getRoot(), title: 'Garten' });
  // Without deleting anything first
  await userEvent.type(page.getByLabelText('Name'), 'Balkon');
  await leave();
  expect([studio.getRoot().title, ...titles()]).toEqual(['Garten', 'Balkon']);
  studio.undo();
  expect(titles(), 'one step').toEqual([]);
});

test('blocks move by their grip and by its keys, also past one that isn’t shown', async () => {
  const { root, work } = workWith('a', 'hidden', 'b', 'c');
  const hidden = { packageParent: undefined, views: { notes: { hidden: true } } } as const;
  open(updateFunctionalRecord(root, readEditorLine(root, work)[1]!, hidden));
  editWork(work);
  await tool('Elements').click();
  expect(blocks()).toEqual(['a', 'b', 'c']);

  const grips = [...document.querySelectorAll<HTMLElement>('.grip')];
  grips[0]!.focus();
  await userEvent.keyboard('{ArrowDown}');
  await vi.waitFor(() => expect(blocks()).toEqual(['b', 'a', 'c']));
  await userEvent.keyboard('{End}');
  await vi.waitFor(() => expect(blocks()).toEqual(['b', 'c', 'a']));
  await userEvent.keyboard('{PageUp}');
  await vi.waitFor(() => expect(blocks()).toEqual(['a', 'b', 'c']));
  await userEvent.keyboard('{ArrowDown}');
  await vi.waitFor(() => expect(blocks()).toEqual(['b', 'a', 'c']));

  const place = (name: string) => {
    const at = blocks().indexOf(name);
    const { left, top, width, height } = document.querySelectorAll('[data-editor-block]')[at]!.getBoundingClientRect();
    return { clientX: left + width / 2, clientY: top + height / 2 };
  };
  const grip = document.querySelectorAll<HTMLElement>('.grip')[2]!;
  grip.setPointerCapture = () => {};
  const send = (type: string, at: object) =>
    grip.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, button: 0, ...at }));
  const aim = place('b');
  send('pointerdown', place('c'));
  send('pointermove', aim);
  expect(place('b'), 'nothing moves away').toEqual(aim);
  await vi.waitFor(() => expect(document.querySelector('[data-landing]')?.textContent).toContain('b'));
  send('pointerup', place('b'));
  await vi.waitFor(() => expect(blocks()).toEqual(['c', 'b', 'a']));
});

test.each([
  ['near its beginning', 2, 'end'],
  ['near its end', 17, 'start'],
] as const)('a part of a long work %s stays under the finger while the others fold', async (_, at, edge) => {
  const { root, work } = workWith(...Array.from({ length: 20 }, (_, chapter) => `Kapitel ${chapter + 1}`));
  open(root);
  editWork(work);
  await tool('Elements').click();
  const parts = document.querySelectorAll<HTMLElement>('[data-editor-block]');
  for (const { style } of parts) style.minHeight = '300px';
  const part = parts[at]!;
  part.scrollIntoView({ block: edge });
  const grip = part.querySelector<HTMLElement>('.grip')!;
  grip.setPointerCapture = () => {};
  const { top } = part.getBoundingClientRect();
  const send = (type: string, clientY: number) =>
    grip.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, button: 0, clientY }));
  const isFolded = () => document.querySelector('[data-sorting]') !== null;
  send('pointerdown', top);
  expect(isFolded(), 'by a tap').toBe(false);
  send('pointermove', top + 10);
  expect(isFolded(), 'by a drag').toBe(true);
  expect(Math.abs(part.getBoundingClientRect().top - top)).toBeLessThan(2);
  send('pointercancel', top);
});

test('the screen below is free again when another project opens above which the work was open', async () => {
  const { root, work } = workWith('a');
  const studio = studioFor(root);
  const onCover = vi.fn();
  studio.show((props) => <ElementEditor key={props.rootBoard.id} {...props} onCover={onCover} />);
  editWork(work);
  await vi.waitFor(() => expect(onCover).toHaveBeenLastCalledWith(true));
  studio.studio.store.setRoot(boardOf('copy', []));
  await vi.waitFor(() => expect(editor()).toBeNull());
  expect(onCover).toHaveBeenLastCalledWith(false);
});

/** A picture, after which more data may stand. */
const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJgggAA';

test('a work is printed with what its folders contain, and with photos to which nobody has scrolled', async () => {
  const { root, work } = workWith('Garten', 'Ende');
  const photo = {
    id: 'photo',
    name: 'a.png',
    mime: 'image/png',
    src: `data:image/png;base64,${PIXEL}${'AAAA'.repeat(10_000)}`,
  };
  const filled = editRoot(root, (draft) => {
    const add = (title: string, parent: ElementRef, isFolder = false) =>
      addEditorElement(draft, { title, parent, isFolder });
    const folder = add('Teil 1', work, true);
    const [chapter, picture] = [add('Kapitel 1', folder), add('Tomate', folder)];
    editElement(draft, chapter, { body: 'Am Zaun wächst Salat.\n\n'.repeat(100) });
    attachMedia(draft, picture, photo, false);
    add('Notizen', folder);
    archive(draft, add('Verworfen', folder), true);
    // It contains itself, which a screen never notices.
    writeLine(draft, folder, [chapter, picture, folder]);
    appendToLine(draft, work, folder);
  }).root;
  open(filled);
  editWork(work);
  await tool('Elements').click();
  await vi.waitFor(() => expect(blocks()).toEqual(['Garten', 'Ende']));
  const headings = () => [...editor()!.querySelectorAll('h1, h2')].map((title) => title.textContent);
  const others = () => editor()!.querySelector('.pes-groups')!.textContent;

  setPrinted(editor()!);
  await vi.waitFor(() => expect(headings()).toEqual(['Balkon', 'Garten', 'Ende', 'Teil 1', 'Kapitel 1', 'Tomate']));
  expect(editor()!.querySelector<HTMLImageElement>('.picture img')!.src).toBe(photo.src);
  expect(others()).toContain('Notizen');
  expect(others()).not.toMatch(/Garten|Verworfen/);
  expect(editor()!.querySelector('.grip'), 'as it is read').toBeNull();
  setPrinted(undefined);
  await vi.waitFor(() => expect(blocks()).toEqual(['Garten', 'Ende']));
});

test('a damaged photo in a work is shown as a drawing, not as high as it says to be', async () => {
  const { root, work } = workWith('Garten');
  const src = `data:image/png;base64,${PIXEL.slice(0, 20)}${'////'.repeat(20)}`;
  const [photo] = readEditorLine(root, work);
  const asset = { id: 'photo', name: 'a.png', mime: 'image/png', src };
  open(editRoot(root, (draft) => attachMedia(draft, photo!, asset, false)).root);
  readWork(work);
  const figure = () => editor()!.querySelector<HTMLElement>('.picture')!;
  await vi.waitFor(() => expect(figure().querySelector('img')!.src).toContain('icons-574/image.webp'));
  expect(figure().style.aspectRatio).toBe('');
});

test('on a small phone the picture of a work stays above its name while a panel is open', async () => {
  await page.viewport(360, 640);
  const { root, work } = workWith();
  open(root);
  editWork(work);
  await tool('Gestalten').click();
  const boxOf = (selector: string) => editor()!.querySelector(selector)!.getBoundingClientRect();
  await vi.waitFor(() => expect(boxOf('.ked-panel').height).toBeGreaterThan(0));
  expect(boxOf('.ked-identity .cover').bottom).toBeLessThanOrEqual(boxOf('.ked-identity label').top);
});

test('beside a work with many parts, a panel is whole on each plane', async () => {
  const { root, work } = workWith(...Array.from({ length: 60 }, (_, at) => `Kapitel ${at + 1}`));
  open(root);
  editWork(work);
  for (const plane of ['Atlas', 'Elements', 'Plexa']) {
    await tool(plane).click();
    await tool('Gestalten').click();
    await vi.waitFor(() => expect(editor()!.querySelector('.ked-panel .body')).not.toBeNull());
    const { bottom } = editor()!.querySelector('.ked-panel .body')!.getBoundingClientRect();
    expect(bottom, plane).toBeLessThanOrEqual(window.innerHeight);
    await tool('Gestalten').click();
  }
});

test('with keys one returns to where a panel was opened, and never falls out of the editor', async () => {
  const { root, work } = workWith('a', 'b');
  open(root);
  editWork(work);
  await tool('Elements').click();
  const pencil = document.querySelectorAll<HTMLElement>('[data-editor-block] [aria-label="Bearbeiten"]')[1]!;
  pencil.focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByLabelText('Name')).toHaveFocus();
  tool('Quelle').element().focus();
  await userEvent.keyboard('{Enter}');
  await vi.waitFor(() => expect(document.activeElement?.matches('[type="search"]')).toBe(true));
  await userEvent.keyboard('{Escape}');
  await vi.waitFor(() => expect(document.querySelector('.ked-over')).toBeNull());
  tool('Fertig').element().focus();
  await userEvent.keyboard('{Enter}');
  await vi.waitFor(() => expect(document.activeElement).toBe(pencil));
});

test('a table that lies in a work opens with its rows', async () => {
  const { root, work } = workWith('Preise');
  const table = {
    id: 'table',
    name: 'preise.csv',
    mime: 'text/csv',
    src: `data:text/csv;base64,${btoa('Salz;2\nMehl;3')}`,
  };
  open(editRoot(root, (draft) => attachMedia(draft, readEditorLine(root, work)[0]!, table, false)).root);
  readWork(work);
  await tool('Preise').click();
  await expect.element(page.getByRole('cell', { name: 'Mehl' })).toBeVisible();
});

test('who reads a work finds in it what was put into its folder on the order table', async () => {
  const { root, work } = workWith();
  const note = element('note', { text: 'Saatgut', body: 'Kresse und Dill' });
  const folder = { work: null, members: [{ boardId: root.id, nodeId: note.id }], excluded: [] };
  open(updateFunctionalRecord({ ...root, nodes: [...root.nodes, note] }, work, { orderFolderViews: [folder] }));
  readWork(work);
  await tool('Saatgut').click();
  await expect.element(page.getByText('Kresse und Dill')).toBeVisible();
});

test('what is typed after a text was added stands in it, with a mouse and with keys alone', async () => {
  const { root, work } = workWith();
  const studio = open(root);
  const texts = () =>
    [...document.querySelectorAll<HTMLElement>('[data-editor-block] .what')].map((part) => part.textContent);
  editWork(work);
  await tool('Elements').click();
  await tool('Einfügen').click();
  await tool('Text').click();
  await userEvent.keyboard('Am Morgen scheint die Sonne.{Escape}');
  await userEvent.keyboard('{Enter}{Enter}Am Abend nicht mehr.{Escape}');
  await vi.waitFor(() => expect(texts()).toEqual(['Am Morgen scheint die Sonne.', 'Am Abend nicht mehr.']));
  expect(readEditorLine(studio.getRoot(), work)).toHaveLength(2);
});

test('a chapter that is too long goes on in new texts, where one writes on, and is undone in one step', async () => {
  const { root, work } = workWith('Anfang', 'Ende');
  const studio = open(root);
  editWork(work);
  await tool('Elements').click();
  await tool('Bearbeiten').first().click();
  const field = page.getByRole('textbox', { name: 'Text' });
  await field.click();
  await userEvent.keyboard('Es war ');
  pasteInto(field.element(), ['einmal', 'x'.repeat(9000), 'y'.repeat(9000)].join('\r\n'));
  await vi.waitFor(() => expect(field.element()).toHaveValue('y'.repeat(9000)));
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard('!');
  await tool('Fertig').click();
  const texts = () =>
    readEditorLine(studio.getRoot(), work).map((ref) =>
      storedTexts(findElementNode(studio.getRoot(), ref).node).body.slice(-9),
    );
  expect(texts()).toEqual(['xxxxxxxxx', 'yyyyyyyy!', '']);
  studio.undo();
  studio.undo();
  expect(texts()).toEqual(['Es war ', '']);
});

test.each([
  ['the same text', 'x'.repeat(6000), ['xx!', 'ee.']],
  ['a new one', `${'x'.repeat(8000)}\n\n${'y'.repeat(8000)}`, ['xxx', 'yy!', 'ee.']],
])('behind a long chapter in the middle of a text one writes on in %s', async (_, chapter, expected) => {
  const { root, work } = workWith('Kapitel');
  const [block] = readEditorLine(root, work) as [ElementRef];
  const studio = open(editStandardElement(root, block, { body: `Anfang. \n\n${'e'.repeat(9000)}.` }));
  editWork(work);
  await tool('Elements').click();
  await tool('Bearbeiten').first().click();
  const field = page.getByRole('textbox', { name: 'Text' });
  await field.click();
  (field.element() as HTMLTextAreaElement).setSelectionRange(8, 8);
  pasteInto(field.element(), chapter);
  await vi.waitFor(() => expect(readEditorLine(studio.getRoot(), work)).toHaveLength(expected.length));
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard('!');
  await tool('Fertig').click();
  const ends = readEditorLine(studio.getRoot(), work).map((ref) =>
    storedTexts(findElementNode(studio.getRoot(), ref).node).body.slice(-3),
  );
  expect(ends).toEqual(expected);
});

test('a chapter that is too long takes nothing away from what another window has just written there', async () => {
  const { root, work } = workWith('Anfang');
  const [block] = readEditorLine(root, work) as [ElementRef];
  const bodyIn = (board: BoardDocument) => storedTexts(findElementNode(board, block).node).body;
  const studio = open(editStandardElement(root, block, { body: 'Mittag.' }));
  editWork(work);
  await tool('Elements').click();
  await tool('Bearbeiten').first().click();
  const field = page.getByRole('textbox', { name: 'Text' });
  await field.click();
  await userEvent.keyboard('{Control>}{End}{/Control}');
  document.execCommand('insertText', false, ' Abend.');
  studio.commit(editStandardElement(studio.getRoot(), block, { body: 'Morgen. Mittag.' }));
  await new Promise((done) => requestAnimationFrame(done));
  pasteInto(field.element(), ` Nacht. ${'x'.repeat(9990)}`);
  await vi.waitFor(() => expect(readEditorLine(studio.getRoot(), work)).toHaveLength(2));
  expect(bodyIn(studio.getRoot()).slice(0, 31)).toBe('Morgen. Mittag. Abend. Nacht. x');
});

test('the only text of a work opens when one wants to write', async () => {
  const { root, work } = workWith('Kapitel');
  const studio = open(root);
  editWork(work);
  await tool('Text schreiben').click();
  await userEvent.keyboard('Am Morgen');
  const [chapter] = readEditorLine(studio.getRoot(), work);
  await vi.waitFor(() => expect(findElementNode(studio.getRoot(), chapter!).node.body).toBe('Am Morgen'));
});

test('who looks for a source without having any is told where to add one', async () => {
  const { root, work } = workWith('Kapitel');
  open(root);
  editWork(work);
  await tool('Text schreiben').click();
  await tool('Quelle').click();
  await expect.element(page.getByText('unter „Quellen“')).toBeVisible();
  await userEvent.keyboard('Genette');
  await expect.element(page.getByText('Keine Quelle passt dazu.')).toBeVisible();
});

test('where one reads a work of one’s own, one sends its text and deletes it, also a folder in it', async () => {
  const { root, work } = workWith('Kräuter');
  const folder = createEditorElement(root, 'Kästen', work, true);
  const studio = open(editRoot(folder.root, (draft) => appendToLine(draft, work, folder.ref)).root);
  readWork(work);
  const share = vi.fn((_: ShareData) => Promise.resolve());
  Object.defineProperty(navigator, 'share', { value: share, configurable: true });
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'share'));
  await tool('Teilen').click();
  await tool('Text senden').click();
  await vi.waitFor(() => expect(share).toHaveBeenCalledWith({ title: 'Balkon', text: 'Balkon\n\nKräuter\n\nKästen' }));

  await page.getByRole('button', { name: 'Kästen' }).first().click();
  await tool('Entfernen').click();
  await expect.element(page.getByRole('heading', { name: 'Balkon' })).toBeVisible();
  expect(blocks()).toEqual(['Kräuter']);
  await tool('Entfernen').click();
  await vi.waitFor(() => expect(editor()).toBeNull());
  expect(flattenBoardTree(studio.getRoot())).toEqual([]);
});

test('wherever a work is passed on, one reads which parts of it are in the archive', async () => {
  const { root, work } = workWith('Garten', 'Ende');
  open(setArchived(root, readEditorLine(root, work)[1]!, true));
  const archived = page.getByText(/aus deinem Archiv: Ende$/);
  readWork(work);
  await tool('Teilen').click();
  await expect.element(archived).toBeVisible();
  await userEvent.keyboard('{Escape}');
  editWork(work);
  await tool('Gestalten').click();
  await expect.element(archived).toBeVisible();
});

test('a work that is undone can be brought back, and one that was removed elsewhere closes its editor', async () => {
  const { root, work } = workWith();
  const studio = open(boardOf('root', []));
  studio.commit(root);
  editWork(work);
  await vi.waitFor(() => expect(mode()).toBe('edit'));
  studio.undo();
  await tool('Wiederholen').click();
  await expect.element(page.getByLabelText('Name')).toHaveValue('Balkon');
  studio.commit(removeNodesEverywhere(studio.getRoot(), [work]));
  await vi.waitFor(() => expect(editor()).toBeNull());
});

test('a record that a tool has stored is read as its summary, and can’t be typed over', async () => {
  const { root, work } = workWith('a');
  const body = JSON.stringify({ id: 'r-1', from: 'm-1', to: 'm-2', targetLanguage: 'en', kind: 'partial', note: '' });
  open(editStandardElement(root, readEditorLine(root, work)[0]!, { body }));
  editWork(work);
  await tool('Elements').click();
  await expect.element(page.getByText('Teilweise entsprechend · EN')).toBeVisible();
  await tool('Bearbeiten').click();
  await expect.element(page.getByRole('textbox').last()).toHaveValue('Teilweise entsprechend · EN');
  await expect.element(page.getByRole('textbox').last()).toHaveAttribute('readonly');
});

/** Picks the same files in every file picker. */
const answerPickers = (...files: File[]) =>
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    const picked = new DataTransfer();
    for (const file of files) picked.items.add(file);
    this.files = picked.files;
    this.dispatchEvent(new Event('change'));
  });

test('files arrive in a new work that is left while they are read, and are refused with a reason', async () => {
  const studio = open(boardOf('root', []));
  const contents = () => buildFullElementTree(studio.getRoot()).categories.flatMap(({ children }) => children);
  const pickFile = (...files: File[]) => {
    answerPickers(...files);
    tool('Datei')
      .element()
      .dispatchEvent(new MouseEvent('click', { bubbles: true }));
  };
  createWork(null);
  await tool('Elements').click();
  await tool('Einfügen').click();
  pickFile(new File(['x'], 'a.heic', { type: 'image/heic' }));
  await expect.element(page.getByRole('alert')).toHaveTextContent(/Fotos als JPG/);

  const photo = [new Uint8Array([0xff, 0xd8, 0xff]), 'x'.repeat(3_000_000)];
  const photos = ['a.jpg', 'b.jpg'].map((name) => new File(photo, name, { type: 'image/jpeg' }));
  const damaged = ['c.pdf', 'd.pdf'].map((name) => new File(['x'], name, { type: 'application/pdf' }));
  // Each notice passes, or gives way to the next one, before a busy machine has looked at it.
  const said: unknown[] = [];
  onTestFinished(notices.subscribe((state) => void said.push(noticeInSight(state)?.text)));
  pickFile(...damaged);
  await vi.waitFor(() => expect(said).toContainEqual(expect.stringContaining('c.pdf, d.pdf')));
  pickFile(damaged[0]!, ...photos);
  for (const _ of ['the panel', 'the editor']) {
    await userEvent.keyboard('{Escape}');
    await rest();
  }
  await vi.waitFor(() => expect(contents().map(({ title }) => title)).toEqual(['a.jpg', 'b.jpg']));
  await vi.waitFor(() => expect(said).toContainEqual(expect.stringMatching(/ c\.pdf$/)));
  // The confirmation that the others are stored would take its place.
  expect(said.at(-1)).toMatch(/ c\.pdf$/);
});

test('which files were refused is still said when the new work is closed', async () => {
  open(boardOf('root', []));
  createWork(null);
  await page.getByLabelText('Name').fill('Kräuter');
  await tool('Elements').click();
  await tool('Einfügen').click();
  const photo = new File([new Uint8Array([0xff, 0xd8, 0xff])], 'a.jpg', { type: 'image/jpeg' });
  answerPickers(photo, new File(['x'], 'b.pdf', { type: 'application/pdf' }));
  await tool('Datei').click();
  const said = () => noticeInSight(notices.getState())?.text;
  await vi.waitFor(() => expect(said()).toMatch(/ b\.pdf$/));
  await userEvent.keyboard('{Escape}');
  await vi.waitFor(() => expect(editor()).toBeNull());
  await rest();
  expect(said()).toMatch(/ b\.pdf$/);
});

test('in a full project, the menu says below the clock why there is no room for a new work', async () => {
  const fill = (board: string, count: number) => Array.from({ length: count }, (_, at) => element(`${board}-${at}`));
  const maps = Array.from({ length: 19 }, (_, at) => boardOf(`order-${at}`, fill(`order-${at}`, 200)));
  const portals = maps.map(({ id }) => element(`card-${id}`, { submapId: id }, 'map'));
  open({ ...boardOf('root', [...portals, ...fill('root', 181)]), maps });
  openEditorMenu(null);
  await tool('Erstellen').click();
  const reason = page.getByText('Dieses Projekt ist voll.', { exact: false });
  await expect.element(reason).toBeVisible();
  expect(reason.element().closest('.k-trouble')!.getBoundingClientRect().top).toBeGreaterThanOrEqual(52);
});

test('what can’t be installed is told with its reason, and changes nothing', async () => {
  const { root, work } = workWith('a');
  const studio = open(root);
  editWork(work);
  await tool('Gestalten').click();
  answerPickers(new File(['kein JSON'], 'a.json'));
  await tool('Paket installieren').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent(/kein Paket/);
  expect(studio.getRoot()).toBe(root);
});

const item = { id: 'a', parent: null, title: 'Fremd', body: '', folder: true, kind: 'collection', color: '#ffffff' };
const PACK = { format: 'korvo-element', version: 1, root: 'a', items: [{ ...item, line: [] }], assets: [] };

test('an installed work takes the place of a new one that is still empty', async () => {
  const studio = open(boardOf('root', []));
  createWork(null);
  await tool('Gestalten').click();
  answerPickers(new File([JSON.stringify(PACK)], 'a.json'));
  await tool('Paket installieren').click();
  await vi.waitFor(() => expect(mode()).toBe('read'));
  expect(buildFullElementTree(studio.getRoot()).categories.map(({ title }) => title)).toEqual(['Fremd']);
});

test('an installed work opens for reading, whatever was asked for', async () => {
  const { root, ref } = installElementPackage(boardOf('root', []), PACK);
  open(root);
  editWork(ref);
  await vi.waitFor(() => expect(mode()).toBe('read'));
  expect(document.querySelectorAll('.ked .top button')).toHaveLength(1);
  createWork(null);
  await vi.waitFor(() => expect(mode()).toBe('edit'));
});
