import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'libsql';
import { expect, it, vi } from 'vitest';
import { call, PASSWORD, prepareTestData, signUpAuthor } from '../test-client';
import { selectRows, write } from './database';

const data = prepareTestData();

it('reads texts with damaged bytes, and whole ones as they were written', async () => {
  const damaged = "CAST(x'41ff42' AS TEXT)";
  const [row] = selectRows(`SELECT ${damaged} AS damaged, 'ü' || char(0) || 'x' AS whole, '' AS empty, 1.5 AS number`);
  expect(row).toEqual({ damaged: 'A\ufffdB', whole: 'ü\0x', empty: '', number: 1.5 });

  write((run) => {
    run(`UPDATE account SET name = ${damaged}`);
    run(`UPDATE line SET title = ${damaged}`);
  });
  for (const path of ['/api/foundation/public', '/api/korvo/atlas-elements']) {
    const response = await call('GET', path);
    expect([response.status, await response.text()]).toEqual([200, expect.stringContaining('\ufffd')]);
  }
});

it('keeps nothing of what was deleted in its files', async () => {
  const cookie = await signUpAuthor('Vergissmich');
  await call('POST', '/api/korvo/reply/element:x', { cookie }, '{"body":"Vergissmeinnicht"}');
  const stored = () =>
    readdirSync(data)
      .map((name) => readFileSync(join(data, name), 'latin1'))
      .join('');
  expect(stored()).toContain('Vergissmeinnicht');
  await call('POST', '/konto/loeschen', { cookie }, new URLSearchParams({ password: PASSWORD }));
  await vi.waitFor(() => expect(stored()).not.toMatch(/vergissm/i));
});

it('lets nobody wait for a program that reads the database, and empties its log afterwards', async () => {
  const reader = new Database(join(data, 'server.db'));
  reader.exec('BEGIN');
  reader.prepare('SELECT count(*) FROM account').all([]);
  const start = Date.now();
  write((run) => run("UPDATE account SET name = 'Eva'"));
  // The log is emptied a second after a change.
  await new Promise((resolve) => setTimeout(resolve, 1500));
  expect(Date.now() - start).toBeLessThan(10_000);
  const logSize = () => statSync(join(data, 'server.db-wal')).size;
  expect(logSize()).toBeGreaterThan(0);
  reader.exec('COMMIT');
  reader.close();
  await vi.waitFor(() => expect(logSize()).toBe(0));
});
