import { generateId } from '../base/ids';
import { onPageRestored } from '../base/page-cache';
import { openEntryStore } from '../model/store/databases';
import {
  deviceStore,
  pageStore,
  readStoredText,
  removeStored,
  type Store,
  storedKeys,
  writeStoredText,
} from './stored';
import { copyStored, restoreStored } from './stored-copy';

/** Before the keys of the copies on the device. After it stands the page that keeps the draft, see `copyKey`. */
const COPY = 'korvo_draft:';
/** Storage key of the page's name. It keeps that after a reload. */
const PAGE_KEY = 'korvo_page';

const ownPage = (): string => readStoredText(PAGE_KEY, pageStore) ?? renamePage();

function renamePage(): string {
  const name = `page-${generateId()}`;
  writeStoredText(PAGE_KEY, name, pageStore);
  return name;
}

const copyKey = (key: string): string => `${COPY}${ownPage()}:${key}`;

/**
 * For what people type and haven't saved yet. Each tab keeps its own. The device has a copy, since a phone ends the app
 * whenever it needs the memory.
 */
export const draftStore: Store = () => ({
  getItem: (key) => pageStore().getItem(key),
  setItem(key, text) {
    pageStore().setItem(key, text);
    deviceStore().setItem(copyKey(key), text);
  },
  removeItem(key) {
    pageStore().removeItem(key);
    deviceStore().removeItem(copyKey(key));
  },
});

/** Lets what was typed in a project and not saved stand in the forms of its other version, too. */
export function copyDrafts(from: string, to: string): void {
  const start = copyKey('');
  for (const copy of storedKeys(start)) {
    const key = copy.slice(start.length);
    const text = readStoredText(key, pageStore);
    if (!key.includes(from) || text === undefined) continue;
    writeStoredText(key.replaceAll(from, to), text.replaceAll(from, to), draftStore);
  }
}

/** Each open page shares this lock, and has one of its own. */
const LOCK = 'korvo-open';
/** A page that reloads may still have its lock for a moment, in ms. A copy of its tab never gets it. */
const MOMENT = 500;
/**
 * The page opens after this time also when the database doesn't answer, in ms. On a slow phone it takes seconds to open,
 * and the project can't be loaded before that either.
 */
const PATIENCE = 5000;

/**
 * A new page goes on with what was typed in pages that are closed, and while no other one is open with all that the last
 * one has stored. To be awaited before anything stored is read.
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
  };
  const isOwn = holdLock(locks, ownLock(), { signal: AbortSignal.timeout(MOMENT) });
  await locks.request(LOCK, { ifAvailable: true }, takeOver).catch(() => {});
  if (!(await isOwn)) {
    renamePage();
    await holdLock(locks, ownLock());
  }
  void holdLock(locks, LOCK, { mode: 'shared' });
  // Where the person lets sites store nothing, this is refused, too.
  const { held } = await locks.query().catch(() => ({ held: undefined }));
  if (!held) return;
  takeDrafts(new Set(held.map(({ name }) => name)));
  onPageRestored(() => {
    void holdLock(locks, ownLock());
    void holdLock(locks, LOCK, { mode: 'shared' });
  });
}

const lockOf = (page: string | undefined): string => `${LOCK}:${page}`;
const ownLock = (): string => lockOf(ownPage());

/**
 * Holds a lock until the page is left: with one, the browser couldn't keep the page for a step back. Resolves to whether
 * the page has got it.
 */
function holdLock(locks: LockManager, name: string, options: LockOptions = {}): Promise<boolean> {
  const left = new Promise((resolve) => window.addEventListener('pagehide', resolve, { once: true }));
  return new Promise((resolve) => {
    const hold = () => {
      resolve(true);
      return left;
    };
    locks.request(name, options, hold).catch(() => resolve(false));
  });
}

/** Takes over the drafts of closed pages. What this page has typed into the same form stays, and theirs wait for the next. */
function takeDrafts(openPages: ReadonlySet<string | undefined>): void {
  for (const copy of storedKeys(COPY)) {
    // Earlier versions of the app don't name the page.
    const [, page, key] = /^(?:(page-[^:]*):)?(.*)$/s.exec(copy.slice(COPY.length))!;
    const isTaken = page !== ownPage() && openPages.has(lockOf(page));
    const text = readStoredText(copy);
    if (isTaken || text === undefined || readStoredText(key!, pageStore) !== undefined) continue;
    removeStored(copy);
    writeStoredText(key!, text, draftStore);
  }
}
