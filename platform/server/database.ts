import { chmodSync, closeSync, mkdirSync, openSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import Database from 'libsql';
import { once } from '../../src/base/memoize';
import { MIGRATIONS } from './migrations';
import type { Run, Select, Value } from './statements';

const DATA_FOLDER = fileURLToPath(new URL('../../.data', import.meta.url));

/** Opened by the first query, so that the server creates no file before it needs one. */
const database = once(() => {
  const folder = process.env.KORVO_DATA || DATA_FOLDER;
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  const file = join(folder, 'server.db');
  // Created before SQLite opens it, readable by the owner only. SQLite gives its additional files the same mode.
  closeSync(openSync(file, 'a', 0o600));
  chmodSync(file, 0o600);
  const opened = new Database(file);
  opened.exec('PRAGMA journal_mode = WAL; PRAGMA busy_timeout = 5000; PRAGMA foreign_keys = ON');
  migrate(opened);
  return opened;
});

function migrate(opened: Database.Database): void {
  const [version] = opened.prepare('PRAGMA user_version').all([]) as { user_version: number }[];
  for (const [index, migration] of MIGRATIONS.entries()) {
    if (index < version!.user_version) continue;
    inTransaction(opened, () => {
      if (typeof migration === 'string') opened.exec(migration);
      else migration(runIn(opened), selectIn(opened));
      opened.exec(`PRAGMA user_version = ${index + 1}`);
    });
  }
}

function inTransaction<T>(opened: Database.Database, action: () => T): T {
  opened.exec('BEGIN IMMEDIATE');
  try {
    const result = action();
    opened.exec('COMMIT');
    return result;
  } catch (error) {
    opened.exec('ROLLBACK');
    throw error;
  }
}

/** The library aborts the process when it gets a boolean, or a buffer outside an array. */
const bound = (values: readonly Value[]) => values.map((value) => (typeof value === 'boolean' ? Number(value) : value));

const selectIn =
  (opened: Database.Database): Select =>
  <Row>(sql: string, ...values: Value[]) =>
    opened.prepare(sql).all(bound(values)) as Row[];

export const selectRows: Select = (sql, ...values) => selectIn(database())(sql, ...values);

export const selectRow = <Row>(sql: string, ...values: Value[]): Row | undefined => selectRows<Row>(sql, ...values)[0];

const runIn =
  (opened: Database.Database): Run =>
  (sql, ...values) =>
    opened.prepare(sql).run(bound(values)).changes;

/** Runs the action, which must be synchronous, in one transaction. */
export function write<T>(action: (run: Run) => T): T {
  const opened = database();
  return inTransaction(opened, () => action(runIn(opened)));
}
