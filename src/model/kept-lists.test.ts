import { expect, test } from 'vitest';
import { addDays, localDateOf, localTime } from '../base/dates';
import { boardOf } from '../testing/boards';
import { REMEMBERED_LISTS } from '../testing/laws/lists';
import { outcome } from '../testing/outcome';
import { Chance } from '../testing/random-project';
import { flattenBoardTree } from './board/tree';
import type { BoardDocument } from './board/types';
import { addNode } from './canvas/add-node';
import { groupIntoSubMap } from './canvas/group-nodes';
import { createElementEntry, createPersonalCategory } from './collection/collection-entries';
import { addCategoryMember, removeCategoryMember, setPackageParent } from './collection/file-elements';
import { assignFunctionalCategory } from './edit/assign-category';
import { editRoot } from './edit/edit-root';
import { removeNodesEverywhere } from './edit/removing/remove-nodes';
import { updateFunctionalRecord } from './edit/update-record';
import { changeElementStatus, completeStandardElement } from './element/done';
import { editStandardElement } from './element/edit-element';
import { setArchived, setFavorite } from './element/marks';
import { setStandardRecord } from './element/standard-record';
import { createDayPlanEntry } from './order-table/day-plan';
import { createStandardElement } from './standard-orders/standard-elements';
import { scheduleAtTime } from './time/schedule';

const TODAY = localDateOf(Date.now());

test.each([1, 2, 3, 4, 5, 6, 7, 8])('after random edits every kept list equals a new one (seed %i)', (seed) => {
  const chance = new Chance(seed);
  const day = () => addDays(TODAY, chance.below(9) - 3);
  let root = boardOf('home', []);
  const any = () => {
    const { node, board } = chance.pick(flattenBoardTree(root));
    return { boardId: board.id, nodeId: node.id };
  };
  const creations: (() => BoardDocument)[] = [
    () => createDayPlanEntry(root, chance.pick(['task', 'event', 'thought']), 'Eintrag', '', day(), '').root,
    () => createElementEntry(root, { title: 'Element', times: [{ kind: 'dueAt', value: day() }] }).root,
    () => createPersonalCategory(root, 'Regal').root,
    () => createStandardElement(root, chance.pick(['tasks', 'notes']), { text: 'Liste', start: day() }).root,
    () => editRoot(root, (draft) => addNode(draft, root.id, 'task', {}, { point: { x: 0, y: 0 }, locale: 'de' })).root,
  ];
  const edits: (() => BoardDocument)[] = [
    ...creations,
    () => editStandardElement(root, any(), { text: `Neu ${chance.below(99)}` }),
    () => editStandardElement(root, any(), { start: day() }),
    () => changeElementStatus(root, any(), chance.pick(['done', 'open'])),
    () => completeStandardElement(root, any()),
    () => setArchived(root, any(), chance.next() < 0.5),
    () => setStandardRecord(root, any(), { recurrence: chance.pick(['none', 'weekly']) }),
    () => setFavorite(root, any(), chance.next() < 0.5),
    () => assignFunctionalCategory(root, any(), chance.pick(['notes', 'tasks', 'time'])),
    () => setPackageParent(root, any(), chance.pick([null, any()])),
    () => addCategoryMember(root, any(), any()),
    () => removeCategoryMember(root, any(), any()),
    () => scheduleAtTime(root, any(), localTime(day(), '10:00')),
    () => updateFunctionalRecord(root, any(), { orderTable: { day: day() } }),
    () => updateFunctionalRecord(root, any(), { collectionState: chance.pick(['personal-hidden', 'personal']) }),
    () => groupIntoSubMap(root, 'home', [any().nodeId], 'Gruppe').root,
    () => removeNodesEverywhere(root, [any()]),
  ];
  for (let step = 0; step < 60; step += 1) {
    const next = outcome(chance.pick(step < 6 ? creations : edits));
    // What was refused is a code.
    if (typeof next === 'string') continue;
    root = next as BoardDocument;
    for (const [name, list] of Object.entries(REMEMBERED_LISTS)) {
      expect(list(root), `${name}, step ${step}`).toEqual(list(structuredClone(root)));
    }
  }
});
