import { expect, test } from 'vitest';
import { LIBRARY_PACKETS } from '../../../content/library/packets';
import { mapBoards } from '../../../model/board/all-boards/map-boards';
import { tidyProject } from '../../../model/board/all-boards/tidy-project';
import { listBoards } from '../../../model/board/board-path';
import type { BoardDocument } from '../../../model/board/types';
import { addAnnotation } from '../../../model/canvas/add-annotation';
import { addSubBoard } from '../../../model/canvas/add-sub-board';
import { expandPacket } from '../../../model/catalogue-import/packets';
import { importLibraryPacket } from '../../../model/catalogue-import/take-library';
import { boardTreeToGraph } from '../../../model/convert/board-tree-to-graph';
import { graphToBoardTree } from '../../../model/convert/graph-to-board-tree';
import { elementEntries } from '../../../model/edit/element-index';
import { moveElementsToOrder } from '../../../model/edit/move-elements';
import { updateFunctionalRecord } from '../../../model/edit/update-record';
import { editStandardElement } from '../../../model/element/edit-element';
import { functionalWorkspaceOf } from '../../../model/records/functional-workspace';
import { removeElements } from '../../../model/removing/removed-orders';
import { boardOf, connection, element } from '../../../testing/boards';
import { noStep } from '../../../ui/change-project';
import { afterChange, afterOther, NO_HISTORY, takeStep } from './history';
import { takeBack } from './take-back';

const empty = boardOf('root', []);
const { root: bare, ref } = importLibraryPacket(empty, LIBRARY_PACKETS[0]!, 'de');
const full = expandPacket(bare, ref, 'de');
const titled = (root: BoardDocument): BoardDocument => ({ ...root, title: 'Neu' });
const part = elementEntries(full).find(({ key }) => !elementEntries(bare).some((entry) => entry.key === key))!;
const lessOne = removeElements(full, [part.ref], 'keep');

test.each<[what: string, steps: readonly BoardDocument[], opened: BoardDocument, expected: BoardDocument]>([
  ['stay when an earlier step is undone', [bare, titled(bare)], expandPacket(titled(bare), ref, 'de'), full],
  ['go with the packet', [empty, bare], full, empty],
  ['aren’t there twice when a removed one comes back', [full, lessOne], expandPacket(lessOne, ref, 'de'), full],
])('the contents that a packet gets when it opens %s', (_, [before, after], opened, expected) => {
  const changed = afterChange(NO_HISTORY, [before!, after!], '', 0);
  const history = afterChange(changed, [after!, opened], noStep(ref), 5000);
  const { root } = takeStep(history, 'undo', opened)!;
  const origins = (of: BoardDocument) =>
    elementEntries(of)
      .map(({ record }) => record.element?.importId)
      .sort();
  expect([root.title, origins(root)]).toEqual([expected.title, origins(expected)]);
});

test('what the app notes about an element goes with it when that is undone', () => {
  const added = boardOf('root', [element('a')]);
  const noted = updateFunctionalRecord(added, { boardId: 'root', nodeId: 'a' }, { orderTable: { day: '2026-03-01' } });
  const changed = afterChange(NO_HISTORY, [empty, added], '', 0);
  const history = afterChange(changed, [added, noted], noStep(), 5000);
  const { root } = takeStep(history, 'undo', noted)!;
  expect(functionalWorkspaceOf(root).records).toEqual({});
});

const orders = ['garden', 'house'].map((id) => boardOf(id, [element(`in ${id}`)]));
const cards = orders.map(({ id }) => element(`to ${id}`, { submapId: id }, 'map'));
const line = { id: 'line', color: '#000000', width: 2, opacity: 1, brush: 'pen', points: [], card: 'letter' } as const;
const home = boardOf('root', [element('letter'), element('stamp'), ...cards], {
  maps: orders,
  strokes: [line],
  edges: [connection('letter', 'stamp')],
});
const at = (nodeId: string, boardId = 'root') => [{ boardId, nodeId }];
const price = { finance: { amount: 3, currency: 'EUR', direction: 'expense' } } as const;

type Operation = (root: BoardDocument) => BoardDocument;

/** The project after a step here and a change in another window, and what undo makes of it. */
function undoBesideOther(before: BoardDocument, step: Operation, change: Operation): BoardDocument {
  const after = step(before);
  const stored = tidyProject(graphToBoardTree(structuredClone(boardTreeToGraph(after))));
  const history = afterOther(afterChange(NO_HISTORY, [before, after], '', 0), takeBack);
  return takeStep(history, 'undo', change(stored))!.root;
}

const writeLetter: Operation = (root) => {
  const { ref } = elementEntries(root).find(({ node }) => node.id === 'letter')!;
  return editStandardElement(root, ref, { body: 'Liebe Oma', ...price });
};

test.each<[what: string, step: Operation]>([
  ['a removed order', (root) => removeElements(root, at('to garden'), 'remove')],
  ['a move to another board', (root) => moveElementsToOrder(root, at('letter'), 'house').root],
])('what another window has written stays when this is undone: %s', (_, step) => {
  const root = undoBesideOther(home, step, writeLetter);
  const seenOn = (project: BoardDocument) => [
    elementEntries(project).map(({ key, node, standard }) => [key, node.body, standard.finance]),
    listBoards(project).map(({ strokes, edges }) => [strokes, edges.map(({ from, to }) => [from, to])]),
  ];
  expect(seenOn(root)).toEqual(seenOn(writeLetter(home)));
});

const addCard: Operation = (root) => ({ ...root, nodes: [...root.nodes, element('new')] });

test.each<[what: string, step: Operation, change: Operation]>([
  ['is written', addCard, (root) => editStandardElement(root, at('new')[0]!, { body: 'Liebe Oma' })],
  ['is connected', addCard, (root) => ({ ...root, edges: [...root.edges, connection('new', 'stamp')] })],
  ['is thought about', addCard, (root) => addAnnotation(root, element('thought'), 'new', 'dazu')],
  [
    'is filled',
    (root) => addSubBoard(root, at('stamp')[0]!, 'Marken').root,
    (root) => mapBoards(root, (board) => (board.nodes.length === 0 ? { ...board, nodes: [element('red')] } : board)),
  ],
])('what %s in another window isn’t taken back', (_, step, change) => {
  expect(() => undoBesideOther(home, step, change)).toThrow('changed-elsewhere');
});
