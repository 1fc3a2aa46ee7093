import { expect, test } from 'vitest';
import { LIBRARY_PACKETS } from '../../../content/library/packets';
import type { BoardDocument } from '../../../model/board/types';
import { expandPacket } from '../../../model/catalogue-import/packets';
import { importLibraryPacket } from '../../../model/catalogue-import/take-library';
import { elementEntries } from '../../../model/edit/element-index';
import { updateFunctionalRecord } from '../../../model/edit/update-record';
import { functionalWorkspaceOf } from '../../../model/records/functional-workspace';
import { removeElements } from '../../../model/removing/removed-orders';
import { boardOf, element } from '../../../testing/boards';
import { noStep } from '../../../ui/change-project';
import { afterChange, NO_HISTORY, takeStep } from './history';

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
