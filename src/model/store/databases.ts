import { type IDBPDatabase, openDB, unwrap, wrap } from 'idb';
import { onPageKept } from '../../base/page-cache';
import { refuse } from '../../base/refuse';

/** Contains a `StoredProject` and a `ProjectCatalogRow` per project, and the journal in `versions`. */
export const openProjectStore = sharedConnection('korvo-ruv-core', (database) => {
  database.createObjectStore('projects', { keyPath: 'id' });
  database.createObjectStore('catalog', { keyPath: 'id' });
  database.createObjectStore('versions', { keyPath: 'key' });
});

/** Contains what the page has just stored in the browser's storage: see `shell/stored-copy`. */
export const openEntryStore = sharedConnection('korvo-entries', (database) => {
  database.createObjectStore('entries');
});

/** Contains small copies of pictures: see `shell/files/kept-copies`. */
export const openCopyStore = sharedConnection('korvo-ruv-copies', (database) => {
  database.createObjectStore('copies').createIndex('seen', 'seen');
});

/** Boards stored by earlier versions. Only read, never written. */
export const openLegacyBoardStore = sharedConnection('korvo-plexa-studio', (database) => {
  database.createObjectStore('boards', { keyPath: 'id' });
});

/** A database that doesn't open within this time won't, in ms. On a slow phone it takes seconds. */
const PATIENCE = 30_000;

/**
 * Returns a function that shares one connection. After an error, or when the connection had to close for another page,
 * the next call opens a new one.
 */
function sharedConnection(name: string, createStores: (database: IDBPDatabase) => void): () => Promise<IDBPDatabase> {
  let connection: Promise<IDBPDatabase> | undefined;
  const forget = () => {
    connection = undefined;
  };
  const open = async () => {
    if (!globalThis.indexedDB) refuse('storage');
    const database = await new Promise<IDBPDatabase>((resolve, reject) => {
      setTimeout(() => reject(new Error('storage')), PATIENCE);
      openDB(name, 1, {
        upgrade: createStores,
        blocked: () => reject(new Error('storage')),
        blocking: (_current, _wanted, event) => {
          (event.target as IDBDatabase).close();
          forget();
        },
        terminated: forget,
      }).then(resolve, reject);
    });
    keepNoLocks(unwrap(database), forget);
    // The request that fails tells whoever waits for it. Few also wait for the end of its transaction.
    const ignore = (transaction: IDBTransaction) => void wrap(transaction).done.catch(() => {});
    database.addEventListener('error', ({ target }) => ignore((target as IDBRequest).transaction!));
    database.addEventListener('abort', ({ target }) => ignore(target as IDBTransaction));
    return database;
  };
  return () => {
    if (!connection) {
      connection = open();
      connection.catch(forget);
    }
    return isPage() ? connection : connection.then((database) => earlier.then(() => database));
  };
}

/** What fails with a connection that is gone: to begin a transaction, or the one that was running. */
const LOST: ReadonlySet<unknown> = new Set(['InvalidStateError', 'UnknownError', 'AbortError']);

/**
 * Does something in the database that can be done twice. Phones close the connections of a page in the background, Safari
 * sometimes without telling it: then it's done once more, with a new one.
 */
export const withConnection = <T>(work: () => Promise<T>): Promise<T> =>
  work().catch((error) => (LOST.has(error?.name) ? work() : Promise.reject(error)));

/** Not in a worker. */
const isPage = () => Boolean(globalThis.window);

/** Those of this page that may still wait for its next request. */
const writing = new Set<IDBTransaction>();
/** Resolves when all transactions that this worker has begun so far have ended. */
let earlier: Promise<void> = Promise.resolve();

/**
 * A page may be left, see `base/page-cache`. Whatever only reads asks for all at once: told so, the database needs no
 * answer from the page to end the transaction. One that writes is undone when the browser keeps the page.
 *
 * `onLost` is called when the connection turns out to be closed.
 *
 * A worker may end at any time. In Safari, it then leaves the database locked if it had told a transaction to end before
 * the first answer, or had begun one before the last had ended. Then nobody can write there, also after a reload, until the
 * app's windows are closed. So a worker waits for both.
 */
function keepNoLocks(database: IDBDatabase, onLost: () => void): void {
  const begin = (...input: Parameters<IDBDatabase['transaction']>): IDBTransaction => {
    try {
      return IDBDatabase.prototype.transaction.apply(database, input);
    } catch (error) {
      onLost();
      throw error;
    }
  };
  database.transaction = (...input) => {
    const transaction = begin(...input);
    if (!isPage()) {
      const before = earlier;
      const end = () => before;
      earlier = wrap(transaction).done.then(end, end);
    } else if (transaction.mode === 'readonly') queueMicrotask(() => transaction.commit());
    else {
      writing.add(transaction);
      for (const end of ['complete', 'abort']) transaction.addEventListener(end, () => writing.delete(transaction));
    }
    return transaction;
  };
}

onPageKept(() => {
  for (const transaction of writing) {
    try {
      transaction.abort();
    } catch {
      // It has made all its requests, and ends by itself.
    }
  }
});

/** Ends a transaction that has made all its requests: a page that is closing can't wait for their answers. */
export function endSoon(transaction: Pick<IDBTransaction, 'commit'>, firstAnswer: Promise<unknown>): void {
  if (isPage()) transaction.commit();
  else firstAnswer.then(() => transaction.commit()).catch(() => {});
}
