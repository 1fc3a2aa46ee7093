import { newestRecordsVersion, RECORDS_VERSION } from '../../../model/store/newer-versions/records-version';
import { pageStore, readStoredText, writeStoredText } from '../../../shell/stored';
import { isTextField } from '../../../ui/fields/field-room';
import { isPageReachable } from '../../../ui/notices/missing-part';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { flushPendingChanges, hasUnsavedTasks } from '../../../ui/pending-changes';
import type { StudioStore } from '../store';
import type { Autosave } from './autosave';
import { beginAgain } from './begin-again';

/** The newest version for which this tab has begun again. */
const KEY = 'korvo_records_version';

/**
 * A page that still runs an older version of the app keeps what a newer one has stored, but can't show it. So it begins
 * again when nothing is going on. If the server still has the older version, the page goes on with that.
 */
export async function followNewerVersion(store: StudioStore, autosave: Autosave): Promise<void> {
  const newest = newestRecordsVersion();
  const isFollowed = () => readStoredText(KEY, pageStore) === String(newest);
  if (newest === RECORDS_VERSION || isFollowed()) return;
  if (!isCalm(autosave) || !(await isPageReachable()) || !isCalm(autosave)) return;
  writeStoredText(KEY, String(newest), pageStore);
  // Where nothing can be stored, the page would begin again and again.
  if (isFollowed()) beginAgain(store);
}

/** Whether the page can begin again without disturbing anybody. */
export function isCalm(autosave: Autosave): boolean {
  flushPendingChanges();
  // After a conflict, only a notice leads to the person's own version.
  const isAsked = noticeInSight(notices.getState()) !== undefined;
  return !document.hidden && !isWriting() && !isAsked && !hasUnsavedTasks() && !autosave.isHeld() && autosave.isSaved();
}

/** What is typed while a page begins again is lost, and its forms are closed afterwards. */
function isWriting(): boolean {
  const { activeElement } = document;
  return isTextField(activeElement) && activeElement.value !== '';
}
