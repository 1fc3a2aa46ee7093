/** Changes that somebody has just made and that count only after a pause. */
const unfinished = new Set<() => void>();

/** Has a change finished when the page is hidden or left before its pause is over. The answer takes that back. */
export function finishBeforeLeaving(finish: () => void): () => void {
  unfinished.add(finish);
  return () => {
    unfinished.delete(finish);
  };
}

/** Whoever saves before the page is left calls this first: listeners of the window run in the order in which they came. */
export function flushPendingChanges(): void {
  for (const finish of unfinished) finish();
}

let unsavedTasks = 0;

/** Counts work that would be lost with the page and can't be finished at once, such as an import of files. */
export async function whileUnsaved<T>(task: Promise<T>): Promise<T> {
  unsavedTasks += 1;
  try {
    return await task;
  } finally {
    unsavedTasks -= 1;
  }
}

/** Whether leaving the page now would end such work. */
export const hasUnsavedTasks = (): boolean => unsavedTasks > 0;

// Capturing, so that it comes before the project is saved for the same reason.
globalThis.window?.addEventListener(
  'visibilitychange',
  () => {
    if (document.hidden) flushPendingChanges();
  },
  true,
);
