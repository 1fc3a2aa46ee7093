import { readStoredJson, removeStored, writeStoredJson } from '../../shell/stored';

/** The tutorial of the free canvas while it runs. */
export interface CanvasTutorial {
  /** The project with what the person had made before. */
  left?: { id: string; title: string } | undefined;
  /** The first card, and where it was made. */
  anchor?: { id: string; x: number; y: number };
}

/** Storage key of the tutorial and its project. It goes on after a reload, since only its card leads back to `left`. */
const KEY = 'korvo_plexa_tutorial';

export function runningTutorial(projectId: string): CanvasTutorial | undefined {
  const stored = readStoredJson<{ projectId?: string; tutorial?: CanvasTutorial }>(KEY, {});
  return stored.projectId === projectId ? stored.tutorial : undefined;
}

export function storeTutorial(projectId: string, tutorial: CanvasTutorial | undefined): void {
  if (tutorial) writeStoredJson(KEY, { projectId, tutorial });
  else removeStored(KEY);
}
