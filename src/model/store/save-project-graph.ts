import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { normalizeProjectGraph } from '../convert/normalize-graph';
import { projectSectionOf } from '../graph/project-section';
import { withConnection } from './databases';
import { type Difference, differenceOf, isLonger } from './difference';
import { addToJournal, type StoredHead } from './journal';
import { RECORDS_VERSION } from './newer-versions/records-version';
import { withUnknownFields } from './newer-versions/unknown-fields';
import { recordBehind } from './open-record';
import { runInWorker } from './run-in-worker';
import type { SaveSession, StoredProject } from './types';
import { updateLater } from './update-later';

interface WaitingSave {
  root: BoardDocument;
  session: SaveSession;
  saved: Promise<StoredProject>;
}

const waiting = new Set<WaitingSave>();
/** The last save, while it is running. */
let last: Promise<StoredProject> | undefined;

/**
 * Saves a project, or refuses with "conflict" when the store has another revision than the session. Saves run one after
 * another; waiting saves of one project are merged into one with the newest root.
 */
export function saveProjectGraph(root: BoardDocument, session: SaveSession): Promise<StoredProject> {
  for (const save of waiting) {
    if (save.session !== session || save.root.id !== root.id) continue;
    save.root = root;
    return save.saved;
  }
  // Starts the write synchronously if possible, since the page may be closing.
  const saved = last ? saveAfter(last, root, session) : writeRoot(root, session);
  last = saved;
  const forget = () => {
    if (last === saved) last = undefined;
  };
  saved.then(forget, forget);
  return saved;
}

function saveAfter(before: Promise<unknown>, root: BoardDocument, session: SaveSession): Promise<StoredProject> {
  const start = () => {
    waiting.delete(save);
    return writeRoot(save.root, session);
  };
  const save: WaitingSave = { root, session, saved: before.then(start, start) };
  waiting.add(save);
  return save.saved;
}

/** The last record that each session has opened or saved: only the difference to it is written. */
const written = new WeakMap<SaveSession, StoredProject>();

/** Goes on with a project as it was opened, or with a new one. Its next save is refused when there is a newer version. */
export function continueProject(root: BoardDocument, session: SaveSession): void {
  session.revisions.set(root.id, root.ruvCore?.project?.revision ?? 0);
  const record = recordBehind(root);
  // Kept here, since edits can replace what tells the record behind a root.
  if (record) written.set(session, record);
  else written.delete(session);
}

/** The records before and after the running save, unless it writes a whole one. */
let running: readonly [before: StoredProject, next: StoredProject] | undefined;

async function writeRoot(root: BoardDocument, session: SaveSession): Promise<StoredProject> {
  const { id } = root;
  const stored = written.get(session);
  const next = recordOf(root, session.revisions.get(id), stored);
  const revision = next.revision - 1;
  const isBefore = stored?.id === id && stored.revision === revision;
  running = isBefore ? [stored, next] : undefined;
  try {
    if (isBefore && (await addChange(stored, next))) updateLater(id, () => rewrite(id, session));
    // Also when the person has deleted the browser's data: then this page has the only copy.
    else await runInWorker('writeProject', revision, next);
  } finally {
    running = undefined;
  }
  session.revisions.set(id, next.revision);
  written.set(session, next);
  return next;
}

/**
 * The record that follows a revision, by default the one that the root was opened from. `before` is the last record that
 * this page knows.
 */
function recordOf(root: BoardDocument, former: number | undefined, before: StoredProject | undefined): StoredProject {
  const graph = normalizeProjectGraph(boardTreeToGraph(root));
  const project = projectSectionOf(graph);
  const revision = (former ?? project.revision) + 1;
  const record = {
    id: root.id,
    updatedAt: isoTime(root.updatedAt),
    revision,
    graph: { ...graph, project: { ...project, revision } },
    recordsVersion: RECORDS_VERSION,
  };
  return withUnknownFields(record, before);
}

/** A change, and the record that it belongs to. */
export type UnconfirmedChange = readonly [stored: StoredHead, change: Difference];

/**
 * The changes that are being saved or wait for that. Each belongs to the record after the one before. None if there is a
 * long one, such as a photo.
 */
export function unconfirmedChanges(): UnconfirmedChange[] {
  if (!running) return [];
  const [before, next] = running;
  const changes = [changeOf(before, next)];
  for (const { root } of waiting)
    if (root.id === next.id) changes.push(changeOf(next, recordOf(root, next.revision, next)));
  return isLonger(changes, SHORT) ? [] : changes;
}

/** Resolves when no save is running. */
export async function whenSavesEnd(): Promise<void> {
  await last?.catch(() => {});
}

/** Writes the whole record as this page knows it, unless there is a newer version. */
async function rewrite(id: string, session: SaveSession): Promise<void> {
  const newest = written.get(session);
  if (newest?.id === id) await runInWorker('writeProject', newest.revision, newest);
}

/** The longest change, in characters, that is written without blocking the page. */
const SHORT = 100_000;

/** Short changes don't wait for the worker: the page may be closing. */
function addChange(stored: StoredProject, next: StoredProject): Promise<boolean> {
  const [head, change] = changeOf(stored, next);
  if (isLonger(change, SHORT)) return runInWorker('addToJournal', head, change);
  return withConnection(() => addToJournal(head, change));
}

function changeOf(stored: StoredProject, next: StoredProject): UnconfirmedChange {
  const { graph: _, ...head } = stored;
  return [head, differenceOf(stored, next)!];
}

function isoTime(text: string): string {
  const time = new Date(text);
  return Number.isNaN(time.getTime()) ? refuse('invalid-date') : time.toISOString();
}
