import { pageStore, readStoredText, removeStored, writeStoredText } from '../../../shell/stored';
import type { StudioStore } from '../store';

/** Notes for the next page that the free canvas was open. */
const KEY = 'korvo_on_canvas';

/**
 * Loads the page anew without being asked to. All that was open comes back with the history, except the free canvas: whoever
 * works there would find themselves elsewhere.
 */
export function beginAgain(store: StudioStore): void {
  if (store.getState().viewMode === 'canvas') writeStoredText(KEY, '1', pageStore);
  location.reload();
}

export async function returnToCanvas(store: StudioStore): Promise<void> {
  const wasThere = readStoredText(KEY, pageStore);
  removeStored(KEY, pageStore);
  await store.whenReady();
  if (wasThere) store.setState({ viewMode: 'canvas' });
}
