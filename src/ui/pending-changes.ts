/** Debounced changes that aren't applied yet. */
const unfinished = new Set<() => void>();

/** Registers a change to be applied at once when the page is hidden or left. Returns a function to unregister it. */
export function finishBeforeLeaving(finish: () => void): () => void {
  unfinished.add(finish);
  return () => {
    unfinished.delete(finish);
  };
}

/**
 * Applies all pending changes. Call it before saving on leaving the page, since listeners of the window run in the
 * order in which they were added.
 */
export function flushPendingChanges(): void {
  for (const finish of unfinished) finish();
}

let unsavedTasks = 0;

/**
 * Marks a task as unsaved work while it runs, so that leaving the page is confirmed first. For tasks that can't be
 * finished at once, such as an import.
 */
export async function whileUnsaved<T>(task: Promise<T>): Promise<T> {
  unsavedTasks += 1;
  try {
    return await task;
  } finally {
    unsavedTasks -= 1;
  }
}

/** Whether leaving the page now would abort such a task. */
export const hasUnsavedTasks = (): boolean => unsavedTasks > 0;

// Uses the capture phase to run before the listener that saves the project.
globalThis.window?.addEventListener(
  'visibilitychange',
  () => {
    if (document.hidden) flushPendingChanges();
  },
  true,
);
