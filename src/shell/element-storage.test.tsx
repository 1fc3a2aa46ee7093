import { beforeEach, expect, test } from 'vitest';
import { duplicateNodes } from '../model/canvas/duplicate-nodes';
import { copyProject } from '../model/convert/copy-project';
import { moveElementsToOrder } from '../model/edit/move-elements';
import { boardOf, element } from '../testing/boards';
import { prepareStorageKey } from './element-storage';
import { copyProjectRecords } from './workspace-records';

type Root = ReturnType<typeof boardOf>;

const nodes = [element('case'), element('toGarden', { submapId: 'garden' }, 'map')];
const home = boardOf('home', nodes, { maps: [boardOf('garden', [])] });
const { root: filed } = moveElementsToOrder(home, [{ boardId: 'home', nodeId: 'case' }], 'garden');

const keyIn = (root: Root) => {
  const isFiled = root.nodes.every(({ id }) => id !== 'case');
  return prepareStorageKey('legalCase', root, { boardId: isFiled ? 'garden' : root.id, nodeId: 'case' });
};
const read = (root: Root) => localStorage.getItem(keyIn(root));
const write = (root: Root, text: string) => localStorage.setItem(keyIn(root), text);

beforeEach(() => localStorage.clear());

test('what the device keeps about an element stays with it in another order, and a copy of the project has its own', () => {
  write(home, 'mine');
  expect(read(filed)).toBe('mine');
  const copy = copyProject(filed);
  copyProjectRecords('home', copy.id);
  expect(read(copy)).toBe('mine');
  write(copy, 'theirs');
  expect([home, filed, copy].map(read)).toEqual(['mine', 'mine', 'theirs']);
});

test('what earlier versions of the app have kept under the board goes on in each copy of the project', () => {
  localStorage.setItem('korvo:juvra-order:v1:["garden","case"]', 'old');
  expect(read(filed)).toBe('old');
  write(filed, 'new');
  expect([home, copyProject(home)].map(read)).toEqual(['new', 'old']);
});

test('an element in a copied order has its own, whatever the device keeps about the original', () => {
  write(filed, 'mine');
  localStorage.setItem('korvo:juvra-order:v1:["garden","case"]', 'old');
  const { root } = duplicateNodes(filed, 'home', ['toGarden']);
  const copy = { boardId: root.maps![1]!.id, nodeId: 'case' };
  const keyOfCopy = () => prepareStorageKey('legalCase', root, copy);
  expect(localStorage.getItem(keyOfCopy())).toBe(null);
  localStorage.setItem(`korvo:juvra-order:v1:["${copy.boardId}","case"]`, 'from an earlier version');
  expect(localStorage.getItem(keyOfCopy())).toBe('from an earlier version');
  expect(read(filed)).toBe('mine');
});

const toPond = element('toPond', { submapId: 'pond' }, 'map');
const withPond = { ...filed, nodes: [...filed.nodes, toPond], maps: [...filed.maps!, boardOf('pond', [])] };

test('what an earlier version writes later, in a window that is still open, is taken over until this one has changed it', () => {
  const former = 'korvo:juvra-order:v1:["garden","case"]';
  localStorage.setItem(former, 'old');
  expect(read(filed)).toBe('old');
  localStorage.setItem(former, 'older window');
  expect(read(filed)).toBe('older window');
  // Where it lies now, the earlier version has begun anew.
  const { root: moved } = moveElementsToOrder(withPond, [{ boardId: 'garden', nodeId: 'case' }], 'pond');
  localStorage.setItem('korvo:juvra-order:v1:["pond","case"]', 'empty');
  expect(localStorage.getItem(prepareStorageKey('legalCase', moved, { boardId: 'pond', nodeId: 'case' }))).toBe(
    'older window',
  );
  write(filed, 'mine');
  localStorage.setItem(former, 'older window again');
  expect(read(filed)).toBe('mine');
});
