import type { BoardDocument } from '../../../model/board/types';
import { openProjectId, PROJECT_KEY } from '../../../shell/open-project';
import { loadProject } from '../../../shell/projects';
import { pageStore, readStoredText, writeStoredText } from '../../../shell/stored';
import { opensOnSearch } from '../../../workspace';

/** Each tab opens its own last project again after a reload, even if another project was opened elsewhere since. */
export const activeProject = (): string | undefined =>
  new URL(location.href).searchParams.get('board') || openProjectId() || readStoredText(PROJECT_KEY);

export function setActiveProject(id: string): void {
  writeStoredText(PROJECT_KEY, id, pageStore);
  writeStoredText(PROJECT_KEY, id);
}

/** Whether the first page can be used while the last project is loading, or the first one is made. */
export const isUsableEarly = (): boolean => opensOnSearch(activeProject() ?? '');

let early: Promise<BoardDocument | null> | undefined;

/** Begins to load the last project before the page is rendered, since a large one takes longer than that. */
export function loadActiveEarly(): void {
  early = loadActive();
}

/** The last project; null if there is none or it is damaged. */
export function loadActive(): Promise<BoardDocument | null> {
  const begun = early;
  early = undefined;
  const id = activeProject();
  return begun ?? (id ? loadProject(id, isUsableEarly()).catch(() => null) : Promise.resolve(null));
}
