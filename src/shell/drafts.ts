import { openEntryStore } from '../model/store/databases';
import { deviceStore, pageStore, readStoredText, type Store, storedKeys, writeStoredText } from './stored';
import { copyStored, restoreStored } from './stored-copy';

/** Before the keys of the copies on the device. */
const COPY = 'korvo_draft:';

/**
 * For what people type and haven't saved yet. Each tab keeps its own. The device has a copy, since a phone ends the app
 * whenever it needs the memory.
 */
export const draftStore: Store = () => ({
  getItem: (key) => pageStore().getItem(key),
  setItem(key, text) {
    pageStore().setItem(key, text);
    deviceStore().setItem(COPY + key, text);
  },
  removeItem(key) {
    pageStore().removeItem(key);
    deviceStore().removeItem(COPY + key);
  },
});

const LOCK = 'korvo-open';
/**
 * The page opens after this time also when the database doesn't answer, in ms. On a slow phone it takes seconds to open,
 * and the project can't be loaded before that either.
 */
const PATIENCE = 5000;

/**
 * A page that opens while no other one is open goes on with what the last one has stored, and with what was typed there.
 * To be awaited before anything stored is read.
 */
export async function continueLastPage(): Promise<void> {
  // Missing where the connection isn't safe.
  const { locks } = navigator;
  if (!locks) return;
  // Also copies again what comes back: the browser may be killed before it has written that to the disk.
  copyStored();
  // The database opens while the browser looks for other pages.
  openEntryStore().catch(() => {});
  let isLate = false;
  const takeOver = async (lock: Lock | null): Promise<void> => {
    if (!lock) return;
    // A full device may refuse that, too. The drafts are there all the same.
    const tooLong = new Promise((resolve) => setTimeout(resolve, PATIENCE));
    await Promise.race([restoreStored(() => isLate).catch(() => {}), tooLong]);
    isLate = true;
    copyDrafts();
  };
  await locks.request(LOCK, { ifAvailable: true }, takeOver).catch(() => {});
  stayOpen(locks);
  window.addEventListener('pageshow', ({ persisted }) => {
    if (persisted) stayOpen(locks);
  });
}

function copyDrafts(): void {
  for (const copy of storedKeys(COPY)) {
    const key = copy.slice(COPY.length);
    const text = readStoredText(copy);
    if (text !== undefined && readStoredText(key, pageStore) === undefined) writeStoredText(key, text, pageStore);
  }
}

/** Until the page is left: with a lock, the browser couldn't keep it for a step back. */
function stayOpen(locks: LockManager): void {
  const left = new Promise((resolve) => window.addEventListener('pagehide', resolve, { once: true }));
  void locks.request(LOCK, { mode: 'shared' }, () => left);
}
