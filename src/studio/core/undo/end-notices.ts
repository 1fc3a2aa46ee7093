import { closeNotices } from '../../../ui/notices/notices';
import type { StudioStore } from '../store';

/**
 * Closes what is only true until the next step of the person, such as the way back from the last one. What the app itself
 * or another window changes is no step: undo would still take back what the notice names.
 */
export const endNotices = (store: StudioStore): (() => void) =>
  store.subscribe(({ root, history }, before) => {
    const isOther = root.id !== before.root.id;
    if (isOther || history.past !== before.history.past) closeNotices(({ untilChange }) => untilChange === true);
    if (isOther) closeNotices(({ id }) => id === 'conflict');
  });
