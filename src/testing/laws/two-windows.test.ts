import 'fake-indexeddb/auto';
import { test, vi } from 'vitest';
import { ModelError } from '../../base/refuse';
import { hasSameBoards } from '../../model/board/all-boards/same-boards';
import { flattenBoardTree } from '../../model/board/tree';
import { copyProject } from '../../model/convert/copy-project';
import { renewThoughts } from '../../model/convert/thought-texts';
import type { PreparedFile } from '../../model/files/prepare-file';
import { changePrograms } from '../../model/script/stored-programs';
import { openProjectStore } from '../../model/store/databases';
import { ALL_STORES } from '../../model/store/journal';
import { tidied } from '../../studio/core/projects/tidied';
import { takeStep } from '../../studio/core/undo/history';
import { withViewsOf } from '../../studio/core/with-views';
import { noStep } from '../../ui/change-project';
import { Chance } from '../random-project';
import { CHANGES } from './changes/all';
import { CHANGES_BY_ITSELF } from './changes/by-itself';
import { CREATIONS } from './changes/creations';
import { type Changes, Hand } from './hand';
import { checkProject, same, seen } from './laws';
import { Life } from './life';
import { prepareFiles, STARTS } from './starts';
import { type Broken, drawIds, headOf, placesOf, shorten } from './stories';
import { checkRefused, checkTakenBack, factsOf, idOf } from './taken-back';

// One project in two windows, in which people change things in turn and take them back. Whatever one of them undoes: what the
// other has written since stays, what nobody else has changed is as before, nothing is there twice, and both show the same.
//
// `PAIRS=200 PAIRS_FROM=1000 npm run unit -- src/testing/laws/two-windows` tries more than `npm test`, `PAIRS_STEPS` makes them
// longer. A failure names the shortest series that still breaks the law.

const { PAIRS = '6', PAIRS_FROM = '1', PAIRS_STEPS = '60' } = process.env;

vi.mock('../../model/store/update-later', () => ({ noteDuration: () => {}, updateLater: () => {} }));
// After an undo the store says what has changed, in the language of the page.
vi.stubGlobal('document', { documentElement: { lang: 'de' } });
vi.stubGlobal('window', { innerWidth: 412, innerHeight: 900 });

const ALL_CHANGES: Changes = {
  ...CHANGES,
  writeProgram(root, hand) {
    const program = { id: `program-${hand.below(3)}`, title: hand.text(), source: `# ${hand.text()}` };
    return changePrograms(root, (all) => [...all.filter(({ id }) => id !== program.id), program]);
  },
};

/** These come in every life. */
const OFTEN = [
  ...['undo', 'undo', 'undo', 'undo', 'redo', 'redo', 'note', 'text', 'text', 'date', 'tick', 'move', 'group'],
  ...['remove', 'removeKeeping', 'toFront', 'writeProgram', 'draw', 'connect', 'thought'],
];

let files: readonly PreparedFile[] = [];

class Window extends Life {
  /** What this person has written. */
  private readonly written = new Set<string>();

  change(name: string, chance: Chance, other: Window): void {
    const before = this.root;
    const hand = new Hand(before, chance, files, new Set([...this.recent, ...other.recent]));
    const operation = flattenBoardTree(before).length > 0 ? ALL_CHANGES[name]! : CHANGES.note!;
    try {
      const result = operation(before, hand);
      const [root, madeFor] = 'format' in result ? [result] : [result.root, result.madeFor];
      this.store.commit(root, name in CHANGES_BY_ITSELF ? noStep(madeFor) : '');
    } catch (error) {
      if (!(error instanceof ModelError) && (error as Error).name !== 'ProgramError') throw error;
    }
    if (name in CHANGES_BY_ITSELF || this.root === before) return;
    const former = factsOf(before);
    const written = [...factsOf(this.root)].filter(([path, value]) => former.get(path) !== value);
    for (const [path, value] of written) this.written.add(`${path}=${value}`);
    this.recent = new Set([...written.map(([path]) => idOf(path)), ...hand.chosen.map(({ nodeId }) => nodeId)]);
  }

  takeBack(direction: 'undo' | 'redo', other: Window): void {
    const from = direction === 'undo' ? 'past' : 'future';
    const { history, root } = this.store.getState();
    try {
      takeStep(history, direction, root);
    } catch (error) {
      same((error as Error).message, 'changed-elsewhere', 'a step is refused for what the other window has written');
      const step = history[from].at(-1)!;
      checkRefused(step.root, step.next, root);
    }
    this.store[direction]();
    if (this.root === root) return;
    // Those that change nothing any more are skipped.
    const count = history[from].length - this.store.getState().history[from].length;
    const step = history[from].at(-count)!;
    // The one after those was refused.
    if (hasSameBoards(root, this.root)) return;
    checkTakenBack([step.root, step.next, root, this.root], (fact) => other.written.has(fact));
  }
}

interface Step {
  who: 0 | 1;
  name: string;
  seed: number;
}

function plan(seed: number): { start: string; steps: readonly Step[] } {
  const chance = new Chance(seed);
  const start = chance.pick(['empty', 'template', 'old']);
  const kinds = [...OFTEN, ...Array.from({ length: 12 }, () => chance.pick(Object.keys(CHANGES)))];
  const creations = Object.keys(CREATIONS);
  const steps = Array.from({ length: Number(PAIRS_STEPS) }, (_, at) => {
    const who = chance.below(2) as 0 | 1;
    const step = (name: string, by = who): Step => ({ who: by, name, seed: chance.below(2 ** 30) });
    if (at < 6) return step(chance.pick(creations));
    if (chance.below(8) > 0) return step(chance.pick(kinds));
    // One takes back something new into which the other has written.
    return [step(chance.pick(creations)), step('text', who === 0 ? 1 : 0), step('undo')];
  }).flat();
  return { start, steps };
}

async function live(start: string, steps: readonly Step[]): Promise<Broken | undefined> {
  vi.setSystemTime('2026-12-29T09:00:00Z');
  const database = await openProjectStore();
  for (const store of ALL_STORES) await database.clear(store);
  drawIds(0);
  const project = copyProject(STARTS[start]!(new Chance(0)));
  const windows = [new Window(project), new Window(project)] as const;
  await windows[0].open(project, false);
  await windows[0].save();
  await windows[1].open(await windows[0].load(), true);
  let last = 0;
  for (const [at, { who, name, seed }] of steps.entries()) {
    const [own, other] = who === 0 ? windows : [windows[1], windows[0]];
    try {
      if (who !== last) {
        await other.save();
        await own.follow();
        const shown = renewThoughts(await tidied(structuredClone(other.root)));
        same(seen(own.root), seen(withViewsOf(own.root, shown)), 'both windows show the same');
        last = who;
      }
      drawIds(seed + 1);
      vi.setSystemTime(Date.now() + 61_000);
      if (name === 'undo' || name === 'redo') own.takeBack(name, other);
      else own.change(name, new Chance(seed), other);
      checkProject(own.root);
    } catch (error) {
      return { at, error: error as Error };
    }
  }
  return undefined;
}

test.each(Array.from({ length: Number(PAIRS) }, (_, at) => Number(PAIRS_FROM) + at))(
  'pair %i breaks no law',
  async (seed) => {
    vi.useFakeTimers({ toFake: ['Date'] });
    if (files.length === 0) files = await prepareFiles();
    const { start, steps } = plan(seed);
    const broken = await live(start, steps);
    if (!broken) return;
    const short = await shorten(steps.slice(0, broken.at + 1), headOf(broken.error), (fewer) => live(start, fewer));
    const { error } = (await live(start, short)) ?? broken;
    const story = short.map(({ who, name, seed }) => `${'AB'[who]} ${name}(${seed})`).join(' → ');
    throw new Error([`${start}: ${story}`, error.message.slice(0, 2500), ...placesOf(error)].join('\n'));
  },
);
