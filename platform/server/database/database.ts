import { chmodSync, closeSync, mkdirSync, openSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import Database from 'libsql';
import { memoizeWeak, once } from '../../../src/base/memoize';
import { refuse } from '../../../src/base/refuse';
import { logFault } from '../faults';
import { MIGRATIONS, VACUUM } from './migrations';
import type { Run, Select, Value } from './statements';

const DATA_FOLDER = fileURLToPath(new URL('../../../.data', import.meta.url));

/** Milliseconds for which a query waits for another process. */
const LONGEST_WAIT = 15_000;

/** Opened by the first query, so that the server creates no file before it needs one. */
const database = once(() => {
  const folder = process.env.KORVO_DATA || DATA_FOLDER;
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  const file = join(folder, 'server.db');
  // Created before SQLite opens it, readable by the owner only. SQLite gives its additional files the same mode.
  closeSync(openSync(file, 'a', 0o600));
  chmodSync(file, 0o600);
  const opened = new Database(file);
  try {
    // Another process may be creating the same database, so waiting comes first.
    opened.exec(`PRAGMA busy_timeout = ${LONGEST_WAIT}; PRAGMA journal_mode = WAL`);
    opened.exec('PRAGMA foreign_keys = ON; PRAGMA secure_delete = ON');
    migrate(opened);
    emptyLogSoon();
    return opened;
  } catch (error) {
    // The next query tries again.
    opened.close();
    throw error;
  }
});

const versionOf = (opened: Database.Database): number =>
  (opened.prepare('PRAGMA user_version').all([]) as { user_version: number }[])[0]!.user_version;

function migrate(opened: Database.Database): void {
  if (versionOf(opened) > MIGRATIONS.length) {
    const message =
      'A newer version of Korvo Ruv has written this data. Start that one, or name another folder in KORVO_DATA.';
    throw Object.assign(new Error(message), { code: 'NEWER_DATA' });
  }
  while (versionOf(opened) < MIGRATIONS.length) {
    // This can't be part of a transaction. Done twice, it changes nothing.
    const isCompact = MIGRATIONS[versionOf(opened)] === VACUUM;
    if (isCompact) opened.exec(VACUUM);
    inTransaction(opened, () => {
      // Read again: another process may have been faster.
      const version = versionOf(opened);
      const migration = MIGRATIONS[version];
      if (!migration || (migration === VACUUM && !isCompact)) return;
      if (typeof migration === 'function') migration(runIn(opened), selectIn(opened));
      else if (migration !== VACUUM) opened.exec(migration);
      opened.exec(`PRAGMA user_version = ${version + 1}`);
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
    // A full disk ends the transaction by itself.
    if (opened.inTransaction) opened.exec('ROLLBACK');
    throw error;
  }
}

/** The library aborts the process when it gets a boolean, or a buffer outside an array. */
const bound = (values: readonly Value[]) => values.map((value) => (typeof value === 'boolean' ? Number(value) : value));

interface Reading {
  statement: Database.Statement;
  /** The columns that may hold texts. */
  texts: readonly string[];
}

const readingsOf = memoizeWeak((_: Database.Database) => new Map<string, Reading>());

/**
 * The library also aborts the process when it reads a text that isn't valid UTF-8, and a single damaged byte makes one.
 * So texts are read as bytes.
 */
function readingOf(opened: Database.Database, sql: string): Reading {
  const known = readingsOf(opened).get(sql);
  if (known) return known;
  const columns = opened.prepare(sql).columns();
  const texts = columns.filter(({ type }) => type !== 'BLOB').map(({ name }) => name);
  const fields = columns.map(({ name }) => {
    const field = `"${name}"`;
    return texts.includes(name)
      ? `iif(typeof(${field}) = 'text', CAST(${field} AS BLOB), ${field}) AS ${field}`
      : field;
  });
  const reading = { statement: opened.prepare(`SELECT ${fields} FROM (${sql})`), texts };
  readingsOf(opened).set(sql, reading);
  return reading;
}

const selectIn =
  (opened: Database.Database): Select =>
  <Row>(sql: string, ...values: Value[]) => {
    const { statement, texts } = readingOf(opened, sql);
    const rows = statement.all(bound(values)) as Record<string, unknown>[];
    for (const row of rows) {
      for (const name of texts) {
        const value = row[name];
        if (value instanceof ArrayBuffer) row[name] = Buffer.from(value).toString();
      }
    }
    return rows as Row[];
  };

export const selectRows: Select = (sql, ...values) => selectIn(database())(sql, ...values);

export const selectRow = <Row>(sql: string, ...values: Value[]): Row | undefined => selectRows<Row>(sql, ...values)[0];

const runIn =
  (opened: Database.Database): Run =>
  (sql, ...values) =>
    opened.prepare(sql).run(bound(values)).changes;

/**
 * Runs the action, which must be synchronous, in one transaction; within another `write` it belongs to that one. Throws
 * "notfound" when the account or whatever else the rows belong to has been deleted while the request was read.
 */
export function write<T>(action: (run: Run) => T): T {
  const opened = database();
  if (opened.inTransaction) return action(runIn(opened));
  try {
    return inTransaction(opened, () => action(runIn(opened)));
  } catch (error) {
    if ((error as { code?: string }).code === 'SQLITE_CONSTRAINT_FOREIGNKEY') refuse('notfound');
    throw error;
  } finally {
    emptyLogSoon();
  }
}

const LOG_KEPT_FOR = 1000;
let emptying: NodeJS.Timeout | undefined;

/** SQLite overwrites what is deleted, but not in its log of changes, which still holds the words. */
function emptyLogSoon(): void {
  if (emptying) return;
  emptying = setTimeout(() => {
    emptying = undefined;
    try {
      if (!emptyLog(database())) emptyLogSoon();
    } catch (error) {
      logFault(error);
    }
  }, LOG_KEPT_FOR).unref();
}

/** Returns false while another process reads: waiting for it would keep everybody waiting. */
function emptyLog(opened: Database.Database): boolean {
  opened.exec('PRAGMA busy_timeout = 0');
  try {
    const [result] = opened.prepare('PRAGMA wal_checkpoint(TRUNCATE)').all([]) as { busy: number }[];
    return result!.busy === 0;
  } finally {
    opened.exec(`PRAGMA busy_timeout = ${LONGEST_WAIT}`);
  }
}
