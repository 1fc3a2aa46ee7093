import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { boardPath, listBoards } from '../board/board-path';
import type { BoardAsset } from '../board/types';
import { elementKey } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { addElement, createDerivedElement, createElement, type ElementSpec } from './create-element';
import { editRoot } from './edit-root';
import { rootEntries } from './storage-boards';

const elements = (count: number) => Array.from({ length: count }, (_, at) => element(`n${at}`));
const photo: BoardAsset = {
  id: 'photo',
  name: 'Foto.png',
  mime: 'image/png',
  src: 'data:image/png;base64,iVBORw0KGgo=',
};

test('a new element is placed below the others, filed and with its record', () => {
  const column = elements(3).map((node, at) => ({ ...node, y: at * 210 }));
  const root = frozen(boardOf('root', column));
  const spec = { text: '  Miete ', moment: '2026-03-01T09:00Z', record: { amount: 800 } };
  const { root: next, ref, node } = addElement(root, 'finance', spec);
  expect(node).toMatchObject({ kind: 'note', text: 'Miete', y: 630, moment: '2026-03-01T09:00:00.000Z' });
  expect(next.nodes.at(-1)).toBe(node);
  const grid = elements(60).map((other, at) => ({ ...other, x: 300 + (at % 10) * 260, y: Math.floor(at / 10) * 200 }));
  expect(addElement(boardOf('root', grid), 'tasks', { text: 'Kaufen' }).node).toMatchObject({ x: 300, y: 1210 });
  expect(functionalRecordOf(next, ref)).toEqual({ amount: 800 });
  expect(functionalWorkspaceOf(next).assignments).toEqual({ [elementKey(ref)]: ['finance'] });
  expect(addElement(root, 'routines', { text: 'Laufen', url: 'https://example.org' }).node.kind).toBe('task');
  expect(addElement(root, 'bib', { text: 'Seite', url: 'https://example.org' }).node.kind).toBe('link');
});

test('when the root is full, elements keep their file, and their records stay on the root', () => {
  const root = frozen(boardOf('root', elements(199), { assets: { photo } }));
  const n0 = { boardId: 'root', nodeId: 'n0' };
  const record = { historyLinks: [{ target: n0 }] };
  const {
    root: next,
    ref,
    node,
  } = addElement(root, 'images', { text: 'Foto', kind: 'image', assetId: 'photo', record });
  const storage = listBoards(next).find(({ id }) => id === ref.boardId)!;
  expect(storage).toMatchObject({ title: 'Sammlung', nodes: [node], assets: { photo } });
  expect(storage.mainmap).toBeUndefined();
  expect(functionalRecordOf(next, ref)).toEqual(record);
  expect(rootEntries(next)).toHaveLength(200);
  expect(addElement(next, 'notes', { text: 'Noch eine' }).ref.boardId).toBe(ref.boardId);
});

test('in a full root, new elements never go into an order, which others may see and which may be deleted', () => {
  const open = boardOf('open', [element('post')]);
  const root = frozen({ ...boardOf('root', [...elements(199), element('order', { submapId: 'open' })]), maps: [open] });
  const { root: next, ref } = addElement(root, 'notes', { text: 'Geheim' });
  expect(boardPath(next, ref.boardId)).toHaveLength(1);
  expect(listBoards(next).find(({ id }) => id === 'open')).toEqual(open);
  expect(rootEntries(next)).toHaveLength(201);
});

test('in a project with many elements, orders don’t lie so deep that they can’t hold others', () => {
  const { root } = editRoot(boardOf('root', []), (draft) => {
    for (let at = 0; at < 1500; at++) createElement(draft, 'notes', { text: `n${at}` });
  });
  const levels = listBoards(root).map(({ id }) => boardPath(root, id)!.length);
  expect(Math.max(...levels)).toBe(3);
});

test.each<[Partial<ElementSpec>, string]>([
  [{ text: ' ' }, 'functional-element'],
  [{ text: 'x'.repeat(121) }, 'functional-element'],
  [{ start: '2026-02-30' }, 'functional-date'],
  [{ moment: '2026-02-03T24:00' }, 'functional-date'],
  [{ assetId: 'constructor' }, 'functional-asset'],
  [{ record: { count: 0.5 } }, 'functional-count'],
  [{ record: { historyLinks: [{ target: { boardId: 'root', nodeId: 'gone' } }] } }, 'functional-reference'],
])('an element made of %o is refused', (spec, code) => {
  expect(outcome(() => addElement(boardOf('root', []), 'notes', { text: 'x', ...spec }))).toBe(code);
});

test('a derived element has its source, and the kind of its category', () => {
  const root = boardOf('root', [element('invoice')]);
  const source = { boardId: 'root', nodeId: 'invoice' };
  const kindIn = (element?: Partial<ElementStandard>) => {
    const { root: next, ref } = createDerivedElement(root, source, 'finance', { text: 'Zahlung', record: { element } });
    return functionalRecordOf(next, ref).element;
  };
  expect(kindIn()).toEqual({ version: 1, kind: 'transaction', visibility: 'personal', sourceRef: source });
  expect(kindIn({ kind: 'data', importId: 'x' })).toMatchObject({ kind: 'data', importId: 'x', sourceRef: source });
  const gone = { boardId: 'root', nodeId: 'gone' };
  expect(outcome(() => createDerivedElement(root, gone, 'time', { text: 'Termin' }))).toBe('element-reference');
});
