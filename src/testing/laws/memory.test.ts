import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { listBoards } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { projectCore } from '../../model/convert/strip-core';
import { describeElement } from '../../model/edit/describe-element';
import { elementEntries } from '../../model/edit/element-index';
import { editStandardElement } from '../../model/element/edit-element';
import { createDayPlanEntry } from '../../model/order-table/day-plan';
import { removeElements } from '../../model/removing/removed-orders';
import { Chance, randomProject } from '../random-project';
import { REMEMBERED_LISTS } from './lists';

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

const LISTS = Object.values(REMEMBERED_LISTS);
const CHANGES = 10 * LISTS.length;

/** Changes a project while one looks at this and that. Returns its last version, and references to all boards there were. */
function live(): { last: BoardDocument; boards: WeakRef<BoardDocument>[] } {
  const chance = new Chance(3);
  let root = randomProject(3, 60);
  const boards = new Map<BoardDocument, WeakRef<BoardDocument>>();
  for (let at = 0; at < CHANGES; at++) {
    const { ref } = chance.pick(elementEntries(root));
    const changed =
      at % 3 === 0
        ? createDayPlanEntry(root, 'task', `Aufgabe ${at}`, '', '', '').root
        : at % 7 === 0
          ? removeElements(root, [ref], 'keep')
          : editStandardElement(root, ref, { text: `Wort ${at}` });
    // A save leaves the graph in the project.
    root = { ...changed, ruvCore: projectCore(boardTreeToGraph(changed)) };
    for (const board of listBoards(root)) boards.set(board, new WeakRef(board));
    // Each list is made rarely: what it remembers of an element may be much older than what another one does.
    chance.pick(LISTS)(root);
    describeElement(root, chance.pick(elementEntries(root)).ref);
  }
  return { last: root, boards: [...boards.values()] };
}

test('a window that is never closed keeps no old versions of a project in memory', async () => {
  const { last, boards } = live();
  const current = listBoards(last);
  const oldOnes = async () => {
    // References hold until the end of a task.
    await new Promise((done) => setTimeout(done));
    collectGarbage();
    const left = boards.flatMap((board) => board.deref() ?? []).filter((board) => !current.includes(board));
    return left.map(({ title, updatedAt }) => [title, updatedAt]);
  };
  // What the engine itself still holds, such as code that it is compiling, goes a moment later.
  await expect.poll(oldOnes, { timeout: 10_000 }).toEqual([]);
});
