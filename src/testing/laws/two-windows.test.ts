import 'fake-indexeddb/auto';
import { test, vi } from 'vitest';
import { isPlainObject } from '../../base/json';
import { ModelError } from '../../base/refuse';
import { hasSameBoards } from '../../model/board/all-boards/same-boards';
import { listBoards } from '../../model/board/board-path';
import { flattenBoardTree } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { copyProject } from '../../model/convert/copy-project';
import { renewThoughts } from '../../model/convert/thought-texts';
import { elementEntries } from '../../model/edit/element-index';
import type { PreparedFile } from '../../model/files/prepare-file';
import { changePrograms, storedPrograms } from '../../model/script/stored-programs';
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
import { checkProject, none, same, seen } from './laws';
import { Life } from './life';
import { prepareFiles, STARTS } from './starts';
import { type Broken, drawIds, headOf, placesOf, shorten } from './stories';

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

const WRITTEN = ['text', 'body', 'personalNotes', 'tags', 'url', 'source', 'status', 'priority', 'assetId'] as const;
const NOTED = ['favorite', 'recurrence', 'waiting', 'contact', 'finance', 'inventory', 'place', 'message'] as const;

/** What people see of each element and program, one by one. The path begins with its id. */
type Facts = ReadonlyMap<string, unknown>;

function factsOf(root: BoardDocument): Facts {
  const facts = new Map<string, unknown>();
  const note = (path: string, value: unknown): void => {
    if (isPlainObject(value)) for (const [name, part] of Object.entries(value)) note(`${path}.${name}`, part);
    else if (value !== undefined && value !== '') facts.set(path, Array.isArray(value) ? JSON.stringify(value) : value);
  };
  for (const { node, standard, board } of elementEntries(root)) {
    const { id, start, end, moment = '' } = node;
    note(id, true);
    note(id, { board: board.id, date: `${String(start)} ${String(end)} ${String(moment)}` });
    for (const name of WRITTEN) note(`${id}.${name}`, node[name]);
    note(`${id}.about`, node.noteFor?.element);
    for (const name of NOTED) note(`${id}.${name}`, standard[name]);
  }
  for (const { strokes } of listBoards(root))
    for (const { id, color, points } of strokes) note(id, { color, points: points.length });
  // Boards show a connection only as long as both ends lie there.
  for (const { id, from, to, label } of boardTreeToGraph(root).relations) note(id, { from, to, label });
  for (const { id, ...program } of storedPrograms(root)) note(id, program);
  return facts;
}

const idOf = (path: string): string => path.split('.')[0]!;

/** Of a text, each word that was added counts. */
function isKept(then: unknown, written: unknown, now: unknown): boolean {
  if (written === now) return true;
  const [former, words, left] = [then, written, now].map((text) => (typeof text === 'string' ? text.split(/\s+/) : []));
  return words!.length > 0 && words!.every((word) => !word || former!.includes(word) || left!.includes(word));
}

/** The project before and after a step, as it was shown when that was taken back, and after that. */
type Versions = readonly [before: BoardDocument, after: BoardDocument, shown: BoardDocument, now: BoardDocument];

function checkTakenBack(versions: Versions, isWrittenElsewhere: (fact: string) => boolean): void {
  const [before, after, shown, now] = versions.map(factsOf) as [Facts, Facts, Facts, Facts];
  const tell = (path: string) => [path, ...[before, after, shown, now].map((facts) => facts.get(path))].join(' → ');
  const lost = [...shown].filter(
    ([path, value]) =>
      after.get(path) !== value &&
      isWrittenElsewhere(`${path}=${value}`) &&
      !isKept(after.get(path), value, now.get(path)),
  );
  none(
    lost.map(([path]) => tell(path)),
    'what the other window has written stays',
  );
  // What was new and is used there, too, stays as a whole.
  const used = new Set([...after].flatMap(([path, value]) => (shown.get(path) === value ? [] : idOf(path))));
  const left = [...after].filter(
    ([path, value]) =>
      before.get(path) !== value &&
      shown.get(path) === value &&
      now.get(path) === value &&
      (before.has(idOf(path)) || !used.has(idOf(path))),
  );
  none(
    left.map(([path]) => tell(path)),
    'what only this window has changed is as before',
  );
  checkStacks(versions);
  const [was, , is, ids] = versions.map(countIds);
  const twins = [...ids!].filter(([id, count]) => count > Math.max(1, was!.get(id) ?? 0, is!.get(id) ?? 0));
  none(twins.map(String), 'nothing is there twice');
}

/** Where nobody else has sorted the cards of a board, they lie over each other as before. */
function checkStacks(versions: Versions): void {
  for (const { id } of listBoards(versions[3])) {
    const stacks = versions.map((root) => listBoards(root).find((board) => board.id === id)?.nodes ?? []);
    const common = stacks.map((nodes) =>
      nodes.flatMap((node) => (stacks.every((stack) => stack.some((one) => one.id === node.id)) ? node.id : [])),
    );
    const [before, after, shown, now] = common.map(String);
    if (after === shown) same(now, before, 'cards lie over each other as before');
  }
}

function countIds(root: BoardDocument): ReadonlyMap<string, number> {
  const counts = new Map<string, number>();
  for (const { node, record } of elementEntries(root))
    for (const id of [node.id, record.element?.importId ?? '']) if (id) counts.set(id, (counts.get(id) ?? 0) + 1);
  return counts;
}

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
