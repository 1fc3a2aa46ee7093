import { closeNotices } from '../../../ui/notices/notices';
import type { StudioStore } from '../store';

/**
 * Closes what is only true until the next step of the person, such as the way back from the last one. What the app itself
 * or another window changes is no step: undo would still take back what the notice names.
 */
export const endNotices = (store: StudioStore): (() => void) =>
  store.subscribe(({ root, history }, before) => {
    const isOther = root.id !== before.root.id;
    const isStep = history.past.at(-1)?.next !== before.history.past.at(-1)?.next;
    if (isOther || isStep) closeNotices(({ untilChange }) => untilChange === true);
    if (isOther) closeNotices(({ id }) => id === 'conflict');
  });
