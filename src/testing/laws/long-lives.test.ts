import 'fake-indexeddb/auto';
import { appendFileSync } from 'node:fs';
import { test, vi } from 'vitest';
import { ModelError } from '../../base/refuse';
import { flattenBoardTree } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { copyProject } from '../../model/convert/copy-project';
import type { PreparedFile } from '../../model/files/prepare-file';
import { openProjectStore } from '../../model/store/databases';
import { ALL_STORES } from '../../model/store/journal';
import { noStep } from '../../ui/change-project';
import { Chance } from '../random-project';
import { CHANGES, SUBJECTS } from './changes/all';
import { CHANGES_BY_ITSELF } from './changes/by-itself';
import { CANVAS_CHANGES } from './changes/canvas';
import { COLLECTION_CHANGES } from './changes/collection';
import { CREATIONS } from './changes/creations';
import { ELEMENT_CHANGES } from './changes/elements';
import { PLACE_CHANGES } from './changes/places';
import { checkCopies } from './copies';
import { type Changes, Hand } from './hand';
import {
  checkBills,
  checkDates,
  checkFile,
  checkLists,
  checkOthers,
  checkProject,
  checkStorage,
  checkTable,
  checkTicks,
  same,
  seen,
} from './laws';
import { Life, MOVES } from './life';
import { prepareFiles, STARTS } from './starts';
import { type Broken, drawIds, headOf, placesOf, shorten } from './stories';
import { checkTouched } from './touched';

// Long random lives of a project: what people do in any order, with undo, saves, reloads, a second window and files. All the
// time everything must hold that is always true (`laws`).
//
// - `LIVES=200 LIVES_FROM=1000 npm run unit -- src/testing/laws` lives more than `npm test`, `LIVES_STEPS` makes them longer.
//   `LIVES_START` begins all with one project (`starts`), `LIVES_LOG=file` notes how each has ended.
// - A failure names its seed and the shortest series that still breaks the law. `LIVES_FROM=<seed> LIVES=1` repeats it.
// - A new operation of the model gets a row in `changes/`, and one in `touched` with the fields that it may change. All else has
//   to stay as it is. `each-change` tries it on each element of a project, `same-edit` and `there-and-back` compare it with others.
//   `LIVES_COUNT=1` tells how often each row has changed something, and how often it was refused.
// - What can newly be there twice gets a row in `WAYS` in `copies`: a copy and its original share nothing. Under which name the
//   device newly keeps something about elements is asked in `sharedNames` there.
// - What is newly remembered from one change to the next gets a row in `lists`.

const { LIVES = '5', LIVES_FROM = '71000', LIVES_STEPS = '100', LIVES_START, LIVES_LOG, LIVES_COUNT } = process.env;

/** These also change what belongs to the chosen element. */
const REACH_FURTHER = ['uninstall', 'unlist', 'readMagazine'];

/** What a person does with an element and what lies in it. */
const COPY_CHANGES: Changes = Object.fromEntries(
  [ELEMENT_CHANGES, CANVAS_CHANGES, COLLECTION_CHANGES, PLACE_CHANGES]
    .flatMap((changes) => Object.entries(changes))
    .filter(([name]) => !REACH_FURTHER.includes(name)),
);

/** What changes most comes in every life. */
const OFTEN = ['undo', 'undo', 'redo', 'note', 'duplicate', 'duplicate', 'group', 'move', 'remove', 'removeOnly'];

// Records are updated when a step asks for it.
vi.mock('../../model/store/update-later', () => ({ noteDuration: () => {}, updateLater: () => {} }));
// After an undo the store says what has changed, in the language of the page.
vi.stubGlobal('document', { documentElement: { lang: 'de' } });
vi.stubGlobal('window', { innerWidth: 412, innerHeight: 900 });

/** A step stays the same whichever others are left out, so that a life can be shortened. */
interface Step {
  name: string;
  seed: number;
}

function planLife(seed: number): { start: string; steps: readonly Step[] } {
  const chance = new Chance(seed);
  const start =
    LIVES_START ?? (seed % 12 === 0 ? 'rich' : chance.pick(['empty', 'empty', 'template', 'random', 'old']));
  // A life with few kinds of steps, half of them about one subject, meets more coincidences than one with all.
  const all = [...Object.keys(CHANGES), ...Object.keys(MOVES)];
  const subject = Object.keys(chance.pick(SUBJECTS));
  const kinds = [...OFTEN, ...Array.from({ length: 14 }, (_, at) => chance.pick(at % 2 ? all : subject))];
  const steps = Array.from({ length: Number(LIVES_STEPS) }, (_, at) => ({
    name: chance.pick(at < 8 ? Object.keys(CREATIONS) : kinds),
    seed: chance.below(2 ** 30),
  }));
  return { start, steps: [...steps, { name: 'reload', seed: 0 }] };
}

/** Operations that change a record in place throw. Only the root itself gets its graph after a save. */
function freezeBelow(value: object): void {
  for (const part of Object.values(value)) {
    if (typeof part !== 'object' || part === null || Object.isFrozen(part)) continue;
    Object.freeze(part);
    freezeBelow(part);
  }
}

/** How often each kind of step has changed something or was refused, and the last refusal. */
const counts = new Map<string, { done: number; refused: number; code: string }>();

let files: readonly PreparedFile[] = [];

/** Changes the project as a screen would. Returns the code when it was refused. */
function change(life: Life, name: string, chance: Chance): string | undefined {
  const before = life.root;
  const hand = new Hand(before, chance, files, life.recent);
  const operation = flattenBoardTree(before).length > 0 ? CHANGES[name]! : CHANGES.note!;
  try {
    const result = operation(before, hand);
    const [root, madeFor] = 'format' in result ? [result] : [result.root, result.madeFor];
    life.store.commit(root, name in CHANGES_BY_ITSELF ? noStep(madeFor) : '');
  } catch (error) {
    if (!(error instanceof ModelError) && (error as Error).name !== 'ProgramError') throw error;
    same(life.root, before, 'a refused change leaves the project as it is');
    return (error as Error).message;
  }
  if (name in CHANGES_BY_ITSELF) checkTable(before, life.root);
  if (!REACH_FURTHER.includes(name)) checkOthers(before, life.root, hand.chosen);
  checkTouched(name, before, life.root, hand.chosen);
  const former = new Set(flattenBoardTree(before).map(({ node }) => node.id));
  const made = flattenBoardTree(life.root).flatMap(({ node }) => (former.has(node.id) ? [] : node.id));
  life.recent = new Set([...made, ...hand.chosen.map(({ nodeId }) => nodeId)]);
  return undefined;
}

async function take(life: Life, { name, seed }: Step): Promise<void> {
  const chance = new Chance(seed);
  drawIds(seed + 1);
  vi.setSystemTime(Date.now() + 61_000);
  const before = life.root;
  const count = counts.get(name) ?? { done: 0, refused: 0, code: '' };
  counts.set(name, count);
  if (name in MOVES) await MOVES[name]!(life, chance);
  else {
    const code = change(life, name, chance);
    if (code !== undefined) Object.assign(count, { refused: count.refused + 1, code });
    // Some saves are still running while the next steps are taken.
    const pause = chance.next();
    if (pause < 0.3) await life.save();
    else if (pause < 0.7) void life.autosave.saveNow();
  }
  life.checkSaves();
  if (life.root === before) return;
  count.done += 1;
  freezeBelow(life.root);
  // Not after each step: what was remembered some changes ago has to be true, too.
  if (seed % 2 === 0) checkProject(life.root);
  if (seed % 4 === 1) checkStorage(before, life.root);
  if (seed % 4 === 3) checkFile(life.root);
  if (seed % 8 === 1) checkDates(life.root);
  if (seed % 8 === 3) checkLists(life.root);
  if (seed % 8 === 5) checkTicks(life.root);
  if (seed % 8 === 5) checkBills(life.root);
  if (seed % 8 === 7) for (const _ of [1, 2, 3]) checkCopies(life.root, chance, COPY_CHANGES, files);
}

interface End {
  root: BoardDocument;
  broken?: Broken;
}

/** Lives a life to its end, or to the first broken law. */
async function live(start: string, steps: readonly Step[]): Promise<End> {
  vi.setSystemTime('2026-12-29T09:00:00Z');
  const database = await openProjectStore();
  for (const store of ALL_STORES) await database.clear(store);
  drawIds(0);
  const project = STARTS[start]!(new Chance(0));
  // What loads for the first time may have drawn some.
  drawIds(1);
  const own = copyProject(project);
  const life = new Life(own);
  await life.open(own, false);
  for (const [at, step] of steps.entries()) {
    try {
      await take(life, step);
    } catch (error) {
      return { root: life.root, broken: { at, error: error as Error } };
    }
  }
  return { root: life.root };
}

/** What happened in a life that broke a law, as short as possible. */
async function reportOf(start: string, steps: readonly Step[], error: Error): Promise<string> {
  const short = await shorten(steps, headOf(error), async (fewer) => (await live(start, fewer)).broken);
  const last = (await live(start, short)).broken?.error ?? error;
  const story = short.map(({ name, seed }) => `${name}(${seed})`).join(' → ');
  return [`${start}: ${story}`, last.message.slice(0, 2500), ...placesOf(last)].join('\n');
}

const note = (line: string) => LIVES_LOG && appendFileSync(LIVES_LOG, `${line}\n`);
const seeds = Array.from({ length: Number(LIVES) }, (_, at) => Number(LIVES_FROM) + at);

test.each(seeds)('life %i breaks no law', async (seed) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  if (files.length === 0) files = await prepareFiles();
  const { start, steps } = planLife(seed);
  const { root, broken } = await live(start, steps);
  note(`${seed} ${start}: ${broken ? headOf(broken.error) : 'ok'}`);
  if (broken) {
    const report = await reportOf(start, steps.slice(0, broken.at + 1), broken.error);
    note(report);
    throw new Error(report);
  }
  if (seed % 20 === 10) same(seen((await live(start, steps)).root), seen(root), 'the same seed gives the same end');
});

test.runIf(LIVES_COUNT)('how often each step was taken', () => {
  for (const [name, { done, refused, code }] of counts) console.log(name, done, refused, refused > done ? code : '');
});
