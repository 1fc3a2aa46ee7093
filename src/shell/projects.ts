import { once } from '../base/memoize';
import { SITE_ORIGIN } from '../content/settings';
import type { BoardDocument } from '../model/board/types';
import { loadProject as loadStored } from '../model/store/load-project';
import { runInWorker } from '../model/store/run-in-worker';
import { saveProjectGraph } from '../model/store/save-project-graph';
import type { ProjectList, ProjectRow, SaveSession, StoredProject } from '../model/store/types';
import { onLeftChanges, storeLeftChanges } from './left-changes';
import { recordRecentActivity } from './recent-activity';
import { readStoredText, removeStored, writeStoredText } from './stored';

export { removeDamagedChanges } from '../model/store/damaged-changes';

const WORK_KEY = 'korvo_plexa_work';

/** The last version of a project, also when its page was left at once. See the store's `loadProject`. */
export async function loadProject(id: string, isPageInUse?: boolean): Promise<BoardDocument | null> {
  await storeLeftChanges(id);
  return loadStored(id, isPageInUse);
}

/** All projects, newest first, and records that can't be opened. The open one, if it is passed, isn't read again. */
export async function listProjects(open?: ProjectRow): Promise<ProjectList> {
  const list = await runInWorker('listProjects', open);
  if (list.broken.length > 0) tell('ruv-project-warning', { invalid: list.broken.length });
  return list;
}

export const newSaveSession = (): SaveSession => ({ revisions: new Map() });

/** Saves a project. Refuses with "conflict" when another window has saved it since; then nothing is written. */
export async function saveBoard(root: BoardDocument, session: SaveSession): Promise<StoredProject> {
  const project = await saveProjectGraph(root, session);
  tell('ruv-project-saved', { id: project.id, revision: project.revision, client: 'plexa' });
  otherTabs().postMessage(project.id);
  recordRecentActivity('board', root.id, root.title);
  noteWork(root);
  return project;
}

/** The id of the project in which the person's work was last saved. When it is gone, the browser has deleted it. */
export const projectWithWork = (): string | undefined => readStoredText(WORK_KEY);

export const forgetWork = (): void => removeStored(WORK_KEY);

function noteWork({ id, nodes, strokes }: BoardDocument): void {
  // The app itself gives each new project a link to the maker's site.
  if (strokes.length > 0 || nodes.some(({ url }) => url !== `${SITE_ORIGIN}/`)) {
    writeStoredText(WORK_KEY, id);
    askToKeepStorage();
  } else if (projectWithWork() === id) {
    forgetWork();
  }
}

const otherTabs = once(() => new BroadcastChannel('korvo-project-saved'));

/** Calls back with the id of each project that another tab has saved. */
export function onSavedInOtherTab(listener: (id: string) => void, signal: AbortSignal): void {
  otherTabs().addEventListener('message', ({ data }: MessageEvent<string>) => listener(data), { signal });
  onLeftChanges(listener, signal);
}

/**
 * Browsers may delete stored data when the device is full, unless the page has asked for persistence. Some ask the
 * person for permission, so this waits for something to keep.
 */
const askToKeepStorage = once(() => navigator.storage?.persist().catch(() => false));

const tell = (event: string, detail: object) => window.dispatchEvent(new CustomEvent(event, { detail }));
