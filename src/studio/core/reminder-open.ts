import { isPlainObject } from '../../base/json';
import { findElement } from '../../model/edit/element-index';
import { elementOfReminder } from '../../model/standard-orders/reminder-element';
import type { Projects } from './projects/projects';
import type { StudioStore } from './store';

declare global {
  interface Window {
    /** The reminder that opened the page, set because the page missed the event. */
    __PLEXA_REMINDER_OPEN__?: unknown;
  }
}

interface ReminderOpenRequest {
  /** Id of the project. */
  scope: string;
  /** The id of the `ReminderItem`. */
  node: string;
}

/** Opens the element of a tapped reminder, in any project. Returns a function to stop listening. */
export function openReminders(store: StudioStore, projects: Projects): () => void {
  let pending: ReminderOpenRequest | undefined;

  const open = async (): Promise<void> => {
    if (!pending || store.getState().phase !== 'ready') return;
    const { scope, node } = pending;
    pending = undefined;
    delete window.__PLEXA_REMINDER_OPEN__;

    await projects.switchProject(scope);
    const root = store.getRoot();
    const ref = elementOfReminder(root, node);
    if (!ref || !findElement(root, ref) || root.id !== scope) return;
    store.openBoard(scope);
    const reveal = { revealId: ref.nodeId, revealBoardId: ref.boardId, opensRevealed: true };
    store.setState({ viewMode: 'tiles', ...reveal });
  };

  const take = (request: unknown): void => {
    if (!isPlainObject(request) || typeof request.scope !== 'string' || typeof request.node !== 'string') return;
    pending = { scope: request.scope, node: request.node };
    void open();
  };
  const onTap = (event: Event) => take((event as CustomEvent<unknown>).detail ?? window.__PLEXA_REMINDER_OPEN__);

  take(window.__PLEXA_REMINDER_OPEN__);
  const unsubscribe = store.subscribe(({ phase }, before) => {
    if (phase !== before.phase) void open();
  });
  window.addEventListener('plexa-reminder-open', onTap);
  return () => {
    unsubscribe();
    window.removeEventListener('plexa-reminder-open', onTap);
  };
}
