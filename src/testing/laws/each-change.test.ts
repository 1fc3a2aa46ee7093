import { beforeAll, expect, test, vi } from 'vitest';
import { memoizeWeak } from '../../base/memoize';
import { ModelError } from '../../base/refuse';
import { mapBoards } from '../../model/board/all-boards/map-boards';
import { listBoards } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { type ElementEntry, elementEntries, entriesByKey, findElement } from '../../model/edit/element-index';
import { rootBoards } from '../../model/edit/storage-boards';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import { isTask } from '../../model/element/task';
import type { PreparedFile } from '../../model/files/prepare-file';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { elementKey } from '../../model/records/element-ref';
import { BOARD_LIMITS } from '../../model/records/limits';
import { isInStandardOrder } from '../../model/standard-orders/standard-orders';
import { boardOf, element } from '../boards';
import { Chance } from '../random-project';
import { CHANGES, type ChangeName } from './changes/all';
import { elementDifferences, projectDifferences, storyOf } from './difference';
import { FirmHand } from './hand';
import { openJoinedProject } from './joined-project';
import { checkDates, none } from './laws';
import { prepareFiles } from './starts';
import { isTouched } from './touched';

// Each change on each element of a project in which everything refers to everything: the whole project differs only in the
// fields that the change is about (`touched`).

let root: BoardDocument;
let files: readonly PreparedFile[];

beforeAll(async () => {
  files = await prepareFiles();
  root = await openJoinedProject(files);
  return () => void vi.useRealTimers();
});

const NAMES = Object.keys(CHANGES) as ChangeName[];

/** These need a series of the library, which only the long lives have. */
const IN_LIVES: readonly ChangeName[] = ['fillPacket', 'referenceFolders', 'fillLegalModule'];

/** Undefined when it doesn't fit the element. */
function change(name: ChangeName, first: ElementEntry, chance: Chance, before = root) {
  const hand = new FirmHand(before, first, chance, files);
  try {
    const result = CHANGES[name]!(before, hand);
    const after = 'format' in result ? result : result.root;
    return after === before ? undefined : { after, hand };
  } catch (error) {
    if (!(error instanceof ModelError) && (error as Error).name !== 'ProgramError') throw error;
    return undefined;
  }
}

/** Some only fit with the right choices, so it tries three times. */
const changeAsPossible = (name: ChangeName, first: ElementEntry, chance: Chance, before = root) =>
  Array.from({ length: 3 }, () => chance.below(2 ** 30)).reduce<ReturnType<typeof change>>(
    (found, seed) => found ?? change(name, first, new Chance(seed), before),
    undefined,
  );

/** `removeElements` finds new places for what lay in a folder. */
const COVERS: readonly ChangeName[] = ['removeOnly'];

/** They change when something is. */
const DATED: readonly ChangeName[] = ['date', 'hour', 'remindAt', 'remind', 'repeat', 'schedule'];

/** How many tiles of the order table lie exactly on others. */
const countCovered = memoizeWeak((project: BoardDocument): number => {
  const places = [...buildOrderBoard(project).nodes.values()].map(({ point }) => JSON.stringify(point));
  return places.length - new Set(places).size;
});

/** New tasks, appointments and reminders that wait in the inbox. A copy is in the lists of its original. */
const unfiled = (name: ChangeName, after: BoardDocument): readonly ElementEntry[] =>
  elementEntries(after).filter((entry) => {
    const { role = '' } = entry.record.mapline ?? {};
    const isNoted = (isTask(entry) || ['event', 'reminder'].includes(role)) && !findElement(root, entry.ref);
    return isNoted && name !== 'duplicate' && isInStandardOrder(after, 'inbox', entry);
  });

test.each(NAMES)('%s changes what it says, and nothing else', (name) => {
  const chance = new Chance(7);
  const faults = new Set<string>();
  let changed = 0;
  for (const first of elementEntries(root)) {
    const result = changeAsPossible(name, first, chance);
    if (!result) continue;
    changed += 1;
    const { after, hand } = result;
    if (DATED.includes(name)) checkDates(after);
    const differences = projectDifferences(root, after, hand.own, hand.partners);
    for (const difference of differences)
      if (!isTouched(name, difference.field)) faults.add(`"${first.node.text}": ${storyOf(difference)}`);
    if (isTouched(name, 'new'))
      for (const { node } of unfiled(name, after)) faults.add(`"${node.text}" is in no list: call \`putIntoItsList\``);
    const isOtherTable = differences.some(({ field }) => /new|gone|orderPlacements$/.test(field));
    if (isOtherTable && !COVERS.includes(name) && countCovered(after) > countCovered(root))
      faults.add(`"${first.node.text}": a tile of the order table covers another one`);
    // What is about no element does the same each time.
    if (hand.chosen.length === 0 && changed === 4) break;
  }
  none([...faults], `a change does what it says: ${name}`);
  if (!IN_LIVES.includes(name)) expect(changed, 'it has changed something').toBeGreaterThan(0);
});

test('however people plan, move, repeat and lock things, all lists say the same date', () => {
  const chance = new Chance(5);
  for (let times = 0; times < 5; times += 1) {
    let planned = root;
    for (const first of elementEntries(root)) {
      for (let step = 0; step < 4; step += 1) {
        planned = changeAsPossible(chance.pick([...DATED, 'lock']), first, chance, planned)?.after ?? planned;
      }
    }
    checkDates(planned);
  }
});

test('what a screen has kept leads to where the project itself finds each element after a change', () => {
  const refs = elementEntries(root).map(({ ref }) => ref);
  // References in the project follow all moves, and go with their elements.
  const priorityScopes = { ...root.mainmap!.priorityScopes, all: { refs, ids: [] } };
  const before = validateBoardTree({ ...root, mainmap: { ...root.mainmap!, priorityScopes } });
  const kept = keepRefs(before, refs);
  const chance = new Chance(11);
  const faults = new Set<string>();
  let moved = 0;
  for (const name of NAMES) {
    for (const first of elementEntries(before).filter(() => chance.below(4) === 0)) {
      const after = changeAsPossible(name, first, chance, before)?.after;
      if (!after) continue;
      const expected = new Set((after.mainmap?.priorityScopes?.all?.refs ?? []).map(elementKey));
      const found = followRefs(after, kept).filter((ref) => findElement(after, ref));
      moved += found.filter((ref) => !findElement(before, ref)).length;
      const strange = found.map(elementKey).filter((key) => !expected.delete(key));
      for (const key of [...strange, ...expected]) faults.add(`${name} "${first.node.text}": ${key}`);
    }
  }
  none([...faults], 'elements are found again');
  expect(moved).toBeGreaterThan(30);
});

const MAKERS = NAMES.filter((name) => isTouched(name, 'new') && !IN_LIVES.includes(name));

test('in a full project, nothing new lies in an order or on the public page, unless the person has put it there', () => {
  const cards = Array.from({ length: BOARD_LIMITS.nodes - root.nodes.length }, (_, at) => element(`Karte ${at}`));
  const page = boardOf('page', [element('Über mich')]);
  const full = validateBoardTree({
    ...root,
    nodes: [...root.nodes, ...cards],
    maps: [page, ...root.maps!],
    mainmap: { ...root.mainmap!, publicMapId: page.id },
  });
  const others = new Set(listBoards(full).flatMap((board) => (rootBoards(full).includes(board) ? [] : board.id)));
  const known = new Set(elementEntries(full).map(({ node }) => node.id));
  const chance = new Chance(3);
  const faults = new Set<string>();
  for (const name of MAKERS) {
    let made = 0;
    for (const first of elementEntries(full)) {
      const result = changeAsPossible(name, first, chance, full);
      const added = elementEntries(result?.after ?? full).filter(({ node }) => !known.has(node.id));
      for (const { path, node } of added) {
        const order = path.findLast((id) => others.has(id));
        if (order && !result!.hand.boards.has(order)) faults.add(`${name}: "${node.text}" lies in "${order}"`);
      }
      if (added.length > 0) made += 1;
      if (made === 3) break;
    }
    if (made === 0) faults.add(`${name} makes nothing`);
  }
  none([...faults], 'what is new is private');
});

/** What is refused when everything is locked. All other changes are about something else, or leave out what is locked. */
const REFUSED: readonly ChangeName[] = [
  ...(['text', 'rename', 'renameBoard', 'renameCategory', 'renameFolder', 'thoughtOnDesk', 'tags'] as const),
  ...(['date', 'lastDay', 'hour', 'remindAt', 'remind', 'reminderFails', 'repeat'] as const),
  ...(['address', 'website', 'openBoard', 'attach', 'version', 'newVersion', 'style'] as const),
  ...(['blocks', 'layout', 'block', 'runBlock', 'programEdit'] as const),
  ...(['status', 'complete', 'tick', 'remove', 'removeKeeping', 'removeOnly', 'removeCards'] as const),
  ...(['move', 'group', 'moveBelow', 'orderFrame'] as const),
];

/** The results of blocks follow from others, and frames lie around cards. */
const FOLLOWING = ['locked', 'operation', 'group'];

test.each([1, 0.5])('a lock keeps what an element says and holds, but not what one knows about it (%d)', (share) => {
  const chance = new Chance(11);
  const locked = mapBoards(root, (board) => ({
    ...board,
    nodes: board.nodes.map((node) => ({ ...node, locked: chance.next() < share })),
  }));
  const entries = elementEntries(locked).filter(({ node }) => node.locked);
  const faults = new Set<string>();
  const done = new Set<ChangeName>();
  for (const name of NAMES.filter((other) => !IN_LIVES.includes(other))) {
    for (const first of entries) {
      const after = change(name, first, chance, locked)?.after;
      if (!after) continue;
      done.add(name);
      const now = entriesByKey(after);
      const ids = new Set(elementEntries(after).map(({ node }) => node.id));
      for (const old of entries) {
        const entry = now.get(old.key);
        if (!ids.has(old.node.id)) faults.add(`${name} removes "${old.node.text}"`);
        const fields = { ...old.node, ...entry?.node, recurrence: 0 };
        for (const { field } of entry ? elementDifferences(old, entry) : []) {
          const isKept = field.split('.')[0]! in fields;
          if (isKept && !FOLLOWING.includes(field)) faults.add(`${name} changes ${field} of "${old.node.text}"`);
        }
      }
    }
  }
  none([...faults], 'a lock holds');
  const refused = NAMES.filter((name) => !IN_LIVES.includes(name) && !done.has(name));
  if (share === 1) expect(refused.sort()).toEqual([...REFUSED].sort());
});
