import { type IDBPDatabase, openDB } from 'idb';
import { refuse } from '../../base/refuse';

/** Holds a `StoredProject` and a `ProjectCatalogRow` for each project. */
export const openProjectStore = sharedConnection('korvo-ruv-core', (database) => {
  database.createObjectStore('projects', { keyPath: 'id' });
  database.createObjectStore('catalog', { keyPath: 'id' });
  database.createObjectStore('versions', { keyPath: 'key' });
});

/** Whole boards, as earlier releases kept them. Nothing writes here any more. */
export const openLegacyBoardStore = sharedConnection('korvo-plexa-studio', (database) => {
  database.createObjectStore('boards', { keyPath: 'id' });
});

/** One connection for all. After a failure, or when it had to make way for somebody, the next call opens another. */
function sharedConnection(name: string, createStores: (database: IDBPDatabase) => void): () => Promise<IDBPDatabase> {
  let connection: Promise<IDBPDatabase> | undefined;
  const forget = () => {
    connection = undefined;
  };
  const open = async () => {
    if (!globalThis.indexedDB) refuse('storage');
    return new Promise<IDBPDatabase>((resolve, reject) => {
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
  };
  return () => {
    if (!connection) {
      connection = open();
      connection.catch(forget);
    }
    return connection;
  };
}
