import { isPlainObject } from '../../base/json';
import { listBoards } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { elementEntries } from '../../model/edit/element-index';
import { storedPrograms } from '../../model/script/stored-programs';
import { none, same } from './laws';

// What is true when a step is taken back beside another window, and when that is refused.

const WRITTEN = ['text', 'body', 'personalNotes', 'tags', 'url', 'source', 'status', 'priority', 'assetId'] as const;
const NOTED = ['favorite', 'recurrence', 'waiting', 'contact', 'finance', 'inventory', 'place', 'message'] as const;

/** What people see of each element and program, one by one. The path begins with its id. */
type Facts = ReadonlyMap<string, unknown>;

export function factsOf(root: BoardDocument): Facts {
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

export const idOf = (path: string): string => path.split('.')[0]!;

/** Of a text, each word that was added counts. */
function isKept(then: unknown, written: unknown, now: unknown): boolean {
  if (written === now) return true;
  const [former, words, left] = [then, written, now].map((text) => (typeof text === 'string' ? text.split(/\s+/) : []));
  return words!.length > 0 && words!.every((word) => !word || former!.includes(word) || left!.includes(word));
}

/** The project before and after a step, as it was shown when that was taken back, and after that. */
type Versions = readonly [before: BoardDocument, after: BoardDocument, shown: BoardDocument, now: BoardDocument];

export function checkTakenBack(versions: Versions, isWrittenElsewhere: (fact: string) => boolean): void {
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

/** What people have made, by its id: all that it says and mentions. */
type Things = ReadonlyMap<string, string>;

function thingsIn(root: BoardDocument): Things {
  const things = new Map<string, string>();
  for (const { node, standard, record, board } of elementEntries(root))
    things.set(
      node.id,
      JSON.stringify([{ ...node, word: undefined }, standard, record, { lies: board === root ? '' : board.id }]),
    );
  for (const { id, edges, strokes } of listBoards(root))
    for (const part of [...edges, ...strokes]) things.set(part.id, JSON.stringify([part, id]));
  for (const program of storedPrograms(root)) things.set(program.id, JSON.stringify(program));
  return things;
}

/** In which things two versions of a project differ, with all that they say and mention in both. */
function changesBetween(one: BoardDocument, other: BoardDocument): readonly (readonly [id: string, said: string])[] {
  const [old, now] = [thingsIn(one), thingsIn(other)];
  const ids = [...new Set([...old.keys(), ...now.keys()])].filter((id) => old.get(id) !== now.get(id));
  return ids.map((id) => [id, `${id} ${old.get(id)} ${now.get(id)}`]);
}

/** Whatever another window does, only a step with which it has had to do is refused. */
export function checkRefused(before: BoardDocument, after: BoardDocument, shown: BoardDocument): void {
  const changed = changesBetween(before, after);
  // It also needs the boards on which all that lies, and those that it has made. An entry of the catalogue is there once.
  const about = changed.flatMap(([id, said]) => [
    id,
    ...(said.match(/(?<="(lies|submapId|importId)":)"[^"]+"/g) ?? []),
  ]);
  const written = changesBetween(after, shown).map(([, said]) => said);
  const isUsed = about.some((id) => written.some((said) => said.includes(id)));
  none(isUsed ? [] : changed.map(([, said]) => said), 'only what another window has used is refused');
}

function countIds(root: BoardDocument): ReadonlyMap<string, number> {
  const counts = new Map<string, number>();
  for (const { node, record } of elementEntries(root))
    for (const id of [node.id, record.element?.importId ?? '']) if (id) counts.set(id, (counts.get(id) ?? 0) + 1);
  return counts;
}
