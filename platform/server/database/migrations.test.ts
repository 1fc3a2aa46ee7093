import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'libsql';
import { expect, it, vi } from 'vitest';
import { boardOf, element } from '../../../src/testing/boards';
import { EMPTY_DRAFT } from '../line-rows';
import { call, prepareTestData } from '../test-client';
import { selectRows } from './database';
import { MIGRATIONS } from './migrations';

const data = prepareTestData();

it('keeps what older servers have stored', async () => {
  const old = new Database(join(data, 'server.db'));
  for (const migration of MIGRATIONS.slice(0, 6)) if (typeof migration === 'string') old.exec(migration);
  const draft = {
    ...EMPTY_DRAFT,
    title: 'Vögel',
    line: [{ id: 'b', kind: 'text', text: 'Meisen', materialIds: ['m'] }],
    materials: [{ id: 'm', title: 'IMG_Geheim', assetId: 'f' }],
  };
  const entry = { id: 'post:p', title: 'Süße Äpfel', body: 'Boskoop', url: 'https://korvo.example/p/p' };
  const add = (sql: string, ...values: unknown[]) => old.prepare(sql).run(values);
  add("INSERT INTO account (id, email, password, name) VALUES ('ada', 'ada@example.org', '', 'Ada')");
  const publication = (id: string, blockIds: string[], summary = '') => ({ id, revision: 3, blockIds, summary });
  const timeline = [publication('p2', ['b']), publication('p1', ['gone'], 'Geheim')];
  add(
    "INSERT INTO line VALUES ('ada', ?, 3, '2026-01-01T00:00:00.000Z', ?)",
    ...[draft, timeline].map((value) => JSON.stringify(value)),
  );
  add("INSERT INTO line_file VALUES ('f', 'ada', 'image/png', x'')");
  add("INSERT INTO account (id, email, password, name) VALUES ('tom', 'tom@example.org', 'Geheim', '')");
  add("DELETE FROM account WHERE id = 'tom'");
  for (const [block, title] of [
    ['gone', 'Geheim'],
    ['b', 'Geheime Überschrift'],
  ]) {
    add("INSERT INTO line_notice VALUES (?1, 'ada', 'ada', ?1, 'p', ?2, '2026-01-01', NULL)", block, title);
  }
  const picture = { text: 'Boskoop', assetId: 'm', tags: 'Geheim' };
  const map = boardOf('Geheim', [element('Geheim', picture)], {
    assets: { m: { id: 'm', name: 'm', mime: 'image/png', src: '/api/media/m' } },
  });
  add(
    "INSERT INTO post (id, author, entry, map) VALUES ('p', 'ada', ?, ?)",
    ...[entry, map].map((value) => JSON.stringify(value)),
  );
  const sound = Buffer.from('ID3\x03\0\0\0\0\0\x06Bremen\xff\xfbsound', 'latin1');
  const asset = {
    id: 'a',
    name: 'Geheim.mp3',
    mime: 'audio/mpeg',
    src: `data:audio/mpeg;base64,${sound.toString('base64')}`,
  };
  const work = { root: 'r', items: [{ id: 'r', title: 'Halb \ud83d', asset: 'a' }], assets: [asset] };
  add("INSERT INTO media VALUES ('m', 'p', 'audio/mpeg', ?)", sound);
  add("INSERT INTO work VALUES ('w', 'ada', '', ?)", JSON.stringify(work));
  old.exec('PRAGMA user_version = 6');
  old.close();

  const read = async (path: string) => (await call('GET', path)).json();
  expect((await read('/api/foundation/public')).lines).toMatchObject([{ revision: 3, draft: { title: 'Vögel' } }]);
  const { line } = await read('/api/foundation/public/ada');
  const materials = [{ id: 'm', title: '', assetId: 'f' }];
  expect([line.draft, line.timeline]).toEqual([
    { ...draft, materials },
    [publication('p2', ['b']), publication('p1', [])],
  ]);
  expect(selectRows('SELECT block, title FROM line_notice')).toEqual([{ block: 'b', title: '' }]);
  await vi.waitFor(() => {
    for (const name of readdirSync(data)) expect(readFileSync(join(data, name), 'latin1')).not.toContain('Geheim');
  });
  for (const query of ['äpfel', 'susse koop', 'ada bo']) {
    const { results } = await (await call('POST', '/api/korvo/search', {}, JSON.stringify({ query }))).json();
    expect(results, query).toMatchObject([{ id: 'post:p' }]);
  }

  const cleaned = sound.subarray(16);
  expect(Buffer.from(await (await call('GET', '/api/media/m')).arrayBuffer())).toEqual(cleaned);
  const { items, assets } = await read('/e/w/datei');
  expect([items[0].title, assets[0].name, assets[0].src]).toEqual([
    'Halb \ufffd',
    'Halb \ufffd.mp3',
    `data:audio/mpeg;base64,${cleaned.toString('base64')}`,
  ]);
});

it('has an index for every reference, so that no deletion reads a whole table', () => {
  const missing =
    selectRows(`SELECT main.name AS "table", "from" FROM sqlite_master AS main, pragma_foreign_key_list(main.name)
    WHERE NOT EXISTS (
      SELECT 1 FROM pragma_index_list(main.name) AS own, pragma_index_info(own.name) AS part
      WHERE part.seqno = 0 AND part.name = "from"
    )`);
  expect(missing).toEqual([]);
});
