import { pageStore, readStoredText, writeStoredText } from '../../../shell/stored';
import { hasUnsavedTasks } from '../../../ui/pending-changes';
import type { Autosave } from './autosave';

/** Raise it whenever the record of an element gets a new field: validators drop those that they don't know. */
const RECORDS_VERSION = 1;

const KEY = 'korvo_records_version';

/**
 * A page that still runs an older version would remove new fields from all elements with its next save. So it begins
 * again as soon as a newer one has started in another window.
 */
export function followNewerVersion(autosave: Autosave, signal: AbortSignal): void {
  const newest = () => Number(readStoredText(KEY) ?? 0);
  if (newest() < RECORDS_VERSION) writeStoredText(KEY, String(RECORDS_VERSION));
  const follow = async () => {
    const wanted = String(newest());
    // When the server still has this version, beginning again once more would change nothing.
    const isFollowed = readStoredText(KEY, pageStore) === wanted;
    if (newest() <= RECORDS_VERSION || isFollowed || hasUnsavedTasks()) return;
    if (!(await autosave.saveAll())) return;
    writeStoredText(KEY, wanted, pageStore);
    location.reload();
  };
  window.addEventListener('storage', () => void follow(), { signal });
  document.addEventListener('visibilitychange', () => void follow(), { signal });
}
