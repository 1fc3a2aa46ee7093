import { expect, test } from 'vitest';
import { buildOrderBoard } from '../../../model/order-table/order-board';
import { elementKey } from '../../../model/records/element-ref';
import { projectOf } from '../../../testing/boards';
import { libraryRows } from './library-rows';

const at = (nodeId: string) => ({ boardId: 'root', nodeId });
const paper = { node: { customElement: true }, record: { orderMaterial: 'documents' } } as const;

test('contained elements are only listed in their parent', () => {
  const root = projectOf({
    letter: paper,
    taxes: { node: { customElement: true }, record: { personalCategory: true } },
    receipt: { ...paper, record: { ...paper.record, packageParent: at('taxes') } },
    note: { ...paper, record: { packageParent: at('taxes') } },
  });
  const view = buildOrderBoard(root);
  const rows = (container?: string) =>
    libraryRows(view, 'documents', container && elementKey(at(container))).map(({ item, contents }) => [
      item.title,
      ...contents.map(({ title }) => title),
    ]);
  expect(rows()).toEqual([['taxes', 'receipt'], ['letter']]);
  expect(rows('taxes'), 'without the note, which is no document').toEqual([['receipt']]);
});

test('elements that contain each other are still listed', () => {
  const holding = (other: string) => ({
    ...paper,
    record: {
      ...paper.record,
      element: {
        version: 1,
        kind: 'document',
        visibility: 'personal',
        relations: [{ type: 'material', target: at(other), origin: 'user', confirmed: true }],
      },
    } as const,
  });
  const root = projectOf({ hen: holding('egg'), egg: holding('hen'), nest: paper });
  const titles = libraryRows(buildOrderBoard(root), 'documents').map(({ item }) => item.title);
  expect(titles.sort()).toEqual([expect.stringMatching(/hen|egg/), 'nest']);
});
