import { beforeAll, expect, test, vi } from 'vitest';
import { memoizeWeak } from '../../base/memoize';
import { ModelError } from '../../base/refuse';
import { mapBoards } from '../../model/board/map-boards';
import type { BoardDocument } from '../../model/board/types';
import { type ElementEntry, elementEntries, entriesByKey } from '../../model/edit/element-index';
import type { PreparedFile } from '../../model/files/prepare-file';
import { buildOrderBoard } from '../../model/order-table/order-board';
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

/** `removeElements` finds new places for what lay in a folder. */
const COVERS: readonly ChangeName[] = ['removeOnly'];

/** They change when something is. */
const DATED: readonly ChangeName[] = ['date', 'hour', 'remindAt', 'remind', 'repeat', 'schedule'];

/** How many tiles of the order table lie exactly on others. */
const countCovered = memoizeWeak((project: BoardDocument): number => {
  const places = [...buildOrderBoard(project).nodes.values()].map(({ point }) => JSON.stringify(point));
  return places.length - new Set(places).size;
});

test.each(NAMES)('%s changes what it says, and nothing else', (name) => {
  const chance = new Chance(7);
  const faults = new Set<string>();
  let changed = 0;
  for (const first of elementEntries(root)) {
    const seeds = Array.from({ length: 3 }, () => chance.below(2 ** 30));
    const result = seeds.reduce<ReturnType<typeof change>>(
      (found, seed) => found ?? change(name, first, new Chance(seed)),
      undefined,
    );
    if (!result) continue;
    changed += 1;
    const { after, hand } = result;
    if (DATED.includes(name)) checkDates(after);
    const differences = projectDifferences(root, after, hand.own, hand.partners);
    for (const difference of differences)
      if (!isTouched(name, difference.field)) faults.add(`"${first.node.text}": ${storyOf(difference)}`);
    const isOtherTable = differences.some(({ field }) => /new|gone|orderPlacements$/.test(field));
    if (isOtherTable && !COVERS.includes(name) && countCovered(after) > countCovered(root))
      faults.add(`"${first.node.text}": a tile of the order table covers another one`);
    // What is about no element does the same each time.
    if (hand.chosen.length === 0 && changed === 4) break;
  }
  none([...faults], `a change does what it says: ${name}`);
  if (!IN_LIVES.includes(name)) expect(changed, 'it has changed something').toBeGreaterThan(0);
});

/** What people write, date and tick. A lock keeps neither places nor records: a locked element can be filed and archived. */
const OWN_FIELDS = ['text', 'body', 'url', 'start', 'end', 'moment', 'status', 'kind', 'assetId', 'tags'];
/** No screen leads there. */
const UNUSED: readonly ChangeName[] = ['version', 'newVersion'];

test('what is locked keeps its words, its dates and its file, whatever one does with it', () => {
  const locked = mapBoards(root, (board) => ({
    ...board,
    nodes: board.nodes.map((node) => ({ ...node, locked: true })),
  }));
  const chance = new Chance(11);
  const faults = new Set<string>();
  for (const name of NAMES.filter((other) => !UNUSED.includes(other))) {
    for (const first of elementEntries(locked)) {
      const after = change(name, first, chance, locked)?.after;
      const now = after && entriesByKey(after);
      const differences = elementEntries(locked).flatMap((old) => {
        const entry = now?.get(old.key);
        return entry ? elementDifferences(old, entry) : [];
      });
      for (const { field } of differences) if (OWN_FIELDS.includes(field)) faults.add(`${name} changes ${field}`);
    }
  }
  none([...faults], 'a lock holds');
});
