import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { normalizeProjectGraph } from '../convert/normalize-graph';
import { projectSectionOf } from '../graph/project-section';
import { differenceOf } from './difference';
import { recordBehind } from './open-record';
import { runInWorker } from './run-in-worker';
import type { SaveSession, StoredProject } from './types';

interface WaitingSave {
  root: BoardDocument;
  session: SaveSession;
  saved: Promise<StoredProject>;
}

const waiting = new Set<WaitingSave>();
/** The last save, while it hasn't ended. */
let last: Promise<StoredProject> | undefined;

/**
 * Stores a project, or refuses with "conflict" when the store holds another revision than the session knows. Saves run
 * one after another; those of one project that wait become one, of the newest root.
 */
export function saveProject(root: BoardDocument, session: SaveSession): Promise<StoredProject> {
  for (const save of waiting) {
    if (save.session !== session || save.root.id !== root.id) continue;
    save.root = root;
    return save.saved;
  }
  // Begins within this call if it can: the page may be about to go.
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

/** What each session wrote last: only the way from there to the next record has to reach the database. */
const written = new WeakMap<SaveSession, StoredProject>();

async function writeRoot(root: BoardDocument, session: SaveSession): Promise<StoredProject> {
  const { id } = root;
  const graph = normalizeProjectGraph(boardTreeToGraph(root));
  const project = projectSectionOf(graph);
  const revision = session.revisions.get(id) ?? project.revision;
  const next: StoredProject = {
    id,
    updatedAt: isoTime(root.updatedAt),
    revision: revision + 1,
    graph: { ...graph, project: { ...project, revision: revision + 1 } },
  };
  const stored = [written.get(session), recordBehind(root)].find(
    (record) => record?.id === id && record.revision === revision,
  );
  await runInWorker('writeProject', { id, revision, change: differenceOf(stored, next)! });
  session.revisions.set(id, next.revision);
  written.set(session, next);
  return next;
}

function isoTime(text: string): string {
  const time = new Date(text);
  return Number.isNaN(time.getTime()) ? refuse('invalid-date') : time.toISOString();
}
