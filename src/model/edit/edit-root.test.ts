import { expect, test } from 'vitest';
import { countNodes, listBoards } from '../board/board-path';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument } from '../board/types';
import { functionalRecordOf } from '../records/functional-workspace';
import { editRoot } from './edit-root';
import { placeNode } from './placing/place-node';
import { rootEntries } from './storage-boards';

const boardOf = (count: number): BoardDocument => ({
  ...createBoard('Projekt'),
  nodes: Array.from({ length: count }, (_, index) => createNode('note', 0, index, { text: `Notiz ${index}` })),
});

test('an edit writes its records and doesn’t change the old root', () => {
  const root = boardOf(2);
  const ref = { boardId: root.id, nodeId: root.nodes[0]!.id };
  const { root: edited } = editRoot(root, (draft) => {
    draft.records.set(ref, { amount: 1 });
    expect(functionalRecordOf(draft.root, ref).amount).toBe(1);
    draft.records.set(ref, { amount: 2 });
    draft.adjustNode(ref, { text: 'Neu' });
    draft.changeWorkspace({ visible: ['tasks'] });
  });
  expect(functionalRecordOf(edited, ref).amount).toBe(2);
  expect(edited.nodes[0]!.text).toBe('Neu');
  expect(edited.mainmap?.functionalWorkspace?.visible).toEqual(['tasks']);
  expect(root.mainmap).toBeUndefined();
  expect(edited.nodes[1]).toBe(editRoot(edited, (draft) => draft.adjustNode(ref, { text: 'Neuer' })).root.nodes[1]);
});

test('an edit without changes returns the same root', () => {
  const root = boardOf(1);
  const ref = { boardId: root.id, nodeId: root.nodes[0]!.id };
  const edit = editRoot(root, (draft) => {
    draft.adjustNode(ref, { text: 'Notiz 0' });
    draft.records.set(ref, undefined);
    draft.changeMainmap({});
    return 7;
  });
  expect(edit).toEqual({ root, value: 7 });
  expect(edit.root).toBe(root);
});

test.each([
  // nodes on the root, number of boards below it, both again after the edit
  [198, 0, 1, 199],
  [199, 0, 2, 200],
  // The portal of the storage board is placed on another board, or takes the place of an element that is moved to
  // storage.
  [200, 1, 3, 200],
  [200, 0, 2, 200],
])(
  'with %i elements on the root and %i boards below it there is space for another one',
  (count, below, boards, onRoot) => {
    const maps = Array.from({ length: below }, () => boardOf(1));
    const start: BoardDocument = { ...boardOf(count), maps };
    const { root, value } = editRoot(start, (draft) => placeNode(draft, createNode('note', 0, 0, { text: 'Neu' })));
    expect(listBoards(root)).toHaveLength(boards);
    expect(countNodes(root)).toBe(countNodes(start) + boards - below);
    expect(root.nodes).toHaveLength(onRoot);
    const board = listBoards(root).find(({ id }) => id === value.boardId);
    expect(board?.nodes.some(({ id }) => id === value.nodeId)).toBe(true);
    expect(rootEntries(root).some(({ node }) => node.text === 'Neu')).toBe(true);
    expect(rootEntries(root).some(({ node }) => node.text === 'Sammlung')).toBe(false);
  },
);

test.each([
  ['element-capacity', 20, 20, 199],
  ['board-capacity', 200, 63, 1],
])('a full project refuses a new element before anything changes: %s', (code, onRoot, below, onEach) => {
  const maps = Array.from({ length: below }, () => boardOf(onEach));
  const root: BoardDocument = { ...boardOf(onRoot), maps };
  expect(() => editRoot(root, (draft) => placeNode(draft, createNode('note', 0, 0)))).toThrow(code);
});
