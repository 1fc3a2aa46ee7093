import { expect, test } from 'vitest';
import { LIBRARY_PACKETS } from '../../../content/library/packets';
import { tidyProject } from '../../../model/board/all-boards/tidy-project';
import type { BoardDocument } from '../../../model/board/types';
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
import { boardOf, element } from '../../../testing/boards';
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
const home = boardOf('root', [element('letter'), ...cards], { maps: orders });
const at = (nodeId: string) => [{ boardId: 'root', nodeId }];
const price = { finance: { amount: 3, currency: 'EUR', direction: 'expense' } } as const;

/** The project after another window has written into the letter, and the history of this one. */
function writtenElsewhere(before: BoardDocument, changed: BoardDocument) {
  const stored = tidyProject(graphToBoardTree(structuredClone(boardTreeToGraph(changed))));
  const { ref } = elementEntries(stored).find(({ node }) => node.id === 'letter')!;
  const written = editStandardElement(stored, ref, { body: 'Liebe Oma', ...price });
  return { written, history: afterOther(afterChange(NO_HISTORY, [before, changed], '', 0), takeBack) };
}

test.each<[what: string, changed: BoardDocument]>([
  ['a removed order', removeElements(home, at('to garden'), 'remove')],
  ['a move to another board', moveElementsToOrder(home, at('letter'), 'house').root],
])('what another window has written stays when this is undone: %s', (_, changed) => {
  const { written, history } = writtenElsewhere(home, changed);
  const { root } = takeStep(history, 'undo', written)!;
  const textsOf = (of: BoardDocument) =>
    elementEntries(of).map(({ key, node, standard }) => [key, node.body, standard.finance]);
  expect(textsOf(root)).toEqual(textsOf(editStandardElement(home, at('letter')[0]!, { body: 'Liebe Oma', ...price })));
});

test('an element into which another window has written isn’t taken back', () => {
  const { written, history } = writtenElsewhere({ ...home, nodes: cards }, home);
  expect(() => takeStep(history, 'undo', written)).toThrow('changed-elsewhere');
});
