import { describe, expect, test } from 'vitest';
import { boardOf, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardAsset, BoardDocument } from '../board/types';
import { ensureIntakeOrder, intakeOrderEntries } from '../collection/intake-orders';
import { listTopLevelElements } from '../collection/top-level-elements';
import { editRoot } from '../edit/edit-root';
import { writeElementStandard } from '../edit/write-standard';
import type { ElementRef } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import { LONGEST_BODY } from '../records/limits';
import { placeInParts, textParts, writeLongText } from './continue-text';
import { createEditorElement, findElementNode, isEditorElement } from './editor-element';
import {
  lineBlocksOf,
  moveInLine,
  readEditorLine,
  setEditorLine,
  setLineBlockLayout,
  toggleInLine,
} from './editor-line';
import { attachEditorMedia, setPdfRetention } from './editor-media';
import { partHeading } from './part-heading';
import { setPlaneWallpaper } from './plane-wallpaper';
import { planeWallpaperSource } from './plane-wallpaper-source';

const file = (id: string, mime: string, data: string): BoardAsset => ({
  id,
  name: id,
  mime,
  src: `data:${mime};base64,${data}`,
});
const picture = file('picture', 'image/png', 'iVBORw0KGgo=');
const pdf = file('pdf', 'application/pdf', 'JVBERi0x');

/** A work with blocks of these names. */
function workWith(...titles: string[]): { root: BoardDocument; work: ElementRef; blocks: ElementRef[] } {
  let { root, ref: work } = createEditorElement(frozen(boardOf('root', [])), 'Balkon', null, true);
  const blocks = titles.map((title) => {
    const made = createEditorElement(root, title, work, false);
    root = made.root;
    return made.ref;
  });
  return { root: frozen(root), work, blocks };
}

const blocksOf = (root: BoardDocument, work: ElementRef) => lineBlocksOf(functionalRecordOf(root, work));

test.each([
  ['IMG_20261229_0812.jpg', ''],
  ['Screenshot 2026-12-29.png', ''],
  ['Lisa am Kanal.webp', 'Lisa am Kanal'],
  ['Wohnung2026', 'Wohnung2026'],
  ['Scan_20261229.pdf', 'Scan_20261229'],
])('above a part that is called %s stands "%s"', (title, heading) => {
  expect(partHeading(title, '')).toBe(heading);
});

test.each([
  ['between paragraphs', 'Eins. Zwei.\n\nDrei vier\nfünf', ['Eins. Zwei.', 'Drei vier\nfünf']],
  ['between lines', 'Eins zwei drei\nvier. Fünf', ['Eins zwei drei', 'vier. Fünf']],
  ['between sentences', 'Eins zwei. Drei vier fünf', ['Eins zwei.', 'Drei vier fünf']],
  ['between words', 'Eins zwei drei vier fünf', ['Eins zwei drei', 'vier fünf']],
  ['between characters', `${'x'.repeat(17)}👨‍👩‍👧y`, ['x'.repeat(17), '👨‍👩‍👧y']],
  ['in its middle, not far before it', `Ja. ${'x'.repeat(20)}`, [`Ja. ${'x'.repeat(14)}`, 'x'.repeat(6)]],
  ['several times', 'Eins zwei drei vier fünf sechs sieben acht', ['Eins zwei drei', 'vier fünf sechs', 'sieben acht']],
  ['not for what nobody sees', `${'x'.repeat(18)}\n\n`, ['x'.repeat(18)]],
])('a text that is too long is divided %s', (_, text, parts) => {
  expect(textParts(text, 18)).toEqual(parts);
});

test('a place of a text that was divided is found in its parts', () => {
  const text = 'Eins zwei.\n\nEins zwei drei. Vier  ';
  const parts = textParts(text, 18);
  const placeOf = (words: string) => placeInParts(text, parts, text.indexOf(words) + words.length);
  expect(parts).toEqual(['Eins zwei.', 'Eins zwei drei.', 'Vier']);
  expect(placeOf('Eins')).toEqual({ part: 0, at: 4 });
  expect(placeOf('zwei.')).toEqual({ part: 0, at: 10 });
  expect(placeOf('zwei.\n\n')).toEqual({ part: 1, at: 0 });
  expect(placeOf('zwei drei')).toEqual({ part: 1, at: 14 });
  expect(placeOf('Vier  ')).toEqual({ part: 2, at: 4 });
});

test('a text that is too long for a block goes on in new ones behind it', () => {
  const { root, work, blocks } = workWith('a', 'b');
  const lined = setEditorLine(root, work, blocks);
  const chapters = ['x', 'y', 'z'].map((letter) => letter.repeat(LONGEST_BODY - 1));
  const { root: written, value } = editRoot(lined, (draft) =>
    writeLongText(draft, work, blocks[0]!, { text: chapters.join('\n\n'), title: 'Text' }),
  );
  const line = readEditorLine(written, work);
  expect(line).toEqual([...value, blocks[1]]);
  const nodes = line.map((ref) => findElementNode(written, ref).node);
  expect(nodes.map(({ text }) => text)).toEqual(['a', 'Text', 'Text', 'b']);
  expect(nodes.map(({ body }) => body)).toEqual([...chapters, '']);
});

describe('the line of a work', () => {
  const { root, work, blocks } = workWith('a', 'b', 'c');
  const [a, b, c] = blocks as [ElementRef, ElementRef, ElementRef];
  const layout = { height: 40, gap: 8 };

  test('keeps the layout of moved blocks, and drops that of removed ones', () => {
    const set = setLineBlockLayout(setEditorLine(root, work, [a, b]), work, b, layout);
    const moved = setEditorLine(set, work, [c, b]);
    expect(blocksOf(moved, work)).toEqual([{ target: c }, { target: b, layout }]);
    const without = setEditorLine(moved, work, [c]);
    expect(blocksOf(setEditorLine(without, work, [c, b]), work)[1]).toEqual({ target: b });
  });

  test('takes back a block that has left it as it was', () => {
    const paper = { ...layout, free: true, background: '#f4f1e8' } as const;
    const set = setLineBlockLayout(setEditorLine(root, work, [a, b]), work, a, paper);
    const toggled = (before: BoardDocument) => editRoot(before, (draft) => toggleInLine(draft, work, a)).root;
    expect(blocksOf(toggled(set), work)).toEqual([{ target: b }]);
    expect(blocksOf(toggled(toggled(set)), work)).toEqual([{ target: b }, { target: a, layout: paper }]);
  });

  test.each([
    [a, c, [b, c, a]],
    [c, a, [c, a, b]],
    [b, b, [a, b, c]],
    [a, { boardId: 'root', nodeId: 'gone' }, [a, b, c]],
  ])('moves a block to the position of another one', (block, place, order) => {
    const { root: moved } = editRoot(setEditorLine(root, work, [a, b, c]), (draft) =>
      moveInLine(draft, work, block, place),
    );
    expect(readEditorLine(moved, work)).toEqual(order);
  });

  test('doesn’t affect other relations', () => {
    const related = { type: 'related', target: c, origin: 'user', confirmed: true } as const;
    const set = setEditorLine(writeElementStandard(root, work, { relations: [related] }), work, [a]);
    expect(readEditorLine(set, work)).toEqual([a]);
    expect(functionalRecordOf(set, work).element?.relations?.[0]).toEqual(related);
  });

  test('refuses an invalid layout', () => {
    const line = setEditorLine(root, work, [a]);
    expect(outcome(() => setLineBlockLayout(line, work, a, { height: 161, gap: 0 }))).toBe('line-block-layout');
    expect(blocksOf(setLineBlockLayout(line, work, b, layout), work)).toEqual([{ target: a }]);
  });
});

describe('a file of an element', () => {
  const { root, work, blocks } = workWith('a', 'b');
  const [a, b] = blocks as [ElementRef, ElementRef];

  test('is stored once per board, regardless of its uses', () => {
    const once = attachEditorMedia(root, a, picture, false);
    const again = attachEditorMedia(once, b, { ...picture, id: 'copy' }, true);
    const covered = attachEditorMedia(again, work, { ...picture, id: 'third' }, 'wallpaper');
    expect(Object.keys(covered.assets)).toEqual(['picture']);
    expect(findElementNode(covered, a).node).toMatchObject({ kind: 'image', assetId: 'picture' });
    expect(findElementNode(covered, b).node.elementPresentation).toMatchObject({ cover: { assetId: 'picture' } });
    expect(findElementNode(covered, work).node.elementPresentation).toMatchObject({ wallpaperAssetId: 'picture' });
  });

  test.each<[string, BoardAsset, boolean | 'wallpaper']>([
    ['a PDF as cover', pdf, true],
    ['a PDF as wallpaper', pdf, 'wallpaper'],
    ['data that isn’t what the type says', { ...picture, mime: 'image/jpeg' }, false],
    ['data that isn’t base64', { ...picture, src: `${picture.src}"` }, false],
  ])('is refused: %s', (_, asset, mode) => {
    expect(outcome(() => attachEditorMedia(root, a, asset, mode))).toBe('editor-media');
  });

  test('never replaces another one with the same id', () => {
    const held = attachEditorMedia(root, a, picture, false);
    const other = file('picture', 'image/png', 'AAAA');
    expect(outcome(() => attachEditorMedia(held, b, other, false))).toBe('editor-media');
  });

  test('can only be kept on uninstalling if it is the same PDF', () => {
    const marked = setPdfRetention(attachEditorMedia(root, a, pdf, false), a, true);
    const keeps = (edited: BoardDocument) => functionalRecordOf(edited, a).element?.retainPdfOnUninstall;
    expect(keeps(marked)).toBe(true);
    expect(keeps(attachEditorMedia(marked, a, { ...pdf, id: 'same' }, false))).toBe(true);
    expect(keeps(attachEditorMedia(marked, a, file('new', pdf.mime, 'JVBERi0y'), false))).toBeUndefined();
    expect(keeps(setPdfRetention(marked, a, false))).toBeUndefined();
    expect(outcome(() => setPdfRetention(marked, b, true))).toBe('pdf-retention');
  });
});

test('only works from the editor or a package are works', () => {
  const { root, work } = workWith();
  expect(isEditorElement(root, work)).toBe(true);
  const installed = createEditorElement(root, 'x', null, false, 'text', 'korvo:element-import:v1');
  expect(isEditorElement(installed.root, installed.ref)).toBe(true);
  const withPdf = attachEditorMedia(installed.root, installed.ref, pdf, false);
  expect(outcome(() => setPdfRetention(withPdf, installed.ref, true))).toBe('pdf-retention');
  expect(isEditorElement(root, { boardId: 'root', nodeId: 'gone' })).toBe(false);
});

test('a work that is made for an intake order stands there and among all others', () => {
  const order = ensureIntakeOrder(boardOf('root', []), 'sources');
  const { root, ref } = createEditorElement(order.root, 'Chronik', order.ref, true);
  expect(intakeOrderEntries(root, 'sources').map((item) => item.ref)).toEqual([ref]);
  expect(listTopLevelElements(root).map((item) => item.ref)).toEqual([ref]);
});

test('removing a plane’s picture doesn’t affect other planes', () => {
  const atlas = setPlaneWallpaper(boardOf('root', []), 'atlas', picture);
  const both = setPlaneWallpaper(atlas, 'order', file('other', 'image/png', 'AAAA'));
  const one = setPlaneWallpaper(both, 'atlas', null);
  expect(planeWallpaperSource(both, 'atlas')).toBe(picture.src);
  expect([planeWallpaperSource(one, 'atlas'), planeWallpaperSource(one, 'order')]).toEqual([
    undefined,
    'data:image/png;base64,AAAA',
  ]);
  expect(outcome(() => setPlaneWallpaper(both, 'atlas', pdf))).toBe('image');
});
