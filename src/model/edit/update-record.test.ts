import { describe, expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { assignFunctionalCategory, placeInCategory } from './assign-category';
import { updateFunctionalRecord } from './update-record';
import { setVisibleCategories } from './visible-categories';

const a = { boardId: 'root', nodeId: 'a' };
const b = { boardId: 'root', nodeId: 'b' };
const gone = { boardId: 'root', nodeId: 'gone' };

const rootWith = (record: FunctionalRecord = {}): BoardDocument => {
  const records = { '["root","a"]': record };
  const functionalWorkspace = { version: 1, visible: ['bib'], assignments: {}, records } as const;
  return frozen(
    boardOf('root', [element('a'), element('b')], { mainmap: { version: 1, theme: 'white', functionalWorkspace } }),
  );
};

describe('the record of an element', () => {
  test('sets and removes fields, and stores the place for the given category', () => {
    const root = updateFunctionalRecord(rootWith({ amount: 3, position: 1 }), a, { amount: undefined, paid: true });
    expect(functionalRecordOf(root, a)).toEqual({ position: 1, paid: true });
    const placed = updateFunctionalRecord(root, a, { position: 3, label: 'x' }, 'finance');
    expect(functionalRecordOf(placed, a)).toEqual({
      position: 1,
      paid: true,
      label: 'x',
      views: { finance: { position: 3 } },
    });
    expect(placed.mainmap?.theme).toBe('white');
  });

  test('isn’t changed by equal values', () => {
    const root = rootWith({ views: { bib: { group: 'A' } }, historyLinks: [{ target: b }] });
    expect(updateFunctionalRecord(root, a, { historyLinks: [{ target: { ...b } }] })).toBe(root);
    expect(updateFunctionalRecord(root, a, { group: 'A' }, 'bib')).toBe(root);
    expect(updateFunctionalRecord(root, b, { paid: undefined })).toBe(root);
    expect(setVisibleCategories(root, ['bib', 'bib'])).toBe(root);
  });

  test('links only to existing elements; a broken link in old data is ignored', () => {
    const root = rootWith({ historyLinks: [{ target: gone }] });
    const linkTo = (...targets: (typeof a)[]) =>
      outcome(
        () =>
          functionalRecordOf(
            updateFunctionalRecord(root, a, { historyLinks: targets.map((target) => ({ target })) }),
            a,
          ).historyLinks,
      );
    expect(linkTo(gone, b)).toEqual([{ target: b }]);
    expect(linkTo({ ...gone, nodeId: 'never' })).toBe('functional-reference');
    expect(linkTo(a)).toBe('functional-history-self');
  });
});

test('filing shows a hidden element again, and is done once', () => {
  const root = rootWith({ views: { bib: { hidden: true, position: 2 } } });
  const filed = placeInCategory(root, a, 'bib', 'Romane');
  expect(functionalRecordOf(filed, a).views).toEqual({ bib: { position: 2, group: 'Romane' } });
  expect(functionalWorkspaceOf(filed).assignments).toEqual({ '["root","a"]': ['bib'] });
  expect(assignFunctionalCategory(filed, a, 'bib')).toBe(filed);
  expect(outcome(() => assignFunctionalCategory(root, gone, 'bib'))).toBe('functional-reference');
  expect(outcome(() => assignFunctionalCategory(root, a, 'constructor' as 'bib'))).toBe('functional-category');
});
